/*
 * Shows the reader's record as answerer and lets him change price, words and tags, each in a modal
 * of its own. A modal's result becomes a partial change, and the three kinds meet in
 * `editSetting`, which fetches the present record, lays the change over it, sends the result and
 * loads the shown record anew. The modals are imported when opened, so their code is not needed
 * for the page itself.
 */
import { booleanAttribute, Component, computed, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { of, switchMap } from 'rxjs';
import type { QaAnswererConfig } from '../../../../../contract/qa/set_config';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { ListStateComponent } from '../../../components/common/list-state/list-state.component';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import type { QaCharge } from '../../../components/qa/dialog-answers';
import { GroupedPipe } from '../../../pipes/grouped.pipe';
import type { DialogAnswer } from '../../../service/common-dialogs';
import { CommonService } from '../../../service/common.service';
import { HttpService } from '../../../service/http.service';
import { dropForm } from '../../../service/kept-form';
import { ownRecord } from '../../../service/own-record';
import { Sending } from '../../../service/sending';
import { stored } from '../../../utils/stored';

/**
 * What a dialog may change. The keys also shape the parameter of `send`, which demands all four of
 * them, so a new one has to be added there too.
 */
type Changed = Partial<Pick<QaAnswererConfig, 'content' | 'tag' | 'is_charge'>> & { dianquan?: number | string };

/** What one offers as answerer. Each row has its dialog, which saves at once. */
@Component({
  selector: 'app-setting',
  imports: [GroupedPipe, IconDirective, IonContent, IonHeader, ListStateComponent, PageBarComponent, TranslatePipe],
  templateUrl: './setting.page.html',
  styles: `
    .group {
      --from: 12px;
      margin-top: 16px;
    }
    .value {
      max-width: 60%;
    }
  `,
})
export class QaSettingPage {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  protected readonly userInfo = stored('userinfo');
  readonly isHideHead = input(false, { transform: booleanAttribute });

  protected readonly setting = ownRecord(() => this.http.post('?route=qa/set_config/get', {}));
  protected readonly sending = new Sending();
  /**
   * Without a stored user this is false, and the price dialog stays shut.
   */
  protected readonly mayCharge = computed(() => !!this.userInfo()?.page_authority.create.create_paid_qa);

  protected async openModalPrice({ is_charge, dianquan }: QaAnswererConfig): Promise<void> {
    if (!this.mayCharge()) {
      this.common.openErrToast(this.common.getLangByPath('qa.label.insufficientPrivilege'));
      return;
    }
    const { QaPricePage } = await import('../../../modal/qa-price/qa-price.page');
    // The record has '1' or '0' where the dialog has a boolean: '1' goes in as true, and false
    // comes back as '0'.
    const componentProps = { is_charge: is_charge === '1', dianquan };
    const cssClass = 'modal-30 no-safe-area-top';
    await this.common.openModal(
      { component: QaPricePage, componentProps, cssClass },
      ({ data }: DialogAnswer<QaCharge>) => {
        // Closing the dialog without data saves nothing.
        if (data) this.editSetting({ is_charge: data.is_charge ? '1' : '0', dianquan: data.dianquan });
      },
    );
  }

  protected async openModalMood({ content }: QaAnswererConfig): Promise<void> {
    const { QaMoodPage } = await import('../../../modal/qa-mood/qa-mood.page');
    const cssClass = 'modal-50 no-safe-area-top';
    await this.common.openModal(
      { component: QaMoodPage, componentProps: { content }, cssClass },
      ({ data }: DialogAnswer<string>) => {
        // Compared with undefined because an empty text is a valid result: a plain `if (data)`
        // would ignore a reader who clears his words.
        if (data !== undefined) this.editSetting({ content: data });
      },
    );
  }

  protected async openModalTag({ tag }: QaAnswererConfig): Promise<void> {
    const { QaTagPage } = await import('../../../modal/qa-tag/qa-tag.page');
    // A copy, so that tags picked in the dialog do not alter the shown record before they are
    // saved.
    const componentProps = { the_tag: [...tag] };
    const cssClass = 'modal-60 no-safe-area-top';
    await this.common.openModal(
      { component: QaTagPage, componentProps, cssClass },
      ({ data }: DialogAnswer<string[]>) => {
        // An empty array is truthy, so taking away the last tag is saved as well.
        if (data) this.editSetting({ tag: data });
      },
    );
  }

  /** Sends the record whole, as another phone may have left it since; a failed change is forgotten. */
  private editSetting(changed: Changed): void {
    const present = this.http.post('?route=qa/set_config/get', {});
    // The change is spread last and wins: a present record with price 50 and words 'a', changed to
    // words 'b', goes out with 50 and 'b'. If the first answer has no data, nothing is sent, and
    // that answer itself goes on to `run` with `data` as null.
    const edited = present.pipe(
      switchMap((answer) => (answer.data ? this.send({ ...answer.data, ...changed }) : of({ ...answer, data: null }))),
    );
    this.sending.run(edited, () => {
      // The kept draft of the words goes only once new words were sent; a change of price or tags
      // leaves it alone.
      if (changed.content !== undefined) dropForm('answerer words');
      this.common.openSuccessToast(this.common.getLangByPath('qa.label.changeSuccess'));
      this.setting.load();
    });
  }

  /**
   * Picks its fields by name, so whatever else the fetched record holds is not sent back.
   */
  private send({
    id,
    uid,
    content,
    is_charge,
    dianquan,
    tag,
  }: Omit<QaAnswererConfig, keyof Changed> & Required<Changed>) {
    // Read once, so `aaa` and `zzz` are equal.
    const now = Date.now();
    const body = { id, uid, content, is_charge, dianquan, tag, aaa: now, zzz: now };
    return this.http.post('?route=qa/set_config/edit', body);
  }
}
