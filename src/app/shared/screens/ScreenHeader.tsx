import { useIsFocused } from '@react-navigation/native';
import type { NativeStackHeaderProps } from '@react-navigation/native-stack';
import {
  type BgKey,
  HeaderBar,
  HeaderButton,
  Inert,
  type NorvelaSvgName,
  PressGuard,
  type TextColorKey,
  useTheme,
} from '@zelto/norvela';
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { Platform, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { getPresentation } from './createScreenGroup';

type Navigation = NativeStackHeaderProps['navigation'];

export interface HeaderOptions {
  title?: string;
  backIcon?: NorvelaSvgName;
  backgroundColor?: BgKey;
  color?: TextColorKey;
  /** Called by the back button instead of going back one screen. */
  onPressIconBack?: (navigation: Navigation) => void;
  headerRightComponent?: (props: { navigation: Navigation }) => ReactNode;
  hideHeaderLeft?: boolean;
}

interface ScreenHeaderProps extends HeaderOptions {
  navigation: Navigation;
  route: NativeStackHeaderProps['route'];
  options: NativeStackHeaderProps['options'];
  canGoBack: boolean;
  isTransparent: boolean;
}

interface HeaderButtonProps {
  iconName: NorvelaSvgName;
  color?: TextColorKey | 'none' | 'white';
  onPress?: () => void;
}

export function HeaderLeftComponent({ iconName, color = 'neutralDarker', onPress }: HeaderButtonProps) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  return (
    <HeaderButton
      testID="back-id-onpress"
      name={iconName}
      fill={color === 'none' || color === 'white' ? color : theme.textColor[color]}
      aria-label={t('back')}
      onPress={onPress}
    />
  );
}

export function ScreenHeader({
  navigation,
  route,
  options,
  canGoBack,
  isTransparent,
  backIcon = 'ChevronLeft',
  backgroundColor = 'base',
  color = 'neutralDarker',
  onPressIconBack,
  headerRightComponent,
  hideHeaderLeft = false,
}: ScreenHeaderProps) {
  const { theme } = useTheme();
  const { top } = useSafeAreaInsets();
  const isFocused = useIsFocused();
  // On iOS a modal screen begins below the status bar.
  const isSheet = Platform.OS === 'ios' && getPresentation(route, navigation.getState().routes) === 'modal';
  const hasBackButton = canGoBack && !hideHeaderLeft;
  // The green is the same in both themes.
  const iconColor = backgroundColor === 'success' ? 'white' : color;
  const background = isTransparent ? theme.transparent : theme.bg[backgroundColor];

  const handleBack = () => {
    if (onPressIconBack) onPressIconBack(navigation);
    else navigation.goBack();
  };

  return (
    <Inert when={!isFocused}>
      <View style={{ paddingTop: isSheet ? 0 : top, backgroundColor: background }}>
        <HeaderBar
          title={options.title}
          titleColor={color}
          left={
            hasBackButton && (
              <HeaderLeftComponent
                iconName={backIcon}
                color={isTransparent ? 'none' : iconColor}
                onPress={handleBack}
              />
            )
          }
          right={headerRightComponent?.({ navigation })}
        >
          {typeof options.headerTitle === 'function' &&
            options.headerTitle({ children: options.title ?? '' })}
        </HeaderBar>
        <PressGuard sight={isFocused} />
      </View>
    </Inert>
  );
}
