import { createServer, type IncomingMessage, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { setTimeout as wait } from 'node:timers/promises';
import { type WebSocket, WebSocketServer } from 'ws';
import { type Control, createControl, type LoggedRequest, type Sandbox } from './control.ts';
import { answerControl } from './controlRoutes.ts';
import { getCorsHeaders, preflightHeaders } from './http/cors.ts';
import { type ArmedFault, Faults } from './http/faults.ts';
import { figuresAsStrings } from './http/figures.ts';
import { Refusal, Reply } from './http/refusal.ts';
import { type ReceivedRequest, readRequest } from './http/request.ts';
import { answerRequest } from './http/router.ts';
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
  const feeds = new TradeFeeds();
  const relay = new WalletRelay();
  const sandbox: Sandbox = {
    world: createWorld(onDelivery),
    createWorld: () => createWorld(onDelivery),
    faults: new Faults(),
    requests: [],
    feeds,
  };
  const control = createControl(sandbox);
  const server = createServer((request, response) => {
    handleRequest(request, response, sandbox, control).catch((error) => {
      if (!request.errored) console.error('The sandbox failed to answer', request.method, request.url, error);
      response.destroy();
    });
  });
  const webSockets = new WebSocketServer({ noServer: true });
  const connectionHandlers: Record<string, (connection: WebSocket) => void> = {
    '/trade/feed': (connection) => feeds.serve(connection, () => sandbox.world),
    '/orvane/relay': (connection) => relay.serve(connection),
  };
  server.on('upgrade', (request, socket, head) => {
    const [path = ''] = request.url?.split('?') ?? [];
    const handleConnection = connectionHandlers[path];
    if (!handleConnection) {
      socket.destroy();
      return;
    }
    webSockets.handleUpgrade(request, socket, head, (connection) => {
      // If a client sends a malformed frame, `ws` emits an error and closes the connection. Without a
      // listener, that error would end the sandbox.
      connection.on('error', () => undefined);
      handleConnection(connection);
    });
  });

  await new Promise<void>((resolve, reject) => {
    server.once('error', reject);
    server.listen(port, resolve);
  });
  const actualPort = (server.address() as AddressInfo).port;
  return {
    url: `http://localhost:${actualPort}`,
    port: actualPort,
    control,
    async close() {
      sandbox.faults.clear();
      const closed = new Promise((resolve) => server.close(resolve));
      server.closeAllConnections();
      feeds.closeAll();
      relay.closeAll();
      await closed;
    },
  };
}

async function handleRequest(
  request: IncomingMessage,
  response: ServerResponse,
  sandbox: Sandbox,
  control: Control,
) {
  const sendReply = ({ status, body, headers }: Reply) => {
    const isRaw = typeof body === 'string' || Buffer.isBuffer(body);
    response.writeHead(status, {
      'Content-Type': isRaw ? 'text/html' : 'application/json',
      // If the response is lost on a reused connection, browsers repeat the request by themselves. So no
      // connection is reused.
      Connection: 'close',
      Date: new Date(sandbox.world.clock.now()).toUTCString(),
      ...getCorsHeaders(request.headers),
      ...headers,
    });
    if (isRaw || body === undefined) response.end(body);
    else response.end(JSON.stringify(body, sandbox.world.areFiguresTexts ? figuresAsStrings : undefined));
  };

  if (request.method === 'OPTIONS') return sendReply(new Reply(204, undefined, preflightHeaders));
  const received = await readRequest(request);
  if (received.path.startsWith('/control/'))
    return sendReply(await createReply(() => answerControl(received, control)));

  const { parts: _parts, ...requestFields } = received;
  const loggedRequest: LoggedRequest = requestFields;
  sandbox.requests.push(loggedRequest);
  const reply = await replyWithFaults(received, sandbox);
  if (reply === 'silent') return;
  if (reply === 'drop') return request.socket.destroy();
  loggedRequest.status = reply.status;
  sendReply(reply);
}

/** Processes a request. If a test has set a fault for it, the reply is replaced, delayed or lost. */
async function replyWithFaults(
  received: ReceivedRequest,
  sandbox: Sandbox,
): Promise<Reply | 'drop' | 'silent'> {
  const { world } = sandbox;
  const processRequest = () => createReply(() => answerRequest(services, received, world));
  const fault = sandbox.faults.take(received.method, received.path);
  if (!fault) return processRequest();
  const { late } = fault;
  if (late !== undefined) {
    // Not awaited, because the reply is sent or lost before the request is processed.
    Promise.resolve(fault.wait?.()).then(() => setTimeout(processRequest, late).unref());
    return fault.loss ?? createFaultReply(fault) ?? 'silent';
  }
  const processedReply = fault.processed ? await processRequest() : undefined;
  if (fault.delay) await wait(fault.delay);
  await fault.wait?.();
  return fault.loss ?? createFaultReply(fault) ?? processedReply ?? processRequest();
}

function createFaultReply({ status, body, headers }: ArmedFault): Reply | undefined {
  return status === undefined ? undefined : new Reply(status, body, headers);
}

/** Turns the result of `answer`, or what it throws, into a reply. */
async function createReply(answer: () => Promise<unknown>): Promise<Reply> {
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

async function runFromTerminal(): Promise<void> {
  const { url } = await startSandbox({ port: settings.port, onDelivery: printMessage });
  const emails = customerSeeds.map(({ email }) => email).join(', ');
  console.log(`Sandbox on ${url}, password ${sharedPassword}: ${emails}`);
}

const isStartedDirectly = /sandbox[\\/]server\.ts$/.test(process.argv[1] ?? '');
if (isStartedDirectly) void runFromTerminal();
