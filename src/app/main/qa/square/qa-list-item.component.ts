import { Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { LevelBadgeComponent } from '../../../components/common/level-badge/level-badge.component';
import { UserAvatarComponent } from '../../../components/common/user-avatar/user-avatar.component';
import { FaceTextDirective } from '../../../components/community/face-text/face-text.directive';
import { UserPages } from '../../../components/people/user-pages';
import { CountedPipe } from '../../../pipes/counted.pipe';
import { CommonService } from '../../../service/common.service';
import { watch } from '../../../service/shared-records';
import { escaped } from '../../../utils/escaped';
import { storage } from '../../../utils/storage';
import { QaPages } from '../qa-pages';
import { QuestionWordsComponent } from '../question/question-words.component';
import { Questions, type ShownQuestion } from '../questions';

/** A public question in a list. */
@Component({
  selector: 'app-qa-list-item',
  imports: [
    CountedPipe,
    FaceTextDirective,
    IconDirective,
    LevelBadgeComponent,
    QuestionWordsComponent,
    TranslatePipe,
    UserAvatarComponent,
  ],
  templateUrl: './qa-list-item.component.html',
  styles: `
    .title-of {
      width: 100%;
      text-align: left;
      overflow-wrap: anywhere;
    }
    .asker {
      display: flex;
      align-items: center;
      gap: 4px;
      min-width: 0;
    }
    .asker b {
      font-weight: var(--vt-weight);
    }
    .badge {
      display: inline-flex;
    }
    .honour {
      flex: none;
      height: 16px;
    }
    .count-of {
      display: flex;
      align-items: center;
      gap: 4px;
    }
  `,
  host: { class: 'question' },
})
export class QaListItemComponent {
  private readonly common = inject(CommonService);
  private readonly questions = inject(Questions);
  protected readonly pages = inject(QaPages);
  protected readonly users = inject(UserPages);

  readonly item = input.required<ShownQuestion>();
  protected readonly question = watch(this.item);
  protected readonly escaped = escaped;

  protected open(): void {
    this.questions.open(this.item());
  }

  protected async openMenu(event: Event): Promise<void> {
    if (!storage.read('token')) {
      this.common.openLoginPage();
      return;
    }
    const { QaListItemPopoverComponent } = await import('./qa-list-item-popover.component');
    await this.common.openPopover(QaListItemPopoverComponent, event, { item: this.item() });
  }
}
