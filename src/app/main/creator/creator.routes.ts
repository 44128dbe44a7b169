import type { Routes } from '@angular/router';
import { notYet } from '../../components/common/plain/not-yet';

/** The creator centre, certifications and institutions. */
export const routes: Routes = [
  notYet('creator', 'plain.title.creator'),
  notYet('creator/content', 'plain.title.creator'),
  notYet('creator/analystic', 'plain.title.creator'),
  notYet('creator/analystic/analystic-detail', 'plain.title.creator'),
  notYet('creator/analystic/analystic-single', 'plain.title.creator'),
  notYet('creator/analystic/fans-analystic', 'plain.title.creator'),
  notYet('creator/profit-analystic', 'plain.title.creator'),
  notYet('creator/profit-analystic/profit-analystic-all', 'plain.title.creator'),
  notYet('creator/profit-analystic/profit-analystic-single', 'plain.title.creator'),
  notYet('authen/index', 'plain.title.certification'),
  notYet('authen/equity-center', 'plain.title.certification'),
  notYet('authen/agency-cer', 'plain.title.certification'),
  notYet('authen/real-name', 'creator.realNameAuth'),
  notYet('authen/real-name/confirm-info', 'creator.realNameAuth'),
  notYet('authen/user-qualification', 'creator.qualifyAuth'),
  notYet('authen/user-qualification/detail', 'creator.qualifyAuth'),
  notYet('authen/user-qualification/upload', 'creator.qualifyAuth'),
  notYet('authen/creator-auth', 'creator.creatorAuth'),
  notYet('tabs/ucenter/institution-home', 'plain.title.institutionHome'),
];
