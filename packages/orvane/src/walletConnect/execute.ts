import type { OrvaneNetwork } from '../core/networks';
import type { FeeFields } from '../transactions/gasModel';
import {
  type Signed,
  signAndSend,
  signMessage,
  signTransaction,
  signTypedData,
} from '../transactions/signing';
import {
  formatSignature,
  getSignTypedDataParamsData,
  parseMessage,
  parseSiteTerms,
  parseTransaction,
} from './messages';
import { getRequestKind, RPCMethod, type SdkError, type SessionRequest } from './protocol';
import { readTypedData } from './typedData';

/** The outcome of a request that the customer has approved. */
type Execution =
  | { status: 'done'; result: unknown }
  | { status: 'failed'; error: SdkError }
  /** There was no valid response: the transaction may have been sent nevertheless. */
  | { status: 'unknown'; error: SdkError }
  | { status: 'unsupported'; error: SdkError }
  /**
   * Nothing was sent, because the wallet token is missing or an earlier payment may still be on its way. The
   * customer has been told.
   */
  | { status: 'locked' };

function toExecution<Data>(
  signed: Signed<Data>,
  getResult: (data: Data) => unknown,
  { error = 'SESSION_SETTLEMENT_FAILED', canBeSent = false }: { error?: SdkError; canBeSent?: boolean } = {},
): Execution {
  if (signed.status === 'locked') return signed;
  const result = signed.status === 'done' ? getResult(signed.data) : undefined;
  if (result) return { status: 'done', result };
  const isUncertain = canBeSent && signed.status !== 'refused';
  return { status: isUncertain ? 'unknown' : 'failed', error };
}

/** Signs or sends exactly what the request says, on the given network and for the given fees. */
export async function executeRequestMethod(
  request: SessionRequest,
  network: OrvaneNetwork,
  fees?: FeeFields,
): Promise<Execution> {
  const { method, params } = request.params.request;
  const paramList: unknown[] = Array.isArray(params) ? params : [];
  switch (getRequestKind(method)) {
    case 'message': {
      const { message, password } = parseMessage(method, paramList);
      const signed = await signMessage(network, message, password);
      return toExecution(signed, (response) => response?.signature);
    }
    case 'typedData': {
      const typedData = readTypedData(getSignTypedDataParamsData(paramList));
      const error = 'WC_METHOD_UNSUPPORTED';
      if (!typedData) return { status: 'failed', error };
      const signed = await signTypedData(network, typedData);
      return toExecution(signed, (signature) => signature, { error });
    }
    case 'oldTypedData':
      return { status: 'unsupported', error: 'WC_METHOD_UNSUPPORTED' };
    case 'transaction': {
      const transaction = parseTransaction(request);
      if (!transaction || !fees) return { status: 'failed', error: 'SESSION_SETTLEMENT_FAILED' };
      if (method === RPCMethod.SendTransaction) {
        const sent = await signAndSend(network, transaction, fees);
        return toExecution(sent, (response) => response?.txhash, { canBeSent: true });
      }
      const terms = parseSiteTerms(request);
      if (!terms) return { status: 'failed', error: 'SESSION_SETTLEMENT_FAILED' };
      const { fees: siteFees, ...siteFields } = terms;
      const signed = await signTransaction(network, { ...transaction, ...siteFields }, siteFees);
      return toExecution(signed, (response) => formatSignature(response?.SignedTx ?? {}));
    }
    default:
      return { status: 'failed', error: 'INVALID_METHOD' };
  }
}
