import { Component, computed, inject, input, type OnInit, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { tap } from 'rxjs';
import type { ShippingAddress } from '../../../../../contract/members/address';
import { ChoiceRowComponent } from '../../../components/common/choice-row/choice-row.component';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { ListStateComponent } from '../../../components/common/list-state/list-state.component';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { type Complaint, ComplaintOfDirective, Complaints } from '../../../components/fields/complaints';
import type { DialogAnswer } from '../../../service/common-dialogs';
import { CommonService } from '../../../service/common.service';
import { EventService } from '../../../service/event.service';
import { HttpService } from '../../../service/http.service';
import { KeptForm } from '../../../service/kept-form';
import { Leaving } from '../../../service/leaving';
import { sendOnce } from '../../../service/request-id';
import { Sending } from '../../../service/sending';
import { whenUserChanges } from '../../../service/user-changes';
import { loadAhead } from '../../../utils/load-ahead';
import { only } from '../../../utils/only';
import { whenWriterChanges } from '../../../utils/own-items';
import { SingleRecord } from '../../../utils/single-record';
import { isChinaMobile, isDigits, isHongKongMobile } from '../../../utils/validators';
import { Divisions } from './divisions';

const chooseArea = () => import('../../../modal/choose-area/choose-area.page');
const phoneTests: Record<string, (phone: string) => boolean> = { '+86': isChinaMobile, '+852': isHongKongMobile };

const checked = ['consignee', 'phone', 'address', 'zip'] as const;
type Checked = (typeof checked)[number];

/** A new address for parcels, or with `id` one that is changed. */
@Component({
  selector: 'app-shop-create-address',
  imports: [
    ChoiceRowComponent,
    ComplaintOfDirective,
    FormsModule,
    IconDirective,
    IonContent,
    IonFooter,
    IonHeader,
    ListStateComponent,
    PageBarComponent,
    TranslatePipe,
  ],
  providers: [Complaints],
  templateUrl: './create-address.page.html',
  styleUrl: './create-address.page.css',
})
export class ShopCreateAddressPage implements OnInit {
  private readonly common = inject(CommonService);
  private readonly complaints = inject(Complaints);
  private readonly eventService = inject(EventService);
  private readonly http = inject(HttpService);
  private readonly leaving = new Leaving();

  readonly id = input<string>();
  protected readonly form = {
    consignee: signal(''),
    area_code: signal(''),
    phone: signal(''),
    region: signal(''),
    province: signal(''),
    city: signal(''),
    district: signal(''),
    address: signal(''),
    zip: signal(''),
    is_default: signal('0'),
    is_ez_way: signal('0'),
  };
  protected readonly divisions = new Divisions(this.form.province, this.form.city);
  protected readonly isMainland = computed(() => this.form.area_code() === '+86');
  protected readonly isTaiwan = computed(() => this.form.area_code() === '+886');
  protected readonly sending = new Sending();
  private readonly kept = new KeptForm();

  /** The one that is changed. Until it's there nothing can be saved. */
  protected readonly edited = new SingleRecord(
    () =>
      this.http.post('?route=members/address/get_address', {}).pipe(
        only((addresses) => addresses.find(({ id }) => id === this.id())),
        tap(({ data }) => data && this.fill(data)),
      ),
    { isForm: true },
  );
  protected readonly isThere = computed(() => !this.id() || !!this.edited.record());

  constructor() {
    // Whoever signs in again goes on with his changes.
    whenWriterChanges(() => this.id() && this.edited.forget());
    whenUserChanges(() => this.id() && this.http.getToken() && !this.edited.record() && this.edited.load());
    loadAhead(chooseArea);
  }

  ngOnInit(): void {
    const fields = Object.values(this.form);
    if (!this.id()) return this.kept.follow('new address', fields);
    this.edited.load();
  }

  private fill(address: ShippingAddress): void {
    for (const [name, field] of Object.entries(this.form)) field.set(address[name as keyof typeof this.form]);
  }

  protected async chooseArea(): Promise<void> {
    const { ChooseAreaPage } = await chooseArea();
    const componentProps = { area_code: this.form.area_code() };
    await this.common.openModal(
      { component: ChooseAreaPage, componentProps, cssClass: 'modal-40 no-safe-area-top' },
      ({ data }: DialogAnswer<{ label: string; code: string }>) => {
        if (!data) return;
        this.form.area_code.set(data.code);
        this.form.region.set(data.label);
        this.setProvince('');
        this.form.is_ez_way.set('0');
      },
    );
  }

  protected setProvince(name: string): void {
    this.form.province.set(name);
    this.setCity('');
  }

  protected setCity(name: string): void {
    this.form.city.set(name);
    this.form.district.set('');
  }

  protected setDefault(): void {
    this.form.is_default.update((flag) => (flag === '1' ? '0' : '1'));
  }

  protected setEzWay(): void {
    this.form.is_ez_way.update((flag) => (flag === '1' ? '0' : '1'));
  }

  /** When somebody leaves a field: what is still empty he may fill later. */
  protected check(field: Checked): void {
    this.tidy(field);
    if (this.form[field]()) this.complaints.raise(this.complaintAbout(field));
  }

  protected save(): void {
    checked.forEach((field) => this.tidy(field));
    const missing =
      this.complaintAbout('consignee') ??
      this.complaintAbout('phone') ??
      this.complaintAboutPlace() ??
      this.complaintAbout('address') ??
      this.complaintAbout('zip');
    if (this.complaints.raise(missing) || !this.isThere()) return;
    const save = (request_id?: string) =>
      this.http.post('?route=members/address/save_address', { id: this.id(), ...this.changes(), request_id });
    this.sending.run(this.id() ? save() : sendOnce(this.kept.work, save), (data) => {
      this.kept.end();
      if (data) this.eventService.setTakeEvent({ code: 0, page: 'shop-choose-address', type: 'save-address', data });
      this.leaving.goBack();
    });
  }

  /** What was changed on another phone meanwhile stays, where this form hasn't touched it. */
  private changes(): Partial<Record<keyof typeof this.form, string>> {
    const known = this.edited.record();
    const typed = Object.entries(this.form).map(([name, field]) => [name, field()] as const);
    return Object.fromEntries(typed.filter(([name, value]) => known?.[name as keyof typeof this.form] !== value));
  }

  /** A number that was pasted has blanks, and may begin with the area's code, which stands before the field. */
  private tidy(field: Checked): void {
    const code = this.form.area_code();
    this.form[field].update((text) =>
      field === 'phone' ? text.replace(/[\s-]/g, '').replace(/^00/, '+').replace(code, '') : text.trim(),
    );
  }

  private complaintAbout(field: Checked): Complaint | undefined {
    const text = this.form[field]();
    const isPhone = phoneTests[this.form.area_code()] ?? isDigits;
    const tests: Record<Checked, [isRight: boolean, key: string]> = {
      consignee: [!!text, 'shop.label.wrongName'],
      phone: [isPhone(text), 'shop.label.wrongPhone'],
      address: [!!text, 'shop.label.wrongAddress'],
      zip: [/^[\w -]{0,12}$/.test(text), 'shop.label.wrongZip'],
    };
    const [isRight, key] = tests[field];
    return isRight ? undefined : { field, text: key };
  }

  private complaintAboutPlace(): Complaint | undefined {
    const { area_code, province, city, district, is_ez_way } = this.form;
    if (!area_code()) return { field: 'region', text: 'shop.label.selectRegion' };
    if (this.isMainland() && !province()) return { field: 'divisions', text: 'shop.label.selectProvince' };
    if (this.isMainland() && !city()) return { field: 'divisions', text: 'shop.label.selectCity' };
    if (this.isMainland() && !district()) return { field: 'divisions', text: 'shop.label.selectDistrict' };
    return this.isTaiwan() && is_ez_way() !== '1' ? { field: 'ez-way', text: 'shop.label.agreeFirst' } : undefined;
  }
}
