import { App, connectHost, type WalletPlace } from '@zelto/orvane';
import { walletHost } from './host';

connectHost(walletHost);

/** The wallet itself, so that its script is fetched by those who may open it. */
export default function Wallet({ onMove }: { onMove: (place: WalletPlace) => void }) {
  return <App onMove={onMove} />;
}
