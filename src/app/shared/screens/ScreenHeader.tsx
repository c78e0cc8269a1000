import type { NativeStackHeaderProps } from '@react-navigation/native-stack';
import {
  type BgKey,
  NorvelaSvg,
  type NorvelaSvgName,
  Spacing,
  type TextColorKey,
  TextView,
  useTheme,
} from '@zelto/norvela';
import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { i18n } from '@/i18n/i18n';

type Navigation = NativeStackHeaderProps['navigation'];

export interface HeaderOptions {
  title?: string;
  backIcon?: NorvelaSvgName;
  backgroundColor?: BgKey;
  color?: TextColorKey;
  /** Replaces going back one screen. */
  onPressIconBack?: (navigation: Navigation) => void;
  headerRightComponent?: (props: { navigation: Navigation }) => ReactNode;
  hideHeaderLeft?: boolean;
}

interface ScreenHeaderProps extends HeaderOptions {
  navigation: Navigation;
  options: NativeStackHeaderProps['options'];
  canGoBack: boolean;
  isTransparent: boolean;
}

const ICON_SIZES: Partial<Record<NorvelaSvgName, number>> = { ChevronLeft: 16, CloseCross: 24 };
const RIGHT_ICON_SIZE = 20;

interface HeaderButtonProps {
  iconName: NorvelaSvgName;
  color?: TextColorKey | 'none';
  onPress?: () => void;
}

export function HeaderLeftComponent({ iconName, color = 'neutralDarker', onPress }: HeaderButtonProps) {
  const { theme } = useTheme();
  const size = ICON_SIZES[iconName];
  return (
    <Pressable
      testID="back-id-onpress"
      accessibilityRole="button"
      accessibilityLabel={i18n.t('back')}
      onPress={onPress}
      style={styles.button}
    >
      <NorvelaSvg
        name={iconName}
        width={size}
        height={size}
        color={{ fill: color === 'none' ? 'none' : theme.textColor[color] }}
      />
    </Pressable>
  );
}

export function HeaderRightComponent({
  iconName,
  color = 'neutralDarker',
  backgroundColor = 'base',
  accessibilityLabel,
  onPress,
}: HeaderButtonProps & { color?: TextColorKey; backgroundColor?: BgKey; accessibilityLabel: string }) {
  const { theme } = useTheme();
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={accessibilityLabel}
      onPress={onPress}
      style={[styles.button, { backgroundColor: theme.bg[backgroundColor] }]}
    >
      <NorvelaSvg
        name={iconName}
        width={RIGHT_ICON_SIZE}
        height={RIGHT_ICON_SIZE}
        color={{ fill: theme.textColor[color] }}
      />
    </Pressable>
  );
}

export function ScreenHeader({
  navigation,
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
  const goBack = () => (onPressIconBack ? onPressIconBack(navigation) : navigation.goBack());
  return (
    <View
      style={[
        styles.bar,
        { paddingTop: top, backgroundColor: isTransparent ? 'transparent' : theme.bg[backgroundColor] },
      ]}
    >
      <View style={styles.side}>
        {!hideHeaderLeft && canGoBack && (
          <HeaderLeftComponent iconName={backIcon} color={isTransparent ? 'none' : color} onPress={goBack} />
        )}
      </View>
      <View style={styles.title}>
        {options.title ? (
          <TextView
            fontType="Bold"
            fontSize="SubheadlineL"
            textColor={color}
            nativeProps={{ numberOfLines: 1, accessibilityRole: 'header' }}
          >
            {options.title}
          </TextView>
        ) : null}
      </View>
      <View style={[styles.side, styles.right]}>{headerRightComponent?.({ navigation })}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center', minHeight: 56 },
  side: { width: 80, alignItems: 'flex-start' },
  right: { alignItems: 'flex-end' },
  title: { flex: 1 },
  button: { minWidth: 44, minHeight: 44, paddingHorizontal: Spacing.space20H, justifyContent: 'center' },
});
