import type { WebSocket } from 'ws';

/**
 * Passes each message of a connection, parsed as JSON, to `take`. If that fails, the connection is closed
 * with the reason.
 */
export function takeMessages<Message>(connection: WebSocket, take: (message: Message) => void): void {
  connection.on('message', (text) => {
    try {
      take(JSON.parse(String(text)));
    } catch (fault) {
      connection.close(1008, String(fault).slice(0, 100));
    }
  });
}
