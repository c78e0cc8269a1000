import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';
import { useTranslation } from 'react-i18next';
import { useDispatch, useSelector } from 'react-redux';
import { showToast } from '@/app/shared/toast';
import { readAgain } from '@/money/readings/refresh';
import { getInvestments } from '@/money/yields/defiActions';
import { defiReading } from '@/money/yields/defiReading';
import { areListsComing, defiListsState } from '@/money/yields/useDefi';
import type { RootState } from '@/store/rootReducer';
import type { AppDispatch } from '@/store/store';

const POLL_MS = 600_000;

/** Reads investments and opportunities at once, and quietly again every ten minutes while the screen is there. */
export function useGetDefiInvestmentsAndProviders(): void {
  useEffect(() => {
    const read = () => readAgain(defiReading, { isOutdated: true });
    read();
    const timer = setInterval(read, POLL_MS);
    return () => clearInterval(timer);
  }, []);
}

/** The lists of a screen that shows them, and another try when they couldn't be read. */
export function useDefiLists() {
  const dispatch = useDispatch<AppDispatch>();
  return { state: useSelector(defiListsState), retry: () => dispatch(getInvestments()) };
}

/** Something has failed and isn't being tried again: a toast says so, with another try. */
export function useFailureToast(hasFailed: boolean, retry: () => void): void {
  const isSeen = useIsFocused();
  const { t } = useTranslation();
  const tell = useEffectEvent(() =>
    showToast(t('zelto_defi_dashboard_toast_error_message'), {
      showOnPressText: true,
      onPressText: t('zelto_defi_dashboard_toast_error_button_title'),
      onPress: retry,
    }),
  );
  useEffect(() => {
    if (hasFailed && isSeen) tell();
  }, [hasFailed, isSeen]);
}

/** Whether the last load of the lists has failed. */
export const listsHaveFailed = (state: RootState): boolean => {
  const { investments, providers } = state.defi.dashboard;
  return !areListsComing(state) && Boolean(investments.isError || providers.isError);
};

/** Runs each time that the screen comes into sight. */
export function useOnFocus(run: () => void): void {
  const isFocused = useIsFocused();
  const latest = useEffectEvent(run);
  useEffect(() => {
    if (isFocused) latest();
  }, [isFocused]);
}
