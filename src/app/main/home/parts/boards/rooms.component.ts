/*
 * Feeds made-up live room talk to the real chat components. The upper part draws one row of each
 * sample through the row component, and the lower part shows the whole list component with a small
 * room record. Messages come from a factory that fills a complete record, while gifts, flashes,
 * advice and risk notes are written out.
 */
import { Component } from '@angular/core';
import { LiveChatListComponent } from '../../../../components/live/chat/live-chat-list.component';
import { LiveChatRowComponent } from '../../../../components/live/chat/live-chat-row.component';
import type { LiveRow } from '../../../../components/live/chat/live-talk';
import { face } from '../pictures';

/**
 * Taken once when the module loads, so all sample messages carry the same time, in whole seconds.
 */
const now = Math.floor(Date.now() / 1000);
/**
 * One id serves as row key, message id and user id. The row component gets `me="3"`, so message
 * '3' is the one by the viewer. `more` is spread last and overrides the blank defaults, such as
 * `msg` or `tname`; its type is just `object`, so a misspelt field there passes the compiler.
 */
const message = (id: string, uname: string, ugid: string, more: object): LiveRow => ({
  key: id,
  kind: 'message',
  gone: '',
  message: {
    id,
    uid: id,
    uname,
    headimg: face('people-xu'),
    avatar_frame: '',
    ugid,
    institution: null,
    exp_level: 4,
    mtime: now,
    msg: '',
    atcontent: '',
    tname: '',
    tuid: '',
    ...more,
  },
});

/** The talk of a live room: each of its rows, and the whole list as it stands elsewhere. */
@Component({
  selector: 'app-rooms-board',
  imports: [LiveChatListComponent, LiveChatRowComponent],
  template: `
    <h1>直播间</h1>
    <div class="col">
      <div class="part">
        <h2>一行行：问 · 答 · 自己的 · 礼物 · 快讯 · 观点 · 风险</h2>
        @for (row of rows; track row.key) {
          <app-live-chat-row me="3" [row]="row" />
        }
      </div>
      <div class="part">
        <h2>直播间以外的聊天列表</h2>
        <div style="display: flex; height: 400px">
          <app-chat isPlain [data]="room" [roomData]="room" [setting]="setting" />
        </div>
      </div>
    </div>
  `,
})
export class RoomsBoardComponent {
  /**
   * The same object is bound to both `data` and `roomData`, so it holds the fields for both.
   */
  protected readonly room = {
    id: '7001',
    analyst: [],
    chat_risk_tip: [],
    chat_bottom_risk_tip: { content: '请勿相信私下荐股。' },
  };
  protected readonly setting = { atMe: true, chatFilter: true };
  /**
   * Keys have to differ, as the template tracks rows by them. `kind` decides which other fields a
   * row has. Message '2' answers message '1': it names the asker in `tname` and repeats the
   * question percent-encoded in `atcontent`.
   */
  protected readonly rows: LiveRow[] = [
    message('1', '林和', '1', { msg: '第七条能再讲一遍吗[12]', tname: '南浦老徐' }),
    message('2', '南浦老徐', '22', { msg: '能。', tname: '林和', atcontent: encodeURIComponent('第七条能再讲一遍吗') }),
    message('3', '唐小满', '1', { msg: '第七条我贴在显示器上了' }),
    {
      key: '4',
      kind: 'gift',
      gift: {
        uid: '4',
        nickname: 'Kelvin 陈',
        mzqheadimg: '',
        gift: { id: '6', name: '火箭', bigicon: '/vantorelle/upload/gifts/rocket.png' },
        num: 6,
        analyst: { nickname: '南浦老徐' },
      },
    },
    { key: '5', kind: 'flash', time: '21:30:00', content: '美国非农新增就业 25.6 万人' },
    { key: '6', kind: 'advice', teacher: '南浦老徐', desc: '非农前只留底仓' },
    { key: '7', kind: 'risk', tip: '过去的收益不代表未来。下单前先写好退出条件，只用亏得起的钱交易。' },
  ];
}
