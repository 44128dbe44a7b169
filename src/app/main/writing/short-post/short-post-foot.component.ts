/*
 * Builds the row of tools below a short post and hands each tap on to the shared EditorTools. The
 * row is computed: orders appear only for kinds that have them, and the "@" has two forms, of
 * which Guidance chooses one. While guidance is due, the "@" opens the explanation; after that it
 * opens the choice of people.
 */
import { Component, computed, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { EmojiPickerComponent } from '../../../components/common/emoji-picker/emoji-picker.component';
import { PanelDirective } from '../../../components/common/panel/panel.directive';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { AttachedChipsComponent } from '../../../components/editor/attached-chips.component';
import { type Tool, ToolRowComponent } from '../../../components/editor/tool-row.component';
import { CommonService } from '../../../service/common.service';
import { EditorTools, tool } from './editor-tools';
import { Guidance } from './guidance';
import { SHORT_POST_KIND } from './kinds';
import { ShortPost } from './short-post';

/** What hangs on a short post, the tools, and the faces in the keyboard's place. */
@Component({
  selector: 'app-short-post-foot',
  imports: [
    PanelDirective,
    AttachedChipsComponent,
    EmojiPickerComponent,
    IconDirective,
    ToolRowComponent,
    TranslatePipe,
  ],
  templateUrl: './short-post-foot.component.html',
  styleUrl: './short-post-foot.component.css',
})
export class ShortPostFootComponent {
  private readonly common = inject(CommonService);
  private readonly guidance = inject(Guidance);
  private readonly kind = inject(SHORT_POST_KIND);
  protected readonly post = inject(ShortPost);
  protected readonly tools = inject(EditorTools);

  /**
   * Uses `orders`, `mentions` and `guided`, which are set further down. That works because a
   * computed value isn't worked out until it is first read, after the fields are there.
   */
  protected readonly toolbar = computed<Tool[]>(() => [
    { button: tool.emoji, icon: 'smile', label: 'community.text.emoticon', use: () => this.tools.openEmoji() },
    { button: tool.image, icon: 'image', label: 'community.text.addPicture', use: () => this.tools.selectFile() },
    { button: tool.vote, icon: 'vote', label: 'community.title.vote', use: () => void this.tools.openVoteModal() },
    ...(this.kind.hasOrders ? [this.orders] : []),
    this.guidance.isDue() ? this.guided : this.mentions,
    { button: tool.topic, icon: 'topic', label: 'modal.label.topic', use: () => void this.tools.openTopicModal() },
    { button: tool.group, icon: 'people', label: 'community.text.circle', use: () => void this.tools.openGroupModal() },
  ]);
  private readonly orders: Tool = {
    button: tool.order,
    icon: 'order',
    label: 'community.text.marketOption6',
    use: () => void this.tools.showOrder(),
  };
  private readonly mentions: Tool = {
    button: tool.at,
    icon: 'at',
    label: 'community.text.mention',
    use: () => {
      // The explanation may still be open, since `isDue` turns false before the popover is shown
      // and this form of the button is back by then. It is closed first, so that it doesn't stand
      // over the choice of people.
      this.guidance.leave();
      void this.tools.openAtModal();
    },
  };
  /** The first time of all it says what it is for. */
  private readonly guided: Tool = {
    ...this.mentions,
    id: 'friend_list_guidance',
    use: (event) => void this.guidance.openFriendListGuidance(event),
  };

  protected onClickRules(): void {
    this.tools.hideKeyboard();
    this.common.gotoDetail('tabs/cms/detail-by-code/GROUP_USER_RULES', null, { needlogin: false });
  }
}
