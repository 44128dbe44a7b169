import { createServer, type IncomingMessage, type Server, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import type { World } from './call.ts';
import { sendContestFile } from './common/contest-file.ts';
import type { Database } from './db/database.ts';
import { openDatabase, stillAlive } from './db/open.ts';
import { doWhatIsDue } from './due.ts';
import { sendStatic } from './files/static.ts';
import { answerApi } from './http/api.ts';
import { fileIn, sendFile } from './http/files.ts';
import { Sockets } from './sockets/sockets.ts';

interface ServerOptions {
  /** 0 takes a free one. */
  port: number;
  /** The loopback address unless told otherwise. */
  host?: string;
  /** A file's path, ":memory:", or one that is open already. */
  database: string | Database;
  uploads: string;
  /** The built client. */
  client: string;
  /** Unix seconds that the server's clock starts with; it goes on from there. */
  clock?: number;
  log?: (text: string) => void;
}

export interface RunningServer {
  url: string;
  world: World;
  close: () => Promise<void>;
}

const aliveEvery = 10_000;
const lastAnswersWithin = 1000;
const seconds = () => Math.floor(Date.now() / 1000);

export async function startServer(options: ServerOptions): Promise<RunningServer> {
  const ahead = options.clock === undefined ? 0 : options.clock - seconds();
  const now = () => seconds() + ahead;
  // Behind a taken port another server may live in the same world.
  const probe = createServer();
  await listen(probe, options);
  await new Promise((closed) => probe.close(closed));
  const { database } = options;
  const db = typeof database === 'string' ? await openDatabase(database, now()) : database;
  const http = createServer((request, response) => void answer(request, response));
  const sockets = new Sockets(http, db, now);
  const world: World = { db, sockets, now, uploads: options.uploads, log: options.log ?? (() => undefined) };

  async function answer(request: IncomingMessage, response: ServerResponse): Promise<void> {
    const address = URL.parse(request.url ?? '/', 'http://local');
    if (!address) return void response.writeHead(400).end();
    try {
      if (request.method === 'OPTIONS') return allowOrigin(response);
      if (address.pathname === '/index.php') {
        response.setHeader('Access-Control-Allow-Origin', '*');
        return await answerApi(world, request, response);
      }
      if (sendContestFile(world, response, address.pathname)) return;
      if (await sendStatic(world.uploads, request, response, address)) return;
      const path = address.pathname === '/' ? '/index.html' : address.pathname;
      const file = fileIn(options.client, path);
      if (file) return sendFile(request, response, file);
      response.writeHead(404).end();
    } catch (reason) {
      world.log(`fault at ${address.pathname}: ${String(reason)}`);
      if (!response.headersSent) response.writeHead(500);
      response.end();
    }
  }

  const alive = setInterval(() => {
    stillAlive(db, now());
    doWhatIsDue(world);
  }, aliveEvery);
  await listen(http, options);
  const { port } = http.address() as AddressInfo;
  const close = async () => {
    clearInterval(alive);
    // A film that is paused would hold its line for ever.
    setTimeout(() => http.closeAllConnections(), lastAnswersWithin).unref();
    await sockets.close();
    stillAlive(db, now());
    db.close();
  };
  return { url: `http://localhost:${port}`, world, close };
}

const listen = (http: Server, { port, host = '127.0.0.1' }: ServerOptions): Promise<void> =>
  new Promise((listening, failed) => http.once('error', failed).listen(port, host, listening));

/** A client of another origin, such as the one in the phone app, asks before it sends its headers. */
function allowOrigin(response: ServerResponse): void {
  response.writeHead(204, {
    'Access-Control-Allow-Origin': '*',
    'Access-Control-Allow-Headers': 'authorization, content-type, x-install-id, x-time-zone',
    'Access-Control-Allow-Methods': 'GET, POST',
  });
  response.end();
}
