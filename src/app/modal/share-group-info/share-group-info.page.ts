import { Component, inject, input } from '@angular/core';
import type { Group } from '../../../../contract/community/group';
import { codeOfPage } from '../../components/share/addresses';
import { cardFrame, loadHead, sheet } from '../../components/share/card-frame';
import { inks, Paper } from '../../components/share/paper';
import { ShareCard } from '../../components/share/share-card';
import { ShareStageComponent } from '../../components/share/share-stage.component';
import { DateFormatPipe } from '../../pipes/date-format.pipe';
import { counted } from '../../utils/counted';

const text = { size: 36, colour: inks.text };
const lead = 58;

/** A circle introduces itself: what it is about, how many people it has, and some of their faces. */
@Component({
  selector: 'app-share-group-info',
  imports: [ShareStageComponent],
  providers: [DateFormatPipe],
  template: '<app-share-stage [card]="this" />',
})
export class ShareGroupInfoPage extends ShareCard {
  private readonly dates = inject(DateFormatPipe);
  readonly group = input.required<Group & { create_time?: string }>();
  readonly members = input<readonly { mzqheadimg: string }[]>([]);
  readonly linkId = 'shareGroupInfoUrl';
  readonly fieldId = 'shareGroupInfoUrlInput';
  override readonly copied = 'community.resMsg.copySucceeded';

  protected async createImg(): Promise<void> {
    const group = this.group();
    const words = (key: string) => this.common.getLangByPath(key);
    const lines = new Paper(1).linesOf(group.description, sheet, text).slice(0, 5);
    const faces = this.members().slice(0, 6);
    const length = 230 + lines.length * lead + (faces.length ? 130 : 0);
    const [paper, cover, ...heads] = await Promise.all([
      cardFrame({
        title: words('community.group.label.circle'),
        words: words('modal.label.invitation'),
        length,
        code: codeOfPage(`group-detail-new?id=${group.id}`),
      }),
      loadHead(group.cover),
      ...faces.map((member) => loadHead(member.mzqheadimg)),
    ]);
    paper.portrait(cover, sheet.left, sheet.top, 170, 36);
    paper.write(group.name, 286, sheet.top + 40, { size: 52, colour: inks.title, weight: 700 }, 640);
    const people = counted(group.join_number, words('community.group.label.member_number'));
    const counts = `${people} · ${counted(group.add_article_times, words('ucenter.text.countedPosts'))}`;
    paper.write(counts, 286, sheet.top + 100, { size: 34, colour: inks.soft }, 640);
    paper.write(this.dates.transform(group.create_time), 286, sheet.top + 146, { size: 30, colour: inks.soft });
    const last = paper.writeLines(lines, sheet.left, sheet.top + 240, text, lead);
    heads.forEach((head, index) => paper.portrait(head, sheet.left + index * 112, last + 54, 92, 46));
    this.showImage.set(paper.toPicture());
  }

  protected shareTexts(): { title: string; description: string } {
    return { title: this.group().name, description: this.group().description };
  }
}
