import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { useSelector } from 'react-redux';
import { getFeatures } from '@/api/actions/featuresActions';
import { emitEvent } from '@/app/shared/events';
import { ModalsInfoStore, ModalsType } from '@/app/shared/modalsInfo';
import { refreshAll } from '@/money/resources/refresh';
import type { RootState } from '@/store/rootReducer';
import { homeModuleSelector } from '@/store/selectors';
import { useAppDispatch } from '@/store/useAppDispatch';
import type { LayoutState } from '../components/HomeWalletScreen';
import { dispatchHomeModules, showLastLayout } from '../layout/homeLayout';
import { useHomePrompt } from '../services/useHomePrompt';

/** The indicator only confirms the pull; it doesn't wait for the new data. */
const REFRESH_INDICATOR_MS = 600;
const COACH_MARK_DELAY_MS = 2_700;
/** If the layout takes longer to load, the home screen shows the layout of the last visit. */
const LAYOUT_TIMEOUT_MS = 1_000;

/** Loads the layout of the home screen. `prepareHome` has usually requested it already. */
function useLayout() {
  const dispatch = useAppDispatch();
  const hasLayout = useSelector((state: RootState) => homeModuleSelector(state).rows.length > 0);
  const [state, setState] = useState<LayoutState>('loading');
  const isAtHome = useIsFocused();
  const arePricesFresh = useSelector(({ rates }: RootState) => rates.fetched);

  // A missing layout is requested again at each visit, and when prices arrive again after an outage.
  // biome-ignore lint/correctness/useExhaustiveDependencies: see above
  useEffect(() => {
    if (hasLayout || !isAtHome) return undefined;
    dispatch(dispatchHomeModules()).then((isLoaded) => {
      if (!isLoaded) setState('error');
    });
    const timer = setTimeout(() => dispatch(showLastLayout()), LAYOUT_TIMEOUT_MS);
    return () => clearTimeout(timer);
  }, [hasLayout, isAtHome, arePricesFresh, dispatch]);

  const load = async () => {
    setState('loading');
    const isLoaded = await dispatch(dispatchHomeModules());
    if (!isLoaded) setState('error');
  };
  return { state, load };
}

/** Asks customers without a second factor to set one up, once, and shows the others the coach mark. */
function useTwoFactorPrompt(): void {
  const isAtHome = useIsFocused();
  const hasSecondFactor = useSelector(({ user }: RootState) => user.data?.is_two_factor_enabled);

  useEffect(() => {
    if (hasSecondFactor) emitEvent('ShowCoachMarkOperations', { milliseconds: COACH_MARK_DELAY_MS });
  }, [hasSecondFactor]);

  useHomePrompt({
    isAtHome,
    trigger: hasSecondFactor === false,
    show: async () => {
      if (await ModalsInfoStore.isRead(ModalsType.twofa)) return;
      const payload = { source: 'home', mandatory: false, first_time: true };
      emitEvent('Modal', { typeModal: 'ModalTwoFaValidation', payload });
    },
  });
}

export function useHome() {
  const dispatch = useAppDispatch();
  const [refreshing, setRefreshing] = useState(false);
  const layout = useLayout();
  useTwoFactorPrompt();

  const refresh = () => {
    setRefreshing(true);
    setTimeout(() => setRefreshing(false), REFRESH_INDICATOR_MS);
    layout.load();
    refreshAll();
    dispatch(getFeatures());
  };
  return { refreshing, refresh, layout };
}
