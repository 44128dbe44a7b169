import type { z } from 'zod';
import type { Contract, DataOf, ExtrasOf, Route } from '../../contract/index.ts';
import type { Database } from '../db/database.ts';
import type { Kinds } from './kinds.ts';
import { expiredLogin, type Language } from './refusal.ts';
import type { Sockets } from './sockets.ts';

/** What all handlers share while the server runs. */
export interface World {
  db: Database;
  sockets: Sockets;
  /** What people like, comment, quote, share and report. */
  kinds: Kinds;
  /** Unix seconds. */
  now: () => number;
  /** Where uploads are kept. */
  uploads: string;
  /** SMS codes and the like, for whoever runs the server. */
  log: (text: string) => void;
}

interface Caller {
  token: string;
  installId: string;
  viewer?: number;
  language: Language;
  timeZone: string;
  /** Under which the phone reaches this server, such as "http://localhost:4200". */
  origin?: string;
  /** Of the phone in its network. */
  address?: string;
}

/** One request: who asks, from where, and the world it acts on. */
export class Call {
  readonly world: World;
  readonly db: Database;
  readonly sockets: Sockets;
  readonly now: number;
  readonly token: string;
  /** Random, of one installation of the client; "" when it names none. */
  readonly installId: string;
  /** The signed-in user's id; undefined for a guest. */
  readonly viewer: number | undefined;
  readonly language: Language;
  readonly timeZone: string;
  /** For addresses that leave the phone; "" when the server itself asks. */
  readonly origin: string;
  /** Of the phone in its network: all that a guest can't choose. "" when the server itself asks. */
  readonly address: string;

  constructor(world: World, request: Caller) {
    this.world = world;
    this.db = world.db;
    this.sockets = world.sockets;
    this.now = world.now();
    this.token = request.token;
    this.installId = request.installId;
    this.viewer = request.viewer;
    this.language = request.language;
    this.timeZone = request.timeZone;
    this.origin = request.origin ?? '';
    this.address = request.address ?? '';
  }

  /** The installation that asks, or the place in the network of one that doesn't name itself. */
  get device(): string {
    return this.installId ? `install ${this.installId}` : `address ${this.address}`;
  }

  /** For what only a signed-in user may do. */
  user(): number {
    if (this.viewer === undefined) throw expiredLogin();
    return this.viewer;
  }
}

interface Beside<Extras> {
  /** Rows of a paged list in all. */
  count?: string;
  /** What the contract has beside the data. */
  extras?: Extras;
}

/** An answer with more than its data. */
export class Envelope<Data, Extras = undefined> {
  readonly data: Data;
  readonly beside: Beside<Extras>;

  constructor(data: Data, beside: Beside<Extras>) {
    this.data = data;
    this.beside = beside;
  }
}

type Answer<Data, Extras> = Data | null | Envelope<Data, Extras>;
export type Handler<R extends Route> = (
  body: z.output<Contract[R]['body']>,
  call: Call,
) => Answer<DataOf<R>, ExtrasOf<R>> | Promise<Answer<DataOf<R>, ExtrasOf<R>>>;

/** The handlers of one file of the contract: a missing one does not compile. */
export type HandlersOf<File> = { [R in keyof File & Route]: Handler<R> };
