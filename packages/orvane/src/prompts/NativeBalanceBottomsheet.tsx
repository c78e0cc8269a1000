import { BottomSheet, NorvelaButton, NorvelaSvg, Spacing, TextView } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

interface NativeBalanceBottomsheetProps {
  isOpen: boolean;
  onClose: () => void;
  goToGetBalance: () => void;
  symbol: string;
  chain: string;
}

/**
 * Bottom sheet that offers to buy the network's own coin. Without that coin the customer can't pay fees, and
 * so can't send anything.
 */
export function NativeBalanceBottomsheet({
  isOpen,
  onClose,
  goToGetBalance,
  symbol,
  chain,
}: NativeBalanceBottomsheetProps) {
  const { t } = useTranslation();
  const title = t('orvane_mobile_native_balance_bottomsheet_title', { nativeToken: symbol, chain });
  return (
    <BottomSheet
      priority="notice"
      show={isOpen}
      onClose={onClose}
      aria-label={title}
      testID="native-balance-bottomsheet"
    >
      <View style={styles.content}>
        <NorvelaSvg name="IllustrationEmptyStateFunds" width={90} height={90} />
        <TextView fontType="Bold" isHeading>
          {title}
        </TextView>
        <TextView fontSize="BodyM" textColor="neutralLight">
          {t('orvane_mobile_native_balance_bottomsheet_subtitle', { nativeToken: symbol })}
        </TextView>
        <NorvelaButton
          testID="native-balance-bottomsheet-get-balance-button"
          buttonType="PRIMARY"
          buttonSize="LARGE"
          text={t('continue')}
          onPress={goToGetBalance}
        />
        <NorvelaButton
          testID="native-balance-bottomsheet-cancel-button"
          buttonType="TERTIARY"
          buttonSize="LARGE"
          text={t('orvane_mobile_native_balance_bottomsheet_button')}
          onPress={onClose}
        />
      </View>
    </BottomSheet>
  );
}

const styles = StyleSheet.create({
  content: { alignItems: 'center', gap: Spacing.space16V, paddingBottom: Spacing.space24V },
});
