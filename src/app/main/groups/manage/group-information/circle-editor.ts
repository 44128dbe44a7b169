import { inject, signal, type WritableSignal } from '@angular/core';
import type { Group } from '../../../../../../contract/community/group';
import {
  faultOfPromotion,
  feePeriods,
  type Fees,
  firstFaultOf,
  noFees,
} from '../../../../components/groups/manage/fees';
import { isFeeBased } from '../../../../service/groups/prices';
import { HttpService } from '../../../../service/http.service';
import { KeptForm } from '../../../../service/kept-form';
import { formatDate } from '../../../../utils/dates';

const longest = 200;
const leastQuestions = 3;
const fieldTime = 'yyyy-MM-ddThh:mm';
const ofPromotion = ['sales_payvalue', 'btime', 'etime'] as const;
const fieldNames = ['cover', 'description', 'salesmode', ...ofPromotion] as const;
type Field = (typeof fieldNames)[number];
const isOfPromotion = (name: string) => ofPromotion.some((one) => one === name);
const textOf = (questions: readonly string[]) => questions.filter(Boolean).join('\n');
const seconds = (time: string) => Math.floor(new Date(time).getTime() / 1000);

/** What the owner changes of his circle: a copy, so that leaving without saving changes nothing. */
export class CircleEditor {
  private readonly http = inject(HttpService);

  readonly cover = signal('');
  readonly description = signal('');
  readonly fees = signal<Fees>(noFees);
  readonly salesmode = signal(false);
  readonly sales_payvalue = signal('');
  /** As a field for date and time has them. */
  readonly btime = signal(formatDate(new Date(), fieldTime));
  readonly etime = signal(formatDate(new Date(), fieldTime));
  readonly questions = signal<readonly string[]>([]);
  private readonly form = new KeptForm();
  private circle?: Group;
  /** As the server has it, but for what was touched since. */
  private readonly known: Partial<Record<Field, string | boolean>> = {};
  private asked: readonly string[] = [];

  /** Also when it has changed elsewhere meanwhile: whatever was touched here stays. */
  take(circle: Group): void {
    const [touched, present] = [this.touched(), this.fieldsOf(circle)];
    for (const name of fieldNames.filter((one) => !touched.includes(one))) {
      (this[name] as WritableSignal<string | boolean>).set(present[name]);
      this.known[name] = present[name];
    }
    // Who has heard that a price was set elsewhere has no field for it any more.
    const { circle: before } = this;
    const typed = feePeriods.map(({ name }) => [name, Number(before?.[name]) ? '' : this.fees()[name]]);
    this.fees.set(Object.fromEntries(typed) as Fees);
    this.circle = circle;
  }

  /** The questions for applicants, each by itself. */
  takeQuestions(asked: readonly string[]): void {
    const [typed, before] = [this.questions(), this.asked];
    const isTouched = (place: number) => (typed[place] ?? '') !== (before[place] ?? '');
    const length = Math.max(leastQuestions, asked.length, typed.length);
    this.asked = asked;
    this.questions.set(Array.from({ length }, (_, place) => (isTouched(place) ? typed : asked)[place] ?? ''));
  }

  isChanged(): boolean {
    const isAsked = textOf(this.questions()) !== textOf(this.asked);
    return isAsked || !!this.touched().length || Object.values(this.fees()).some(Boolean);
  }

  private fieldsOf({ cover, description, sales_payvalue, btime, etime }: Group): Record<Field, string | boolean> {
    const timeOr = (time: string, shown: string) =>
      Number(time) ? formatDate(new Date(Number(time) * 1000), fieldTime) : shown;
    return {
      cover,
      description,
      salesmode: Number(sales_payvalue) > 0 && Date.now() / 1000 <= Number(etime),
      sales_payvalue: Number(sales_payvalue) ? sales_payvalue : this.sales_payvalue(),
      btime: timeOr(btime, this.btime()),
      etime: timeOr(etime, this.etime()),
    };
  }

  /** What a promotion costs doesn't matter while there is none, and whoever changes it wants it to go on. */
  private touched(): readonly Field[] {
    const touched = fieldNames.filter((name) => name in this.known && this.known[name] !== this[name]());
    if (!this.salesmode()) return touched.filter((name) => !isOfPromotion(name));
    return touched.some(isOfPromotion) ? [...touched, 'salesmode'] : touched;
  }

  /** Once its questions are here as well: from now on a crash loses nothing. */
  keep(id: string): void {
    const { cover, description, fees, salesmode, sales_payvalue, btime, etime, questions } = this;
    const fields = [cover, description, fees, salesmode, sales_payvalue, btime, etime, questions];
    this.form.follow(`settings of circle ${id}`, fields, { isEdit: true });
  }

  /** Key of the first thing that can't be saved. */
  fault(): string {
    if (!this.cover() || this.cover() === '0') return 'community.resMsg.empty_coverimage';
    if (!this.description().trim()) return 'community.resMsg.empty_introduce';
    if (this.description().length > longest) return 'community.resMsg.lg200_introduce';
    if (!isFeeBased(this.circle)) return '';
    return firstFaultOf(this.fees()) || (this.salesmode() ? this.faultOfSale() : '');
  }

  save() {
    const isPaid = isFeeBased(this.circle);
    const isOnSale = isPaid && this.salesmode();
    const time = (field: string) => (isOnSale ? `${field.replace('T', ' ')}:00` : '0');
    return this.http.post('?route=community/group/update', {
      group_id: this.circle?.id ?? '',
      name: '',
      description: this.description(),
      topic_type: '',
      cover: this.cover(),
      audit_type: '1',
      ...this.fees(),
      sales_payvalue: isOnSale ? this.sales_payvalue() : '0',
      privacy_type: '',
      refund_type: isPaid ? '1' : '',
      group_size: '',
      questions: isPaid ? [] : this.questions().map((question) => question.trim()),
      btime: time(this.btime()),
      etime: time(this.etime()),
      zzz: Date.now(),
      renew: 0,
    });
  }

  private faultOfSale(): string {
    const promotion = { price: this.sales_payvalue(), begin: seconds(this.btime()), end: seconds(this.etime()) };
    return faultOfPromotion(promotion, this.fees().payvalue, this.circle?.payvalue ?? '0');
  }
}
