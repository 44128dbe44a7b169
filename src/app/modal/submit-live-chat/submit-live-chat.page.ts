import { Component, type ElementRef, inject, input, type OnInit, signal, viewChild } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import type { LiveChatMessage } from '../../../../contract/live/message';
import { EmojiPickerComponent } from '../../components/common/emoji-picker/emoji-picker.component';
import { IconDirective } from '../../components/common/icon/icon.directive';
import type { IconName } from '../../components/common/icon/icons';
import { PanelDirective } from '../../components/common/panel/panel.directive';
import { AtUserPickerComponent } from '../../components/community/at-user-picker/at-user-picker.component';
import { PictureFieldDirective } from '../../components/uploads/picture-field.directive';
import { CommonService } from '../../service/common.service';
import { DialogSending } from '../../service/dialog-sending';
import { HttpService } from '../../service/http.service';
import { KeptForm } from '../../service/kept-form';
import { sendOnce } from '../../service/request-id';
import { FACE_IMAGE_BASE_URL } from '../../utils/constants';
import { escaped } from '../../utils/escaped';

type Panel = 'faces' | 'people' | 'pictures';

const builtIn = Array.from({ length: 20 }, (_, index) => `${FACE_IMAGE_BASE_URL}/face/TZ/${index + 1}.png`);

/** A message for a live room, or the answer to one. Closes with the server's answer. */
@Component({
  selector: 'app-submit-live-chat',
  imports: [
    AtUserPickerComponent,
    EmojiPickerComponent,
    FormsModule,
    IconDirective,
    PanelDirective,
    PictureFieldDirective,
    TranslatePipe,
  ],
  templateUrl: './submit-live-chat.page.html',
  styleUrl: './submit-live-chat.page.css',
})
export class SubmitLiveChatPage implements OnInit {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);

  readonly rid = input.required<string>();
  /** What is answered. */
  readonly atcontent = input<LiveChatMessage>();

  protected readonly builtIn = builtIn;
  protected readonly panels: { name: Panel; icon: IconName; label: string }[] = [
    { name: 'faces', icon: 'smile', label: 'community.text.emoticon' },
    { name: 'people', icon: 'at', label: 'community.text.mention' },
    { name: 'pictures', icon: 'image', label: 'chat.text.picture' },
  ];
  protected readonly panel = signal<Panel | undefined>(undefined);
  protected readonly comment = signal('');
  protected readonly image = signal('');
  protected readonly isUploading = signal(false);
  protected readonly sending = new DialogSending();
  private readonly field = viewChild.required<ElementRef<HTMLTextAreaElement>>('field');
  private readonly form = new KeptForm();

  ngOnInit(): void {
    this.form.follow(`live answer ${this.rid()} ${this.atcontent()?.id ?? ''}`, [this.comment, this.image]);
  }

  ionViewDidEnter(): void {
    this.field().nativeElement.focus();
  }

  /** The caret stands at the end. */
  protected focus(): void {
    this.panel.set(undefined);
    const { nativeElement } = this.field();
    nativeElement.setSelectionRange(nativeElement.value.length, nativeElement.value.length);
  }

  protected selectEmoji({ name }: { name?: string }): void {
    if (name) this.comment.update((text) => `${text} [${name}]`);
  }

  protected selectUser({ nickname }: { nickname: string }): void {
    const mention = ` @${nickname} `;
    this.comment.update((text) => (text.includes(mention) ? text : text + mention));
  }

  protected async upload({ target }: Event): Promise<void> {
    const input = target as HTMLInputElement;
    const [file] = input.files ?? [];
    input.value = '';
    if (!file || this.isUploading()) return;
    this.isUploading.set(true);
    const { errcode, data } = await this.http.fileupload(file);
    this.isUploading.set(false);
    if (errcode === '0' && data) this.image.set(data.domain + data.url);
  }

  protected async reply(): Promise<void> {
    const [comment, image, answered] = [this.comment(), this.image(), this.atcontent()];
    if (!comment && !image) return;
    const body = {
      rid: this.rid(),
      content: escaped(answered ? `@${answered.uname} ${comment}` : comment),
      image,
      atcontent: answered ? encodeURIComponent(answered.msg) : null,
    };
    const send = (request_id: string) => this.http.post('?route=live/message/send', { ...body, request_id });
    const answer = await this.sending.ask(sendOnce(this.form.work, send));
    if (answer?.errcode !== '0') return;
    this.form.end();
    await this.common.closeModal(answer);
  }
}
