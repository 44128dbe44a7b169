import { TestBed } from '@angular/core/testing';
import { storage } from '../utils/storage';
import { CommonService } from './common.service';
import { EventService } from './event.service';
import { JpushService } from './jpush.service';
import { MainSocket } from './main-socket';
import { SessionService } from './session.service';
import { UcenterService } from './ucenter.service';

it.each([
  ['waits for its writer', '7', '7', true],
  ['does not meet the next user', '7', '8', false],
  ['stays with a guest who signs in', '', '8', true],
])('what was begun when a login expired %s', async (_case, expired, uid, isKept) => {
  const common = { closeLoginPage: vi.fn() };
  TestBed.configureTestingModule({
    providers: [
      { provide: CommonService, useValue: common },
      { provide: EventService, useValue: { setLoginEvent: vi.fn() } },
      { provide: JpushService, useValue: { setAlias: vi.fn() } },
      { provide: MainSocket, useValue: { followSession: vi.fn() } },
      { provide: UcenterService, useValue: { getUserdata: () => Promise.resolve({ uid }) } },
    ],
  });
  storage.write('expired_uid', expired);
  const draft = { id: '1', comment_type: 'community_article', target_id: '9', replyto: null, text: 'half a text' };
  storage.write('comment_drafts', [draft]);
  const token_info = { uid, issued_at: 0, expires_at: 0 };
  await TestBed.inject(SessionService).signIn({ token: 'new', secret_key: 'key', token_info });
  expect(storage.read('comment_drafts')).toHaveLength(isKept ? 1 : 0);
  expect([storage.read('token'), storage.read('expired_uid')]).toEqual(['new', '']);
});
