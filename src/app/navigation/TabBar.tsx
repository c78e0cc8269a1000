import type { BottomTabBarProps } from '@react-navigation/bottom-tabs';
import {
  clearLastPress,
  getWhiteTextColor,
  Spacing,
  type Theme,
  useTheme,
  useThemeAwareObject,
} from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { Pressable, StyleSheet, useWindowDimensions, View } from 'react-native';
import Animated, { Easing, useAnimatedStyle, withTiming } from 'react-native-reanimated';
import { MenuKeys } from '@/api/menu';
import { logEvent } from '@/app/shared/analytics';
import { actionEvent } from '@/app/shared/analyticsEvents';
import { isTabName } from '@/app/shared/tabNames';
import { MenuClose, MenuLogo } from '@/assets/drawings/menuIcons';
import { menuTabsConfig } from './menuTabsConfig';
import { TabButton } from './TabButton';

const CELL_SIZE = 64;
const SLIDE = { duration: 500, easing: Easing.in(Easing.elastic(0.9)) };

/** The tab bar of the home screen. A highlight slides under the open tab. */
export function TabBar({ state, descriptors, navigation, insets }: BottomTabBarProps) {
  const { width } = useWindowDimensions();
  const { themeType } = useTheme();
  const styles = useThemeAwareObject(createStyles);
  const tabWidth = width / state.routes.length;
  const highlightStyle = useAnimatedStyle(() => ({
    transform: [{ translateX: withTiming(state.index * tabWidth, SLIDE) }],
  }));

  const openTab = state.routes[state.index];
  const isMenuOpen = openTab?.name === MenuKeys.menu;

  const handleTabPress = (route: { key: string; name: string }) => {
    clearLastPress();
    if (isTabName(route.name)) logEvent(actionEvent(menuTabsConfig[route.name].event));
    const event = navigation.emit({ type: 'tabPress', target: route.key, canPreventDefault: true });
    if (route.key !== openTab?.key && !event.defaultPrevented) navigation.navigate(route.name);
  };
  const handleMenuPress = () => {
    logEvent(actionEvent(menuTabsConfig.MenuNavBar.event));
    if (isMenuOpen) navigation.goBack();
    else navigation.navigate(MenuKeys.menu, { isFromBottomBar: true });
  };

  return (
    <View style={[styles.bar, themeType !== 'dark' && styles.shadow]}>
      <View role="tablist" style={[styles.row, { paddingBottom: insets.bottom || Spacing.space4V }]}>
        {!isMenuOpen && (
          <Animated.View style={[styles.highlight, { width: tabWidth }, highlightStyle]}>
            <View style={styles.pill} />
          </Animated.View>
        )}
        {state.routes.map((route) => {
          if (!isTabName(route.name)) return null;
          const { shortName, icon } = menuTabsConfig[route.name];
          const label = descriptors[route.key]?.options.tabBarLabel;
          return (
            <View key={route.key} style={styles.cell}>
              {route.name === MenuKeys.menu ? (
                <MenuButton isOpen={isMenuOpen} onPress={handleMenuPress} />
              ) : (
                <TabButton
                  testID={`btn-tab-${shortName}`}
                  icon={icon}
                  label={typeof label === 'string' ? label : route.name}
                  isFocused={route.key === openTab?.key}
                  onPress={() => handleTabPress(route)}
                />
              )}
            </View>
          );
        })}
      </View>
    </View>
  );
}

/** The raised button in the middle of the tab bar, which opens and closes the menu. */
function MenuButton({ isOpen, onPress }: { isOpen: boolean; onPress: () => void }) {
  const { t } = useTranslation();
  const { theme, themeType } = useTheme();
  const styles = useThemeAwareObject(createStyles);
  const Icon = isOpen ? MenuClose : MenuLogo;
  return (
    <Pressable
      testID="btn-tab-menuNavbar"
      role="button"
      aria-label={t(isOpen ? 'close' : 'menu_title_top_bar')}
      aria-expanded={isOpen}
      onPress={onPress}
      style={styles.menuButton}
    >
      <View style={styles.menuDisc}>
        <Icon width={24} height={24} fill={theme.textColor[getWhiteTextColor(themeType)]} />
      </View>
    </Pressable>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    bar: { backgroundColor: theme.bg.neutralLightest },
    shadow: { boxShadow: `0 -1px 3px ${theme.textColor.neutralDarker}1A` },
    row: { flexDirection: 'row', backgroundColor: theme.bg.base, elevation: 10 },
    highlight: { position: 'absolute', top: 8, left: 0, alignItems: 'center' },
    pill: { width: CELL_SIZE - 8, height: 30, borderRadius: 16, backgroundColor: theme.bg.primaryLighter },
    cell: { flex: 1, height: CELL_SIZE, alignItems: 'center', justifyContent: 'center' },
    menuButton: {
      width: CELL_SIZE,
      height: CELL_SIZE,
      borderRadius: CELL_SIZE / 2,
      marginTop: -30,
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: theme.bg.base,
    },
    menuDisc: {
      width: 52,
      height: 52,
      borderRadius: 26,
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: theme.bg.primary,
    },
  });
