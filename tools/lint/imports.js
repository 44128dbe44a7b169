/** Two rules of the house: imports go one way, and never in a circle. */
import { existsSync, readFileSync } from 'node:fs';
import { dirname, join, relative, resolve, sep } from 'node:path';
import { fileURLToPath } from 'node:url';

const root = resolve(dirname(fileURLToPath(import.meta.url)), '../..');

/** What each room may import. Everybody may import types from the contract. */
const mayImport = {
  utils: [],
  service: ['utils'],
  pipes: ['utils'],
  components: ['utils', 'pipes', 'service'],
  modal: ['utils', 'pipes', 'service', 'components'],
  main: ['utils', 'pipes', 'service', 'components'],
};

/**
 * The floors of the server, from below: each folder imports from those under it. A folder that isn't named is an area of
 * its own. "" are the files beside the folders.
 */
const floors = [
  { folders: ['base', 'db', 'files'], isShared: true },
  { folders: ['wchat'] },
  { folders: ['community'] },
  { folders: [] },
  { folders: ['common', 'achievement'] },
  { folders: ['', 'http', 'push', 'seed', 'sockets'], isShared: true },
];
/**
 * The index of the empty floor above, where unnamed folders land. It must move along when a floor
 * is added or removed below it.
 */
const areas = 3;
const floorOf = (folder) => {
  const floor = floors.findIndex(({ folders }) => folders.includes(folder));
  return floor < 0 ? areas : floor;
};

/**
 * The parts of a path below the project: "server/db/a.ts" gives server, db and a.ts.
 */
const pathOf = (file) => relative(root, file).split(sep);

/** The room that a file of the client stands in, and its area: "main/community", or "modal/edit-lang". */
function placeOf(file) {
  // src/app/main/community/a.ts gives the room "main" and the area "community". Files of src
  // outside the known rooms count as "root"; elsewhere the top folder is the room.
  const [top, app, room, area] = pathOf(file);
  return top === 'src' && app === 'app' && room in mayImport ? { room, area } : { room: top === 'src' ? 'root' : top };
}

/** Tests ask the whole server. */
function complaintOnServer(importer, imported) {
  // Only the first folder below server/ counts; a file directly in server/ gets "".
  const [from, to] = [importer, imported].map((file) => (pathOf(file).length > 2 ? pathOf(file)[1] : ''));
  if (from === to || importer.endsWith('.spec.ts')) return undefined;
  const [fromFloor, toFloor] = [from, to].map(floorOf);
  // Downwards is free, and so is sideways on a shared floor: http (5) may import db (0), and db
  // may import base.
  if (toFloor < fromFloor || (toFloor === fromFloor && floors[toFloor].isShared)) return undefined;
  if (toFloor === fromFloor)
    return `An area never imports another one. Move what "${from}" and "${to}" share to server/base/.`;
  // What is left goes upwards, such as wchat (1) importing community (2).
  return `server/${from}/ stands below ${to ? `server/${to}/` : 'the root of the server'}. Move the shared piece down, to server/base/.`;
}

/**
 * Returns the words of the complaint, or undefined when the import is fine. The borders to server
 * and contract come first, since the check for known rooms below lets everything else pass.
 */
function complaint(from, to, isType) {
  if (from.room === 'server' && to.room in mayImport)
    return 'The server knows nothing of the client. Put what both need into contract/.';
  if ((from.room in mayImport || from.room === 'root') && to.room === 'server')
    return 'The client knows nothing of the server. Put what both need into contract/.';
  if (to.room === 'contract' && from.room in mayImport && !isType)
    return 'Import types only from contract/: its schemas must not reach the phone.';
  if (!(from.room in mayImport) || !(to.room in mayImport)) return undefined;
  if (from.room === to.room) {
    // Only pages and dialogs are split into areas. Within utils, service, pipes or components
    // files import each other freely.
    const isApart = (from.room === 'main' || from.room === 'modal') && from.area !== to.area;
    return isApart
      ? `An area never imports another one. Move what "${from.area}" and "${to.area}" share to components/.`
      : undefined;
  }
  if (mayImport[from.room].includes(to.room)) return undefined;
  if (to.room === 'modal' || to.room === 'main')
    return 'Load dialogs and pages with a dynamic import(), so that each is a chunk of its own.';
  return `${from.room}/ stands below ${to.room}/. Move the shared piece down, to utils/ or service/.`;
}

