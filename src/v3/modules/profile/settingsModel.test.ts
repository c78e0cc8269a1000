import { getVisibleRows, isLinkableScreen, type RowConditions } from './settingsModel';

const argentine: RowConditions = {
  country: 'AR',
  isFullValidated: true,
  isAllowed: true,
  validationLevel: 4,
  hasReferralAddress: true,
  hasGenerator: false,
  offers: [
    { action: 'BUY', enabled: true },
    { action: 'DEPOSIT_CONVERSION', enabled: false },
  ],
  hasCvu: true,
  hasLimits: true,
  hasUsdAccount: false,
  hasUsdBeta: false,
  hasDepositConversion: true,
  hasReferrals: true,
  hasDarkMode: true,
};

const namesFor = (conditions: Partial<RowConditions>) =>
  (['account', 'preferences', 'security', 'general'] as const).flatMap((group) =>
    getVisibleRows(group, { ...argentine, ...conditions }).map(({ name }) => name),
  );

test.each<[string, Partial<RowConditions>, string[], string[]]>([
  ['an Argentine', {}, ['cvu', 'tax-payer', 'disassociate', 'bank-accounts'], ['account-state', 'generator']],
  ['a Brazilian', { country: 'BR' }, ['promo', 'referrals'], ['cvu', 'tax-payer', 'disassociate']],
  ['a Colombian', { country: 'CO' }, ['help'], ['promo', 'referrals']],
  ['a Spaniard', { country: 'ES' }, ['limits'], ['promo', 'referrals']],
  ['an unverified customer', { isFullValidated: false, isAllowed: false }, ['account-state'], ['limits']],
  [
    'a customer whose account is still loading',
    { country: undefined, isFullValidated: false, isAllowed: false },
    ['personal-data', 'help'],
    ['account-state', 'cvu', 'promo', 'tax-payer'],
  ],
  ['a partly verified customer', { validationLevel: 3 }, ['promo'], ['referrals']],
  ['a customer in the dollar account beta', { hasUsdBeta: true }, ['savings-account'], ['deposit-currency']],
])('%s sees only the rows that apply to them', (_who, conditions, there, missing) => {
  const names = namesFor(conditions);
  expect(names).toEqual(expect.arrayContaining(there));
  for (const name of missing) expect(names).not.toContain(name);
});

test("a link to the profile can open only the screens that the application's own deep links name", () => {
  expect(['Limits', 'ZltHome', 'PromoCode', 'CashOut', 'ChangeUser', ''].filter(isLinkableScreen)).toEqual([
    'Limits',
    'ZltHome',
    'PromoCode',
  ]);
});
