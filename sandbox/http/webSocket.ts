import { createHash } from 'node:crypto';
import type { IncomingMessage } from 'node:http';
import type { Duplex } from 'node:stream';

export interface Connection {
  send(text: string): void;
  onText(listener: (text: string) => void): void;
  onClose(listener: () => void): void;
  /** Without a word, as a network does. */
  drop(): void;
}

const MAGIC = '258EAFA5-E914-47DA-95CA-C5AB0DC85B11';
const TEXT = 0x1;
const CLOSE = 0x8;
const PING = 0x9;
const PONG = 0xa;

/** A frame from the server: whole, unmasked, shorter than 64 kB. */
function frame(opcode: number, payload: Buffer): Buffer {
  const head = payload.length < 126 ? [payload.length] : [126, payload.length >> 8, payload.length & 0xff];
  return Buffer.concat([Buffer.from([0x80 | opcode, ...head]), payload]);
}

/** The first frame of what has arrived, and how long it is; nothing while it isn't complete. */
function readFrame(bytes: Buffer): { opcode: number; payload: Buffer; length: number } | undefined {
  if (bytes.length < 2) return undefined;
  const isLong = (bytes.readUInt8(1) & 0x7f) === 126;
  const start = (isLong ? 4 : 2) + 4;
  if (bytes.length < start) return undefined;
  const size = isLong ? bytes.readUInt16BE(2) : bytes.readUInt8(1) & 0x7f;
  if (bytes.length < start + size) return undefined;
  const mask = bytes.subarray(start - 4, start);
  const payload = bytes.subarray(start, start + size).map((byte, index) => byte ^ mask.readUInt8(index % 4));
  return { opcode: bytes.readUInt8(0) & 0xf, payload: Buffer.from(payload), length: start + size };
}

/** Turns an upgrade request into a websocket for short texts. */
export function acceptWebSocket(request: IncomingMessage, socket: Duplex): Connection {
  const key = `${request.headers['sec-websocket-key']}${MAGIC}`;
  const accepted = createHash('sha1').update(key).digest('base64');
  socket.write(
    `HTTP/1.1 101 Switching Protocols\r\nUpgrade: websocket\r\nConnection: Upgrade\r\nSec-WebSocket-Accept: ${accepted}\r\n\r\n`,
  );
  let listener: (text: string) => void = () => undefined;
  let received = Buffer.alloc(0);
  socket.on('data', (bytes: Buffer) => {
    received = Buffer.concat([received, bytes]);
    for (let next = readFrame(received); next; next = readFrame(received)) {
      received = received.subarray(next.length);
      if (next.opcode === TEXT) listener(next.payload.toString('utf8'));
      else if (next.opcode === PING) socket.write(frame(PONG, next.payload));
      else if (next.opcode === CLOSE) socket.end(frame(CLOSE, next.payload));
    }
  });
  socket.on('error', () => socket.destroy());
  return {
    send: (text) => void socket.write(frame(TEXT, Buffer.from(text))),
    onText: (heard) => {
      listener = heard;
    },
    onClose: (closed) => void socket.on('close', closed),
    drop: () => void socket.destroy(),
  };
}
