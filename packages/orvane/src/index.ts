export { App } from './App';
export { connectHost, type ExchangeMovement, type WalletHost } from './host';
export type { WalletPlace } from './navigation/Navigation';
