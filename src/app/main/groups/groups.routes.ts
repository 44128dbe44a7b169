import type { Routes } from '@angular/router';
import { notYet } from '../../components/common/plain/not-yet';

/** Circles: finding, joining and running them. */
export const routes: Routes = [
  notYet('group-home', 'plain.title.group'),
  notYet('group-detail-new', 'plain.title.group'),
  notYet('group-search/:id', 'plain.title.group'),
  notYet('group-introduction/:id', 'plain.title.group'),
  notYet('group-information/:id', 'plain.title.groupSetting'),
  notYet('group-setting/:id', 'plain.title.groupSetting'),
  notYet('group-audit', 'plain.title.groupAudit'),
  notYet('payment/pay-to-join-group/:id', 'common.pageTitle.joinCircle'),
  notYet('group-create-index', 'plain.title.groupCreate'),
  notYet('group-create-type', 'plain.title.groupCreate'),
  notYet('group-create-info', 'plain.title.groupCreate'),
  notYet('member-management', 'plain.title.groupMembers'),
  notYet('member-management/search/:id', 'plain.title.groupMembers'),
  notYet('content-management', 'plain.title.groupContent'),
  notYet('content-management/search', 'plain.title.groupContent'),
  notYet('evaluation-management/:id', 'plain.title.groupContent'),
];
