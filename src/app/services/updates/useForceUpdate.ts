import { useEffect, useState } from 'react';
import { AppState } from 'react-native';
import { useSelector } from 'react-redux';
import { endpoints } from '@/api/endpoints';
import { logEvent } from '@/app/shared/analytics';
import { actionEvent, viewEvent } from '@/app/shared/analyticsEvents';
import { openStorePage } from '@/platform/storeReview';
import type { RootState } from '@/store/rootReducer';

export const openStore = () => openStorePage({ ios: endpoints.appStore, android: endpoints.playStore });

/** For a version that the back end has found too old. */
export function useForceUpdate() {
  const { force, isLoading } = useSelector((state: RootState) => state.forceUpdate);
  const [isSkipped, setIsSkipped] = useState(false);
  const [isLeaving, setIsLeaving] = useState(false);

  useEffect(() => {
    logEvent(viewEvent('view_update_app'));
  }, []);

  // Whoever comes back without the new version can try again, or skip it.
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
