import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { provideTranslateService } from '@ngx-translate/core';
import type { SentMessage } from '../../../../../contract/wchat/wmsg';
import { CommonService } from '../../../service/common.service';
import { EventService } from '../../../service/event.service';
import { TopNotificationComponent } from './top-notification.component';

let events: EventService;
let banners: ComponentFixture<TopNotificationComponent>;
const element = () => banners.nativeElement as HTMLElement;
const texts = () => [...element().querySelectorAll('small.cut')].map(({ textContent }) => textContent.trim());

beforeEach(() => {
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService(),
      provideRouter([{ path: '**', children: [] }]),
      { provide: CommonService, useValue: { gotoDetail: vi.fn(), judgeDeviceType: () => ({ isAndroid: false }) } },
    ],
  });
  events = TestBed.inject(EventService);
  banners = TestBed.createComponent(TopNotificationComponent);
});

function arrive(content: string, more = {}): void {
  const message = { chats_id: '1', content, addtime: 1798759000, mzqheadimg: '', ...more } as SentMessage;
  events.setChatMsg({ action: 'wchat-new-message', msg_data: message });
  banners.detectChanges();
}

it('shows the words and faces of a message in one line, and loads no picture that it names', () => {
  arrive('R&amp;D<br>&lt;b&gt;[3]<img src="https://elsewhere.example/spy.gif">');
  expect(texts()).toEqual(['R&D <b>']);
  const images = [...element().querySelectorAll<HTMLImageElement>('small img')];
  expect(images.map(({ src }) => new URL(src).pathname)).toEqual(['/face/3.gif']);
  arrive('<img src="https://elsewhere.example/spy.gif">');
  expect(texts()).toEqual(['[chat.text.image]']);
  arrive('', { media_type: '1' });
  expect(texts()).toEqual(['[chat.text.audio]']);
});

it('shows the newest message of each conversation, and counts what no phone has read', () => {
  arrive('one');
  arrive('two', { chats_id: '2' });
  arrive('three');
  expect(texts()).toEqual(['two', 'three']);
  expect(events.unreadToastMsg).toBe(3);
  events.setChatRead({ chats_id: '1', unread: 0 });
  expect(events.unreadToastMsg).toBe(1);
  events.setUnreadChatMsg(0);
  expect(events.unreadToastMsg).toBe(0);
});

it.each(['/chat/chat-room', '/community/submit-weitie-v2;v=2'])('leaves %s alone', async (page) => {
  arrive('one');
  await TestBed.inject(Router).navigateByUrl(page);
  banners.detectChanges();
  arrive('two');
  expect(texts()).toEqual([]);
});
