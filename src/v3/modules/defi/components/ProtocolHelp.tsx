import { BottomSheet, NorvelaButton, NorvelaSvg, Spacing, TextView, useTheme } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { useMoneyFormat } from '@/money/useMoneyFormat';
import { changeNameForIcons } from '@/money/yields/defiModel';
import { opportunitiesSelector } from '@/money/yields/useDefi';

interface ProtocolHelpProps {
  isVisible: boolean;
  onClose: () => void;
  coin: string;
  protocol: string;
  apy: string | number | undefined;
}

/** Bottom sheet that explains how a protocol works. */
export function ProtocolHelp({ isVisible, onClose, coin, protocol, apy }: ProtocolHelpProps) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const { feeRate } = useMoneyFormat();
  const currencies = useSelector(opportunitiesSelector)
    .filter(({ name }) => name === protocol.toUpperCase())
    .map(({ currency }) => currency)
    .join(', ');

  const protocolName = changeNameForIcons(protocol);
  const title = t('defi_investment_detail_bottomshet_title', { protocol: protocolName });
  const steps = [
    t('defi_investment_detail_bottomshet_subtitle', {
      currency: coin,
      protocol: protocolName,
      percentage: feeRate(apy),
    }),
    t('defi_investment_detail_bottomshet_subtitle_two', { currency: coin }),
    t('defi_investment_detail_bottomshet_subtitle_three'),
  ];

  return (
    <BottomSheet show={isVisible} onClose={onClose} title={title}>
      <View style={styles.content}>
        {steps.map((step) => (
          <View key={step} style={styles.step}>
            <NorvelaSvg name="Success" width={22} height={22} color={{ fill: theme.textColor.primary }} />
            <TextView fontSize="BodyM" textAlign="Left" style={styles.text}>
              {step}
            </TextView>
          </View>
        ))}
        <View>
          <TextView fontSize="BodyM" fontType="Bold" textAlign="Left">
            {t('defi_investment_detail_bottomshet_about_this_protocol', { protocol: protocolName })}
          </TextView>
          <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left">
            {t('defi_investment_detail_bottomshet_about_this_protocol_currencies', { currencies })}
          </TextView>
        </View>
        <NorvelaButton
          buttonType="PRIMARY"
          buttonSize="LARGE"
          text={t('accept')}
          testID="investment_detail_buttomdsheet_accept"
          onPress={onClose}
        />
      </View>
    </BottomSheet>
  );
}

const styles = StyleSheet.create({
  content: { gap: Spacing.space16V },
  step: { flexDirection: 'row', gap: 12 },
  text: { flex: 1 },
});
