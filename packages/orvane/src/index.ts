export { App } from './App';
export { connectHost, type WalletHost } from './host';
export type { WalletPlace } from './navigation/Navigation';
