/*
 * Brings the speakers of one channel together and passes their signals on, while the table
 * live_speakers records whose connection holds a microphone. A phone has to join first: this
 * leaves a Member on socket.data, without which "signal" and "publishes" do nothing. It also puts
 * the socket into a room for the channel and one for the user there, so that a message reaches all
 * or just one. When a connection ends, lose marks its row as lost and tells the others at once or
 * after a wait.
 */
import type { DefaultEventsMap, Socket } from 'socket.io';
import type { ChannelWords, Publication } from '../../contract/live/signals.ts';
import type { SocketEvents } from '../../contract/sockets/sockets.ts';
import type { World } from '../base/call.ts';
import type { SocketNamed } from '../base/sockets.ts';
import { memberOf, removeSpeaker, type Spoken, spokenWith, takeMicrophone, tellSpeakers } from '../live/channel.ts';
import { userOfSecretKey } from '../members/sign-in/sessions.ts';
import { hearing } from './hearing.ts';
import { phonesOfSession, phonesOfUser } from './live.ts';

type RtcWorld = Pick<World, 'db' | 'now' | 'log' | 'sockets'>;
type RtcSocket = Socket<DefaultEventsMap, SocketEvents['rtc']>;

interface Member {
  course: Spoken;
  uid: number;
  publishes: Publication;
}

/** Whoever comes back within this time has not left. */
const returnsWithin = 10_000;
/** The library itself notices a dead line only after most of a minute. */
const askedEvery = 5000;
const channelOf = ({ id }: Spoken): string => `channel ${id}`;

/**
 * Takes whatever a phone says, even nothing: { audio: 1, video: 'tv' } becomes { audio: false,
 * video: '' }.
 */
const publicationOf = (said: Partial<Record<keyof Publication, unknown>> | undefined): Publication => ({
  audio: said?.audio === true,
  video: said?.video === 'camera' || said?.video === 'screen' ? said.video : '',
});

/** Lets those who speak in a live room find one another. Their voices go from phone to phone. */
export function answerSpeakers(rtc: SocketNamed<'rtc'>, world: RtcWorld): void {
  // Those of a server that has ended.
  world.db.run(`DELETE FROM live_speakers WHERE state <> 'applied'`);
  rtc.on('connection', (socket) => {
    const hear = hearing(socket, world);
    const member = () => (socket.data as { member?: Member }).member;
    hear('join', (said) => join(rtc, socket, world, said));
    hear('signal', (said) => {
      const [from, { to, description, candidate }] = [member(), said as Partial<ChannelWords['signal']>];
      if (!from) return;
      // The sender is named from his stored member, whatever the phone claims. Fields that are
      // absent are left out.
      const signal = { from: String(from.uid), ...(description && { description }), ...(candidate && { candidate }) };
      rtc.to(memberOf(from.course.id, String(to))).emit('signal', signal);
    });
    hear('publishes', (said) => {
      const from = member();
      if (!from) return;
      // Kept on the member too, since whoever joins later reads it from there.
      from.publishes = publicationOf(said);
      socket.to(channelOf(from.course)).emit('publishes', { uid: String(from.uid), publishes: from.publishes });
    });
  });
}

async function join(
  rtc: SocketNamed<'rtc'>,
  socket: RtcSocket,
  world: RtcWorld,
  said: Partial<ChannelWords['join']>,
): Promise<void> {
  const { db, now } = world;
  const uid = Number(said.uid);
  // A fresh socket is only in the room of its own id; more rooms mean that it has joined already,
  // and it is refused.
  const course = socket.rooms.size > 1 ? undefined : spokenWith(db, uid, said, now());
  if (!course) return void socket.emit('refused', {});
  const isNew = takeMicrophone(db, course, uid, socket.id);
  const own = memberOf(course.id, uid);
  // The connection that he has lost, or another phone of his.
  rtc.to(own).emit('elsewhere', {});
  // This socket enters that room only further down, so it does not cut itself off.
  rtc.in(own).disconnectSockets();
  const member: Member = { course, uid, publishes: publicationOf(said.publishes) };
  // Has to precede entering the channel: others who join read the member of each socket there
  // unchecked.
  Object.assign(socket.data as object, { member });
  const channel = channelOf(course);
  // Asked before he enters, so the list does not contain himself.
  const there = await rtc.in(channel).fetchSockets();
  const members = there
    .map(({ data }) => (data as { member: Member }).member)
    .map((other) => ({ uid: String(other.uid), publishes: other.publishes }));
  void socket.join([channel, own]);
  const key = typeof said.secret_key === 'string' ? said.secret_key : '';
  // These rooms let a sign-out cut the connection, so the key must belong to the same user.
  if (key && userOfSecretKey(db, key, now()) === uid) void socket.join([phonesOfUser(uid), phonesOfSession(key)]);
  // A line that dies just after an answer is asked again within 5 s and closed 5 s later.
  const asking = setInterval(() => {
    // Only the line: "disconnect" would send him away, and he may come back.
    socket.timeout(askedEvery).emit('alive', (isSilent: unknown) => isSilent && socket.conn.close());
  }, askedEvery);
  socket.on('disconnect', () => clearInterval(asking));
  socket.on('disconnect', (reason) => lose(rtc, socket.id, world, member, reason === 'server namespace disconnect'));
  socket.emit('there', { members });
  socket.to(channel).emit('publishes', { uid: String(uid), publishes: member.publishes });
  if (isNew) tellSpeakers(world, course, uid);
}

/**
 * Each step names the connection, so the end of an old one leaves the row of a newer one alone.
 */
function lose(rtc: SocketNamed<'rtc'>, connection: string, world: RtcWorld, { course, uid }: Member, isSent: boolean) {
  const { db } = world;
  const isStill = `course_id = ? AND uid = ? AND connection = ?`;
  db.run(`UPDATE live_speakers SET state = 'lost' WHERE ${isStill}`, course.id, uid, connection);
  const end = () => {
    // The timer may fire after the server has closed its database.
    if (!db.isOpen) return;
    // Looks for him on any connection: if he is speaking again on a new one, nobody hears that he
    // left.
    const isGone = !db.get(
      `SELECT 1 FROM live_speakers WHERE course_id = ? AND uid = ? AND state = 'speaking'`,
      course.id,
      uid,
    );
    if (isGone) rtc.to(channelOf(course)).emit('left', { uid: String(uid) });
    if (db.get(`SELECT 1 FROM live_speakers WHERE state = 'lost' AND ${isStill}`, course.id, uid, connection))
      removeSpeaker(world, course, uid, 'user-out-rtc');
  };
  if (isSent) end();
  else setTimeout(end, returnsWithin).unref();
}
