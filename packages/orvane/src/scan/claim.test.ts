import { hashOf, isClaimPage, verdictOf } from './claim';

test('the hash is the last piece of a link, and never leads to another path', () => {
  const texts = ['https://badges.example/claim/abc', 'abc', 'https://badges.example/claim/', '../..', 'a/.'];
  expect(texts.map(hashOf)).toEqual(['abc', 'abc', undefined, undefined, undefined]);
  expect(isClaimPage('https://kiosk.example/x')).toBe(true);
});

test.each([
  [{ status: 422 }, 'not_processed'],
  [{ claimed: true, status: 'FINISH' }, 'claimed'],
  [{ status: 'FINISH' }, 'already_claimed'],
  [{}, 'error'],
  [undefined, 'error'],
])('%j is told as %s', (result, told) => {
  expect(verdictOf(result).textKey).toBe(`orvane_mobile_poap_qr_${told}`);
});
