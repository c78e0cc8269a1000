import { accountConstants } from './constants/accountConstants';
import { countriesConstants } from './constants/countriesConstants';
import { currenciesConstants } from './constants/currenciesConstants';
import { pairsConstants } from './constants/pairsConstants';
import { transactionsConstants } from './constants/transactionsConstants';
import { translatesConstants } from './constants/translatesConstants';
import { userConstants } from './constants/userConstants';

/**
 * The requests that are answered from the store while their slice is fresh, by request key. These slices are
 * persisted, so that their data can also be used after a restart.
 */
export const cachedReducers = [
  { constantKey: accountConstants.GET_ACCOUNT_REQUEST, reducerName: 'account', expirationMinutes: 360 },
  { constantKey: userConstants.REQUEST_GET_USER, reducerName: 'user', expirationMinutes: 360 },
  { constantKey: currenciesConstants.CURRENCIES_REQUEST, reducerName: 'currencies', expirationMinutes: 60 },
  { constantKey: pairsConstants.PAIRS_REQUEST, reducerName: 'pairs', expirationMinutes: 360 },
  { constantKey: transactionsConstants.GET_TRANSACTIONS, reducerName: 'transactions', expirationMinutes: 60 },
  // Has no effect: the request's action empties the slice before the slice is checked.
  { constantKey: countriesConstants.REQUEST_GET_COUNTRIES, reducerName: 'countries', expirationMinutes: 720 },
  {
    constantKey: translatesConstants.GET_TRANSLATES_REQUESTS,
    reducerName: 'translates',
    expirationMinutes: 1,
  },
] as const;
