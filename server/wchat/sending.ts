/*
 * Takes what a signed-in member wants to say from the request to the delivered message. send finds
 * the conversation, looks for an earlier message of the same request, checks haste and bans, and
 * then lets the helpers below check words, files, quote, article and mentions. Their results go to
 * sendMessage, which stores and delivers. The answer is read back through ownRecord, so that a
 * first and a repeated request are answered in the same way.
 */
import type { z } from 'zod';
import type { ChatMessage, wmsg } from '../../contract/wchat/wmsg.ts';
import type { Call } from '../base/call.ts';
import { Refusal, tooFast } from '../base/refusal.ts';
import { ownClip, ownPicture } from '../base/uploads.ts';
import { ownArticles } from './articles.ts';
import { banOf } from './bans.ts';
import { cleanContent, isBlank } from './content.ts';
import { isAdmin, namedChat, outsider, type OwnChat } from './members.ts';
import { sendMessage } from './messages.ts';
import { messageRecords } from './records.ts';
import { warnOfFraud } from './warnings.ts';

type Body = z.output<(typeof wmsg)['wchat/wmsg/send_msg']['body']>;

/**
 * Compared with the length after cleaning, so an "&" that has become "&amp;" counts as five.
 */
const longest = 5000;
/** More than anybody has written while he had no line. */
const mostInAMinute = 120;

/** One record of a message, as the viewer sees it. */
export function ownRecord(call: Call, id: number): ChatMessage | null {
  const { db, now, language } = call;
  return messageRecords({ db, now, language, viewer: call.user() }, [id])[0] ?? null;
}

/** Stores and delivers what the viewer says; a repeated request brings what it has sent the first time. */
export function send(call: Call, body: Body): ChatMessage | null {
  const chat = namedChat(call, body);
  if (!chat) throw outsider();
  const from = call.user();
  // Looked up before haste and bans are checked: a phone that repeats a request after a lost
  // answer gets its message even if it could send nothing new by now. An empty request_id matches
  // nothing.
  const known = call.db.get<{ id: number }>(
    `SELECT id FROM chat_messages WHERE uid = ? AND request_id = ? AND request_id <> ''`,
    from,
    body.request_id,
  );
  if (known) return ownRecord(call, known.id);
  refuseHaste(call, from);
  const ban = banOf(call, chat, from);
  if (ban) throw new Refusal(ban.texts);
  // The helpers run before sendMessage is entered, so a refusal by one of them leaves nothing
  // stored.
  const id = sendMessage(call.world, {
    chat: chat.id,
    from,
    ...saidIn(call, body),
    quote_id: quotedIn(call, chat, body.quote_unique_id),
    article_id: recommended(call, body.quote_article_id),
    request_id: body.request_id,
    mentioned: mentionedIn(call, chat, body.atcontent),
  });
  // Comes after the message, so that the warning stands below the words that have caused it.
  if (chat.chat_type === '1') warnOfFraud(call.world, chat.id, id);
  return ownRecord(call, id);
}

function refuseHaste({ db, now }: Call, from: number): void {
  // A message sent exactly 60 seconds ago counts no more. With 120 in that time, the next one is
  // refused.
  const lately = db.count('SELECT COUNT(*) FROM chat_messages WHERE uid = ? AND sent_at > ?', from, now - 60);
  if (lately >= mostInAMinute) throw tooFast();
}

/** One that he keeps, or a picture that he has uploaded. */
function ownSticker(call: Call, address: string): string {
  const isKept = call.db.get('SELECT 1 FROM stickers WHERE uid = ? AND image = ?', call.user(), address);
  return isKept ? address : ownPicture(call, address);
}

/** Words, or one picture, sticker or clip that the sender has uploaded himself. */
function saidIn(call: Call, body: Body) {
  const content = cleanContent(body.content);
  if (content.length > longest) throw new Refusal(['消息太长了', '訊息太長了', 'This message is too long']);
  // An empty field skips the check and stays empty; the same goes for the two below.
  const image = body.image && ownPicture(call, body.image);
  const emoticons = body.emoticons && ownSticker(call, body.emoticons);
  const media_src = body.media_src && ownClip(call, body.media_src);
  if (isBlank(content) && !image && !emoticons && !media_src && !body.quote_article_id)
    throw new Refusal(['不能发送空消息', '不能傳送空訊息', 'There is nothing to send']);
  return { content, image, emoticons, media_src, media_long: media_src ? body.media_long : 0 };
}

/**
 * A quote must be of this conversation, newer than what the member has cleared, and not gone.
 * Otherwise the message goes out without it and is not refused.
 */
function quotedIn({ db }: Call, { id, cleared_id }: OwnChat, quoted: number): number | null {
  if (!quoted) return null;
  const known = db.get(
    `SELECT 1 FROM chat_messages WHERE id = ? AND chat_id = ? AND id > ? AND gone = ''`,
    quoted,
    id,
    cleared_id,
  );
  // It was recalled while the answer was written.
  return known ? quoted : null;
}

function recommended(call: Call, article: number): number | null {
  if (!article) return null;
  if (ownArticles(call, call.user()).some(({ id }) => Number(id) === article)) return article;
  throw new Refusal([
    '只能推荐自己公开的帖子',
    '只能推薦自己公開的貼文',
    'You can only recommend your own public posts',
  ]);
}

function mentionedIn(call: Call, chat: OwnChat, atcontent: string | null): number[] | 'all' {
  if (chat.chat_type !== '2' || !atcontent) return [];
  // "1002,1003" becomes [1002, 1003]. The numbers are not compared with the members here; tell
  // looks up its members in them, so a stranger's number has no effect.
  if (atcontent !== 'all') return atcontent.split(',').map(Number);
  if (isAdmin(call.db, chat, call.user())) return 'all';
  throw new Refusal(['只有管理员可以@所有人', '只有管理員可以@所有人', 'Only admins can mention everyone']);
}
