import { accountCountrySelector, isAccountKnownSelector } from '@/store/selectors';
import { store } from '@/store/store';
import { readings } from '../readings/readings';
import { readAgain } from '../readings/refresh';

/** Returns the account's country, which decides whose card service is used. Rejects while it is unknown. */
export async function customersCountry(): Promise<string | undefined> {
  const isRead = isAccountKnownSelector(store.getState()) || (await readAgain(readings.account));
  if (!isRead) throw new Error('The account that names the country could not be read');
  return accountCountrySelector(store.getState());
}
