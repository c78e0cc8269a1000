import { postPersonalSign, postSignAndSend, postSignTx, postSignTypedData } from '../core/addresses';
import { apiOrvane } from '../core/clients';
import { TxType } from '../core/constants';
import type { OrvaneNetwork } from '../core/networks';
import { attempt, type Outcome } from '../core/outcome';
import { sendPaymentExclusively } from '../core/pendingPayments';
import { getWalletAccessToken } from '../core/walletAccessToken';
import { host } from '../host';
import type { FeeFields } from './gasModel';

export interface Transaction {
  /** Undefined for a transaction that creates a contract. */
  to?: string;
  /** Smallest units of the coin, in decimal or as "0x…". */
  value: string;
  data?: string;
  nonce?: string;
  /** The gas limit as a connected site writes it. The fees contain the same limit. */
  gas?: string;
}

/** "locked": nothing was sent, and the customer has been told why. */
export type Signed<Data> = Outcome<Data> | { status: 'locked' };

const withToken: typeof sendPaymentExclusively = async (send) => {
  const orvaneSecret = await getWalletAccessToken();
  return orvaneSecret ? send(orvaneSecret) : undefined;
};

/**
 * Asks the back end, which holds the keys, for a signature. The request contains the wallet token, which
 * unlocks the keys, so a failure is reported without the request. If the back end also sends the transaction,
 * `sendBy` must be `sendPaymentExclusively`.
 */
async function sign<Data>(
  address: string,
  body: object,
  sendBy: typeof sendPaymentExclusively = withToken,
): Promise<Signed<Data>> {
  const outcome = await sendBy((orvaneSecret) =>
    attempt(() => apiOrvane.post<Data>(address, { ...body, orvaneSecret })),
  );
  if (!outcome) return { status: 'locked' };
  if (outcome.status !== 'done') host.report(`A signature ended as ${outcome.status}`, 'wallet signature');
  return outcome;
}

const completeTransaction = (network: OrvaneNetwork, transaction: Transaction, fees: FeeFields) => ({
  data: '0x',
  nonce: '0x00',
  ...transaction,
  ...fees,
  accessList: [],
  chainId: network.chainId,
  type: 'gasPrice' in fees ? TxType.TYPE_0 : TxType.TYPE_2,
});

/** Signs a transaction and sends it to the network only once, at the fees that the customer has seen. */
export const signAndSend = (network: OrvaneNetwork, transaction: Transaction, fees: FeeFields) =>
  sign<{ txhash?: string }>(
    postSignAndSend(network.baseUrlAccounts),
    completeTransaction(network, transaction, fees),
    sendPaymentExclusively,
  );

/** Signs a transaction that the connected site sends itself. */
export const signTransaction = (network: OrvaneNetwork, transaction: Transaction, fees: FeeFields) =>
  sign<{ SignedTx?: { v?: string; r?: string; s?: string } }>(
    postSignTx(network.baseUrlAccounts),
    completeTransaction(network, transaction, fees),
  );

export const signMessage = (network: OrvaneNetwork, message: string, password?: string) =>
  sign<{ signature: string }>(postPersonalSign(network.baseUrlAccounts), { message, password });

/** `messageParams` is the message as `readTypedData` returns it. */
export const signTypedData = (network: OrvaneNetwork, messageParams: unknown) =>
  sign<unknown>(postSignTypedData(network.baseUrlAccounts), { messageParams, version: 4 });
