import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';
import { useTranslation } from 'react-i18next';
import { hideToast, showToast } from '@/app/shared/toast';
import { useResources } from '@/money/resources/useResources';
import { investmentsResource, offersResource } from '@/money/yields/defiResources';

/** Loads the customer's investments and the protocols' offers. */
export const useDefiLists = () => useResources(investmentsResource, offersResource);

/** While loading has failed and the screen is in front, shows a toast with a retry button. */
export function useFailureToast(isError: boolean, retry: () => void): void {
  const isFocused = useIsFocused();
  const { t } = useTranslation();
  const showFailure = useEffectEvent(() => {
    const text = t('zelto_defi_dashboard_toast_error_message');
    showToast(text, {
      showOnPressText: true,
      onPressText: t('zelto_defi_dashboard_toast_error_button_title'),
      onPress: retry,
    });
    return () => hideToast(text);
  });
  useEffect(() => (isError && isFocused ? showFailure() : undefined), [isError, isFocused]);
}

/** Runs the function each time the screen comes to the front. */
export function useOnFocus(callback: () => void): void {
  const isFocused = useIsFocused();
  const runCallback = useEffectEvent(callback);
  useEffect(() => {
    if (isFocused) runCallback();
  }, [isFocused]);
}
