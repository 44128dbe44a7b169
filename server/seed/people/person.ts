import { day } from '../../base/durations.ts';
import { coverAddress, frameAddress, pictureAddress, portraitAddress, type SceneKind } from '../../files/addresses.ts';
import { random } from '../../files/drawings/random.ts';

export interface Person {
  uid: number;
  nickname: string;
  /** "1" man, "2" woman, "" not said. */
  sex: string;
  exp_level: number;
  /** "21" official, "22" teacher, "3" analyst, "4" star analyst, "30" institution, "31" to "33" its people. */
  gid: string;
  avatar: string;
  avatar_frame: string;
  /** A code of the qualification table. */
  qualification: string;
  /** Of the institution whose account this is, or for which this person works. */
  institution_id: number | null;
  /** Sends trading signals. */
  is_signal: '0' | '1';
  country: string;
  /** Behind the head of his home; "" for the client's own picture. */
  bg_image: string;
  mood: string;
}

/**
 * People from a table: "nickname | sex level | details | what they say about themselves". Details are `gid=4`,
 * `picture=animal/cat`, `frame=laurel`, `qualification=economist`, `institution=2`, `signal=1`, `country=HK` and
 * `home=sunrise:12`, a scene.
 * People without a picture get a portrait of their own, with `picture=none` they keep the grey one.
 */
export function peopleFrom(table: string, firstUid: number): Person[] {
  const rows = table.trim().split('\n');
  return rows.map((row, index) => {
    const [nickname = '', marks = '', details = '', mood = ''] = row.split('|').map((cell) => cell.trim());
    const [said, level] = marks.split(' ');
    const sex = said === '1' || said === '2' ? said : '';
    const has = new Map<string, string>(details.split(' ').map((detail) => detail.split('=', 2) as [string, string]));
    const uid = firstUid + index;
    return {
      uid,
      nickname,
      sex,
      exp_level: Number(level),
      gid: has.get('gid') ?? '1',
      avatar: avatarOf(uid, sex, has.get('picture')),
      avatar_frame: frameOf(has.get('frame')),
      qualification: has.get('qualification') ?? '',
      institution_id: has.has('institution') ? Number(has.get('institution')) : null,
      is_signal: has.has('signal') ? '1' : '0',
      country: has.get('country') ?? 'CN',
      bg_image: homeOf(has.get('home')),
      mood,
    };
  });
}

function homeOf(scene: string | undefined): string {
  const [kind, seed] = scene?.split(':') ?? [];
  return kind ? coverAddress(kind as SceneKind, Number(seed), 'wide') : '';
}

const frameOf = (frame: string | undefined) => (frame ? frameAddress(frame) : '0');

function avatarOf(uid: number, sex: string, picture: string | undefined): string {
  if (picture === 'none') return '0';
  return picture ? pictureAddress(picture) : portraitAddress(sex === '2' ? 'woman' : 'man', uid);
}

/** Long ago for the well-known, lately for beginners. */
export const registeredAt = ({ uid, exp_level }: Person, now: number): number =>
  now - Math.floor((exp_level + random(uid)()) * 280 * day);
