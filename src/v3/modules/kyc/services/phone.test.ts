import { fullNumber, nationalNumber } from './phone';

const argentina = { country: 'AR', callingCode: '+54' };
const uruguay = { country: 'UY', callingCode: '+598' };

test.each([
  ['11 2233-4455', argentina, '+5491122334455'],
  ['2914 99 1234', argentina, '+5492914991234'],
  ['91122334455', argentina, '+5491122334455'],
  ['99123456', uruguay, '+59899123456'],
])('%s is called by %j', (typed, country, number) => {
  expect(fullNumber(typed, country)).toBe(number);
  expect(fullNumber(nationalNumber(number, country.country), country)).toBe(number);
});
