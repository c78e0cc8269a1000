import { useIsFocused } from '@react-navigation/native';
import type { NativeStackHeaderProps, NativeStackNavigationOptions } from '@react-navigation/native-stack';
import {
  type BgKey,
  getWhiteTextColor,
  HeaderBar,
  HeaderButton,
  type NorvelaSvgName,
  PressGuard,
  useTheme,
} from '@zelto/norvela';
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { walletNavigation } from './walletNavigation';

interface HeaderSettings {
  titleKey?: string;
  /** Where the back button leads: to the previous screen, or straight to the wallet's home screen. */
  back?: 'previous' | 'home';
  backIcon?: NorvelaSvgName;
  right?: () => ReactNode;
  background?: BgKey;
}

/** The wallet's own colour is dark in both themes, so icons and the status bar are white on it. */
const isDark = (background?: BgKey) => background === 'gradientOrvaneEnd';

function WalletHeader({
  titleKey,
  back = 'previous',
  backIcon = 'ChevronLeft',
  right,
  background = 'base',
  options,
}: HeaderSettings & Pick<NativeStackHeaderProps, 'options'>) {
  const { t } = useTranslation();
  const { theme, themeType } = useTheme();
  const isFocused = useIsFocused();
  const { top } = useSafeAreaInsets();
  const iconColor = isDark(background) ? getWhiteTextColor(themeType) : 'neutralDarker';
  return (
    <View style={{ paddingTop: top, backgroundColor: theme.bg[background] }}>
      <HeaderBar
        title={options.title || (titleKey && t(titleKey))}
        left={
          <HeaderButton
            testID="back-id-onpress"
            name={backIcon}
            fill={theme.textColor[iconColor]}
            aria-label={t('back')}
            onPress={back === 'home' ? walletNavigation.goHome : walletNavigation.goBack}
          />
        }
        right={right?.()}
      />
      <PressGuard sight={isFocused} />
    </View>
  );
}

/** Returns the options for a route's header. A title from `useScreenTitle` replaces `titleKey`. */
export const walletHeader = (settings: HeaderSettings = {}): NativeStackNavigationOptions => ({
  title: '',
  headerShown: true,
  ...(isDark(settings.background) && { statusBarStyle: 'light' }),
  header: ({ options }) => <WalletHeader {...settings} options={options} />,
});
