import { updateReferenceCurrency } from '@/api/actions/accountActions';
import { balanceCurrencySelected } from '@/api/actions/balanceActions';
import { getRates } from '@/api/actions/ratesActions';
import { createLogoutCheck } from '@/api/userEpoch';
import { referenceCurrencySelector } from '@/store/selectors';
import type { AppThunk } from '@/store/store';
import { saveReferenceCurrency } from '../balances/balancesRequests';
import { loadIfStale } from '../resources/refresh';
import { resources } from '../resources/resources';

let lastRequest: Promise<unknown> = Promise.resolve();
/** Counts the customer's choices, to recognise outdated ones. */
let lastChoice = 0;

/**
 * Changes the currency of the totals. Choices are sent one after another, because the back end keeps the one
 * that arrives last, which has to be the customer's last choice. Resolves to the currency that the account
 * has afterwards, or to undefined if the customer has made another choice meanwhile.
 */
export const changeReferenceCurrency =
  (currency: string): AppThunk<Promise<string | undefined>> =>
  (dispatch, getState) => {
    lastChoice += 1;
    const choice = lastChoice;
    const hasLoggedOut = createLogoutCheck();
    dispatch(balanceCurrencySelected(currency));

    const save = async () => {
      if (choice !== lastChoice || hasLoggedOut()) return undefined;
      const { ok } = await saveReferenceCurrency({ currency });
      if (hasLoggedOut()) return undefined;
      if (ok) dispatch(updateReferenceCurrency(currency));
      // After a lost response, the account tells whether the choice was accepted.
      if (referenceCurrencySelector(getState()) === currency) {
        dispatch(getRates());
        // Totals in the previous currency are outdated, even if they are recent or still loading.
        loadIfStale(resources.totals, { isOutdated: true });
      }
      if (choice !== lastChoice) return undefined;
      const savedCurrency = referenceCurrencySelector(getState());
      if (savedCurrency) dispatch(balanceCurrencySelected(savedCurrency));
      return savedCurrency;
    };
    const request = lastRequest.then(save);
    lastRequest = request;
    return request;
  };
