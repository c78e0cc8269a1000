import { accountCountrySelector, isAccountKnownSelector } from '@/store/selectors';
import { store } from '@/store/store';
import { readings } from '../readings/readings';
import { readAgain } from '../readings/refresh';

/** Each country has a card service of its own, and only the account tells whose to ask. Rejects while it can't be read. */
export async function customersCountry(): Promise<string | undefined> {
  const isRead = isAccountKnownSelector(store.getState()) || (await readAgain(readings.account));
  if (!isRead) throw new Error('The account that names the country could not be read');
  return accountCountrySelector(store.getState());
}
