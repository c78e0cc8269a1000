import { accountCountrySelector, isAccountKnownSelector } from '@/store/selectors';
import { store } from '@/store/store';
import { readings } from '../readings/readings';
import { readAgain } from '../readings/refresh';

/** Each country has a card service of its own, and only the account tells the customer's: where it is unread, it is read first. */
export const isCountryRead = async (): Promise<boolean> =>
  isAccountKnownSelector(store.getState()) || readAgain(readings.account);

/** Whose card service to ask. Rejects while nobody can tell. */
export async function customersCountry(): Promise<string | undefined> {
  if (!(await isCountryRead())) throw new Error('The account that names the country could not be read');
  return accountCountrySelector(store.getState());
}
