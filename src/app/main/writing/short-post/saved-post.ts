import type { ArticleDraft } from '../../../../../contract/community/draft';
import type { ShortPostKind } from './kinds';
import { noQuote, type QuoteInfo } from './quote-info';
import type { ShortPost } from './short-post';

/** What a draft holds of a short post. */
export type SavedPost = Pick<ArticleDraft, 'content' | 'image' | 'ext'>;

export function savedPost(post: ShortPost, { emptyDraft, isGroupShortened }: ShortPostKind): SavedPost {
  const { title, ...quote } = post.quoteInfo();
  return {
    content: post.typed.content() || emptyDraft,
    image: post.uploadFileList.addresses(),
    ext: {
      ...post.attached.saved({ isBrief: isGroupShortened }),
      shareInfo: { ...quote, id: post.institution_share_id, content: title },
    },
  };
}

/** Puts it back as it was. Older drafts don't say what they quote. */
export function restorePost(post: ShortPost, { content, image, ext }: SavedPost): void {
  const { id = '', content: title = '', groupId = '', ...quote } = ext.shareInfo ?? {};
  post.institution_share_id = id;
  post.quoteInfo.set({ ...noQuote, ...(quote as Partial<QuoteInfo>), title, groupId });
  // A single blank stands for no text.
  post.typed.content.set(content === ' ' ? '' : content);
  post.uploadFileList.restore(image.map((url) => ({ type: 'success', url })));
  post.attached.restore(ext);
}