function fileOf(importer, source) {
  // Names of packages don't begin with a dot, so they are left unchecked.
  if (!source.startsWith('.')) return undefined;
  const path = resolve(dirname(importer), source);
  // "./steps" is tried as written, then as steps.ts, then as steps/index.ts. Only existing .ts
  // files count, so styles and JSON drop out.
  return [path, `${path}.ts`, join(path, 'index.ts')].find(
    (candidate) => candidate.endsWith('.ts') && existsSync(candidate),
  );
}

/**
 * Keeps the imports by file, so that the many walks that cross a file read it once.
 */
const imported = new Map();
/** Files that a file needs at run time, read without their types. */
function runtimeImports(file) {
  if (!imported.has(file)) {
    const text = readFileSync(file, 'utf8');
    // Finds statements at the beginning of a line, with single quotes, also a bare import './a'.
    // "import type" is skipped, and a dynamic import() doesn't match, as no space follows the
    // word.
    const sources = [...text.matchAll(/^(?:import|export)\s+(?!type\b)(?:[^'";]*?\sfrom\s+)?'([^']+)'/gm)];
    // Drops braces that hold nothing but types: { type A, type B } goes, { type A, b } stays.
    const isNeeded = ([statement]) => !/^(?:import|export) \{(?:\s*type [^,}]+,?)+\s*\}/.test(statement);
    imported.set(
      file,
      sources
        .filter(isNeeded)
        .map(([, source]) => fileOf(file, source))
        .filter(Boolean),
    );
  }
  return imported.get(file);
}

/**
 * Searches in depth for a way back to the start. If a imports b and b imports a, the result is a,
 * b, a; without a circle it is undefined. A circle further on that leaves out the start is not
 * reported here, but when one of its own files is linted.
 */
function circleThrough(start) {
  const seen = new Set();
  const walk = (file, way) => {
    for (const next of runtimeImports(file)) {
      if (next === start) return [...way, next];
      // A file that was entered before needn't be searched again. This also ends the walk in
      // circles that don't touch the start.
      if (seen.has(next)) continue;
      seen.add(next);
      const circle = walk(next, [...way, next]);
      if (circle) return circle;
    }
    return undefined;
  };
  return walk(start, [start]);
}

const direction = {
  meta: { type: 'problem', schema: [] },
  create(context) {
    const check = (node) => {
      // An export without "from" has no source, and there is nothing to check.
      const target = node.source && fileOf(context.filename, node.source.value);
      if (!target) return;
      const isType =
        node.importKind === 'type' ||
        node.exportKind === 'type' ||
        node.specifiers?.every((one) => one.importKind === 'type');
      const [from, to] = [context.filename, target].map(placeOf);
      const message =
        from.room === 'server' && to.room === 'server'
          ? complaintOnServer(context.filename, target)
          : complaint(from, to, isType);
      if (message) context.report({ node: node.source, message });
    };
    // Dynamic import() is not among these nodes, so pages and dialogs loaded that way pass.
    return { ImportDeclaration: check, ExportNamedDeclaration: check, ExportAllDeclaration: check };
  },
};

const noCircle = {
  meta: { type: 'problem', schema: [] },
  create(context) {
    return {
      Program(node) {
        const circle = circleThrough(context.filename);
        if (circle)
          context.report({
            node,
            message: `Imports in a circle: ${circle.map((file) => pathOf(file).at(-1)).join(' → ')}`,
          });
      },
    };
  },
};

export default { rules: { direction, 'no-circle': noCircle } };
