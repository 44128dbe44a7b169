import { Component, computed, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DateFormatPipe } from '../../../pipes/date-format.pipe';
import { MomentFormatPipe } from '../../../pipes/moment-format.pipe';
import { mutedUntil } from '../../../utils/muted-until';
import { IconDirective } from '../../common/icon/icon.directive';
import { UserAvatarComponent } from '../../common/user-avatar/user-avatar.component';
import { UserPages } from '../../people/user-pages';
import type { Person } from '../../../../../contract/members/person';

/**
 * Somebody in a circle, or who wants to come in: a tap on his face or name opens his home. What he is there stands between
 * the tags, and with `hasMenu` a button after it; with `when` a line below his name says since when.
 *   <app-circle-member-row hasMenu [person]="member" (menu)="…"><app-member-role [member]="member" /></app-circle-member-row>
 */
@Component({
  selector: 'app-circle-member-row',
  imports: [DateFormatPipe, IconDirective, MomentFormatPipe, TranslatePipe, UserAvatarComponent],
  template: `
    <button type="button" class="row grow" (click)="pages.gotoUserHome(person())">
      <app-user-avatar [width]="48" [height]="48" [avatar]="face()" />
      <span class="grow">
        <b class="cut">{{ person().nickname }}</b>
        @if (when()) {
          <small class="num">{{ when() | dateFormat: 'yyyy-MM-dd hh:mm' }}</small>
        }
        @if (muted()) {
          <small class="num">
            {{ 'community.group.label.muted_until' | translate: { value: muted() | momentFormat } }}
          </small>
        }
      </span>
    </button>
    <ng-content />
    @if (hasMenu()) {
      <button
        type="button"
        class="tap"
        [attr.aria-label]="'community.group.button.manage' | translate: { name: person().nickname }"
        (click)="menu.emit()"
      >
        <svg icon="more" class="i-20"></svg>
      </button>
    }
  `,
  styles: `
    :host {
      padding: 0 4px 0 var(--vt-edge);
      background: var(--vt-card);
    }
    .row {
      align-self: stretch;
      gap: 12px;
      text-align: left;
    }
    app-user-avatar {
      margin-left: -4px;
    }
    /* A name keeps its room: in large letters the role takes two lines. */
    .row {
      min-width: calc(60px + 5em);
    }
    b {
      display: block;
    }
  `,
  host: { class: 'cell person' },
})
export class CircleMemberRowComponent {
  protected readonly pages = inject(UserPages);
  readonly person = input.required<Person>();
  /** Unix seconds. */
  readonly when = input('');
  /** When he may write again, in unix seconds; "0" for who isn't muted. */
  readonly muteEnd = input('0');
  /** There is something to do with him. */
  readonly hasMenu = input(false);
  readonly menu = output<void>();

  protected readonly muted = mutedUntil(() => Number(this.muteEnd()));
  protected readonly face = computed(() => {
    const { mzqheadimg } = this.person();
    const isNone = !mzqheadimg || mzqheadimg === '0';
    return isNone ? '0' : `${mzqheadimg}?x-oss-process=image/resize,limit_0,m_fill,w_108,h_108/quality,q_100`;
  });
}
