import { useNavigation } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { useStore } from 'react-redux';
import { resetStore } from '@/api/actions/payActions';
import type { RootState } from '@/store/rootReducer';
import { useAppDispatch } from '@/store/useAppDispatch';

/**
 * Returns the back end's data about the payment that a ticket shows. A later payment doesn't change that
 * data.
 */
export function useFinishedPayment() {
  const dispatch = useAppDispatch();
  const navigation = useNavigation();
  const store = useStore<RootState>();
  const [payment] = useState(() => store.getState().pay);
  useEffect(
    () =>
      navigation.addListener('beforeRemove', () => {
        // If a link has led from this ticket to another payment, the store has that payment's data, which its
        // own ticket needs.
        if (store.getState().pay === payment) dispatch(resetStore());
      }),
    [navigation, dispatch, store, payment],
  );
  return payment.transactionResponse;
}
