import { Component, input } from '@angular/core';
import { firstValueFrom, map } from 'rxjs';
import type { Group } from '../../../../contract/community/group';
import { codeOfPage } from '../../components/share/addresses';
import { cardFrame, loadHead, sheet, writeFigures } from '../../components/share/card-frame';
import { inks } from '../../components/share/paper';
import { ShareCard } from '../../components/share/share-card';
import { ShareStageComponent } from '../../components/share/share-stage.component';

/** What somebody has done in a circle. */
interface MemberSummary {
  date_num?: string;
  article_num?: string;
  zan_num?: string;
}

/** The viewer's own card in a circle. */
@Component({
  selector: 'app-share-group-userinfo',
  imports: [ShareStageComponent],
  template: '<app-share-stage [card]="this" />',
})
export class ShareGroupUserinfoPage extends ShareCard {
  readonly data = input.required<Group>();
  /** Asked for here when the circle's settings don't have it yet. */
  readonly usersumary = input<MemberSummary | null>(null);
  readonly linkId = 'shareGroupUserInfoUrl';
  readonly fieldId = 'shareGroupUserInfoUrlInput';
  override readonly copied = 'community.resMsg.copySucceeded';

  protected async createImg(): Promise<void> {
    const { id, name } = this.data();
    const { date_num, article_num, zan_num } = this.usersumary() ?? (await this.ask(id)) ?? {};
    const words = (key: string) => this.common.getLangByPath(key);
    const figure = (value: string | undefined, key: string) => ({
      value: !value || value === '-' ? '--' : value,
      label: words(key),
    });
    const [paper, head] = await Promise.all([
      cardFrame({
        title: words('modal.label.myCard'),
        words: name,
        length: 450,
        code: codeOfPage(`group-detail-new?id=${id}`),
      }),
      loadHead(this.userinfo?.mzqheadimg),
    ]);
    paper.portrait(head, sheet.left, sheet.top, 170, 85);
    const nickname = this.userinfo?.nickname ?? '';
    paper.write(nickname, 286, sheet.top + 62, { size: 52, colour: inks.title, weight: 700 }, 640);
    paper.write(name, 286, sheet.top + 124, { size: 34, colour: inks.soft }, 640);
    writeFigures(paper, sheet.top + 220, [
      figure(date_num, 'modal.label.joinedDays'),
      figure(article_num, 'modal.label.cardPosts'),
      figure(zan_num, 'modal.label.cardLikes'),
    ]);
    this.showImage.set(paper.toPicture());
  }

  private ask(group_id: string): Promise<MemberSummary | null> {
    const answer = this.http.post('?route=community/group/my_card_group', { group_id });
    return firstValueFrom(answer.pipe(map(({ data }) => data))).catch(() => null);
  }

  protected shareTexts(): { title: string; description: string } {
    return { title: this.data().name, description: this.data().description };
  }
}
