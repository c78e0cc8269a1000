/** Events between parts of the application that don't import each other. */
export interface AppEvents {
  /** Asks for a dialog that belongs to no screen. */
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

/** Calls all current listeners at once. Later subscribers don't get the event. */
export function emitEvent<Type extends EventType>(type: Type, payload: AppEvents[Type]): void {
  for (const handler of [...handlers[type]]) handler(payload);
}

export function subscribeToEvent<Type extends EventType>(type: Type, handler: Handler<Type>) {
  // Wrapped in a new function, so that the same handler can be subscribed twice.
  const listener: Handler<Type> = (payload) => handler(payload);
  handlers[type].add(listener);
  return { unsubscribe: () => handlers[type].delete(listener) };
}
