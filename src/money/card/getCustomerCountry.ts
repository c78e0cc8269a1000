import { ApiFailure } from '@/api/request/answer';
import { accountCountrySelector, isAccountLoadedSelector } from '@/store/selectors';
import { store } from '@/store/store';
import { loadIfStale } from '../resources/refresh';
import { resources } from '../resources/resources';

/**
 * Returns the country that decides whose card service is used: the account's or, until it has one, the device's.
 * Rejects if the account can't be loaded.
 */
export async function getCustomerCountry(): Promise<string | undefined> {
  const isLoaded = isAccountLoadedSelector(store.getState()) || (await loadIfStale(resources.account));
  if (!isLoaded) throw new ApiFailure();
  return accountCountrySelector(store.getState());
}
