import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';
import { useTranslation } from 'react-i18next';
import { showToast } from '@/app/shared/toast';
import { useReadings } from '@/money/readings/useReadings';
import { investmentsReading, offersReading } from '@/money/yields/defiReading';

/** Loads the customer's investments and the protocols' offers. */
export const useDefiLists = () => useReadings(investmentsReading, offersReading);

/** If loading has failed, shows a toast with a retry button whenever the screen is in front. */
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

/** Runs the function each time the screen comes to the front. */
export function useOnFocus(run: () => void): void {
  const isFocused = useIsFocused();
  const latest = useEffectEvent(run);
  useEffect(() => {
    if (isFocused) latest();
  }, [isFocused]);
}
