import { useFocusEffect, useNavigation, useRoute } from '@react-navigation/native';
import { LazyFallbackContext, lazyComponent } from '@zelto/norvela';
import type { WalletPlace } from '@zelto/orvane';
import { useCallback, useLayoutEffect, useState } from 'react';
import { useSelector } from 'react-redux';
import { getFeatures } from '@/api/actions/featuresActions';
import { useSetInnerStepCount } from '@/app/shared/innerSteps';
import { LoadingScreen } from '@/app/shared/screens/LoadingScreen';
import { FeatureProduct, useFeatures } from '@/app/shared/useFeatures';
import { showValidationModal } from '@/app/shared/validationPrompt';
import { LoadError } from '@/components/LoadError';
import { useValidationStatus } from '@/lib/core/useValidationStatus';
import { resources } from '@/money/resources/resources';
import { useResources } from '@/money/resources/useResources';
import type { RootState } from '@/store/rootReducer';
import { isAccountLoadedSelector } from '@/store/selectors';
import { useAppDispatch } from '@/store/useAppDispatch';
import { ComingSoon } from './ComingSoon';
import { useShowsWallet } from './useShowsWallet';

const Wallet = lazyComponent(() => import('./Wallet'));

/** Time until the dialog that asks for the identity check opens. */
const PROMPT_DELAY_MS = 500;

/** Screen of the Web3 wallet. Without an identity check or access, customers see a "coming soon" page. */
export default function OrvaneNavigation() {
  const dispatch = useAppDispatch();
  const navigation = useNavigation();
  const isTab = useRoute().name !== 'OrvaneMenu';
  const { isProductEnabled } = useFeatures();
  const features = useSelector((root: RootState) => root.features);
  const validation = useValidationStatus();
  const isAccountLoaded = useSelector(isAccountLoadedSelector);
  const account = useResources(resources.account);
  const needsValidation = validation.isLoaded && !validation.isShortValidated;
  const showsWallet = useShowsWallet();
  const [{ depth, hidesTabBar }, setPlace] = useState<WalletPlace>({ depth: 0, hidesTabBar: false });

  useFocusEffect(
    useCallback(() => {
      if (!needsValidation) return undefined;
      const timer = setTimeout(() => dispatch(showValidationModal()), PROMPT_DELAY_MS);
      return () => clearTimeout(timer);
    }, [dispatch, needsValidation]),
  );

  const countSteps = useSetInnerStepCount();
  const updatePlace = useCallback(
    (place: WalletPlace) => {
      // The browser's back button also goes back inside the wallet. It reads the number of steps before this
      // component renders again, so the number is updated here.
      countSteps(place.depth);
      setPlace(place);
    },
    [countSteps],
  );
  // Only the first screen of the wallet uses the application's header, and some screens need the room of the
  // tab bar. This is a layout effect because the buttons would jump if it ran after the screen is visible.
  useLayoutEffect(
    () =>
      navigation.setOptions({
        headerShown: !isTab && depth === 0,
        tabBarStyle: { display: hidesTabBar ? 'none' : 'flex' },
      }),
    [navigation, isTab, depth, hidesTabBar],
  );

  // Once open, the wallet stays mounted until it is certain that the customer can't have one: unmounting it
  // would lose what is being typed.
  const isEnabled = isProductEnabled(FeatureProduct.ORVANE_WALLET);
  const isDisabled = features.fetched && !isEnabled;
  const [isOpen, setOpen] = useState(false);
  const canOpen = account.state !== 'error' && isAccountLoaded && isEnabled;
  if (!isOpen && canOpen) setOpen(true);

  if (!isOpen && account.state === 'error') return <LoadError onRetry={account.retry} />;
  if (needsValidation || isDisabled) return <ComingSoon />;
  if (!isOpen && !isEnabled && features.error) return <LoadError onRetry={() => dispatch(getFeatures())} />;
  if (!isOpen || !showsWallet) return <LoadingScreen />;
  return (
    <LazyFallbackContext value={<LoadingScreen />}>
      <Wallet onMove={updatePlace} />
    </LazyFallbackContext>
  );
}
