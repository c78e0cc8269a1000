import { NorvelaSvg, Spacing, TextView, type Theme, useTheme, useThemeAwareObject } from '@zelto/norvela';
import type { ReactElement, ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { WalletIcon, type WalletIconName } from './icons';

interface EmptyStateProps {
  /** If absent, a wallet is drawn. */
  icon?: WalletIconName | ReactElement;
  title: string;
  subtitle?: string;
  button?: ReactNode;
}

/** Shown instead of an empty list. */
export function EmptyState({ icon, title, subtitle, button }: EmptyStateProps) {
  const { theme } = useTheme();
  const styles = useThemeAwareObject(createStyles);
  return (
    <View style={styles.content}>
      {icon ? (
        <View style={styles.icon}>
          {typeof icon === 'string' ? (
            <WalletIcon name={icon} size={44} color={theme.textColor.primary} />
          ) : (
            icon
          )}
        </View>
      ) : (
        <NorvelaSvg name="IllustrationStateWallet" width={150} height={140} />
      )}
      <TextView fontSize="SubheadlineM" fontType="Bold" isHeading>
        {title}
      </TextView>
      {subtitle && (
        <TextView fontSize="BodyM" textColor="neutralLight">
          {subtitle}
        </TextView>
      )}
      {button}
    </View>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    content: {
      alignItems: 'center',
      gap: Spacing.space12V,
      paddingTop: Spacing.space48V,
      paddingHorizontal: Spacing.space32H,
    },
    icon: {
      width: 88,
      height: 88,
      borderRadius: 44,
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: theme.bg.primaryLightest,
    },
  });
