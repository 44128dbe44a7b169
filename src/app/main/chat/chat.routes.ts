import type { Routes } from '@angular/router';
import { notYet } from '../../components/common/plain/not-yet';

/** Conversations, contacts and chat groups. */
export const routes: Routes = [
  { path: 'chat', loadComponent: () => import('./list/chat-list.page').then((file) => file.ChatListPage) },
  { path: 'chat/chat-room', loadComponent: () => import('./room/chat-room.page').then((file) => file.ChatRoomPage) },
  notYet('chat/setting', 'plain.title.chat'),
  notYet('chat/groupdetail', 'plain.title.chat'),
  {
    path: 'chat/search-chat',
    loadComponent: () => import('./search/search-chat.page').then((file) => file.SearchChatPage),
  },
  {
    path: 'chat/search-chat-user',
    loadComponent: () => import('./search/search-chat-user.page').then((file) => file.SearchChatUserPage),
  },
  {
    path: 'chat/search-image',
    loadComponent: () => import('./search/search-image.page').then((file) => file.SearchImagePage),
  },
  notYet('chat/contacts', 'plain.title.contacts'),
  notYet('chat/contacts/add', 'plain.title.contacts'),
  notYet('chat/contacts/new', 'plain.title.contacts'),
  notYet('chat/contacts/groups', 'plain.title.contacts'),
  notYet('chat/add-friend', 'plain.title.contacts'),
  notYet('chat/userdetail', 'plain.title.contacts'),
  notYet('chat/set-remarkname', 'plain.title.contacts'),
];
