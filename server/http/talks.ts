import type { IncomingMessage, ServerResponse } from 'node:http';
import type { World } from '../base/call.ts';
import { mediaOf, sendMedia } from '../files/media.ts';
import { sendPicture } from '../files/pictures.ts';
import { facePicture } from '../files/posters/user-card.ts';
import { Shelf } from '../files/shelf.ts';
import { filmOfTalk, pointsOf, posterOf, type Talk } from '../files/video/talk.ts';
import { stillAt } from './static.ts';

/** Where recorded lectures are told about: of a course, of a live one, a lesson for creators, and a talk with its speaker. */
const told = `
  SELECT c.film, c.name AS title, c.content, k.uid, NULL AS speaker
    FROM course_chapters c JOIN courses k ON k.id = c.course_id
  UNION ALL SELECT film, title, description, uid, NULL FROM live_courses
  UNION ALL SELECT film, title, content, uid, NULL FROM lessons
  UNION ALL SELECT film, title, content, uid, speaker FROM replays`;

interface ToldRow {
  title: string;
  content: string;
  nickname: string;
  position: string;
  avatar: string;
}

function talkAt({ db, uploads }: World, path: string): Talk | undefined {
  const row = db.get<ToldRow>(
    `SELECT t.title, t.content, COALESCE(t.speaker, u.nickname) AS nickname,
       COALESCE(r.position, u.mood, '') AS position, COALESCE(u.avatar, '') AS avatar
     FROM (${told}) t LEFT JOIN users u ON u.uid = t.uid LEFT JOIN live_rooms r ON r.uid = t.uid WHERE t.film = ?`,
    path,
  );
  if (!row) return undefined;
  const { title, content, ...teacher } = row;
  return { title, points: pointsOf(content), teacher: { ...teacher, face: facePicture(teacher.avatar, uploads) } };
}

const films = new Shelf(64 * 1024 * 1024);

/** Sends the film of a recorded lecture, or its poster. It is made when somebody first asks for it. */
export async function sendTalk(
  world: World,
  request: IncomingMessage,
  response: ServerResponse,
  address: URL,
): Promise<boolean> {
  const path = address.pathname;
  const talk = path.startsWith('/vantorelle/upload/films/') && talkAt(world, path);
  if (!talk) return false;
  response.setHeader('Access-Control-Allow-Origin', '*');
  if (stillAt(address) === undefined) {
    sendMedia(request, response, mediaOf(await films.get(path, () => filmOfTalk(talk)), 'video/mp4'));
  } else await sendPicture(request, response, address, () => Buffer.from(posterOf(talk)));
  return true;
}
