import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';
import { useTranslation } from 'react-i18next';
import { showToast } from '@/app/shared/toast';
import { useReadings } from '@/money/readings/useReadings';
import { investmentsReading, offersReading } from '@/money/yields/defiReading';

/** Investments and opportunities, for the screens that show them. */
export const useDefiLists = () => useReadings(investmentsReading, offersReading);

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

/** Runs each time that the screen comes into sight. */
export function useOnFocus(run: () => void): void {
  const isFocused = useIsFocused();
  const latest = useEffectEvent(run);
  useEffect(() => {
    if (isFocused) latest();
  }, [isFocused]);
}
