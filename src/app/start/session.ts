import { afterNextRender, inject, Injector } from '@angular/core';
import { CommonService } from '../service/common.service';
import { EventService } from '../service/event.service';
import { MainSocket } from '../service/main-socket';
import { SignInService } from '../service/sign-in.service';
import { Unread } from '../service/unread';
import { tellSignedIn } from '../utils/coming-back';
import { listening } from '../utils/listening';
import { hush } from '../utils/one-voice';
import { storage } from '../utils/storage';

const otherWindowSettles = 1000;
const present = () => storage.read('userinfo')?.uid ?? '';

/** What knows the user beside the pages: the socket and the counters. */
export function followSession(): void {
  const [events, signIn, socket, unread] = [
    inject(EventService),
    inject(SignInService),
    inject(MainSocket),
    inject(Unread),
  ];
  const injector = inject(Injector);
  let known = storage.read('token');
  let reader = storage.read('userinfo')?.uid;
  listening()(events.getAuthorize(), (event) => {
    if (event.type === 'login' && event.data) {
      socket.followSession();
      if (event.data.uid !== reader) unread.forget();
      reader = event.data.uid;
      const isNew = storage.read('token') !== known;
      known = storage.read('token');
      if (isNew) afterNextRender(tellSignedIn, { injector });
    } else if (event.type === 'logout') {
      storage.write('develeper_getLogout', { desc: '监听退出事件', date: Date.now(), data: event });
      if (event.code !== '0') return;
      signIn.forget();
      unread.forget();
      socket.followSession();
      // A chat's voice message or a film that he has bought.
      hush();
    }
  });
  followOtherWindows(events, inject(CommonService));
}

/**
 * Windows of the same browser share the session. A login in one of them empties and fills the pages of all, and is the
 * one that another was asking for.
 */
function followOtherWindows(events: EventService, common: CommonService): void {
  let known = present();
  let next: ReturnType<typeof setTimeout> | undefined;
  const follow = async () => {
    const wasAsked = !!present() && (await common.closeLoginPage());
    if (present() === known && !wasAsked) return;
    const data = storage.read('userinfo');
    events.setAuthorize({ code: '0', msg: 'success', ...(data ? { type: 'login', data } : { type: 'logout' }) });
  };
  listening()(events.getAuthorize(), () => (known = present()));
  addEventListener('storage', ({ key }) => {
    if (key !== 'userinfo') return;
    clearTimeout(next);
    next = setTimeout(() => void follow(), otherWindowSettles);
  });
}
