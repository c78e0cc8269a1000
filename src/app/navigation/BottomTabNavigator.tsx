import {
  BottomTabBarHeightCallbackContext,
  BottomTabBarHeightContext,
  type BottomTabBarProps,
  createBottomTabNavigator,
} from '@react-navigation/bottom-tabs';
import { LazyFallbackContext } from '@zelto/norvela';
import { type ReactNode, use, useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useOpenPendingLink } from '@/app/links/pendingLink';
import { useMenuHook } from '@/app/shared/menu/useMenuHook';
import { LoadingScreen } from '@/app/shared/screens/LoadingScreen';
import { FeatureProduct, useFeatures } from '@/app/shared/useFeatures';
import { useValidationStatus } from '@/lib/core/useValidationStatus';
import { resources } from '@/money/resources/resources';
import { useResources } from '@/money/resources/useResources';
import { sessionRecording } from '@/platform/sessionRecording';
import { ErrorBoundary } from '../ErrorBoundary';
import { getTabScreen } from './menuTabsConfig';
import { ScreenStage } from './ScreenStage';
import { TabBar } from './TabBar';
import { getTabs } from './tabsModel';
import { useLateTab } from './useLateTab';

const Tabs = createBottomTabNavigator();

/** Whether the open tab hides the tab bar, because its current step needs the whole height. */
function isTabBarHidden({ state, descriptors }: BottomTabBarProps): boolean {
  const openTab = state.routes[state.index];
  const tabBarStyle = openTab && descriptors[openTab.key]?.options.tabBarStyle;
  return StyleSheet.flatten(tabBarStyle)?.display === 'none';
}

/**
 * The frame of each tab. The keyboard covers the tab bar instead of moving it. A tab that is loading has no
 * back button.
 */
function TabStage({ children }: { children: ReactNode }) {
  return (
    <ScreenStage below={use(BottomTabBarHeightContext)}>
      <ErrorBoundary isTab>
        <LazyFallbackContext value={<LoadingScreen />}>{children}</LazyFallbackContext>
      </ErrorBoundary>
    </ScreenStage>
  );
}

/** The tab bar. Tells the screens above it how high it is. */
function MeasuredTabBar(props: BottomTabBarProps) {
  const reportHeight = use(BottomTabBarHeightCallbackContext);
  return (
    <View onLayout={({ nativeEvent }) => reportHeight?.(nativeEvent.layout.height)}>
      {!isTabBarHidden(props) && <TabBar {...props} />}
    </View>
  );
}

/**
 * The signed-in area with its tabs. They depend on the tab bar that the server sends, on the products that
 * are switched on and on the account's validation.
 */
export default function BottomTabNavigator() {
  const { t } = useTranslation();
  const { navbar, getMenu, isItemOffered } = useMenuHook();
  const { isProductEnabled } = useFeatures();
  const validationStatus = useValidationStatus();
  useResources(resources.features);
  // The trading tab may only become available after the tab bar was rendered. It then replaces the profile
  // tab, but not while that is open.
  const [isProfileOpen, setProfileOpen] = useState(false);
  useOpenPendingLink();
  // Balances must not be recorded, whichever tab opens first.
  useEffect(() => sessionRecording.stopRecording(), []);

  const isFullValidated = validationStatus.isLoaded && validationStatus.isFullValidated;
  const tabs = getTabs(navbar, {
    hasMenu: getMenu().some(({ children }) => children?.some(isItemOffered)),
    isCardEnabled: isProductEnabled(FeatureProduct.ZELTO_CARD),
    canTrade: isProductEnabled(FeatureProduct.ZELTO_TRADE) && isFullValidated,
    isProfileOpen,
  });
  useLateTab(tabs);

  return (
    <Tabs.Navigator
      backBehavior="history"
      screenLayout={({ children }) => <TabStage>{children}</TabStage>}
      screenListeners={({ route }) => ({ focus: () => setProfileOpen(route.name === 'Settings') })}
      screenOptions={{ headerShown: false }}
      tabBar={(props) => <MeasuredTabBar {...props} />}
    >
      {tabs.map(({ name, titleKey }) => {
        const component = getTabScreen(name);
        return component ? (
          <Tabs.Screen key={name} name={name} component={component} options={{ tabBarLabel: t(titleKey) }} />
        ) : null;
      })}
    </Tabs.Navigator>
  );
}
