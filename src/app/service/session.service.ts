import { inject, Injectable } from '@angular/core';
import type { LoginSession } from '../../../contract/members/login';
import { APP_MODE } from '../utils/constants';
import { shelveDrafts, unshelveDrafts } from '../utils/own-items';
import { storage } from '../utils/storage';
import { CommonService } from './common.service';
import { EventService } from './event.service';
import { JpushService } from './jpush.service';
import { MainSocket } from './main-socket';
import { UcenterService } from './ucenter.service';

/** The one way in and the one way out. */
@Injectable({ providedIn: 'root' })
export class SessionService {
  private readonly common = inject(CommonService);
  private readonly events = inject(EventService);
  private readonly jpushService = inject(JpushService);
  private readonly ucenterService = inject(UcenterService);
  private readonly vtSocket = inject(MainSocket);

  /** After a login that the server accepted. Fails when the user's record can't be had; nobody is signed in then. */
  async signIn({ token, secret_key, token_info }: LoginSession): Promise<void> {
    // What somebody had begun when his login expired waits for him, and for nobody else. So do his home columns.
    const before = storage.read('userinfo')?.uid ?? storage.read('expired_uid');
    if (before) storage.write('last_uid', before);
    if (before && before !== token_info.uid) {
      shelveDrafts(before);
      storage.forget('user');
      this.events.setUploadCertification({});
    }
    unshelveDrafts(token_info.uid);
    storage.write('token', token);
    storage.write('secret_key', secret_key);
    storage.write('token_info', token_info);
    try {
      const { uid } = await this.ucenterService.getUserdata();
      this.events.setLoginEvent({ code: 'login', uid });
    } catch (reason) {
      if (storage.read('token') === token) storage.forget('session');
      throw reason;
    }
    storage.remove('expired_uid');
    this.vtSocket.followSession();
    if (APP_MODE === 'APP') this.jpushService.setAlias();
    await this.common.closeLoginPage();
  }

  /** After the server has ended the session; the text says why. */
  signOut(text = 'ucenter.tips.yourAccountHasOut'): void {
    const uid = storage.read('userinfo')?.uid ?? '';
    storage.write('last_uid', uid);
    storage.forget('user', uid);
    storage.remove('expired_uid');
    this.events.setUploadCertification({});
    if (APP_MODE === 'APP') this.jpushService.deleteAlias();
    this.vtSocket.connectVtSoceket(true);
    this.events.setAuthorize({ code: '0', msg: 'success', type: 'logout' });
    this.common.openSuccessToast(this.common.getLangByPath(text));
    this.common.openLoginPage();
  }
}
