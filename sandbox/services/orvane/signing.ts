import { isRecord, optional, text } from '../../http/fields.ts';
import { Refusal, Reply } from '../../http/refusal.ts';
import { route } from '../../http/router.ts';
import { type Chain, getHexId } from '../../world/chain/chains.ts';
import { sendTransaction } from '../../world/chain/send.ts';
import { requireWalletToken } from './chainAndWallet.ts';
import { readUnits } from './fees.ts';

/** `viem` is large and rarely needed, so it is imported only when something is signed. */
const loadSigner = async (privateKey: `0x${string}`) =>
  (await import('viem/accounts')).privateKeyToAccount(privateKey);

const isHex = (value: unknown): value is `0x${string}` =>
  typeof value === 'string' && /^0x([\da-f]{2})*$/i.test(value);

interface UnsignedTransaction {
  /** Absent if the transaction creates a contract. */
  to?: `0x${string}`;
  value: bigint;
  data: `0x${string}`;
  nonce: number;
  gasLimit: bigint;
  fees: { gasPrice: bigint } | { maxFeePerGas: bigint; maxPriorityFeePerGas: bigint };
}

/** Reads a transaction. Throws if it is invalid or if the network doesn't support its type of fees. */
function readTransaction(requestBody: unknown, chain: Chain): UnsignedTransaction {
  if (!isRecord(requestBody)) throw new Refusal(400, 'A record is expected.');
  const { to, value, data = '0x', gasLimit, chainId, type, accessList } = requestBody;
  const createsContract = to === undefined && data !== '0x';
  const hasValidReceiver = isHex(to) && to.length === 42;
  if (!isHex(data) || (!createsContract && !hasValidReceiver))
    throw new Refusal(400, 'invalid address or data');
  if (chainId !== getHexId(chain))
    throw new Refusal(400, `The transaction is for ${chainId}, not ${getHexId(chain)}.`);
  if (!Array.isArray(accessList)) throw new Refusal(400, 'accessList is missing');
  const hasTip = type === '0x02';
  if (hasTip ? !chain.hasTips : type !== '0x00') throw new Refusal(400, 'transaction type not supported');
  const readFee = (field: string) => {
    const units = readUnits(requestBody[field]);
    if (units === 0n && field !== 'maxPriorityFeePerGas') throw new Refusal(400, `${field} is missing`);
    return units;
  };
  return {
    to: isHex(to) ? to : undefined,
    data,
    value: readUnits(value),
    nonce: Number(readUnits(requestBody.nonce)),
    gasLimit: readUnits(gasLimit),
    fees: hasTip
      ? { maxFeePerGas: readFee('maxFeePerGas'), maxPriorityFeePerGas: readFee('maxPriorityFeePerGas') }
      : { gasPrice: readFee('gasPrice') },
  };
}

const getWalletToken = (requestBody: unknown) =>
  isRecord(requestBody) ? requestBody.orvaneSecret : undefined;

export const walletSigning = {
  prefix: '/orvane',
  routes: [
    route({
      method: 'POST',
      path: '/accounts/:chain/v1/personalSign',
      needs: 'token',
      body: { message: text, password: optional(text), orvaneSecret: optional(text) },
      async answer(request, world) {
        const { wallet } = requireWalletToken(request, request.body.orvaneSecret, world);
        const { message } = request.body;
        const signer = await loadSigner(wallet.privateKey);
        const signature = await signer.signMessage({ message: isHex(message) ? { raw: message } : message });
        return { signature };
      },
    }),
    route({
      method: 'POST',
      path: '/accounts/:chain/v1/signTypedData',
      needs: 'token',
      reads: 'any',
      async answer(request, world) {
        const { wallet } = requireWalletToken(request, getWalletToken(request.rawBody), world);
        const { messageParams, version } = isRecord(request.rawBody) ? request.rawBody : {};
        if (version !== 4) throw new Refusal(400, 'Only version 4 is supported.');
        const typedData = typeof messageParams === 'string' ? JSON.parse(messageParams) : messageParams;
        const signer = await loadSigner(wallet.privateKey);
        const signature = await signer.signTypedData(typedData);
        // The server sends strings as HTML, so the signature is turned into JSON here.
        return new Reply(200, JSON.stringify(signature), { 'Content-Type': 'application/json' });
      },
    }),
    route({
      method: 'POST',
      path: '/accounts/:chain/v1/signTx',
      needs: 'token',
      reads: 'any',
      async answer(request, world) {
        const { wallet, chain } = requireWalletToken(request, getWalletToken(request.rawBody), world);
        const { to, value, data, nonce, gasLimit, fees } = readTransaction(request.rawBody, chain);
        const signer = await loadSigner(wallet.privateKey);
        const { parseTransaction } = await import('viem');
        const chainId = Number(chain.id);
        const signed = parseTransaction(
          await signer.signTransaction({ to, value, data, nonce, gas: gasLimit, chainId, ...fees }),
        );
        return {
          SignedTx: {
            v: String(signed.yParity),
            r: signed.r?.slice(2),
            s: signed.s?.slice(2),
          },
        };
      },
    }),
    route({
      method: 'POST',
      path: '/accounts/:chain/v1/signAndSend',
      needs: 'token',
      reads: 'any',
      answer(request, world) {
        const { wallet, chain } = requireWalletToken(request, getWalletToken(request.rawBody), world);
        const newContractAddress = `0x${world.random.hex(40)}`;
        const { fees, to = newContractAddress, ...order } = readTransaction(request.rawBody, chain);
        const gasPrice = 'gasPrice' in fees ? fees.gasPrice : fees.maxFeePerGas;
        const { hash } = sendTransaction({ ...order, to, gasPrice }, wallet, chain, world);
        return { txhash: hash };
      },
    }),
  ],
};
