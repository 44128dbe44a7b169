import { Component, inject, input, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import type { UserInfo } from '../../../../contract/members/userinfo';
import { ProfileSaving } from '../../components/fields/profile-saving';
import { PickerFrameComponent } from '../../components/picking/picker-frame.component';
import { HttpService } from '../../service/http.service';

const longest = 40;

/** The user's real name and sex. Closes with `first_name`, `last_name` and `sex`. */
@Component({
  selector: 'app-edit-username',
  imports: [FormsModule, PickerFrameComponent, TranslatePipe],
  templateUrl: './edit-username.page.html',
  styleUrl: '../edit-profile.css',
  styles: `
    .label {
      width: auto;
      min-width: 48px;
      white-space: nowrap;
    }
    .seg {
      height: 44px;
      margin-top: 8px;
    }
  `,
})
export class EditUsernamePage {
  private readonly known: Partial<UserInfo> = inject(HttpService).getUserinfo() ?? {};
  /** The card that is used up for it. */
  readonly cardId = input<string>();

  protected readonly longest = longest;
  protected readonly saving = new ProfileSaving();
  protected readonly first_name = signal(this.known.first_name ?? '');
  protected readonly last_name = signal(this.known.last_name ?? '');
  protected readonly sex = signal(this.known.sex ?? '');
  protected readonly sexes = [
    { code: '1', name: 'ucenter.label.male' },
    { code: '2', name: 'ucenter.label.female' },
    { code: '', name: 'ucenter.label.not_set' },
  ];

  protected submit(): void {
    const user_goods_id = this.cardId();
    const change = { first_name: this.first_name().trim(), last_name: this.last_name().trim(), sex: this.sex() };
    void this.saving.save({ ...change, ...(user_goods_id && { user_goods_id }) }, change);
  }
}
