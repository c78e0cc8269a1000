import type { ValidationSlice } from '../host';
import { connectTestDomain } from '../testHost';
import { extractFromPDF417, getModalParamsByValidation, isDniReal, processReminder } from './identityCheck';

const t = (key: string) => key;
const theme = {
  stroke: { primary: 'violet', error: 'red' },
  bg: { primaryLight: 'lilac', errorLight: 'pink' },
  textColor: { error: 'crimson' },
};
const validation = (status?: string): ValidationSlice => ({ data: { process: { status } } });

beforeEach(() => connectTestDomain());

test('modal: validated accounts without money are invited to deposit', () => {
  const modal = (state: ValidationSlice, total: number) =>
    getModalParamsByValidation(
      state,
      t,
      { data: { country: 'MX', validation_level: state.data?.process?.status ? 1 : 4, kyc_id: 'a' } },
      total,
    );
  expect(modal(validation(), 0)).toMatchObject({ title: 'load_fiat_title', screen: 'CashInMethods' });
  expect(modal(validation(), 5)).toMatchObject({ showValidationBanner: false, screen: 'CashInMethods' });
  expect(modal(validation('PRO'), 0)).toMatchObject({ cta: 'understood', imgHeight: 60 });
});

test.each([
  ['MX', 'Deposit', 'bank-transfer', 'CashInBankDataGlobal'],
  ['AR', 'Deposit', 'bank-transfer', 'CashInBankData'],
  ['BR', 'Deposit by PIX', 'any', 'CashInPix'],
  ['AR', 'Deposit', 'rapipago', 'CashInCashResume'],
])('a reminder in %s: "%s" with the method %s opens %s', (country, description, method, route) => {
  const deep_link = `zelto://deposit?method=${method}&amount=100`;
  const { link } = processReminder({ id: 1, description, deep_link }, country, theme, t);
  expect(link).toMatchObject({ route, params: { amount: '100' } });
});

test('reads the barcode of an identity card', () => {
  expect(extractFromPDF417('1@PAZ@ANA@F@12345678')).toMatchObject({ id_number: '12345678', cuil: undefined });
});

test('accepts an identity card with at least two of the person’s data', () => {
  const person = { firstName: 'ANA', lastName: 'PAZ', dniNumber: '12345678' };
  const block = (...texts: string[]) => ({ lines: texts.map((text) => ({ text })) });
  expect(isDniReal([block('Nombre', 'ANA'), block('12.345.678 A')], person)).toBe(true);
  expect(isDniReal([block('ANA', 'Nombre'), block('PAZ')], person)).toBe(false);
});
