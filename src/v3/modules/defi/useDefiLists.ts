import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';
import { useTranslation } from 'react-i18next';
import { showToast } from '@/app/shared/toast';
import { useResources } from '@/money/resources/useResources';
import { investmentsResource, offersResource } from '@/money/yields/defiResources';

/** Loads the customer's investments and the protocols' offers. */
export const useDefiLists = () => useResources(investmentsResource, offersResource);

/** If loading has failed, shows a toast with a retry button whenever the screen is in front. */
export function useFailureToast(isError: boolean, retry: () => void): void {
  const isFocused = useIsFocused();
  const { t } = useTranslation();
  const showFailure = useEffectEvent(() =>
    showToast(t('zelto_defi_dashboard_toast_error_message'), {
      showOnPressText: true,
      onPressText: t('zelto_defi_dashboard_toast_error_button_title'),
      onPress: retry,
    }),
  );
  useEffect(() => {
    if (isError && isFocused) showFailure();
  }, [isError, isFocused]);
}

/** Runs the function each time the screen comes to the front. */
export function useOnFocus(callback: () => void): void {
  const isFocused = useIsFocused();
  const runCallback = useEffectEvent(callback);
  useEffect(() => {
    if (isFocused) runCallback();
  }, [isFocused]);
}
