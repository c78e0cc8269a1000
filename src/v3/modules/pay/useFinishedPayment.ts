import { useNavigation } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { useDispatch, useStore } from 'react-redux';
import { resetStore } from '@/api/actions/payActions';
import type { RootState } from '@/store/rootReducer';

/** What the back end has said of the payment that a ticket shows. The next one doesn't change it. */
export function useFinishedPayment() {
  const dispatch = useDispatch();
  const navigation = useNavigation();
  const store = useStore<RootState>();
  const [payment] = useState(() => store.getState().pay);
  useEffect(
    () =>
      navigation.addListener('beforeRemove', () => {
        // A link may have led over this ticket to another payment, whose ticket comes now.
        if (store.getState().pay === payment) dispatch(resetStore());
      }),
    [navigation, dispatch, store, payment],
  );
  return payment.transactionResponse;
}
