import { inject, Injectable, signal } from '@angular/core';
import type { ArticleDraft } from '../../../../../contract/community/draft';
import { Attached } from '../../../components/editor/attached';
import type { RichEditorComponent } from '../../../components/rich-editor/rich-editor.component';
import { CommonService } from '../../../service/common.service';
import type { UnsavedPost } from '../../../utils/records';

type SavedArticle = Omit<ArticleDraft, 'id' | 'revision' | 'type' | 'group_ids'>;
type Settings = Omit<SavedArticle, 'title' | 'content' | 'ext'> & { paid_reading: string | false };

const emptyBody = '<p><br></p>';
export const longestTitle = 200;
const shortestText = 300;

const newArticle = (join_proposal_id = ''): Settings => ({
  image: [],
  join_proposal_id,
  original_statement: '',
  creator_program: '',
  permissions_type: '',
  group_id: '',
  payvalue: '',
  support_preview: '1',
  paid_reading: false,
});

/** A long article that is being written: its title, its text, and what hangs on it. */
@Injectable()
export class LongArticle {
  private readonly common = inject(CommonService);

  readonly title = signal('');
  /** What the editor begins with; what became of it since then, the editor knows. */
  readonly content = signal('');
  readonly attached = new Attached();
  editor?: RichEditorComponent;
  /** What the second step adds; this one hands it on. */
  private settings = newArticle();

  begin(join_proposal_id?: string): void {
    this.settings = newArticle(join_proposal_id);
  }

  restore({ title = '', content, ext, ...draft }: UnsavedPost['draft']): void {
    this.title.set(title);
    this.content.set(content);
    this.attached.restore(ext);
    const first = newArticle();
    const names = Object.keys(first).filter((name) => name in draft);
    const settings = Object.fromEntries(names.map((name) => [name, draft[name as keyof typeof draft]]));
    this.settings = { ...first, ...settings, paid_reading: ext.paid_reading ?? false };
  }

  saved(): SavedArticle {
    const { paid_reading, permissions_type, ...settings } = this.settings;
    const isForAuthor = permissions_type === '2';
    return {
      ...settings,
      title: this.title(),
      content: this.body(),
      permissions_type: this.attached.groupInfo().length ? '3' : isForAuthor ? '2' : '1',
      ext: { ...this.attached.saved({ isBrief: true }), paid_reading },
    };
  }

  holdsWork(): boolean {
    const { groupInfo, voteInfo } = this.attached;
    const hasWords = !!this.title() || ![emptyBody, ''].includes(this.body());
    return hasWords || groupInfo().length > 0 || !!voteInfo().vote_title;
  }

  /** Why the article can't go on to its settings yet. */
  complaint(): string {
    const text = (key: string) => this.common.getLangByPath(key);
    if (!this.title().trim()) return text('community.resMsg.title');
    if (this.title().length > longestTitle) return text('community.text.title_length_confirm');
    return (this.editor?.text() ?? '').length < shortestText ? text('community.resMsg.pleaseEnter2') : '';
  }

  private body(): string {
    return this.editor?.html() ?? this.content();
  }
}
