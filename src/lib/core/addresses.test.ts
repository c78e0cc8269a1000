import { isBitcoinAddress, isEthereumAddress, isStellarAddress, isTronAddress } from './addresses';

test.each([
  [
    'Bitcoin',
    isBitcoinAddress,
    'bc1qar0srrr7xfkvy5l643lydnw9re59gtzzwf5mdq',
    '1BoatSLRHtKNngkdXEeobR76b53LETtpy0',
  ],
  ['Ethereum', isEthereumAddress, `0x${'aB'.repeat(20)}`, 'aB'.repeat(20)],
  ['Stellar', isStellarAddress, `G${'A2'.repeat(27)}B`, `G${'A2'.repeat(27)}`],
  ['Tron', isTronAddress, `T${'a'.repeat(33)}`, `T${'0'.repeat(33)}`],
])('accepts only valid addresses of %s', (_network, check, good, bad) => {
  expect([check(good, 'fallback'), check(bad, 'fallback')]).toEqual([true, 'fallback']);
});
