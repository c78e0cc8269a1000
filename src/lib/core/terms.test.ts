import { getTycCode, termsByCountry } from './terms';
import { connectTestDomain } from './testHost';

test('the code of terms begins with the country, if there is one', () => {
  expect(getTycCode({ tycDataType: 'cvu' })).toBe('wallet_cvu_account_vad');
  expect(getTycCode({ tycDataType: 'cvu', country: 'BR' })).toBe('br_wallet_cvu_account_vad');
});

test('countries without terms of their own get the Argentine ones', () => {
  connectTestDomain();
  expect(['BR', 'UY', undefined].map(termsByCountry)).toEqual([
    'https://zelto.test/br/terms/',
    'https://zelto.test/ar/terms/',
    'https://zelto.test/ar/terms/',
  ]);
});
