import { createMaterialTopTabNavigator } from '@react-navigation/material-top-tabs';
import { useIsFocused } from '@react-navigation/native';
import {
  DialogsAllowedContext,
  LazyFallbackContext,
  Spacing,
  type Theme,
  useTheme,
  useThemeAwareObject,
} from '@zelto/norvela';
import type { ComponentType, ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { Pressable, StyleSheet, View, type ViewStyle } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { useUser } from '../core/user';
import HomeScreen from '../dashboard/HomeScreen';
import { host } from '../host';
import { lazyScreen } from '../navigation/routes';
import { ScreenBoundary } from '../navigation/ScreenBoundary';
import { SCREENS, TABS, type WalletTab } from '../navigation/screens';
import { isScreenAvailable, walletNavigation } from '../navigation/walletNavigation';
import { NetworkSelector } from '../networks/NetworkSelector';
import { SEGMENT_EVENTS } from '../ui/events';
import { WalletIcon } from '../ui/icons';
import { ListSkeleton } from '../ui/ListSkeleton';
import { AddressHeader } from './AddressHeader';

const Tab = createMaterialTopTabNavigator();

interface TabDefinition {
  name: WalletTab;
  component: ComponentType;
  labelKey: string;
  /** The tab's name in analytics events. */
  option: string;
}

const tabs: TabDefinition[] = [
  { name: TABS.PANEL, component: HomeScreen, labelKey: 'orvane_mobile_panel', option: 'Panel' },
  {
    name: TABS.TOKENS,
    component: lazyScreen(() => import('../tokens/TokensScreen')),
    labelKey: 'orvane_mobile_tokens',
    option: 'Tokens',
  },
  {
    name: TABS.NFTS,
    component: lazyScreen(() => import('../collectibles/Nfts')),
    labelKey: 'orvane_mobile_nfts',
    option: 'NFTs',
  },
  {
    name: TABS.HISTORY,
    component: lazyScreen(() => import('../history/HistoryScreen')),
    labelKey: 'orvane_mobile_history',
    option: 'History',
  },
];

const tabSkeleton = (
  <View style={{ padding: Spacing.space16H }}>
    <ListSkeleton />
  </View>
);

/**
 * Layout of a tab. The tabs lie side by side, so this keeps the keyboard and screen readers out of the hidden
 * ones, and holds back their dialogs until the tab is shown.
 */
function TabLayout({ children }: { children: ReactNode }) {
  const isFocused = useIsFocused();
  return (
    <View aria-hidden={!isFocused} style={[fill, !isFocused && hiddenFromKeyboard]}>
      <DialogsAllowedContext value={isFocused}>
        <ScreenBoundary>
          <LazyFallbackContext value={tabSkeleton}>{children}</LazyFallbackContext>
        </ScreenBoundary>
      </DialogsAllowedContext>
    </View>
  );
}

const fill = { flex: 1 };
/** `visibility` exists only in browsers, and only there the tab key would reach the hidden tabs. */
const hiddenFromKeyboard = { visibility: 'hidden' } as ViewStyle;

/** The wallet's home screen: a header with the address and the network, above four tabs. */
export default function TabNavigator() {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const styles = useThemeAwareObject(createStyles);
  const { name: network } = useUser().selectedChain;
  return (
    <SafeAreaView edges={['top']} style={styles.screen}>
      <View style={styles.header}>
        <AddressHeader />
        <View style={styles.right}>
          <NetworkSelector />
          {isScreenAvailable(SCREENS.CAMERA) && <ScanButton />}
        </View>
      </View>
      <Tab.Navigator
        screenLayout={({ children }) => <TabLayout>{children}</TabLayout>}
        screenOptions={{
          tabBarStyle: styles.bar,
          tabBarLabelStyle: styles.label,
          tabBarItemStyle: styles.item,
          tabBarIndicatorStyle: styles.indicator,
          tabBarActiveTintColor: theme.textColor.primary,
          tabBarInactiveTintColor: theme.textColor.neutralLight,
          tabBarPressColor: theme.transparent,
          sceneStyle: styles.screen,
        }}
      >
        {tabs.map(({ name, component, labelKey, option }) => (
          <Tab.Screen
            key={name}
            name={name}
            component={component}
            options={{ tabBarLabel: t(labelKey), lazy: name !== TABS.PANEL }}
            listeners={{
              tabPress: () => host.track(SEGMENT_EVENTS.SELECT_ORVANE_OPTION, { option, network }),
            }}
          />
        ))}
      </Tab.Navigator>
    </SafeAreaView>
  );
}

function ScanButton() {
  const { t } = useTranslation();
  const { theme } = useTheme();
  return (
    <Pressable
      testID="wallet-scan-button"
      accessibilityRole="button"
      accessibilityLabel={t('orvane_mobile_scan_qr')}
      onPress={() => walletNavigation.open(SCREENS.CAMERA)}
      style={scan}
    >
      <WalletIcon name="Scan" color={theme.textColor.primary} />
    </Pressable>
  );
}

const scan = { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' } as const;

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    screen: { flex: 1, backgroundColor: theme.bg.base },
    header: {
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'space-between',
      minHeight: 44,
      marginTop: Spacing.space8V,
      marginHorizontal: Spacing.space16H,
    },
    right: { flexDirection: 'row', alignItems: 'center', gap: Spacing.space8H },
    bar: {
      marginTop: Spacing.space8V,
      borderBottomWidth: 1,
      borderBottomColor: theme.bg.neutralDark,
      backgroundColor: theme.bg.base,
      elevation: 0,
      boxShadow: 'none',
    },
    item: { minHeight: 44, paddingHorizontal: 0 },
    label: { fontFamily: 'Lato-Bold', fontSize: 14, textTransform: 'none' },
    indicator: { height: 2, backgroundColor: theme.stroke.primary },
  });
