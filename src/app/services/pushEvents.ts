/** How a push message reached the application. */
export const EVENTS = { FOREGROUND: 'FOREGROUND', BACKGROUND: 'BACKGROUND', OPENED: 'OPENED' } as const;
export type PushKind = keyof typeof EVENTS;

/** The message's data fields. Its title and body replace data fields of the same name. */
export interface PushPayload {
  /** One-time code of a login that waits to be approved. */
  token?: string;
  action?: string;
  /** Address to open outside the application. */
  navigate_to_external?: string;
  title?: string;
  body?: string;
  [field: string]: unknown;
}

export type PushHandler = (payload: PushPayload, kind: PushKind) => unknown;

/** Handlers of push messages. They don't wait for each other, and if one fails, the others still run. */
interface PushHandlers {
  /** By kind, in the order in which they are called. */
  handlers: Record<PushKind, readonly PushHandler[]>;
  /**
   * Opens the link of a tapped message inside the application. `link` is the unchanged text from the message.
   * Without the application's own scheme, it leads to the home screen.
   */
  openLink(link: string): unknown;
}

let connected: PushHandlers | undefined;

/** Must be called before the services start: a message that arrives without handlers is lost. */
export function connectPushHandlers(handlers: PushHandlers): void {
  connected = handlers;
}

export const getPushHandlers = (): PushHandlers | undefined => connected;
