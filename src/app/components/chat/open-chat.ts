import { inject, Injector } from '@angular/core';
import type { ChatConversation } from '../../../../contract/wchat/conversation';
import type { ChatPlace } from '../../service/chat/thread';
import { CommonService } from '../../service/common.service';
import { storage } from '../../utils/storage';

/** Answers the customers of an institution, and names each of them. */
const isService = () => storage.read('userinfo')?.gid === '31';

/** How a conversation of the list is named. */
export function placeOf(chat: Partial<ChatConversation>): Partial<ChatPlace> {
  const { chat_type, friend_uid, wgroup_id, institution_id } = chat;
  if (String(chat_type) === '2') return { wgroup_id };
  return String(chat_type) === '3' ? { institution_id, ...(isService() && { friend_uid }) } : { friend_uid };
}

/**
 * The only way into a room: `private readonly openChat = opensChat();`, then `this.openChat({ friend_uid })`. The room's
 * messages are asked for at the tap, while its page is still being built. With `isNewWebView` a host application opens it
 * in a window of its own, and guests sign in first.
 */
export function opensChat(): (place: Partial<ChatPlace>, options?: { isNewWebView?: boolean }) => void {
  const [common, injector] = [inject(CommonService), inject(Injector)];
  // Every page may have a way into a chat: none of them brings its code along.
  const prepare = async (place: ChatPlace) => {
    const { ChatThreads } = await import('../../service/chat/threads');
    injector.get(ChatThreads).roomOf(place).thread.prepare();
  };
  return (named, { isNewWebView = false } = {}) => {
    const place = { friend_uid: '', wgroup_id: '', institution_id: '', ...named };
    if (storage.read('token')) void prepare(place).catch(() => undefined);
    if (isNewWebView)
      common.gotoDetail('chat/chat-room', { ...place, isNewWebView }, { needlogin: true, fullscreen: true });
    else common.gotoDetail('chat/chat-room', { ...place }, { inside: true });
  };
}
