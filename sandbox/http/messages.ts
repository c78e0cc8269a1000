import type { WebSocket } from 'ws';

/** The status with which a WebSocket is closed after a message that the server doesn't accept. */
const POLICY_VIOLATION = 1008;

/**
 * Passes each message of a connection, parsed as JSON, to `onMessage`. If that fails, the connection is closed
 * with the reason.
 */
export function handleMessages<Message>(connection: WebSocket, onMessage: (message: Message) => void): void {
  connection.on('message', (text) => {
    try {
      onMessage(JSON.parse(String(text)));
    } catch (error) {
      // The reason of a WebSocket's end may have 123 bytes at most.
      const reason = String(error).slice(0, 100);
      connection.close(POLICY_VIOLATION, reason);
    }
  });
}
