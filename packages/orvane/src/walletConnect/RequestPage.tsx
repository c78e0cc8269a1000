import { useIsFocused } from '@react-navigation/native';
import { NorvelaButton, Spacing, TextView, type Theme, useThemeAwareObject } from '@zelto/norvela';
import { Image } from 'expo-image';
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { useBackOverride } from '../navigation/useBackOverride';
import type { DescribedSite } from './protocol';
import { ReadingArea } from './ReadingArea';
import { WalletConnectFooter } from './WalletConnectFooter';

interface RequestPageProps {
  title: string;
  site: DescribedSite;
  children: ReactNode;
  /** "Approve" by default. */
  approveText?: string;
  onApprove: () => unknown;
  onCancel: () => unknown;
  isBusy?: boolean;
  canApprove?: boolean;
  /** The network fee that approving costs, in wei. */
  fee?: string;
}

const ICON_SIZE = 64;

/**
 * Page with a site's request and the buttons to approve or cancel it. The page can open at any moment, and a
 * press that was meant for another screen must not answer the request. The buttons therefore work only once
 * the page and its terms, such as the fee, have been visible for a moment.
 */
export function RequestPage({
  title,
  site: { url, icon, warningKey },
  children,
  approveText,
  onApprove,
  onCancel,
  isBusy = false,
  canApprove = true,
  fee,
}: RequestPageProps) {
  const { t } = useTranslation();
  const terms = useIsFocused() && [approveText, canApprove, fee];
  // Going back cancels the request. An unanswered request would be shown again at the next start, and after
  // several of them the site's further requests would be refused.
  useBackOverride(!isBusy, onCancel);
  const styles = useThemeAwareObject(createStyles);
  return (
    <SafeAreaView style={styles.page}>
      <ReadingArea contentStyle={styles.content}>
        <TextView fontSize="HeadlineL" fontType="Bold" isHeading>
          {title}
        </TextView>
        {icon && <Image source={icon} accessibilityLabel="" contentFit="cover" style={styles.icon} />}
        <TextView fontSize="BodyM" fontType="Bold" textColor="neutralLight" style={styles.address}>
          {url}
        </TextView>
        {warningKey && (
          <TextView fontSize="BodyM" textColor="warningDark" nativeProps={{ role: 'alert' }}>
            {t(warningKey)}
          </TextView>
        )}
        {children}
      </ReadingArea>
      <View style={styles.foot}>
        <View style={styles.buttons}>
          <NorvelaButton
            testID="cancel-pairing-button"
            buttonType="TERTIARY"
            buttonSize="LARGE"
            text={t('orvane_mobile_wc_cancel')}
            disabled={isBusy}
            terms={terms}
            onPress={onCancel}
            style={styles.button}
          />
          <NorvelaButton
            testID="approve-pairing-button"
            buttonType="PRIMARY"
            buttonSize="LARGE"
            text={approveText ?? t('orvane_mobile_wc_approve')}
            disabled={!canApprove}
            loading={isBusy}
            terms={terms}
            onPress={onApprove}
            style={styles.button}
          />
        </View>
        <WalletConnectFooter />
      </View>
    </SafeAreaView>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    page: { flex: 1, backgroundColor: theme.bg.base },
    content: {
      flexGrow: 1,
      alignItems: 'center',
      gap: Spacing.space16V,
      paddingHorizontal: Spacing.space24H,
      paddingVertical: Spacing.space24V,
    },
    /** As wide as the page. Otherwise only the middle of a long address would be visible. */
    address: { width: '100%' },
    icon: { width: ICON_SIZE, height: ICON_SIZE, borderRadius: 16, backgroundColor: theme.bg.neutral },
    foot: { gap: Spacing.space16V, paddingHorizontal: Spacing.space24H, paddingVertical: Spacing.space16V },
    buttons: { flexDirection: 'row', gap: Spacing.space12H },
    button: { flex: 1 },
  });
