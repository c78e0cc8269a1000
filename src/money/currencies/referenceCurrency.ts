import { updateReferenceCurrency } from '@/api/actions/accountActions';
import { balanceCurrencySelected } from '@/api/actions/balanceActions';
import { getRates } from '@/api/actions/ratesActions';
import { noteUser } from '@/api/userEpoch';
import { referenceCurrencySelector } from '@/store/selectors';
import type { AppThunk } from '@/store/store';
import { saveReferenceCurrency } from '../balances/balancesRequests';
import { readings } from '../readings/readings';
import { readAgain } from '../readings/refresh';

let saving: Promise<unknown> = Promise.resolve();
let lastChoice = 0;

/**
 * Changes the currency of the totals. Choices are sent one after another, because the server keeps the one
 * that arrives last, and only the customer's last choice counts. Resolves to the currency that is valid in
 * the end, or to undefined if another choice has followed.
 */
export const chooseReferenceCurrency =
  (currency: string): AppThunk<Promise<string | undefined>> =>
  (dispatch, getState) => {
    lastChoice += 1;
    const choice = lastChoice;
    const hasLeft = noteUser();
    dispatch(balanceCurrencySelected(currency));

    const save = async () => {
      if (choice !== lastChoice || hasLeft()) return undefined;
      const { ok } = await saveReferenceCurrency({ currency });
      if (hasLeft()) return undefined;
      if (ok) dispatch(updateReferenceCurrency(currency));
      // After a lost response, the account tells whether the choice was accepted.
      if (referenceCurrencySelector(getState()) === currency) {
        dispatch(getRates());
        // Totals in the previous currency are outdated, even if they are recent or still loading.
        readAgain(readings.totals, { isOutdated: true });
      }
      if (choice !== lastChoice) return undefined;
      const held = referenceCurrencySelector(getState());
      if (held) dispatch(balanceCurrencySelected(held));
      return held;
    };
    const saved = saving.then(save);
    saving = saved;
    return saved;
  };
