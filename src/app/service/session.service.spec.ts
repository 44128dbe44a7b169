import type { UserInfo } from '../../../contract/members/userinfo';
import { TestBed } from '@angular/core/testing';
import { keepOwn, ownItems, unshelveDrafts } from '../utils/own-items';
import { storage } from '../utils/storage';
import { CommonService } from './common.service';
import { EventService } from './event.service';
import { JpushService } from './jpush.service';
import { MainSocket } from './main-socket';
import { SessionService } from './session.service';
import { UcenterService } from './ucenter.service';

it.each([
  ['waits for its writer', 'expired', '7', '7', true],
  ['does not meet the next user', 'expired', '7', '8', false],
  ['does not meet who signs in above its writer', 'signed in', '7', '8', false],
  ['stays with a guest who signs in', 'expired', '', '8', true],
])('what was begun before a login %s', async (_case, state, before, uid, isKept) => {
  const common = { closeLoginPage: vi.fn() };
  TestBed.configureTestingModule({
    providers: [
      { provide: CommonService, useValue: common },
      { provide: EventService, useValue: { setLoginEvent: vi.fn(), setUploadCertification: vi.fn() } },
      { provide: JpushService, useValue: { setAlias: vi.fn() } },
      { provide: MainSocket, useValue: { followSession: vi.fn() } },
      { provide: UcenterService, useValue: { getUserdata: () => Promise.resolve({ uid }) } },
    ],
  });
  localStorage.clear();
  if (state === 'expired') storage.write('expired_uid', before);
  else storage.write('userinfo', { uid: before } as UserInfo);
  storage.write('create_group_info', 'half a circle');
  keepOwn('chat_drafts', [{ room: '9', content: 'half a text' }]);
  const token_info = { uid, issued_at: 0, expires_at: 0 };
  await TestBed.inject(SessionService).signIn({ token: 'new', secret_key: 'key', token_info });
  storage.write('userinfo', { uid } as UserInfo);
  expect(ownItems('chat_drafts')).toHaveLength(isKept ? 1 : 0);
  expect(storage.read('create_group_info')).toBe(isKept ? 'half a circle' : '');
  storage.write('userinfo', { uid: before } as UserInfo);
  unshelveDrafts(before);
  expect(storage.read('create_group_info')).toBe('half a circle');
  expect(ownItems('chat_drafts'), 'waits for its writer').toHaveLength(1);
  expect([storage.read('token'), storage.read('expired_uid'), storage.read('last_uid')]).toEqual(['new', '', before]);
});
