import { Spacing, TextView } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { WalletConnectIso } from '../ui/icons';

/** Says that the site is connected through WalletConnect. */
export function WalletConnectFooter() {
  const { t } = useTranslation();
  return (
    <View style={styles.row}>
      <TextView fontSize="BodyS" textColor="neutralLight">
        {t('orvane_mobile_wc_powered')}
      </TextView>
      <WalletConnectIso size={16} />
      <TextView fontSize="BodyS" fontType="Bold" textColor="neutralLight">
        WalletConnect
      </TextView>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: Spacing.space4H },
});
