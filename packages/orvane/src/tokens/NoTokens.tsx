import { Spacing, TextView, useTheme } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { host } from '../host';
import { WalletIcon } from '../ui/icons';

interface NoTokensProps {
  /** The balances couldn't be loaded. */
  isError: boolean;
  onRetry: () => void;
  /** Whether the customer has tokens, but has hidden all of them. */
  areAllHidden: boolean;
}

/** Shown in the wallet's "Panel" tab if there are no tokens or they couldn't be loaded. */
export function NoTokens({ isError, onRetry, areAllHidden }: NoTokensProps) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  if (isError) return <host.LoadError onRetry={onRetry} />;
  return (
    <View style={styles.empty}>
      <WalletIcon name="EmptyStateToken" size={50} color={theme.stroke.neutralDarker} />
      <TextView fontSize="BodyM" textColor="neutralLight">
        {t(
          areAllHidden
            ? 'orvane_mobile_tokens_all_hidden'
            : 'orvane_mobile_you_dont_have_balance_on_your_wallet',
        )}
      </TextView>
    </View>
  );
}

const styles = StyleSheet.create({
  empty: { alignItems: 'center', gap: Spacing.space12V, paddingVertical: Spacing.space24V },
});
