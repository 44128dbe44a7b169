import { inject, signal } from '@angular/core';
import { tap } from 'rxjs';
import type { PostGroupFlags } from '../../../../../../contract/community/group_manage';
import { CommonService } from '../../../../service/common.service';
import { HttpService } from '../../../../service/http.service';
import { postsFrom } from '../../../../service/posts/post-list';
import { whenUserChanges } from '../../../../service/user-changes';

const everything = { group_top: '', group_cream: '', group_notice: '', group_preview: '' };
const notTheirs = '0122';

/** All posts of a circle for those who run it, by a word and by a mark. */
export class ManagedPosts {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  /** The reader may not manage this circle. */
  readonly isRefused = signal(false);
  private keyword = '';
  private filter: Partial<PostGroupFlags> = {};
  /** The box still holds a word, even when a new mark has dropped it. */
  private isSearched = false;

  readonly list = postsFrom(
    (page) =>
      this.http
        .post('?route=community/article/get_article', {
          ...{ page, pageSize: '30', keyword: this.keyword, sort: 'new', group_id: this.groupId },
          ...{ topic_title: '', public_group: '', author_uid: '', type: '', group_content: '1' },
          ...{ ...everything, ...this.filter },
        })
        .pipe(tap(({ errcode }) => errcode === notTheirs && this.isRefused.set(true))),
    {
      arrange: (posts) => posts.map((post) => Object.assign(post, { groupId: this.groupId })),
      refreshDelay: 1500,
      isPersonal: () => true,
    },
  );

  constructor(private readonly groupId: string) {
    whenUserChanges(() => this.isRefused.set(false));
  }

  /** What was typed; after a search nothing brings back all posts. Gives the word that is searched for. */
  search(text: string): string {
    const keyword = text.trim();
    if (keyword || this.isSearched) this.show(keyword);
    else this.common.openWarningToast(this.common.getLangByPath('community.group.tips.please_input_keyword'));
    this.isSearched = !!keyword;
    return keyword;
  }

  forgetKeyword(): void {
    this.keyword = '';
    this.isSearched = false;
  }

  /** The first page of what is meant now. */
  show(keyword: string, filter = this.filter): void {
    this.keyword = keyword;
    this.filter = filter;
    this.list.start({ clear: true });
  }
}
