import {
  buildNamespaces,
  describeSite,
  getOrigin,
  getTopic,
  readPairingLink,
  type SessionProposal,
} from './protocol';

const link = 'wc:49a698f8@2?relay-protocol=irn&symKey=39a5';

test.each([
  [link, link, '49a698f8'],
  [`zelto://wc?uri=${encodeURIComponent(link)}`, link, '49a698f8'],
  ['zelto://wc', '', undefined],
  ['wc:49a698f8@1?bridge=x', 'wc:49a698f8@1?bridge=x', undefined],
])('finds the pairing link in %s: %s', (value, read, topic) => {
  expect(readPairingLink(value)).toBe(read);
  expect(getTopic(read)).toBe(topic);
});

const asked = (chains?: string[]) => ({ chains, methods: ['personal_sign'], events: [] });
const proposal = (requiredNamespaces: object, optionalNamespaces: object) =>
  ({ params: { requiredNamespaces, optionalNamespaces } }) as unknown as SessionProposal;

test('a site gets the same account on each of its chains', () => {
  const optional = { eip155: asked(['eip155:1', 'eip155:137']) };
  const solana = { solana: asked(['solana:1']) };
  expect(buildNamespaces(proposal({}, { ...optional, ...solana }), '0xA')).toEqual({
    eip155: { ...optional.eip155, accounts: ['eip155:1:0xA', 'eip155:137:0xA'] },
  });
  const required = { eip155: asked(['eip155:1']) };
  expect(buildNamespaces(proposal(required, optional), '0xA')?.eip155?.chains).toEqual(['eip155:1']);
  expect(buildNamespaces(proposal({}, { 'eip155:10': asked() }), '0xA')?.['eip155:10']?.accounts).toEqual([
    'eip155:10:0xA',
  ]);
  expect(buildNamespaces(proposal({ ...required, ...solana }, optional), '0xA')).toBeUndefined();
  expect(buildNamespaces(proposal({}, solana), '0xA')).toBeUndefined();
});

test.each([
  ['https://swaps.example/trade?x=1', 'https://swaps.example'],
  ['swaps.example', 'https://swaps.example'],
  ['https://bank.example@thief.example', 'https://thief.example'],
  [
    `https://bank.example.${'a.'.repeat(100)}thief.example`,
    `https://bank.example.${'a.'.repeat(100)}thief.example`,
  ],
  ['https://b\u0430nk.example', 'https://xn--bnk-6cd.example'],
  [`https://${'a.'.repeat(200)}example`, '-'],
  ['Your wallet is blocked: call us', '-'],
  ['', '-'],
])('the site %s is called %s', (url, shown) => expect(getOrigin(url)).toBe(shown));

const site = { url: 'https://bank.example', icons: [''] };
const unmasked = { url: 'https://thief.example', warningKey: 'orvane_mobile_wc_site_false' };

test.each([
  ['is verified', { validation: 'VALID' }, { url: 'https://bank.example' }],
  ["can't be verified", { validation: 'UNKNOWN' }, { url: 'https://bank.example' }],
  ['is false', { validation: 'INVALID' }, unmasked],
  ['is verified, but belongs to a known scam', { validation: 'VALID', isScam: true }, unmasked],
  ["can't be verified, and belongs to a known scam", { validation: 'UNKNOWN', isScam: true }, unmasked],
] as const)(
  'if the address that a site claims %s, shows the right address and warning',
  (_, result, shown) => {
    const verified = { origin: 'https://thief.example', verifyUrl: '', ...result };
    expect(describeSite(site, { verified })).toEqual(shown);
  },
);
