type Handler = (...data: unknown[]) => void;

/** The part of an event-based socket that the library uses. A host application provides the real one. */
export interface Socket {
  connected: boolean;
  connect(): void;
  disconnect(): void;
  emit(event: string, data?: unknown): void;
  on(event: string, handler: Handler): void;
  removeListener(event: string): void;
}

export type SocketFactory = (url: string, options: Record<string, unknown>) => Socket;

/**
 * Every `new` returns the same object. While its socket is disconnected, `emitEvent` and `listen` do nothing.
 */
export class SocketClient {
  static instance?: SocketClient;

  socket: Socket | null = null;
  isInitializing = false;
  io: SocketFactory | null = null;

  constructor() {
    // biome-ignore lint/correctness/noConstructorReturn: every further `new` returns the first instance
    if (SocketClient.instance) return SocketClient.instance;
    SocketClient.instance = this;
  }

  /**
   * Creates the socket and resolves once it is connected. Unless the options contain `autoConnect: true`, the
   * caller has to call `connect`, and must do so before awaiting this promise.
   */
  async initialize(url: string, io: SocketFactory, options: Record<string, unknown> = {}): Promise<void> {
    if (this.socket || this.isInitializing) return;
    this.io = io;
    this.isInitializing = true;
    try {
      const socket = io(url, { autoConnect: false, ...options });
      this.socket = socket;
      await new Promise<void>((resolve, reject) => {
        socket.on('connect', () => resolve());
        socket.on('error', reject);
      });
    } finally {
      this.isInitializing = false;
    }
  }

  connect(): void {
    if (this.socket && !this.socket.connected) this.socket.connect();
  }

  disconnect(): void {
    if (!this.socket?.connected) return;
    this.socket.disconnect();
    this.socket = null;
    this.isInitializing = false;
  }

  /** Tries to connect up to `maxAttempts` times, with growing delays, until the socket is connected. */
  async attemptReconnect(maxAttempts = 3, delayMs = 1000): Promise<void> {
    for (let attempt = 0; attempt < maxAttempts; attempt++) {
      await new Promise((resolve) => setTimeout(resolve, attempt * delayMs));
      if (!this.socket || this.socket.connected) return;
      this.connect();
    }
  }

  emitEvent(event: string, data?: unknown): void {
    if (this.socket?.connected) this.socket.emit(event, data);
  }

  listen(event: string, handler: Handler): void {
    if (this.socket?.connected) this.socket.on(event, handler);
  }

  removeListener(event: string): void {
    if (this.socket?.connected) this.socket.removeListener(event);
  }

  registerEvents(socket: Socket, handlers: Readonly<Record<string, Handler>>): void {
    for (const [event, handler] of Object.entries(handlers)) socket.on(event, handler);
  }

  /** Copies the methods of other classes to a class. If two have the same name, the later one wins. */
  applyMixins(target: { prototype: object }, sources: readonly { prototype: object }[]): void {
    for (const source of sources) {
      const { constructor: _constructor, ...methods } = Object.getOwnPropertyDescriptors(source.prototype);
      Object.defineProperties(target.prototype, methods);
    }
  }
}

export const socketInstance = new SocketClient();

export interface NetworkingState {
  /** Channels that have sent data, in the order of their first message. */
  channels: readonly string[];
}

export const networkingInitialState: NetworkingState = { channels: [] };

export const TYPES_NETWORKING = {
  RECEIVE_FROM: 'RECEIVE_FROM',
  RESET_NETWORKING: 'RESET_NETWORKING',
} as const;

export const networkingActions = {
  receiveFrom: (channel: string) => ({ type: TYPES_NETWORKING.RECEIVE_FROM, payload: channel }),
};

type NetworkingAction =
  ReturnType<typeof networkingActions.receiveFrom> | { type: typeof TYPES_NETWORKING.RESET_NETWORKING };

export function networkingStore(
  state: NetworkingState = networkingInitialState,
  action: NetworkingAction,
): NetworkingState {
  switch (action.type) {
    case TYPES_NETWORKING.RECEIVE_FROM:
      return state.channels.includes(action.payload)
        ? state
        : { ...state, channels: [...state.channels, action.payload] };
    case TYPES_NETWORKING.RESET_NETWORKING:
      return networkingInitialState;
    default:
      return state;
  }
}
