import { App, connectHost, type WalletPlace } from '@zelto/orvane';
import { walletHost } from './host';

connectHost(walletHost);

/** The Web3 wallet, in a file of its own so that only customers who may open it download its script. */
export default function Wallet({ onMove }: { onMove: (place: WalletPlace) => void }) {
  return <App onMove={onMove} />;
}
