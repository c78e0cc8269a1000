import { renderHook } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { setDeviceCountry } from '@/api/actions/accountActions';
import { changeLanguage, i18n } from '@/i18n/i18n';
import { store } from '@/store/store';
import { useCountryTranslation } from './useCountryTranslation';

test("uses the country's own text, unless it exists only in another language", async () => {
  await changeLanguage('en');
  i18n.addResources('es', 'translation', { ar_greeting: 'Hola, che' });
  i18n.addResources('en', 'translation', { greeting: 'Hello', ar_farewell: 'Bye, che', farewell: 'Bye' });
  store.dispatch(setDeviceCountry('AR'));
  const { result } = await renderHook(() => useCountryTranslation(), {
    wrapper: ({ children }) => <Provider store={store}>{children}</Provider>,
  });
  expect([result.current.t('greeting'), result.current.t('farewell')]).toEqual(['Hello', 'Bye, che']);
});
