import {
  BottomSheet,
  InfoButton,
  NorvelaButton,
  NorvelaSvg,
  Spacing,
  TextView,
  useTheme,
} from '@zelto/norvela';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useUser } from '../core/user';
import { NetworkIcon } from '../networks/NetworkIcon';

/** Header button that explains why a coin is converted into its wrapped token before a swap. */
export function NativeSwapInfo() {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const { selectedChain } = useUser();
  const [isOpen, setOpen] = useState(false);
  const title = t('orvane_mobile_native_token_info_title');
  const { symbol } = selectedChain;
  const wrapped = `W${symbol}`;
  return (
    <>
      <InfoButton testID="native-swap-info" aria-label={title} onPress={() => setOpen(true)} />
      <BottomSheet show={isOpen} onClose={() => setOpen(false)} title={title}>
        <View style={styles.sheet}>
          <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left">
            {t('orvane_mobile_native_token_info_subtitle', { token: symbol, wrapped })}
          </TextView>
          <View style={styles.row}>
            <NetworkIcon network={selectedChain} size={24} />
            <TextView fontType="Bold">{symbol}</TextView>
            <NorvelaSvg name="ArrowRight" width={16} height={16} color={{ fill: theme.textColor.primary }} />
            <NetworkIcon network={selectedChain} size={24} />
            <TextView fontType="Bold">{wrapped}</TextView>
          </View>
          <NorvelaButton
            buttonType="PRIMARY"
            buttonSize="LARGE"
            text={t('understood')}
            onPress={() => setOpen(false)}
          />
        </View>
      </BottomSheet>
    </>
  );
}

const styles = StyleSheet.create({
  sheet: { gap: Spacing.space16V },
  row: { flexDirection: 'row', alignItems: 'center', gap: Spacing.space8H },
});
