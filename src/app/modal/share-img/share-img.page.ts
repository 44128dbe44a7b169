import { Component, inject, input } from '@angular/core';
import { cardFrame, sheet } from '../../components/share/card-frame';
import { inks } from '../../components/share/paper';
import { ShareCard } from '../../components/share/share-card';
import { ShareStageComponent } from '../../components/share/share-stage.component';
import { DateFormatPipe } from '../../pipes/date-format.pipe';

interface InvitationCode {
  code: string;
  title?: string;
  /** Unix seconds; "" means for good. */
  end_time?: string;
  /** Where the invited person registers. */
  share_url?: string;
}

/** An invitation to the community: the code as letters, and as a picture where it has an address. */
@Component({
  selector: 'app-share-img',
  imports: [ShareStageComponent],
  providers: [DateFormatPipe],
  template: '<app-share-stage [card]="this" />',
})
export class ShareImgPage extends ShareCard {
  private readonly dates = inject(DateFormatPipe);
  readonly data = input.required<InvitationCode>();
  readonly linkId = 'shareInvitationUrl';
  readonly fieldId = 'shareInvitationUrlInput';

  protected override page(): string {
    return this.data().share_url ?? '';
  }

  protected async createImg(): Promise<void> {
    const { code, title, end_time, share_url } = this.data();
    const words = (key: string) => this.common.getLangByPath(key);
    const paper = await cardFrame({
      title: this.userinfo?.nickname ?? '',
      words: words('modal.label.invitation'),
      length: 400,
      ...(share_url && { code: await codeFor(share_url) }),
    });
    const middle = sheet.left + sheet.width / 2;
    const centred = { align: 'center', colour: inks.soft, size: 34 } as const;
    paper.write(title || words('modal.label.invitationCode'), middle, sheet.top + 20, centred, sheet.width);
    paper.box(sheet.left, sheet.top + 70, sheet.width, 190, 28, '#e8f0fe');
    paper.write(code, middle, sheet.top + 168, { ...centred, size: 92, weight: 700, colour: inks.accent }, 780);
    const until = end_time
      ? `${words('modal.label.validUntil')} ${this.dates.transform(end_time, 'yyyy-MM-dd hh:mm')}`
      : words('modal.label.validForever');
    paper.write(until, middle, sheet.top + 312, { ...centred, size: 32 }, sheet.width);
    this.showImage.set(paper.toPicture());
  }

  protected shareTexts(): { title: string; description: string } {
    const { title = '', code } = this.data();
    return { title: title || `${this.common.getLangByPath('modal.label.invitationCode')} ${code}`, description: '' };
  }
}

async function codeFor(address: string): Promise<string> {
  const { renderSVG } = await import('uqr');
  return `data:image/svg+xml;utf8,${encodeURIComponent(renderSVG(address, { ecc: 'M', border: 2 }))}`;
}
