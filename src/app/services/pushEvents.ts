/** How a push message reached the application. */
export const EVENTS = { FOREGROUND: 'FOREGROUND', BACKGROUND: 'BACKGROUND', OPENED: 'OPENED' } as const;
export type PushKind = keyof typeof EVENTS;

/** The message's data fields, with its title and body over fields of the same name. */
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

/** What the application does about push messages. None is waited for, and one that fails stops no other. */
interface PushHandlers {
  /** By kind, in the order in which they are called. */
  handlers: Record<PushKind, readonly PushHandler[]>;
  /** The link of a message that the user tapped, as it was sent; it opens inside the application. */
  openLink(link: string): unknown;
}

let connected: PushHandlers | undefined;

/** Start-up calls it before the services start: messages without a reader are lost. */
export function connectPushHandlers(handlers: PushHandlers): void {
  connected = handlers;
}

export const pushHandlers = (): PushHandlers | undefined => connected;
