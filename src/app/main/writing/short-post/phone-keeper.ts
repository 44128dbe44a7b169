/*
 * Keeps one draft of a short post in the phone's storage. On creation it fills the shared post
 * from there, unless the address names an institution, and from then on an effect writes the whole
 * draft again when a signal it has read changes. Publishing sends first and removes the draft only
 * once an outcome is back. A shared flag stops the writing after that, and also when the page
 * makes room for another writer, in which case the stored draft stays.
 */
import { effect, inject, Injectable } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { showsNewPost } from '../../../components/editor/after-publishing';
import { auditAlert } from '../../../components/editor/review-notice';
import { writerOf } from '../../../components/editor/writer';
import { CommonService } from '../../../service/common.service';
import { Leaving } from '../../../service/leaving';
import type { LocalWeitieDraft } from '../../../utils/records';
import { storage } from '../../../utils/storage';
import { ShortPost } from './short-post';

const key = 'community_article_draft_weitie';

/** Keeps a short post on the phone with every change, until the server has it. */
@Injectable()
export class PhoneKeeper {
  private readonly common = inject(CommonService);
  private readonly leaving = new Leaving();
  private readonly post = inject(ShortPost);
  private readonly showNewPost = showsNewPost();
  private isSettled = false;

  constructor() {
    writerOf(() => void this.makeRoom());
    const query: Record<string, string> = inject(ActivatedRoute).snapshot.queryParams;
    this.post.institution_share_id = query['institution_share_id'] ?? '';
    // Done before the effect first runs, so the restored values count as the beginning and not as
    // a change.
    if (!this.post.institution_share_id) this.restore();
    let isBegun = false;
    effect(() => {
      // Read before the condition, because the first run must touch the signals too: inside the
      // `if` it would track none, and the effect would never run again. `work` is no signal, so a
      // new one is stored only with the next change of a signal.
      const draft = this.draft();
      // What the editor begins with is no change: a post for an institution begins without the draft, which stays.
      if (isBegun && !this.isSettled) storage.write(key, draft);
      isBegun = true;
    });
  }

  async publish(): Promise<void> {
    const outcome = await this.post.saveComminuty();
    if (!outcome) return;
    this.clearDraft();
    if (outcome === 'waiting') await auditAlert(this.common);
    this.leaving.leave(() => {
      if (outcome === 'published') this.showNewPost();
      this.common.gotoBack();
    });
  }

  /** For somebody else, who has signed in above the page. */
  private async makeRoom(): Promise<void> {
    this.isSettled = true;
    await this.common.closeLoginPage();
    this.leaving.goBack();
  }

  private restore(): void {
    const { typed, attached, uploadFileList } = this.post;
    const { work, content, voteInfo, groupInfo, uploadFileList: pictures } = storage.read(key);
    // Sending again then goes by the same name, `post ${work}`, as before the page was left. If
    // the text is still blank when the effect in ShortPost runs, it gives a new one.
    if (work) this.post.work = work;
    if (content) typed.content.set(content);
    if (voteInfo?.vote_title) attached.voteInfo.set(voteInfo);
    if (Array.isArray(groupInfo)) attached.groupInfo.set(groupInfo);
    if (Array.isArray(pictures)) uploadFileList.restore(pictures);
  }

  private draft(): LocalWeitieDraft {
    const { typed, attached, uploadFileList } = this.post;
    return {
      work: this.post.work,
      content: typed.content(),
      voteInfo: attached.voteInfo(),
      groupInfo: attached.groupInfo(),
      uploadFileList: uploadFileList.entries(),
    };
  }

  private clearDraft(): void {
    // Set so that a run of the effect still to come can't write the draft back.
    this.isSettled = true;
    storage.remove(key);
  }
}
