import { Configs, FormatInput, string, time } from '../index.ts';

afterEach(() => Configs.setConfigs({}));

test.each([
  ['1234', false, '1,234', '1234'],
  ['1,2345', false, '12,345', '12345'],
  ['12,345.', false, '12,345.', '12345.'],
  ['12,345.67', false, '12,345.67', '12345.67'],
  ['12,345.6.', false, 'kept', 'kept'],
  ['9007199254740993', false, 'kept', 'kept'],
  ['abc', false, 'abc', 'abc'],
  ['1.234,5', true, '1.234,5', '1234.5'],
])(
  'typing %s into an amount field (comma for decimals: %s) shows %s and stores %s',
  (value, invertSeparators, formatted, unformatted) => {
    const state = { formatted: 'kept', unformatted: 'kept' };
    expect(FormatInput.handleChange({ value, state, invertSeparators })).toEqual({ formatted, unformatted });
  },
);

test('an amount field uses the separators of the configured locale', () => {
  const type = () => FormatInput.handleChange({ value: '1234', state: FormatInput.inputState() }).formatted;
  const written = ['es-AR', 'es-MX'].map((locale) => {
    Configs.setConfigs({ locale });
    return type();
  });
  expect(written).toEqual(['1.234', '1,234']);
});

test.each([
  ['', '3', ''],
  ['', '1', '1'],
  ['1', '13', '1'],
  ['1', '12', '12/'],
  ['12/', '12', '12'],
  ['12/', '12/2', '12/2'],
  ['12/28', '12/289', undefined],
  ['1', '1a', undefined],
  ['1', '/', undefined],
])('an expiry date that changes from "%s" to "%s" is set to "%s"', (previous, text, expected) => {
  const setValue = jest.fn();
  time.formatDateMMYY(text, previous, setValue);
  expect(setValue.mock.calls[0]?.[0]).toBe(expected);
});

test.each([
  ['visa', '123', '1234', '1234 '],
  ['visa', '1234 ', '1234', '1234'],
  ['amex', '1234 56789', '1234 567890', '1234 567890 '],
  ['amex', '1234', '12345678901234567890', undefined],
])('%s: a card number that changes from "%s" to "%s" is set to "%s"', (brand, previous, text, expected) => {
  const setValue = jest.fn();
  string.formatCardNumber(text, brand, setValue, previous);
  expect(setValue.mock.calls[0]?.[0]).toBe(expected);
});
