import type { PublishedContentItem, PublishedKind } from '../../../../../contract/members/my_publish';
import type { GotoDetailConfig } from '../../../service/common.service';

export interface ContentKind {
  type: PublishedKind;
  label: string;
  /** What the last figure of a row is called. */
  replies: string;
  page: (item: PublishedContentItem) => string;
  /** Keys, for a host application. */
  name: string;
  config?: GotoDetailConfig;
  /** Of `CommunityService`, which asks first and tells all pages. */
  deletion: 'deleteArticle' | 'deleteQuestion' | 'deleteAnswer' | 'deleteCourse';
  /** Where something of the kind is written, for whom the list is empty. */
  begin?: { label: string; path: string };
}

export interface ShownContent extends PublishedContentItem {
  kind: ContentKind;
}

const post = {
  replies: 'contentManage.label.reply',
  page: ({ id }: PublishedContentItem) => `community/detail/${id}`,
  name: 'common.pageTitle.detail',
  deletion: 'deleteArticle',
} as const;

/** What each list holds, where its rows lead and how they are deleted. */
export const contentKinds: readonly ContentKind[] = [
  {
    ...post,
    type: '1',
    label: 'creator.analystic.microPost',
    begin: { label: 'community.text.microPost', path: 'community/submit-weitie-v2' },
  },
  {
    ...post,
    type: '2',
    label: 'creator.analystic.article',
    begin: { label: 'community.text.specialColumn', path: 'community/submit-haowen' },
  },
  { ...post, type: '3', label: 'creator.analystic.video' },
  {
    ...{ type: '5', label: 'contentManage.title.question', replies: 'contentManage.title.answer' },
    page: ({ id, question_type }) =>
      question_type === '1' ? `qa/question-details-my/${id}` : `qa/question-details/${id}`,
    name: 'common.pageTitle.questionDetail',
    deletion: 'deleteQuestion',
    begin: { label: 'qa.label.ask', path: 'qa/ask' },
  },
  {
    ...{ type: '7', label: 'contentManage.title.answers', replies: 'contentManage.label.reply' },
    page: ({ id }) => `qa/answer-detail/${id}`,
    name: 'common.pageTitle.detail',
    deletion: 'deleteAnswer',
    begin: { label: 'qa.title.square', path: 'qa/index' },
  },
  {
    ...{ type: '6', label: 'creator.analystic.course', replies: 'contentManage.label.ratings' },
    page: ({ id }) => `tabs/education/course-home/${id}`,
    name: 'common.pageTitle.detail',
    config: { fullscreen: true },
    deletion: 'deleteCourse',
  },
  { ...post, type: '8', label: 'contentManage.title.reward' },
];
