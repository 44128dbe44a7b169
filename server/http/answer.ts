/*
 * Takes an HTTP request and offers it to one responder after another until one has dealt with it.
 * All of this runs in the name of the request's sender, and the search begins only if `hasTurn`
 * agrees. The API is chosen by its fixed path, then come the pages and files with responders of
 * their own. What none of them claims is looked up in the folder of the client, and ends as 404 if
 * nothing is there.
 */
import { readFileSync } from 'node:fs';
import type { IncomingMessage, ServerResponse } from 'node:http';
import { sendSoldPicture } from '../achievement/sold-pictures.ts';
import type { World } from '../base/call.ts';
import { sendContestFile } from '../cms/contests/file.ts';
import { fileIn, sendFile } from '../files/send.ts';
import { inNameOf } from '../files/turns.ts';
import { answerApi } from './api.ts';
import { answerBroker } from './broker-page.ts';
import { sendCardPhoto } from './card-photos.ts';
import { answerDesk } from './desk-page.ts';
import { answerFaceCheck } from './face-page.ts';
import { answerPayment } from './payment-page.ts';
import { policyOf } from './policy.ts';
import { senderOf } from './senders.ts';
import { sendStatic } from './static.ts';
import { sendStream } from './stream.ts';
import { sendTalk } from './talks.ts';
import { hasTurn } from './turn.ts';
import { answerWebChat } from './web-chat-page.ts';

/** Whatever is asked for: an operation of the API, a picture or another file, or a part of the built client. */
export const answer: typeof find = (world, client, request, response) =>
  inNameOf(senderOf(world, request), async () => {
    if (await hasTurn(request, response)) await find(world, client, request, response);
  });

async function find(world: World, client: string, request: IncomingMessage, response: ServerResponse): Promise<void> {
  // A request names only a path, so a base is needed to parse it. This stands outside the `try`:
  // `URL.parse` gives null instead of throwing, for example for `//`, and that ends as 400.
  const address = URL.parse(request.url ?? '/', 'http://local');
  if (!address) return void response.writeHead(400).end();
  // People's uploads are what their type says, and never a page or a script.
  response.setHeader('X-Content-Type-Options', 'nosniff');
  try {
    if (request.method === 'OPTIONS') return allowOrigin(response);
    if (address.pathname === '/index.php') {
      response.setHeader('Access-Control-Allow-Origin', '*');
      // The `await` keeps a rejected promise inside this `try`; without it the `catch` below would
      // not see the fault.
      return await answerApi(world, request, response);
    }
    // From here on a true result means that the request has been dealt with, so the first
    // responder to claim it ends the search and the order decides between them.
    if (await answerBroker(world, request, response, address)) return;
    if (await answerDesk(world, request, response, address)) return;
    if (await answerPayment(world, request, response, address)) return;
    if (await answerFaceCheck(world, request, response, address)) return;
    if (await answerWebChat(world, request, response, address)) return;
    if (sendCardPhoto(world, response, address.pathname)) return;
    if (sendContestFile(world, request, response, address.pathname)) return;
    if (await sendSoldPicture(world, request, response, address)) return;
    if (await sendStream(world, response, address.pathname)) return;
    if (await sendTalk(world, request, response, address)) return;
    if (await sendStatic(world.uploads, request, response, address)) return;
    const file = fileIn(client, address.pathname === '/' ? '/index.html' : address.pathname);
    if (file?.endsWith('index.html'))
      response.setHeader('Content-Security-Policy', policyOf(readFileSync(file, 'utf8')));
    if (file) return sendFile(request, response, file);
    response.writeHead(404).end();
  } catch (reason) {
    world.log(`fault at ${address.pathname}: ${String(reason)}`);
    // Once the headers are out the status can't change any more, and a second `writeHead` would
    // throw; then the response is only ended.
    if (!response.headersSent) response.writeHead(500);
    response.end();
  }
}

/** A client of another origin, such as the one in the phone app, asks before it sends its headers. */
function allowOrigin(response: ServerResponse): void {
  response.writeHead(204, {
    'Access-Control-Allow-Origin': '*',
    'Access-Control-Allow-Headers': 'authorization, content-type, x-install-id, x-time-zone',
    'Access-Control-Allow-Methods': 'GET, POST',
  });
  response.end();
}
