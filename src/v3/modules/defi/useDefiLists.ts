import { useIsFocused } from '@react-navigation/native';
import { DialogQueueContext } from '@zelto/norvela';
import { use, useEffect, useEffectEvent, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { hideToast, showToast } from '@/app/shared/toast';
import { retry as reload } from '@/money/resources/refresh';
import { useResources } from '@/money/resources/useResources';
import { investmentsResource, offersResource } from '@/money/yields/defiResources';

/** Loads the customer's investments and the protocols' offers. */
export const useDefiLists = () => useResources(investmentsResource, offersResource);

/** Milliseconds after which the start screen loads its lists again. */
const RELOAD_INTERVAL = 600_000;

/** Loads the lists again at intervals while the screen is in front. Returns whether they are being loaded. */
export function useRegularReload(): boolean {
  const isFocused = useIsFocused();
  const dialogQueue = use(DialogQueueContext);
  const [isReloading, setReloading] = useState(false);
  useEffect(() => {
    if (!isFocused) return undefined;
    const timer = setInterval(() => {
      // The placeholder would close the dialog.
      if (dialogQueue.isDialogOpen()) return;
      setReloading(true);
      reload([investmentsResource, offersResource]).finally(() => setReloading(false));
    }, RELOAD_INTERVAL);
    return () => clearInterval(timer);
  }, [isFocused, dialogQueue]);
  return isReloading;
}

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
