import { computed, inject, signal } from '@angular/core';
import type { Place, RichEditorComponent } from '../../../components/rich-editor/rich-editor.component';
import { CommonService } from '../../../service/common.service';
import { HttpService } from '../../../service/http.service';

const largest = 10 * 1024 * 1024;

interface LostPicture {
  file: File;
  place?: Place;
}

/** Brings pictures into an answer: chosen ones to its end, pasted ones to their place. */
export class AnswerPictures {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  private readonly uploads = signal<readonly Promise<boolean>[]>([]);
  readonly isUploading = computed(() => this.uploads().length > 0);
  private readonly lost = signal<readonly LostPicture[]>([]);
  readonly isAnyLost = computed(() => this.lost().length > 0);

  constructor(private readonly editor: () => RichEditorComponent | undefined) {}

  upload(file: File, place?: Place): void {
    if (file.size > largest) {
      this.say('community.resMsg.pictureSize');
      return;
    }
    const upload = this.send(file, place);
    this.uploads.update((uploads) => [...uploads, upload]);
    void upload.then(() => this.uploads.update((uploads) => uploads.filter((other) => other !== upload)));
  }

  retry(): void {
    const lost = this.lost();
    this.lost.set([]);
    for (const { file, place } of lost) this.upload(file, place);
  }

  /** False when one of them didn't arrive. */
  async whenUploaded(): Promise<boolean> {
    const all: boolean[] = [];
    while (this.uploads().length) all.push(...(await Promise.all(this.uploads())));
    return !all.includes(false);
  }

  private async send(file: File, place?: Place): Promise<boolean> {
    const { errcode, data } = await this.http.fileupload(file);
    const editor = this.editor();
    if (errcode !== '0' || !data) {
      this.lost.update((lost) => [...lost, { file, place }]);
      return false;
    }
    if (place) editor?.release(place);
    const behind = editor?.insertEmbed(place?.index ?? editor.end(), 'image', data.domain + data.url);
    if (behind !== undefined) editor?.moveCursor(behind, { isQuiet: true });
    return true;
  }

  private say(key: string): void {
    this.common.openErrToast(this.common.getLangByPath(key));
  }
}
