import type { WebSocket } from 'ws';

/**
 * Passes each message of a connection, parsed as JSON, to `onMessage`. If that fails, the connection is closed
 * with the reason.
 */
export function handleMessages<Message>(connection: WebSocket, onMessage: (message: Message) => void): void {
  connection.on('message', (text) => {
    try {
      onMessage(JSON.parse(String(text)));
    } catch (fault) {
      connection.close(1008, String(fault).slice(0, 100));
    }
  });
}
