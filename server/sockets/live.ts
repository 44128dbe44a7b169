import type { DefaultEventsMap, Socket } from 'socket.io';
import type { SocketEvents } from '../../contract/sockets/sockets.ts';
import { attempt } from '../base/attempt.ts';
import type { World } from '../base/call.ts';
import type { SocketNamed } from '../base/sockets.ts';
import { oneByOne } from '../files/turns.ts';
import { senderOn } from '../http/senders.ts';
import { everybodyIn, isThere, phonesIn } from '../live/audience.ts';
import { userOfSecretKey } from '../members/sign-in/sessions.ts';
import { hearing } from './hearing.ts';

type LiveWorld = Pick<World, 'db' | 'now' | 'log' | 'sockets'>;
type LiveSocket = Socket<DefaultEventsMap, SocketEvents['tserver']>;
interface Visitor {
  rid: number;
  /** Null is a guest. */
  uid: number | null;
  /** What a guest calls himself. */
  nickname: string;
}

export const phonesOfUser = (uid: number): string => `user ${uid}`;
export const phonesOfSession = (secretKey: string): string => `session ${secretKey}`;

/** Whoever comes back from another page within this time has not been away. */
const toldAfter = 3000;
/** Of a guest: our client gives him a shorter one. A part of a longer one would hold the whole text as long as he is there. */
const longestName = 40;
/** Of each who comes or goes, thousands may have to be told. */
const inTurn = oneByOne();

/** Who is in which live room: each connection says so once, and is told of everybody else. */
export function answerLiveRooms(live: SocketNamed<'tserver'>, world: LiveWorld): void {
  // Those of a server that has ended.
  world.db.run('DELETE FROM live_visitors');
  live.on('connection', (socket) => {
    const hear = hearing(socket, world);
    hear('join_in', ({ secret_key, live_room, uinfo }) => {
      const key = typeof secret_key === 'string' ? secret_key : '';
      const uid = (key && userOfSecretKey(world.db, key, world.now())) || null;
      const name = (uinfo as { nickname?: unknown } | undefined)?.nickname;
      const nickname = uid === null && typeof name === 'string' && name.length <= longestName ? name : '';
      return enter(world, socket, { rid: Number(live_room), uid, nickname }, key);
    });
  });
}

/** He hears at once what happens there; that he has come, the others are told in turn. */
async function enter(world: LiveWorld, socket: LiveSocket, visitor: Visitor, key: string): Promise<void> {
  const { db } = world;
  const { rid, uid } = visitor;
  if (!db.get('SELECT 1 FROM live_rooms WHERE rid = ?', rid) || socket.rooms.size > 1) return;
  void socket.join(everybodyIn(rid));
  if (uid !== null) void socket.join([phonesIn(rid, uid), phonesOfUser(uid), phonesOfSession(key)]);
  const sender = senderOn(socket);
  await inTurn(sender, () => {
    if (!socket.connected) return;
    const isNew = !isThere(db, rid, visitor);
    db.insert('live_visitors', { connection: socket.id, ...visitor });
    if (isNew) socket.to(everybodyIn(rid)).emit('d', entryOf(world, visitor));
    const left = () => void attempt(world, 'leave', () => inTurn(sender, () => leave(world, socket.id, visitor)));
    socket.on('disconnect', () => void setTimeout(left, toldAfter).unref());
  });
}

function entryOf({ db }: LiveWorld, { uid }: Visitor) {
  if (uid === null) return { action: 'online-tourist-in' } as const;
  const { avatar: mzqheadimg = '0', nickname = '' } =
    db.get<{ avatar: string; nickname: string }>('SELECT avatar, nickname FROM users WHERE uid = ?', uid) ?? {};
  return { action: 'online-member-in', uid: String(uid), u: { mzqheadimg, nickname } } as const;
}

function leave({ db, sockets }: LiveWorld, connection: string, visitor: Visitor): void {
  if (!db.isOpen) return;
  db.run('DELETE FROM live_visitors WHERE connection = ?', connection);
  if (!isThere(db, visitor.rid, visitor)) {
    sockets.of('tserver').to(everybodyIn(visitor.rid)).emit('d', { action: 'online-out' });
  }
}
