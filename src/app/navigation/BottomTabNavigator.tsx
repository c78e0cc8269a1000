import {
  BottomTabBarHeightCallbackContext,
  BottomTabBarHeightContext,
  type BottomTabBarProps,
  createBottomTabNavigator,
} from '@react-navigation/bottom-tabs';
import { Meanwhile } from '@zelto/norvela';
import { type ReactNode, use, useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useWaitingLink } from '@/app/links/waitingLink';
import { useMenuHook } from '@/app/shared/menu/useMenuHook';
import { LoadingScreen } from '@/app/shared/screens/LoadingScreen';
import { FeatureProduct, useFeatures } from '@/app/shared/useFeatures';
import { useValidationStatus } from '@/lib/core/useValidationStatus';
import { readings } from '@/money/readings/readings';
import { useReadings } from '@/money/readings/useReadings';
import { sessionRecording } from '@/platform/sessionRecording';
import { ErrorBoundary } from '../ErrorBoundary';
import { tabScreen } from './menuTabsConfig';
import { ScreenStage } from './ScreenStage';
import { TabBar } from './TabBar';
import { tabsOf } from './tabsModel';
import { useLateTab } from './useLateTab';

const Tabs = createBottomTabNavigator();

/** Some steps inside a tab need the whole height. */
function wantsNoBar({ state, descriptors }: BottomTabBarProps): boolean {
  const open = state.routes[state.index];
  return StyleSheet.flatten(open && descriptors[open.key]?.options.tabBarStyle)?.display === 'none';
}

/** The bar stays where it is when the keyboard rises over it. Its screens have no back button while they load. */
function TabStage({ children }: { children: ReactNode }) {
  return (
    <ScreenStage below={use(BottomTabBarHeightContext)}>
      <ErrorBoundary isTab>
        <Meanwhile value={<LoadingScreen />}>{children}</Meanwhile>
      </ErrorBoundary>
    </ScreenStage>
  );
}

/** Tells the screens above it how much of the window it takes. */
function Bar(props: BottomTabBarProps) {
  const tellHeight = use(BottomTabBarHeightCallbackContext);
  return (
    <View onLayout={({ nativeEvent }) => tellHeight?.(nativeEvent.layout.height)}>
      {!wantsNoBar(props) && <TabBar {...props} />}
    </View>
  );
}

/** The signed-in area. Its tabs follow the server's bar, the products that are switched on and the account's validation. */
export default function BottomTabNavigator() {
  const { t } = useTranslation();
  const { navbar, getMenu, isItemOffered } = useMenuHook();
  const { isProductEnabled } = useFeatures();
  const passed = useValidationStatus();
  useReadings(readings.features);
  // The trading tab may come after the bar has been drawn, and replaces the profile's. Not while that is open.
  const [isProfileOpen, setProfileOpen] = useState(false);
  useWaitingLink();
  // What customers own is nobody else's business, whichever tab they begin with.
  useEffect(() => sessionRecording.stopRecording(), []);

  const tabs = tabsOf(navbar, {
    hasMenu: getMenu().some(({ children }) => children?.some(isItemOffered)),
    isCardEnabled: isProductEnabled(FeatureProduct.ZELTO_CARD),
    canTrade: isProductEnabled(FeatureProduct.ZELTO_TRADE) && passed.isKnown && passed.isFullValidated,
    isProfileOpen,
  });
  useLateTab(tabs);

  return (
    <Tabs.Navigator
      backBehavior="history"
      screenLayout={({ children }) => <TabStage>{children}</TabStage>}
      screenListeners={({ route }) => ({ focus: () => setProfileOpen(route.name === 'Settings') })}
      screenOptions={{ headerShown: false }}
      tabBar={(props) => <Bar {...props} />}
    >
      {tabs.map(({ name, titleKey }) => {
        const component = tabScreen(name);
        return component ? (
          <Tabs.Screen key={name} name={name} component={component} options={{ tabBarLabel: t(titleKey) }} />
        ) : null;
      })}
    </Tabs.Navigator>
  );
}
