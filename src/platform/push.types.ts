/** A message as the push service delivers it. */
export interface PushMessage {
  data?: Record<string, unknown>;
  notification?: { title?: string; body?: string };
}

export interface PushListeners {
  onToken(token: string): void;
  /** A message that arrives while the application is in front. */
  onMessage(message: PushMessage): void;
  /** The user tapped a notification of the running application. */
  onOpened(message: PushMessage): void;
}

/** The push service of the exchange's own messages. While it is off, nothing arrives and there is no token. */
export interface Push {
  /** Hears of messages that arrive while the application isn't in front. */
  listenInBackground(onMessage: (message: PushMessage) => void): Promise<void>;
  /**
   * Whether notifications may show; a user who hasn't answered before is asked. Nothing where the device
   * doesn't ask, and while the service is off.
   */
  askPermission(): Promise<boolean | undefined>;
  /** The address of this installation. */
  getToken(): Promise<string | undefined>;
  listen(listeners: PushListeners): Promise<void>;
  /** The message whose notification started the application. */
  getInitialMessage(): Promise<PushMessage | undefined>;
  /** Shows a message that arrived in front, where the system leaves that to the application. */
  display(message: PushMessage, channel: { id: string; name: string }): Promise<void>;
  /** Takes away the notifications that still show. */
  clear(): Promise<void>;
}
