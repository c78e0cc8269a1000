import type { WebSocket } from 'ws';

/** Hands over what comes as JSON. Whoever sends something that can't be taken is told why and hung up on. */
export function takeMessages<Message>(connection: WebSocket, take: (message: Message) => void): void {
  connection.on('message', (text) => {
    try {
      take(JSON.parse(String(text)));
    } catch (fault) {
      connection.close(1008, String(fault).slice(0, 100));
    }
  });
}
