/*
 * Offers faces and the user's own stickers in tabs, and tells the parent what was picked through
 * outputs. A face goes out through `chosen`, a sticker's address through `sticker`. Stickers are
 * loaded when their tab is shown, and again after each successful change to them. Adding, moving
 * to the top and removing all run through `after()`. A press, its release and the click that
 * follows share `timer`, `isHeld` and `menu` to tell a long press from a tap.
 */
import { booleanAttribute, Component, computed, inject, input, output, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { Observable } from 'rxjs';
import type { ApiResponse } from '../../../../contract/define';
import type { OwnEmoticon } from '../../../../contract/wchat/emoticons';
import { CommonService } from '../../service/common.service';
import { HttpService } from '../../service/http.service';
import { emojiTable, liveEmojiTable, productEmojiTable } from '../../utils/emoticons';
import type { Emoticon } from '../../utils/records';
import { SingleRecord } from '../../utils/single-record';
import { storage } from '../../utils/storage';
import { rememberEmoticon } from '../common/emoji-picker/recent-emoticons';
import { IconDirective } from '../common/icon/icon.directive';
import { PictureFieldDirective } from '../uploads/picture-field.directive';

/**
 * In bytes; a file of exactly this size is still accepted.
 */
const largest = 10 * 1024 * 1024;
const longPress = 600;
const tabs = [
  { name: 'common', label: 'chat.text.common' },
  { name: 'vant', label: 'chat.text.vant' },
  { name: 'customized', label: 'chat.text.customized' },
] as const;
/**
 * Taken from the list above, so a tab added there is known to the type as well.
 */
type Tab = (typeof tabs)[number]['name'];

/** Faces for a text, and one's own stickers, which are sent at once. The text field keeps the focus. */
@Component({
  selector: 'app-chat-emoji-picker',
  imports: [IconDirective, PictureFieldDirective, TranslatePipe],
  templateUrl: './chat-emoji-picker.component.html',
  styleUrl: './chat-emoji-picker.component.css',
  host: { class: 'holdfocus', '(mousedown)': '$event.preventDefault()' },
})
export class ChatEmojiPickerComponent {
  /** Live rooms know fewer faces and no stickers of one's own; there a chosen face closes the panel. */
  readonly isLive = input(false, { transform: booleanAttribute });
  readonly chosen = output<Emoticon>();
  readonly sticker = output<string>();
  readonly deleted = output<void>();
  readonly sent = output<void>();

  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  protected readonly tabs = computed(() => tabs.filter(({ name }) => !this.isLive() || name !== 'customized'));
  protected readonly tab = signal<Tab>('common');
  protected readonly faces = computed(() => ({
    common: (this.isLive() ? liveEmojiTable : emojiTable).cn,
    vant: productEmojiTable.cn,
  }));
  /**
   * Read once when the panel is created: faces chosen afterwards don't change this list while it
   * is open. Empty entries are dropped.
   */
  protected readonly lately = storage.read('emoticon_list').filter(Boolean);
  protected readonly own = new SingleRecord(() => this.http.post('?route=wchat/emoticons/get_my_emoticons', {}));
  /**
   * Id of the sticker whose menu is open; empty when none is.
   */
  protected readonly menu = signal('');
  protected readonly isUploading = signal(false);
  private timer?: ReturnType<typeof setTimeout>;
  private isHeld = false;

  protected show(tab: Tab): void {
    this.tab.set(tab);
    if (tab === 'customized') this.own.load();
  }

  protected choose(emoticon: Emoticon): void {
    // Comments share the recent ones, and know only the common faces.
    if (this.tab() === 'common') rememberEmoticon(emoticon);
    this.chosen.emit(emoticon);
  }

  /** A long press opens the sticker's menu, as a right click does; the click that ends it sends nothing. */
  protected press(id: string): void {
    // A long press may end without a click, so the mark it left is cleared before the next one.
    this.isHeld = false;
    this.timer = setTimeout(() => {
      this.isHeld = true;
      this.menu.set(id);
    }, longPress);
  }

  /**
   * Before 600 milliseconds are over this keeps the menu from opening; later it changes nothing.
   */
  protected release(): void {
    clearTimeout(this.timer);
  }

  /**
   * Three cases: the click that ends a long press leaves the new menu open, a click while a menu
   * is open only closes it, and any other click sends the sticker.
   */
  protected use({ url }: OwnEmoticon): void {
    if (this.isHeld || this.menu()) {
      if (!this.isHeld) this.menu.set('');
      this.isHeld = false;
      return;
    }
    this.sticker.emit(url);
  }

  protected async add({ target }: Event): Promise<void> {
    const input = target as HTMLInputElement;
    const [file] = input.files ?? [];
    // Emptied so that choosing the same file again still fires a change event; `file` has been
    // taken out before.
    input.value = '';
    if (!file) return;
    if (file.size > largest) return this.common.openErrToast(this.common.getLangByPath('education.text.max10mb'));
    this.isUploading.set(true);
    const { errcode, data } = await this.http.fileupload(file);
    this.isUploading.set(false);
    const url = data && data.domain + data.url;
    if (errcode === '0' && url) this.after(this.http.post('?route=wchat/emoticons/add_emoticon', { url }));
  }

  protected toTop(id: string): void {
    this.after(this.http.post('?route=wchat/emoticons/top_emoticon', { id }));
  }

  protected remove(id: string): void {
    this.after(this.http.post('?route=wchat/emoticons/del_emoticon', { id }));
  }

  /**
   * Closes the menu without waiting for the answer. The list is loaded again only on `errcode`
   * '0'; a failed request is swallowed here and leaves the list as it was.
   */
  private after(change: Observable<ApiResponse>): void {
    this.menu.set('');
    change.subscribe({ next: ({ errcode }) => errcode === '0' && this.own.load(), error: () => undefined });
  }
}
