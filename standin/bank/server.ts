import './clock.ts';
import { readFileSync } from 'node:fs';
import { createServer, type IncomingMessage, type Server, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { extname, join, posix } from 'node:path';
import { root } from '../../tools/build/sources.ts';
import { type Bank, openBank } from './bank.ts';

const types: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.json': 'application/json; charset=utf-8',
  '.svg': 'image/svg+xml',
  '.png': 'image/png',
  '.woff2': 'font/woff2',
  '.wav': 'audio/wav',
  '.wasm': 'application/wasm',
};

const startPage = '/screens/fernlightfirstpage.html';

export interface Desk {
  address: string;
  server: Server;
  bank: Bank;
}

/**
 * Hands out the app as a phone's container would find it, with the phone's stand-in on the start page,
 * and answers for the bank. Port 0 takes any free one.
 */
export async function openDesk(port: number, forms?: string): Promise<Desk> {
  const bank = openBank(forms);
  const server = createServer(async (request, response) => {
    const { pathname, search } = new URL(request.url ?? '/', 'http://desk');
    try {
      if (pathname === '/') response.writeHead(302, { location: startPage + search }).end();
      else if (pathname === '/middleware') await answerForBank(bank, request, response);
      else if (pathname === '/bank/faults') await takeFault(bank, request, response);
      else if (pathname === '/maps/geocode') findAddress(search, response);
      else if (request.method === 'POST') await openPosted(pathname, request, response);
      else handOut(pathname, response);
    } catch (error) {
      response.writeHead(400).end(String(error));
    }
  });
  await new Promise<void>((resolve, reject) => server.once('error', reject).listen(port, resolve));
  return { address: `http://localhost:${(server.address() as AddressInfo).port}`, server, bank };
}

async function answerForBank(bank: Bank, request: IncomingMessage, response: ServerResponse): Promise<void> {
  if (request.method !== 'POST') {
    // The app only asks whether the bank is there.
    response.writeHead(request.method === 'HEAD' ? 204 : 405).end();
    return;
  }
  const { text, sms } = bank.answer(await textOf(request));
  const messages = encodeURIComponent(JSON.stringify(sms));
  const type = types['.json'];
  response.writeHead(text === undefined ? 504 : 200, { 'content-type': type, 'x-sms': messages }).end(text);
}

/** The map service has one address for the whole world, wherever it is asked for. */
function findAddress(search: string, response: ServerResponse): void {
  const [lat, lng] = (new URLSearchParams(search).get('latlng') ?? '').split(',').map(Number);
  const address_components = [{ types: ['country'], short_name: 'IN' }];
  const place = { formatted_address: 'MG Road, Bengaluru', geometry: { location: { lat, lng } } };
  const results = [{ ...place, address_components }];
  response.writeHead(200, { 'content-type': types['.json'] }).end(JSON.stringify({ status: 'OK', results }));
}

/** For the person at the desk: orders a fault for the next request of an interface. */
async function takeFault(bank: Bank, request: IncomingMessage, response: ServerResponse): Promise<void> {
  const { phone = 'desk', interfaceId, fault } = JSON.parse(await textOf(request));
  bank.orderFault(phone, interfaceId, fault);
  response.writeHead(204).end();
}

async function textOf(request: IncomingMessage): Promise<string> {
  const parts: Buffer[] = [];
  for await (const part of request) parts.push(part);
  return Buffer.concat(parts).toString();
}

/** A partner's page that gets fields posted finds them in its address. */
async function openPosted(
  pathname: string,
  request: IncomingMessage,
  response: ServerResponse,
): Promise<void> {
  response.writeHead(303, { location: `${pathname}?${await textOf(request)}` }).end();
}

function handOut(pathname: string, response: ServerResponse): void {
  const content = fileAt(pathname);
  if (!content) {
    response.writeHead(404).end();
    return;
  }
  const type = extname(pathname);
  // A container's scripts don't name their source maps.
  if (type === '.js') response.setHeader('sourcemap', `${pathname}.map`);
  response.writeHead(200, { 'content-type': types[type] ?? 'application/octet-stream' }).end(content);
}

const folders: [RegExp, string][] = [
  [/^\/standin\//, 'build'],
  [/^\/(offers|partners)\//, 'standin/bank'],
  [/\.map$/, 'build/maps'],
  [/^/, 'dist'],
];

function fileAt(pathname: string): Buffer | string | undefined {
  const path = posix.normalize(decodeURIComponent(pathname));
  const [, folder] = folders.find(([paths]) => paths.test(path))!;
  try {
    const content = readFileSync(join(root, folder, path));
    return path === startPage ? withPhone(content.toString()) : content;
  } catch {
    return undefined;
  }
}

/** The phone's database engine needs a right that no container gives the app. */
function withPhone(page: string): string {
  return page
    .replace("script-src 'self'", "$& 'wasm-unsafe-eval'")
    .replace('<script ', '<script type="module" src="/standin/phone.js"></script>\n<script ');
}
