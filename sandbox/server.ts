import { createServer, type IncomingMessage, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { setTimeout as wait } from 'node:timers/promises';
import { type WebSocket, WebSocketServer } from 'ws';
import { type Control, createControl, type LoggedRequest, type Sandbox } from './control.ts';
import { answerControl } from './controlRoutes.ts';
import { corsHeaders, preflightHeaders } from './http/cors.ts';
import { type ArmedFault, Faults } from './http/faults.ts';
import { figuresAsStrings } from './http/figures.ts';
import { Refusal, Reply } from './http/refusal.ts';
import { type ReceivedRequest, receive } from './http/request.ts';
import { answerFrom } from './http/router.ts';
import { WalletRelay } from './services/orvane/relay.ts';
import * as registry from './services/registry.ts';
import { TradeFeeds } from './services/trade/feed.ts';
import { settings } from './settings.ts';
import { customerSeeds, sharedPassword } from './world/customers.ts';
import type { Message } from './world/outbox.ts';
import { createWorld } from './world/world.ts';

const services = Object.values(registry);

export interface RunningSandbox {
  url: string;
  port: number;
  control: Control;
  close(): Promise<void>;
}

interface Options {
  /** 0 picks a free port. */
  port?: number;
  /** Called with every e-mail, text message and push that a customer would receive. */
  onDelivery?: (message: Message) => void;
}

export async function startSandbox({ port = 0, onDelivery }: Options = {}): Promise<RunningSandbox> {
  const create = () => createWorld(onDelivery);
  const feeds = new TradeFeeds();
  const relay = new WalletRelay();
  const sandbox: Sandbox = {
    world: create(),
    createWorld: create,
    faults: new Faults(),
    requests: [],
    feeds,
  };
  const control = createControl(sandbox);
  const server = createServer((request, response) => {
    handle(request, response, sandbox, control).catch((error) => {
      if (!request.errored) console.error('The sandbox failed to answer', request.method, request.url, error);
      response.destroy();
    });
  });
  const webSockets = new WebSocketServer({ noServer: true });
  const handlers: Record<string, (connection: WebSocket) => void> = {
    '/trade/feed': (connection) => feeds.serve(connection, () => sandbox.world),
    '/orvane/relay': (connection) => relay.serve(connection),
  };
  server.on('upgrade', (request, socket, head) => {
    const [path = ''] = request.url?.split('?') ?? [];
    const handler = handlers[path];
    // If a client sends a malformed frame, `ws` emits an error and closes the connection. Without a listener,
    // that error would end the sandbox.
    const ignore = () => undefined;
    if (handler)
      webSockets.handleUpgrade(request, socket, head, (connection) =>
        handler(connection.on('error', ignore)),
      );
    else socket.destroy();
  });
  await new Promise<void>((listening, failed) => {
    server.once('error', failed);
    server.listen(port, listening);
  });
  const actualPort = (server.address() as AddressInfo).port;
  return {
    url: `http://localhost:${actualPort}`,
    port: actualPort,
    control,
    async close() {
      sandbox.faults.clear();
      const closed = new Promise((done) => server.close(done));
      server.closeAllConnections();
      feeds.closeAll();
      relay.closeAll();
      await closed;
    },
  };
}

async function handle(
  request: IncomingMessage,
  response: ServerResponse,
  sandbox: Sandbox,
  control: Control,
) {
  const send = ({ status, body, headers }: Reply) => {
    const isRaw = typeof body === 'string' || Buffer.isBuffer(body);
    response.writeHead(status, {
      'Content-Type': isRaw ? 'text/html' : 'application/json',
      // If the response is lost on a reused connection, browsers repeat the request by themselves. So no
      // connection is reused.
      Connection: 'close',
      Date: new Date(sandbox.world.clock.now()).toUTCString(),
      ...corsHeaders(request.headers),
      ...headers,
    });
    response.end(
      isRaw || body === undefined
        ? body
        : JSON.stringify(body, sandbox.world.areFiguresTexts ? figuresAsStrings : undefined),
    );
  };

  if (request.method === 'OPTIONS') return send(new Reply(204, undefined, preflightHeaders));
  const received = await receive(request);
  if (received.path.startsWith('/control/'))
    return send(await replyTo(() => answerControl(received, control)));

  const { parts: _parts, ...shown } = received;
  const logged: LoggedRequest = shown;
  sandbox.requests.push(logged);
  const reply = await replyWithFaults(received, sandbox);
  if (reply === 'silent') return;
  if (reply === 'drop') return request.socket.destroy();
  logged.status = reply.status;
  send(reply);
}

async function replyWithFaults(
  received: ReceivedRequest,
  sandbox: Sandbox,
): Promise<Reply | 'drop' | 'silent'> {
  const { world } = sandbox;
  const answer = () => replyTo(() => answerFrom(services, received, world));
  const fault = sandbox.faults.take(received.method, received.path);
  if (!fault) return answer();
  const { late } = fault;
  if (late !== undefined) {
    Promise.resolve(fault.wait?.()).then(() => setTimeout(answer, late).unref());
    return fault.loss ?? replyOf(fault) ?? 'silent';
  }
  const processed = fault.processed ? await answer() : undefined;
  if (fault.delay) await wait(fault.delay);
  await fault.wait?.();
  return fault.loss ?? replyOf(fault) ?? processed ?? answer();
}

function replyOf({ status, body, headers }: ArmedFault): Reply | undefined {
  return status === undefined ? undefined : new Reply(status, body, headers);
}

async function replyTo(answer: () => Promise<unknown>): Promise<Reply> {
  try {
    const result = await answer();
    return result instanceof Reply ? result : new Reply(200, result);
  } catch (error) {
    if (error instanceof Refusal) return error.reply;
    console.error(error);
    return new Reply(500, '<html><body><h1>Server Error (500)</h1></body></html>');
  }
}

/** Prints a message with its code and link, which can then be used without a real mailbox or phone. */
export function printMessage({ channel, to, title, link, code }: Message) {
  console.log([`${channel} to ${to}: ${title}`, code, link].filter(Boolean).join(' · '));
}

async function runDirectly(): Promise<void> {
  const { url } = await startSandbox({ port: settings.port, onDelivery: printMessage });
  const emails = customerSeeds.map(({ email }) => email).join(', ');
  console.log(`Sandbox on ${url}, password ${sharedPassword}: ${emails}`);
}

if (/sandbox[\\/]server\.ts$/.test(process.argv[1] ?? '')) void runDirectly();
