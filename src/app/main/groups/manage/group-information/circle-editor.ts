import { inject, signal } from '@angular/core';
import type { Group } from '../../../../../../contract/community/group';
import { faultOfPromotion, type Fees, firstFaultOf, noFees } from '../../../../components/groups/manage/fees';
import { isFeeBased } from '../../../../service/groups/prices';
import { HttpService } from '../../../../service/http.service';
import { KeptForm } from '../../../../service/kept-form';
import { formatDate } from '../../../../utils/dates';

const longest = 200;
const fieldTime = 'yyyy-MM-ddThh:mm';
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
  /** As it was when it came. */
  private untouched = '';

  /** Once: who has to sign in again midway goes on with what he has typed. */
  begin(circle: Group): void {
    if (this.circle) return;
    const { sales_payvalue, btime, etime } = circle;
    const shown = (time: string) => formatDate(new Date(Number(time) * 1000), fieldTime);
    this.circle = circle;
    this.cover.set(circle.cover);
    this.description.set(circle.description);
    this.salesmode.set(Number(sales_payvalue) > 0 && Date.now() / 1000 <= Number(etime));
    this.sales_payvalue.set(Number(sales_payvalue) ? sales_payvalue : '');
    if (Number(btime)) this.btime.set(shown(btime));
    if (Number(etime)) this.etime.set(shown(etime));
    this.untouched = this.present();
  }

  /** `asked` are the circle's questions as the server has them. */
  isChanged(asked: readonly string[]): boolean {
    const isSame = (one: readonly string[], other: readonly string[]) =>
      one.filter(Boolean).join('\n') === other.filter(Boolean).join('\n');
    return !!this.circle && (this.present() !== this.untouched || !isSame(this.questions(), asked));
  }

  private present(): string {
    const promotion = this.salesmode() && [this.sales_payvalue(), this.btime(), this.etime()];
    return JSON.stringify([this.cover(), this.description(), this.fees(), promotion]);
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
