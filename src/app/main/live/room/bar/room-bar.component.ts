import { Component, effect, type ElementRef, inject, output, signal, untracked, viewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { BodyOf } from '../../../../../../contract';
import type { LiveChatMessage } from '../../../../../../contract/live/message';
import { ChatFieldComponent } from '../../../../components/chat/chat-field.component';
import { IconDirective } from '../../../../components/common/icon/icon.directive';
import { PanelDirective } from '../../../../components/common/panel/panel.directive';
import { LiveEmojiPickerComponent } from '../../../../components/live/live-emoji-picker.component';
import { PictureFieldDirective } from '../../../../components/uploads/picture-field.directive';
import { CommonService } from '../../../../service/common.service';
import { HttpService } from '../../../../service/http.service';
import { type Begun, KeptForm } from '../../../../service/kept-form';
import { KeyboardPort } from '../../../../service/platform/keyboard.port';
import { sendOnce } from '../../../../service/request-id';
import { Sending } from '../../../../service/sending';
import { whenWriterChanges } from '../../../../utils/own-items';
import type { Emoticon } from '../../../../utils/records';
import { MicButtonComponent } from '../mic-button.component';
import { Microphone } from '../microphone';
import { Room } from '../room';
import { RoomDialogs } from '../room-dialogs';
import { RoomNotices } from '../room-notices';

type LiveChatSendBody = Omit<BodyOf<'live/message/send'>, 'request_id'>;

const nobody = { uid: '', atcontent: '' };
/** Whoever answers for the house quotes what he answers. */
const staff = ['30', '31', '32', '33', '22', '3', '4'];

/** Where a viewer writes to the room, and what else he can do there. */
@Component({
  selector: 'app-room-bar',
  imports: [
    ChatFieldComponent,
    IconDirective,
    LiveEmojiPickerComponent,
    MicButtonComponent,
    PanelDirective,
    PictureFieldDirective,
    TranslatePipe,
  ],
  templateUrl: './room-bar.component.html',
  styleUrl: './room-bar.component.css',
  host: { '(document:mouseup)': 'closeBeside($event)', '[style.--keyboard.px]': 'keyboard.covered()' },
})
export class RoomBarComponent {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  private readonly notices = inject(RoomNotices);
  protected readonly dialogs = inject(RoomDialogs);
  protected readonly keyboard = inject(KeyboardPort);
  protected readonly room = inject(Room);

  readonly sent = output<LiveChatMessage>();
  readonly liked = output<void>();

  protected readonly isFocusInput = signal(false);
  protected readonly isShowEmoji = signal(false);
  protected readonly uploading = signal(false);
  protected readonly sending = new Sending();
  private readonly field = viewChild(ChatFieldComponent);
  private readonly chooser = viewChild<ElementRef<HTMLInputElement>>('chooser');
  /** The way to it stays for whoever speaks, whatever else happens in the bar. */
  protected readonly microphone = inject(Microphone);
  protected readonly muted = this.room.muting.reason;
  /** What the mention of this user answers. */
  private answered = nobody;
  /** What is being written waits there until the server has it. */
  private readonly form = new KeptForm();
  private readonly place = `live ${this.room.rid}`;
  /** Messages that have left the field and that the server doesn't have. */
  private unsent: (Begun & { answered: typeof nobody })[] = [];

  constructor() {
    this.form.begin(this.place);
    // Also when somebody else signs in: what stood there waits for its writer.
    effect(() => {
      const [field, kept] = [this.field(), this.form.field(0)];
      // What has just left the field is on its way.
      untracked(() => field && !this.sending.isOn() && field.draft() !== kept && field.restore(kept));
    });
    whenWriterChanges(() => (this.unsent = []));
  }

  /** Addresses somebody in the next message. */
  doAt({ uid = '', uname, nickname, msg }: Partial<LiveChatMessage> & { nickname?: string }): void {
    const name = uname || nickname;
    if (!name) return;
    this.isFocusInput.set(true);
    this.field()?.addMentions([{ uid, name }]);
    const isStaff = staff.includes(this.http.getUserinfo()?.gid ?? '');
    if (isStaff && msg) this.answered = { uid, atcontent: encodeURIComponent(msg) };
  }

  protected focusInput(): void {
    this.isShowEmoji.set(false);
    this.isFocusInput.set(true);
  }

  /** By keyboard: whoever has written nothing finds the other buttons behind the field. */
  protected goOn({ relatedTarget }: FocusEvent): void {
    if (relatedTarget && this.field()?.isBlank()) this.isFocusInput.set(false);
  }

  protected selectEmoji(face: Emoticon): void {
    this.field()?.selectEmoji(face);
    // Which closes the panel.
    this.field()?.resume();
  }

  protected toggleEmoji(): void {
    if (!this.isShowEmoji()) this.field()?.blur();
    this.isShowEmoji.update((isShown) => !isShown);
  }

  protected write(): void {
    // What is on its way may return.
    if (!this.sending.isOn()) this.form.set(0, this.field()?.draft() ?? '');
  }

  /** The field is empty at once, and the next message can be begun. */
  protected async replyChat(): Promise<void> {
    const field = this.field();
    if (!field || !this.room.detail() || this.sending.isOn()) return;
    if (field.isBlank()) return this.notices.openLiveChatNotice('education.text.liveWarn7');
    const { uid, atcontent } = this.answered;
    const isAnswer = !!atcontent && field.mentions().includes(uid);
    const content = field.markup({ hasPictures: true });
    const body = { rid: this.room.rid, content, atcontent: isAnswer ? atcontent : null };
    const message = { ...this.form.begun(), answered: this.answered };
    const request = this.send(body, this.form.work, this.sending);
    this.answered = nobody;
    field.clear();
    if (!(await request)) this.unsent.push(message);
    this.form.goOn({ fields: [field.draft()] });
    this.putBack();
    if (field.isEmpty()) this.close();
  }

  protected takephoto(): void {
    if (!this.http.getToken()) this.common.openLoginPage();
    else if (!this.uploading()) this.chooser()?.nativeElement.click();
  }

  /** A picture goes by itself, and what is written stays. */
  protected async uploadOnChange({ target }: Event): Promise<void> {
    const input = target as HTMLInputElement;
    const [file] = input.files ?? [];
    input.value = '';
    if (!file) return;
    this.uploading.set(true);
    const { errcode, data } = await this.http.fileupload(file);
    if (errcode === '0' && data) {
      const picture = { rid: this.room.rid, content: '', image: data.domain + data.url, atcontent: null };
      // Chosen again after a lost answer it has another address, and is still the same.
      await this.send(picture, `${this.place} ${file.name} ${file.size} ${file.lastModified}`);
    }
    this.uploading.set(false);
  }

  protected closeBeside({ target }: Event): void {
    if ((target as Element).closest('.holdfocus')) return;
    this.close();
    if (!this.sending.isOn()) this.putBack();
  }

  /** What the server didn't take stands in the field again, as soon as nothing else does. */
  private putBack(): void {
    const field = this.field();
    const message = field?.isEmpty() ? this.unsent.pop() : undefined;
    if (!message) return;
    this.answered = message.answered;
    this.form.goOn(message);
    field?.restore(this.form.field(0));
  }

  private close(): void {
    this.isShowEmoji.set(false);
    this.isFocusInput.set(false);
    this.field()?.blur();
  }

  /** A picture goes also while words are on their way. */
  private async send(body: LiveChatSendBody, work: string, sending = new Sending()): Promise<boolean> {
    const request = sendOnce(work, (request_id) => this.http.post('?route=live/message/send', { ...body, request_id }));
    const answer = await sending.ask(request);
    if (answer?.errcode !== '0') return false;
    if (answer.data) this.sent.emit(answer.data);
    return true;
  }
}
