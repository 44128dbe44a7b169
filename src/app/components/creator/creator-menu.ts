/*
 * Keeps the creator's pages as one table and derives two lists from it: the full one, and a
 * shorter one for the creator's home that ends with the way to the rest. A component draws either
 * list and hands the tapped entry to the function from `opensCreatorEntry`, which turns it into a
 * navigation. An entry's optional members decide there whether a title and a login demand go
 * along.
 */
import { inject } from '@angular/core';
import { CommonService } from '../../service/common.service';
import type { IconName } from '../common/icon/icons';

export interface CreatorEntry {
  icon: IconName;
  /** Keys. */
  label: string;
  /**
   * Looked up at the tap and passed on with the navigation. Without it `isForGuests` has no effect
   * either, as then no options are given at all.
   */
  name?: string;
  path: string;
  /**
   * Left out, it counts as false, so an entry with a `name` asks for a login.
   */
  isForGuests?: boolean;
}

/** Every page that a creator needs, in the menu's order. */
const entries = {
  content: {
    ...{ icon: 'doc', label: 'creator.contentManage', path: 'creator/content' },
    name: 'common.pageTitle.contentMangement',
  },
  analystic: {
    ...{ icon: 'trend', label: 'creator.contentAnalystic', path: 'creator/analystic' },
    name: 'common.pageTitle.contentAnalysis',
  },
  profit: {
    ...{ icon: 'coin', label: 'creator.profitAnalystic', path: 'creator/profit-analystic' },
    name: 'common.pageTitle.profitAnalysis',
  },
  fans: {
    ...{ icon: 'people', label: 'creator.fansAnalystic', path: 'creator/analystic/fans-analystic' },
    name: 'common.pageTitle.followerAnalysis',
  },
  school: {
    ...{ icon: 'learn', label: 'creator.creatorCourse', path: 'creator/create-classroom' },
    name: 'classroom.title.classroom',
  },
  programme: {
    ...{ icon: 'flag', label: 'creator.creatorProgram', path: '/tabs/cms/activity-center' },
    isForGuests: true,
  },
  certification: {
    ...{ icon: 'shield', label: 'creator.authService', path: 'authen/index' },
    name: 'common.pageTitle.verifyService',
  },
  privileges: {
    ...{ icon: 'medal', label: 'creator.equityCenter', path: 'authen/equity-center' },
    name: 'common.pageTitle.privilegeCenter',
  },
  questions: {
    ...{ icon: 'help', label: 'qa.title.square', path: 'qa/index' },
    ...{ name: 'qa.title.square', isForGuests: true },
  },
  wallet: { icon: 'card', label: 'ucenter.text.wallet', path: 'ucenter/wallet', name: 'ucenter.text.wallet' },
} satisfies Record<string, CreatorEntry>;

const { content, analystic, profit, certification, questions, wallet, privileges } = entries;

/**
 * `Object.values` keeps the order in which the table is written, so moving an entry there moves it
 * in this list.
 */
export const allEntries: readonly CreatorEntry[] = Object.values(entries);

/**
 * Stands outside the table so that the full list doesn't contain it.
 */
const more = {
  ...{ icon: 'more', label: 'creator.more', path: 'creator/more' },
  ...{ name: 'creator.title.moreFun', isForGuests: true },
} satisfies CreatorEntry;

/** Those of the creator's home, with the way to all of them at the end. */
export const homeEntries: readonly CreatorEntry[] = [
  ...[content, analystic, profit, certification],
  ...[questions, wallet, privileges, more],
];

/** `private readonly open = opensCreatorEntry();` */
export function opensCreatorEntry(): (entry: CreatorEntry) => void {
  // `inject` works only in an injection context, so call this from a field initializer or a
  // constructor; the function it returns may run at any later time.
  const common = inject(CommonService);
  return ({ path, name, isForGuests = false }) =>
    common.gotoDetail(path, null, name ? { needlogin: !isForGuests, name: common.getLangByPath(name) } : {});
}
