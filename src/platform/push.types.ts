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

/** The push service of the exchange's own messages. While it is off, there are no messages and no token. */
export interface Push {
  /** Calls `onMessage` for messages that arrive while the application isn't in front. */
  listenInBackground(onMessage: (message: PushMessage) => void): Promise<void>;
  /**
   * Resolves with whether notifications may be shown. A user who hasn't decided yet is asked. Undefined if
   * the device doesn't ask or the service is off.
   */
  requestPermission(): Promise<boolean | undefined>;
  /** The token to which messages for this installation are sent. */
  getToken(): Promise<string | undefined>;
  listen(listeners: PushListeners): Promise<void>;
  /** The message whose notification started the application. */
  getInitialMessage(): Promise<PushMessage | undefined>;
  /**
   * Shows a notification for a message that arrived while the application was in front, on systems that don't
   * do so themselves.
   */
  display(message: PushMessage, channel: { id: string; name: string }): Promise<void>;
  /** Removes the notifications that are still shown. */
  clear(): Promise<void>;
}
