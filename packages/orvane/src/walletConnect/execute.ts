import type { OrvaneNetwork } from '../core/networks';
import type { FeeFields } from '../transactions/gasModel';
import {
  type Signed,
  signAndSend,
  signMessage,
  signTransaction,
  signTypedData,
} from '../transactions/signing';
import { getSignTypedDataParamsData, messageOf, rpcSignature, transactionOf } from './messages';
import { kindOf, RPCMethod, type SdkError, type SessionRequest } from './protocol';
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

function conclude<Answer>(
  signed: Signed<Answer>,
  resultOf: (answer: Answer) => unknown,
  { error = 'SESSION_SETTLEMENT_FAILED', canBeSent = false }: { error?: SdkError; canBeSent?: boolean } = {},
): Execution {
  if (signed.status === 'locked') return signed;
  const result = signed.status === 'done' ? resultOf(signed.data) : undefined;
  if (result) return { status: 'done', result };
  return { status: canBeSent && signed.status !== 'refused' ? 'unknown' : 'failed', error };
}

/** Signs or sends exactly what the request says, on the given network and for the given fees. */
export async function executeRequestMethod(
  request: SessionRequest,
  network: OrvaneNetwork,
  fees?: FeeFields,
): Promise<Execution> {
  const { method, params } = request.params.request;
  const list: unknown[] = Array.isArray(params) ? params : [];
  const failed: Execution = { status: 'failed', error: 'SESSION_SETTLEMENT_FAILED' };
  switch (kindOf(method)) {
    case 'message': {
      const { message, password } = messageOf(method, list);
      return conclude(await signMessage(network, message, password), (answer) => answer?.signature);
    }
    case 'typedData': {
      const typed = readTypedData(getSignTypedDataParamsData(list));
      const error = 'WC_METHOD_UNSUPPORTED';
      if (!typed) return { status: 'failed', error };
      return conclude(await signTypedData(network, typed), (answer) => answer, { error });
    }
    case 'oldTypedData':
      return { status: 'unsupported', error: 'WC_METHOD_UNSUPPORTED' };
    case 'transaction': {
      const transaction = transactionOf(request);
      if (!transaction || !fees) return failed;
      if (method === RPCMethod.SendTransaction) {
        const sent = await signAndSend(network, transaction, fees);
        return conclude(sent, (answer) => answer?.txhash, { canBeSent: true });
      }
      const signed = await signTransaction(network, transaction, fees);
      return conclude(signed, (answer) => answer?.SignedTx && rpcSignature(answer.SignedTx));
    }
    default:
      return { status: 'failed', error: 'INVALID_METHOD' };
  }
}
