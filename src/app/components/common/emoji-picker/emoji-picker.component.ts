import { Component, input, output } from '@angular/core';
import { NgTemplateOutlet } from '@angular/common';
import { TranslatePipe } from '@ngx-translate/core';
import { emojiTable } from '../../../utils/emoticons';
import type { Emoticon } from '../../../utils/records';
import { storage } from '../../../utils/storage';
import { RowOfDirective } from '../../long-list/row-of.directive';
import { rememberEmoticon } from './recent-emoticons';

/**
 * Faces for a text, the recent ones first. The text field keeps the focus, and with it the phone its keyboard; the class
 * `holdfocus` tells hosts which elements must not take it.
 */
@Component({
  selector: 'app-emoji-picker',
  imports: [NgTemplateOutlet, RowOfDirective, TranslatePipe],
  templateUrl: './emoji-picker.component.html',
  styleUrl: './emoji-picker.component.css',
  host: { class: 'holdfocus', '(mousedown)': '$event.preventDefault()' },
})
export class EmojiPickerComponent {
  readonly holdfocus = input(false);
  // eslint-disable-next-line @angular-eslint/no-output-on-prefix -- the name that hosts bind
  readonly onClick = output<Emoticon>();

  protected readonly alllist = emojiTable.cn;
  protected readonly historylist = storage.read('emoticon_list').filter(Boolean);

  protected selectEmoji(emoticon: Emoticon): void {
    rememberEmoticon(emoticon);
    this.onClick.emit(emoticon);
  }
}
