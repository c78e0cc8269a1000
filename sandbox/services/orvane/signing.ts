import { isRecord, optional, text } from '../../http/fields.ts';
import { Refusal, Reply } from '../../http/refusal.ts';
import { route } from '../../http/router.ts';
import { type Chain, hexOf } from '../../world/chain/chains.ts';
import { sendTransaction } from '../../world/chain/send.ts';
import { requireWalletToken } from './chainAndWallet.ts';
import { readUnits } from './fees.ts';

/** `viem` is large and rarely needed, so it is imported only when something is signed. */
const openKeys = async (privateKey: `0x${string}`) =>
  (await import('viem/accounts')).privateKeyToAccount(privateKey);

const isHex = (value: unknown): value is `0x${string}` =>
  typeof value === 'string' && /^0x([\da-f]{2})*$/i.test(value);

interface Given {
  /** Absent if the transaction creates a contract. */
  to?: `0x${string}`;
  value: bigint;
  data: `0x${string}`;
  gasLimit: bigint;
  fees: { gasPrice: bigint } | { maxFeePerGas: bigint; maxPriorityFeePerGas: bigint };
}

/** Reads a transaction. Throws if it is invalid or if the network doesn't support its type of fees. */
function readTransaction(requestBody: unknown, chain: Chain): Given {
  if (!isRecord(requestBody)) throw new Refusal(400, 'A record is expected.');
  const { to, value, data = '0x', gasLimit, chainId, type, accessList } = requestBody;
  if (!isHex(data) || (to === undefined ? data === '0x' : !isHex(to) || to.length !== 42))
    throw new Refusal(400, 'invalid address or data');
  if (chainId !== hexOf(chain))
    throw new Refusal(400, `The transaction is for ${chainId}, not ${hexOf(chain)}.`);
  if (!Array.isArray(accessList)) throw new Refusal(400, 'accessList is missing');
  if (type !== (chain.hasTips ? '0x02' : '0x00')) throw new Refusal(400, 'transaction type not supported');
  const fee = (name: string) => {
    const units = readUnits(requestBody[name]);
    if (units === 0n && name !== 'maxPriorityFeePerGas') throw new Refusal(400, `${name} is missing`);
    return units;
  };
  return {
    to: isHex(to) ? to : undefined,
    data,
    value: readUnits(value),
    gasLimit: readUnits(gasLimit),
    fees: chain.hasTips
      ? { maxFeePerGas: fee('maxFeePerGas'), maxPriorityFeePerGas: fee('maxPriorityFeePerGas') }
      : { gasPrice: fee('gasPrice') },
  };
}

const secretOf = (requestBody: unknown) => (isRecord(requestBody) ? requestBody.orvaneSecret : undefined);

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
        const keys = await openKeys(wallet.privateKey);
        return {
          signature: await keys.signMessage({ message: isHex(message) ? { raw: message } : message }),
        };
      },
    }),
    route({
      method: 'POST',
      path: '/accounts/:chain/v1/signTypedData',
      needs: 'token',
      reads: 'any',
      async answer(request, world) {
        const { wallet } = requireWalletToken(request, secretOf(request.given), world);
        const { messageParams, version } = isRecord(request.given) ? request.given : {};
        if (version !== 4) throw new Refusal(400, 'Only version 4 is supported.');
        const typed = typeof messageParams === 'string' ? JSON.parse(messageParams) : messageParams;
        const signature = await (await openKeys(wallet.privateKey)).signTypedData(typed);
        return new Reply(200, JSON.stringify(signature), { 'Content-Type': 'application/json' });
      },
    }),
    route({
      method: 'POST',
      path: '/accounts/:chain/v1/signTx',
      needs: 'token',
      reads: 'any',
      async answer(request, world) {
        const { wallet, chain } = requireWalletToken(request, secretOf(request.given), world);
        const { to, value, data, gasLimit, fees } = readTransaction(request.given, chain);
        const keys = await openKeys(wallet.privateKey);
        const { parseTransaction } = await import('viem');
        const signed = parseTransaction(
          await keys.signTransaction({ to, value, data, gas: gasLimit, chainId: Number(chain.id), ...fees }),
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
        const { wallet, chain } = requireWalletToken(request, secretOf(request.given), world);
        const newContract = `0x${world.random.hex(40)}`;
        const { fees, to = newContract, ...order } = readTransaction(request.given, chain);
        const gasPrice = 'gasPrice' in fees ? fees.gasPrice : fees.maxFeePerGas;
        return { txhash: sendTransaction({ ...order, to, gasPrice }, wallet, chain, world).hash };
      },
    }),
  ],
};
