import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { Reply } from '../../http/refusal.ts';
import { route } from '../../http/router.ts';
import { settings } from '../../settings.ts';

const readClientScript = () =>
  readFileSync(
    createRequire(import.meta.url)
      .resolve('@walletconnect/sign-client')
      .replace(/[^/]+$/, 'index.umd.js'),
  );

const createPage = (relayUrl: string) => `<!doctype html><html lang="en"><meta charset="utf-8">
<meta name="viewport" content="width=device-width"><title>Swap Square</title>
<style>
  body { font: 17px/1.5 sans-serif; max-width: 24em; margin: 12vh auto; padding: 0 24px; color: #1d1a2b; background: #fff }
  button, a { display: block; box-sizing: border-box; width: 100%; min-height: 48px; margin: 12px 0; padding: 10px; font: inherit; text-align: center; text-decoration: none; border: 1px solid #6b4bd8; border-radius: 24px; color: #4f2fc0; background: none }
  [hidden] { display: none }
  output { display: block; overflow-wrap: anywhere; color: #555 }
</style>
<h1>Swap Square</h1><p>A site that asks the Web3 wallet for signatures and transactions.</p>
<a id="connect" target="_blank" hidden>Connect the wallet</a>
<div id="requests" hidden>
  <button data-method="personal_sign">Sign a message</button>
  <button data-method="eth_signTypedData_v4">Sign typed data</button>
  <button data-method="eth_sendTransaction" data-chain="1">Send 0.01 ETH to itself</button>
  <button data-method="eth_sendTransaction" data-chain="137">Send 1 MATIC to itself, on Polygon</button>
</div>
<output>Looking for the relay…</output>
<script src="site/client.js"></script>
<script type="module">
  const showStatus = (text) => { document.querySelector('output').textContent = text };
  const { SignClient } = window['@walletconnect/sign-client'];
  const site = await SignClient.init({
    relayUrl: ${JSON.stringify(relayUrl)}, projectId: '0'.repeat(32), telemetryEnabled: false, customStoragePrefix: String(Date.now()),
    metadata: { name: 'Swap Square', description: '', url: location.origin, icons: [] },
  });
  const methods = ['personal_sign', 'eth_signTypedData_v4', 'eth_sendTransaction'];
  const { uri, approval } = await site.connect({
    optionalNamespaces: { eip155: { chains: ['eip155:1', 'eip155:137'], methods, events: ['accountsChanged'] } },
  });
  const link = document.querySelector('#connect');
  link.href = ${JSON.stringify(`${settings.appUrl}/wc?uri=`)} + encodeURIComponent(uri);
  link.hidden = false;
  showStatus('Or scan a code of this link: ' + uri);
  const { topic, namespaces } = await approval();
  const account = namespaces.eip155.accounts[0].split(':')[2];
  link.hidden = true;
  document.querySelector('#requests').hidden = false;
  showStatus('Connected with ' + account);
  const typedData = {
    domain: { name: 'Swap Square', version: '1', chainId: 1 }, primaryType: 'Order',
    types: { EIP712Domain: [{ name: 'name', type: 'string' }, { name: 'version', type: 'string' }, { name: 'chainId', type: 'uint256' }],
      Order: [{ name: 'sells', type: 'string' }, { name: 'buys', type: 'string' }] },
    message: { sells: '10 DAI', buys: '10 USDC' },
  };
  const getParams = (method, chain) => {
    if (method === 'personal_sign') return ['Hello from Swap Square', account];
    if (method === 'eth_signTypedData_v4') return [account, JSON.stringify(typedData)];
    const value = chain === '1' ? '0x2386f26fc10000' : '0xde0b6b3a7640000';
    return [{ from: account, to: account, value }];
  };
  for (const button of document.querySelectorAll('button')) button.onclick = async () => {
    const { method, chain = '1' } = button.dataset;
    showStatus('The wallet is asked…');
    await site.request({ topic, chainId: 'eip155:' + chain, request: { method, params: getParams(method, chain) } })
      .then((response) => showStatus('Answer: ' + response), ({ message }) => showStatus('Refused: ' + message));
  };
</script></html>`;

/** A site for testing the connection with the Web3 wallet by hand. */
export const walletSite = {
  prefix: '/orvane',
  routes: [
    route({
      method: 'GET',
      path: '/site',
      needs: 'nothing',
      answer: ({ origin }) => createPage(`${origin.replace('http', 'ws')}/orvane/relay`),
    }),
    route({
      method: 'GET',
      path: '/site/client.js',
      needs: 'nothing',
      answer: () => new Reply(200, readClientScript(), { 'Content-Type': 'text/javascript' }),
    }),
  ],
};
