import { useNavigation } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import { resetStore } from '@/api/actions/payActions';
import type { RootState } from '@/store/rootReducer';

/** The payment that a ticket shows. It is over when the ticket goes, and the next one doesn't change it. */
export function useFinishedPayment() {
  const dispatch = useDispatch();
  const navigation = useNavigation();
  const [payment] = useState(useSelector((state: RootState) => state.pay));
  useEffect(
    () => navigation.addListener('beforeRemove', () => dispatch(resetStore())),
    [navigation, dispatch],
  );
  return payment;
}
