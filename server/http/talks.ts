/*
 * Turns what the database tells about a lecture into slides, and these into a film or a picture.
 * sendTalk looks the address up among the talks told about first, and among recordings only when
 * there is none; what follows doesn't care which of the two gave the slides. They are put together
 * anew for each request, while finished films are kept on a shelf.
 */
import type { IncomingMessage, ServerResponse } from 'node:http';
import type { World } from '../base/call.ts';
import { mediaOf, sendMedia } from '../files/media.ts';
import { sendPicture } from '../files/pictures.ts';
import { facePicture } from '../files/posters/face-picture.ts';
import { Shelf } from '../files/shelf.ts';
import { filmsInTurns } from '../files/turns.ts';
import { filmOfSlides, pointsOf, type Slide, slidesOf, type TalkKind } from '../files/video/talk.ts';
import { recordedSlides } from '../live/lecture/recording.ts';
import { stillAt } from './static.ts';

/** Where recorded lectures are told about: of a course, a lesson for creators, and a talk with its speaker. */
const told = `
  SELECT c.film, c.name AS title, c.content, k.uid, NULL AS speaker, 'lesson' AS kind
    FROM course_chapters c JOIN courses k ON k.id = c.course_id
  UNION ALL SELECT film, title, content, uid, NULL, 'lesson' FROM lessons
  UNION ALL SELECT film, title, content, uid, speaker, 'evening' FROM replays`;

/**
 * The names are the aliases of the query below. What toldSlides doesn't take out by name becomes
 * the teacher.
 */
interface ToldRow {
  title: string;
  content: string;
  kind: TalkKind;
  nickname: string;
  position: string;
  avatar: string;
}

async function toldSlides({ db, uploads }: World, path: string): Promise<Slide[] | undefined> {
  // The left joins keep a talk whose uid has no user or no room. A speaker named in a replay wins
  // over the nickname of the account.
  const row = db.get<ToldRow>(
    `SELECT t.title, t.content, t.kind, COALESCE(t.speaker, u.nickname) AS nickname,
       COALESCE(r.position, '') AS position, COALESCE(u.avatar, '') AS avatar
     FROM (${told}) t LEFT JOIN users u ON u.uid = t.uid LEFT JOIN live_rooms r ON r.uid = t.uid WHERE t.film = ?`,
    path,
  );
  if (!row) return undefined;
  const { title, content, kind, ...teacher } = row;
  const face = await facePicture(teacher.avatar, uploads);
  return slidesOf({ title, points: pointsOf(content), teacher: { ...teacher, face }, kind });
}

/**
 * One shelf for the whole process. Its key is the path alone, so changed slides don't make a new
 * key.
 */
const films = new Shelf(64 * 1024 * 1024, filmsInTurns);

/**
 * Sends the film of a recorded lecture, made when somebody first asks for it. A still of it is its first slide, which says
 * best what it's about.
 */
export async function sendTalk(
  world: World,
  request: IncomingMessage,
  response: ServerResponse,
  address: URL,
): Promise<boolean> {
  const path = address.pathname;
  if (!path.startsWith('/vantorelle/upload/films/')) return false;
  const slides = (await toldSlides(world, path)) ?? (await recordedSlides(world, path));
  const [first] = slides ?? [];
  // An empty list of slides counts as no film, for a still needs the first of them.
  if (!slides || !first) return false;
  response.setHeader('Access-Control-Allow-Origin', '*');
  // The moment asked for doesn't matter: "t_0" and "t_10000" both give the first slide.
  if (stillAt(address) === undefined) {
    sendMedia(request, response, mediaOf(await films.get(path, () => filmOfSlides(slides)), 'video/mp4'));
  } else await sendPicture(request, response, address, () => Buffer.from(first.draw(1)));
  return true;
}
