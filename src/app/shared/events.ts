/** What one part of the application tells another without knowing it. */
export interface AppEvents {
  /** Asks for a dialog that belongs to no screen. */
  Modal: { typeModal: string; payload: { source: string; mandatory: boolean; first_time: boolean } };
  /** The home may explain its operations, after this time. */
  ShowCoachMarkOperations: { milliseconds: number };
  /** A push message has arrived while the application is in use; one with a code comes again as a retry. */
  Pushs: { retry: boolean; payload: Record<string, unknown> & { token?: string } };
}

type EventType = keyof AppEvents;
type Handler<Type extends EventType> = (payload: AppEvents[Type]) => void;

const handlers: { [Type in EventType]: Set<Handler<Type>> } = {
  Modal: new Set(),
  ShowCoachMarkOperations: new Set(),
  Pushs: new Set(),
};

/** Reaches, at once, whoever listens now. Nothing is kept for later listeners. */
export function emitEvent<Type extends EventType>(type: Type, payload: AppEvents[Type]): void {
  for (const handler of [...handlers[type]]) handler(payload);
}

export function subscribeToEvent<Type extends EventType>(type: Type, handler: Handler<Type>) {
  // The same function may listen twice.
  const listener: Handler<Type> = (payload) => handler(payload);
  handlers[type].add(listener);
  return { unsubscribe: () => handlers[type].delete(listener) };
}
