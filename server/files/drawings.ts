/*
 * Finds the drawing for an upload address and returns it as SVG text. The address is split into a
 * folder and a name; the folder decides which table or scene function is asked and how large the
 * picture becomes. An unknown folder or name ends as undefined instead of an error.
 */
import { creatures } from './drawings/creatures.ts';
import { flags } from './drawings/flags.ts';
import { frames } from './drawings/frames.ts';
import { gifts } from './drawings/gifts.ts';
import { goods } from './drawings/goods.ts';
import { logos } from './drawings/logos.ts';
import { personNamed } from './drawings/people.ts';
import { places } from './drawings/places.ts';
import { sceneNamed, soldScene } from './drawings/scenes.ts';
import { picture } from './drawings/svg.ts';
import { things } from './drawings/things.ts';

const nobody =
  '<rect width="80" height="80" fill="#c6cddb"/><circle cx="40" cy="32" r="14" fill="#eef1f6"/><path d="M12 84c1.500-18 12-28 28-28s26.500 10 28 28z" fill="#eef1f6"/>';
/**
 * The keys are the first half of an avatar's name, before the hyphen.
 */
const emblems: Record<string, Record<string, string>> = {
  animal: creatures,
  place: places,
  thing: things,
  logo: logos,
};

/** "cat" of "animal-cat"; names such as "constructor" are none. */
const own = (table: Record<string, string>, name: string) => (Object.hasOwn(table, name) ? table[name] : undefined);

/**
 * "animal-cat" is looked up among the creatures. A name whose first part is no emblem kind goes
 * whole to the people, while "animal-" with an unknown creature gives undefined and never a
 * person.
 */
function avatarNamed(name: string): string | undefined {
  const [kind = '', which = ''] = name.split('-');
  return Object.hasOwn(emblems, kind) ? own(emblems[kind] ?? {}, which) : personNamed(name);
}

/**
 * The last argument is a scale: 80 units at 400 pixels give 5. A missing body is passed on as it
 * is, so callers needn't check first.
 */
const square = (body: string | undefined, units: number, pixels = 400) =>
  body && picture(units, units, body, pixels / units);

/**
 * Without a match the list is empty, so folder and name are undefined and the switch falls to its
 * default.
 */
const partsOf = (path: string) => /^\/vantorelle\/upload\/(\w+)\/([\w-]{1,40})\.\w{3,4}$/.exec(path) ?? [];

/** The whole of a picture that is sold, by the address of its preview. */
export const wholeOf = (preview: string): string | undefined => soldScene(partsOf(preview)[2] ?? '', 'plain');

/** The picture that an address names, as SVG; nothing where there is none. */
export function drawingAt(path: string): string | undefined {
  const [, folder, name = ''] = partsOf(path);
  switch (folder) {
    case 'people':
      return square(avatarNamed(name), 80);
    case 'flags':
      // Flags aren't square: 60 by 40 units at 4 make 240 by 160.
      return own(flags, name) && picture(60, 40, flags[name] ?? '', 4);
    case 'frames':
      return square(own(frames, name), 120);
    case 'gifts':
      return square(own(gifts, name), 80, 240);
    case 'goods':
      return square(own(goods, name), 240, 480);
    case 'scenes':
      return sceneNamed(name);
    case 'previews':
      return soldScene(name, 'square');
    case 'images':
      return name === 'default_avatar' || name === 'IMG_2970' ? square(nobody, 80, 200) : undefined;
    default:
      return undefined;
  }
}
