import { type BottomTabBarProps, createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Keyboard, Platform, StyleSheet } from 'react-native';
import { useWaitingLink } from '@/app/links/waitingLink';
import { useMenuHook } from '@/app/shared/menu/useMenuHook';
import { FeatureProduct, useFeatures } from '@/app/shared/useFeatures';
import { useValidationStatus } from '@/lib/core/useValidationStatus';
import { tabScreen } from './menuTabsConfig';
import { tabLayout } from './ScreenStage';
import { TabBar } from './TabBar';
import { tabsOf } from './tabsModel';
import { useLateTab } from './useLateTab';

const Tabs = createBottomTabNavigator();

/** On Android the keyboard pushes the bar up, over the field that is typed into. So it is hidden then. */
function useKeyboardCoversBar(): boolean {
  const [isShown, setIsShown] = useState(false);
  useEffect(() => {
    if (Platform.OS !== 'android') return;
    const subscriptions = [
      Keyboard.addListener('keyboardDidShow', () => setIsShown(true)),
      Keyboard.addListener('keyboardDidHide', () => setIsShown(false)),
    ];
    return () => {
      for (const subscription of subscriptions) subscription.remove();
    };
  }, []);
  return isShown;
}

/** Some steps inside a tab need the whole height. */
function wantsNoBar({ state, descriptors }: BottomTabBarProps): boolean {
  const open = state.routes[state.index];
  return StyleSheet.flatten(open && descriptors[open.key]?.options.tabBarStyle)?.display === 'none';
}

/** The signed-in area. Its tabs follow the server's bar, the products that are switched on and the account's validation. */
export default function BottomTabNavigator() {
  const { t } = useTranslation();
  const { navbar, getMenu, isItemOffered } = useMenuHook();
  const { isProductEnabled } = useFeatures();
  const { isFullValidated } = useValidationStatus();
  const isBarHidden = useKeyboardCoversBar();
  // The trading tab may come after the bar has been drawn, and replaces the profile's. Not while that is open.
  const [isProfileOpen, setProfileOpen] = useState(false);
  useWaitingLink();

  const tabs = tabsOf(navbar, {
    hasMenu: getMenu().some(({ children }) => children?.some(isItemOffered)),
    isCardEnabled: isProductEnabled(FeatureProduct.ZELTO_CARD),
    canTrade: isProductEnabled(FeatureProduct.ZELTO_TRADE) && isFullValidated,
    isProfileOpen,
  });
  useLateTab(tabs);

  return (
    <Tabs.Navigator
      backBehavior="history"
      screenLayout={tabLayout}
      screenListeners={({ route }) => ({ focus: () => setProfileOpen(route.name === 'Settings') })}
      screenOptions={{ headerShown: false }}
      tabBar={(props) => (isBarHidden || wantsNoBar(props) ? null : <TabBar {...props} />)}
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
