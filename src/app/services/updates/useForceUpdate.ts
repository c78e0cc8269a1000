import { useEffect, useState } from 'react';
import { AppState } from 'react-native';
import { useSelector } from 'react-redux';
import { endpoints } from '@/api/endpoints';
import { logEvent } from '@/app/shared/analytics';
import { actionEvent, viewEvent } from '@/app/shared/analyticsEvents';
import { openStorePage } from '@/platform/storeReview';
import type { RootState } from '@/store/rootReducer';

export const openStore = () => openStorePage({ ios: endpoints.appStore, android: endpoints.playStore });

/** State and actions of the update page, which is shown if the back end says that this version is too old. */
export function useForceUpdate() {
  const { force, isLoading } = useSelector((state: RootState) => state.forceUpdate);
  const [isSkipped, setIsSkipped] = useState(false);
  const [isLeaving, setIsLeaving] = useState(false);

  useEffect(() => {
    logEvent(viewEvent('view_update_app'));
  }, []);

  // If the customer returns from the store without the new version, the buttons are shown again.
  useEffect(() => {
    const subscription = AppState.addEventListener('change', (state) => {
      if (state === 'active') setIsLeaving(false);
    });
    return () => subscription.remove();
  }, []);

  const onPressUpdate = async () => {
    logEvent(actionEvent('select_update_app'));
    setIsLeaving(true);
    if (!(await openStore())) setIsLeaving(false);
  };
  const onPressSkip = () => {
    logEvent(actionEvent('select_skip_update_app'));
    setIsSkipped(true);
  };

  return {
    isVisible: !isSkipped,
    skipButtonIsShown: force === false,
    loading: isLeaving || isLoading === true,
    onPressUpdate,
    onPressSkip,
  };
}
