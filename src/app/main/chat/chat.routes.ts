import type { Routes } from '@angular/router';
import { notYet } from '../../components/common/plain/not-yet';

/** Conversations, contacts and chat groups. */
export const routes: Routes = [
  notYet('chat', 'plain.title.chat'),
  notYet('chat/chat-room', 'plain.title.chat'),
  notYet('chat/setting', 'plain.title.chat'),
  notYet('chat/groupdetail', 'plain.title.chat'),
  notYet('chat/search-chat', 'plain.title.chat'),
  notYet('chat/search-chat-user', 'plain.title.chat'),
  notYet('chat/search-image', 'plain.title.chat'),
  notYet('chat/contacts', 'plain.title.contacts'),
  notYet('chat/contacts/add', 'plain.title.contacts'),
  notYet('chat/contacts/new', 'plain.title.contacts'),
  notYet('chat/contacts/groups', 'plain.title.contacts'),
  notYet('chat/add-friend', 'plain.title.contacts'),
  notYet('chat/userdetail', 'plain.title.contacts'),
  notYet('chat/set-remarkname', 'plain.title.contacts'),
];
