/** Events between parts of the application that don't import each other. */
export interface AppEvents {
  /**
   * Asks for a dialog that belongs to no screen. Waits for the first subscriber, because the dialogs are
   * loaded after the first screen.
   */
  Modal: { typeModal: string; payload: { source: string; mandatory: boolean; first_time: boolean } };
  /** Allows the home screen to explain its operations after this time. */
  ShowCoachMarkOperations: { milliseconds: number };
  /**
   * A push message has arrived while the application is in use. A message with a code is sent twice, the
   * second time with `retry`, for screens that were still opening.
   */
  Pushs: { retry: boolean; payload: Record<string, unknown> & { token?: string } };
}

type EventType = keyof AppEvents;
type Handler<Type extends EventType> = (payload: AppEvents[Type]) => void;

const handlers: { [Type in EventType]: Set<Handler<Type>> } = {
  Modal: new Set(),
  ShowCoachMarkOperations: new Set(),
  Pushs: new Set(),
};

/** Events that were emitted before their first subscriber was there. */
const waitingEvents: { [Type in EventType]?: AppEvents[Type] } = {};

/** Calls all current listeners at once. Later subscribers don't get the event, unless it is a `Modal`. */
export function emitEvent<Type extends EventType>(type: Type, payload: AppEvents[Type]): void {
  if (type === 'Modal' && handlers[type].size === 0) waitingEvents[type] = payload;
  for (const handler of [...handlers[type]]) handler(payload);
}

export function subscribeToEvent<Type extends EventType>(type: Type, handler: Handler<Type>) {
  // Wrapped in a new function, so that the same handler can be subscribed twice.
  const listener: Handler<Type> = (payload) => handler(payload);
  handlers[type].add(listener);
  const waitingEvent = waitingEvents[type];
  delete waitingEvents[type];
  if (waitingEvent) handler(waitingEvent);
  return { unsubscribe: () => handlers[type].delete(listener) };
}
