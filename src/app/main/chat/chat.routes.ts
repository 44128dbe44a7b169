import type { Routes } from '@angular/router';

/** Conversations, contacts and chat groups. */
export const routes: Routes = [
  { path: 'chat', loadComponent: () => import('./list/chat-list.page').then((file) => file.ChatListPage) },
  { path: 'chat/chat-room', loadComponent: () => import('./room/chat-room.page').then((file) => file.ChatRoomPage) },
  {
    path: 'chat/setting',
    loadComponent: () => import('./contacts/friend-setting.page').then((file) => file.FriendSettingPage),
  },
  {
    path: 'chat/groupdetail',
    loadComponent: () => import('./groups/group-detail.page').then((file) => file.ChatGroupDetailPage),
  },
  {
    path: 'chat/group-all-user',
    loadComponent: () => import('./groups/group-all-user.page').then((file) => file.GroupAllUserPage),
  },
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
  { path: 'chat/contacts', loadComponent: () => import('./contacts/contacts.page').then((file) => file.ContactsPage) },
  {
    path: 'chat/contacts/add',
    loadComponent: () => import('./contacts/add-friend.page').then((file) => file.AddFriendPage),
  },
  {
    path: 'chat/contacts/new',
    loadComponent: () => import('./contacts/new-friends.page').then((file) => file.NewFriendsPage),
  },
  {
    path: 'chat/contacts/groups',
    loadComponent: () => import('./groups/chat-groups.page').then((file) => file.ChatGroupsPage),
  },
  {
    path: 'chat/add-friend',
    loadComponent: () => import('./contacts/friend-request.page').then((file) => file.FriendRequestPage),
  },
  {
    path: 'chat/userdetail',
    loadComponent: () => import('./contacts/user-detail.page').then((file) => file.ChatUserDetailPage),
  },
  {
    path: 'chat/set-remarkname',
    loadComponent: () => import('./contacts/remark-name.page').then((file) => file.RemarkNamePage),
  },
  {
    path: 'chat/landing/:uid',
    loadComponent: () => import('./contacts/chat-landing.page').then((file) => file.ChatLandingPage),
  },
];
