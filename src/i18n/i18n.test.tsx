import { act, render, screen } from '@testing-library/react-native';
import dayjs from 'dayjs';
import { useTranslation } from 'react-i18next';
import { Text } from 'react-native';
import { userFormatSettings } from '@/lib/core/numberFormats';
import { getDeviceLocales } from '@/platform/locale';
import { plainStorage } from '@/platform/plainStorage';
import { build18n, changeLanguage, getLanguage, i18n } from './i18n';
import * as tables from './tables';

jest.mock('@/platform/locale', () => ({ getDeviceLocales: jest.fn(() => []) }));
jest.mock('@/platform/plainStorage', () => ({
  plainStorage: { getItem: jest.fn(async () => null), setItem: jest.fn(async () => undefined) },
}));

const Greeting = () => <Text>{useTranslation().t('enter_a_pin')}</Text>;
const month = () => dayjs('2024-01-15').format('MMMM');

test.each([
  [{ languageCode: 'es', countryCode: 'UY' }, 'es'],
  [{ languageCode: 'es', countryCode: 'MX' }, 'es-MX'],
  [{ languageCode: 'pt', countryCode: 'PT' }, 'pt'],
  [{ languageCode: 'en', countryCode: 'AR' }, 'en'],
  [{ languageCode: 'fr', countryCode: 'FR' }, 'es'],
  [undefined, 'es'],
])('a device with the locale %j gets the texts of "%s"', async (locale, language) => {
  jest.mocked(getDeviceLocales).mockReturnValue(locale ? [locale] : []);
  expect(await getLanguage()).toBe(language);
});

test('a new language is stored and changes texts and dates at once, and new texts from the server appear at once too', async () => {
  await act(() => changeLanguage('pt', 'BR'));
  await render(<Greeting />);
  expect(screen.getByText('Crie seu PIN')).toBeTruthy();
  expect(month()).toBe('janeiro');

  await act(() => changeLanguage('es', 'AR'));
  expect(screen.getByText('Creá tu PIN')).toBeTruthy();
  expect(month()).toBe('enero');

  await act(() => build18n({ data: { 'es-AR': { enter_a_pin: 'Inventá un PIN' } } }));
  expect(screen.getByText('Inventá un PIN')).toBeTruthy();
  expect(await getLanguage()).toBe('es-AR');
  expect(plainStorage.setItem).toHaveBeenLastCalledWith('LANGUAGE_KEY', 'es-AR');
});

test("the server's texts replace the built-in ones unless they are empty, and missing texts fall back to Spanish, never to English", async () => {
  await changeLanguage('pt');
  await build18n({
    data: {
      pt: { cancel: 'Desistir', continue: '', confirm: null, close: ' ' },
      es: { only_spanish: 'Solo en español' },
      en: { only_english: 'Only in English' },
      fr: { only_french: 'En français' },
    },
  });
  const keys = ['cancel', 'continue', 'confirm', 'close', 'only_spanish', 'only_english', 'only_french'];
  expect(keys.map((key) => i18n.t(key))).toEqual([
    'Desistir',
    'Continuar',
    'Confirmar',
    ' ',
    'Solo en español',
    'only_english',
    'only_french',
  ]);

  // If the server no longer sends a text, the built-in one is shown again.
  await build18n({ data: {} });
  expect(i18n.t('cancel')).toBe('Cancelar');
});

test("keys may contain colons and dots; placeholders may contain paths and spaces, and aren't escaped", async () => {
  await changeLanguage('en');
  await build18n({
    data: {
      en: {
        'price_alerts:condition:price': 'Price is',
        'graphs.month_name.january': 'January',
        sent: 'You sent {{\u00a0amount }} to {{transaction.owner}}',
      },
    },
  });
  expect(i18n.t('price_alerts:condition:price')).toBe('Price is');
  expect(i18n.t('graphs.month_name.january')).toBe('January');
  expect(i18n.t('sent', { amount: '<1', transaction: { owner: 'A & B' } })).toBe('You sent <1 to A & B');
  // The back end may send a sentence instead of a key.
  expect(i18n.t('At least R$ 10: less is lost')).toBe('At least R$ 10: less is lost');
});

test("numbers in texts are formatted for the customer's country, and a count of one gets the singular", async () => {
  userFormatSettings('AR');
  await changeLanguage('es');
  expect(i18n.t('cashback_percentage', { percentage: 2.5 })).toBe('2,5 % de cashback');
  expect([0, 1, 2].map((count) => i18n.t('quotes', { count }))).toEqual(['citas', 'cita', 'citas']);
});

test("keeps the old language if the texts of the new one can't be loaded", async () => {
  await changeLanguage('en');
  jest.spyOn(tables, 'builtInTable').mockRejectedValueOnce(new Error('No connection'));
  await expect(changeLanguage('pt')).rejects.toThrow();
  expect(await getLanguage()).toBe('en');
  expect(plainStorage.setItem).toHaveBeenLastCalledWith('LANGUAGE_KEY', 'en');
});

test('keeps a language that is chosen while the stored one is still being read', async () => {
  await jest.isolateModulesAsync(async () => {
    const storage = require('@/platform/plainStorage').plainStorage;
    let answer: (language: string) => void = () => undefined;
    storage.getItem.mockReturnValue(
      new Promise((resolve) => {
        answer = resolve;
      }),
    );
    const fresh: typeof import('./i18n') = require('./i18n');
    const start = fresh.build18n();
    const choice = fresh.changeLanguage('en', 'AR');
    answer('pt');
    await Promise.all([start, choice]);
    expect(fresh.i18n.t('cancel')).toBe('Cancel');
    expect(await fresh.getLanguage()).toBe('en');
  });
});
