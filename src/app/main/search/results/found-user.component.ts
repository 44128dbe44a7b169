import { Component, computed, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Blocking } from '../../../components/people/blocking';
import { FollowButtonComponent } from '../../../components/people/follow-button.component';
import type { ShownPerson } from '../../../components/people/people';
import { UserRowComponent } from '../../../components/people/user-row.component';
import { watch } from '../../../service/shared-records';

/** Somebody who was found: to open, to follow or to block. */
@Component({
  selector: 'app-found-user',
  imports: [FollowButtonComponent, TranslatePipe, UserRowComponent],
  template: `
    <app-user-row [user]="user()" [home]="home()" (opened)="opened.emit()">
      <button end type="button" class="tap small ink-050" (click)="blocking.block(user().uid)">
        {{ 'ucenter.label.shield' | translate }}
      </button>
      <app-follow-button
        end
        plus
        asks="ucenter.tips.cancelAttention"
        [user]="user()"
        [isFollowed]="shown().attention_to === '1'"
      />
    </app-user-row>
  `,
  // On narrow phones with large letters it stands below.
  styles: 'app-follow-button { margin-left: auto; }',
})
export class FoundUserComponent {
  protected readonly blocking = inject(Blocking);

  readonly user = input.required<ShownPerson>();
  readonly opened = output<void>();

  protected readonly shown = watch(this.user);
  /** From here only the accounts of institutions themselves lead to an institution. */
  protected readonly home = computed(() => {
    const user = this.user();
    return user.gid === '30' ? user : { ...user, institution: null };
  });
}
