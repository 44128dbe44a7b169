import { effect, inject, untracked } from '@angular/core';
import { EventService } from '../service/event.service';
import { HttpService } from '../service/http.service';
import { MainSocket } from '../service/main-socket';
import { whenNoticed } from '../service/new-notices';
import { SignInService } from '../service/sign-in.service';
import { UcenterService } from '../service/ucenter.service';
import { Unread } from '../service/unread';
import { whenNewDay, whenOnline, whenServerBack } from '../utils/coming-back';
import { listening } from '../utils/listening';
import { isDoneElsewhere, whenStoredElsewhere } from '../utils/other-windows';
import { quietly } from '../utils/quietly';
import { sideMenuOpenings } from '../utils/side-menu';
import { storage } from '../utils/storage';

/** Unread messages and the week's sign-in: at the start, for every new user, and when the phone has missed something. */
export function keepFiguresFresh(): void {
  const [events, http, signIn, ucenter, unread] = [
    inject(EventService),
    inject(HttpService),
    inject(SignInService),
    inject(UcenterService),
    inject(Unread),
  ];
  const listen = listening();
  const ask = () => {
    // First, because it asks for a new login when the session is over; the counter is silent about that.
    signIn.loadSignData();
    unread.getUnreadMsg();
  };

  ask();
  whenServerBack(() => {
    if (http.getToken()) quietly(() => ucenter.updateUserinfo());
  });
  whenOnline(ask);
  whenNewDay(() => signIn.initSignInData());
  whenStoredElsewhere('sign_in_info', () => signIn.initSignInData());
  whenNoticed(() => unread.getUnreadMsg());
  // Perhaps on another phone.
  listen(inject(MainSocket).heard('notices-read'), () => unread.getUnreadMsg());
  listen(events.getSignIn(), ({ code, data }) => {
    if (code === '0' && data) signIn.take(data);
  });
  const renewMenu = () => {
    signIn.initSignInData();
    if (http.getToken()) ucenter.updateUserinfo();
    unread.getUnreadMsg();
    // The number of unread notices stands in the menu, and leads to them.
    void import('../main/messages/center/message-center.page').catch(() => undefined);
  };
  effect(() => {
    if (sideMenuOpenings()) untracked(renewMenu);
  });
}

/** The other figures of the user's record are counted by who changes them. */
export function countPosts(): void {
  listening()(inject(EventService).getNewArticle(), (post) => {
    const user = storage.read('userinfo');
    if (user && !isDoneElsewhere() && post && Object.keys(post).length) {
      storage.change('userinfo', { article: String((Number(user.article) || 0) + 1) });
    }
  });
}
