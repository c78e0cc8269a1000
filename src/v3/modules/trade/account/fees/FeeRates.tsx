import { Spacing, TextView } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { getFormatWithTwoDecimals } from '@/money/market/formats';
import type { FeeLevel } from '@/store/slices/zeltoTrade';

/** In dollars. From this volume on, a level is shown without its upper limit. */
const MORE_THAN = 5_000_000;

interface FeeRatesProps {
  level: FeeLevel;
  /** The customer's own volume. If it is set, the range starts there instead of at the level's minimum. */
  volume?: number;
}

/** The monthly volume that a fee level requires, and its maker and taker fees. */
export function FeeRates({ level, volume }: FeeRatesProps) {
  const { t } = useTranslation();
  const { min_volume, max_volume, maker_fee, taker_fee } = level;
  const rangeStart = volume ?? min_volume;
  const hasNoUpperLimit = max_volume === null || rangeStart >= MORE_THAN;
  const range = hasNoUpperLimit
    ? t('zeltotrade_progressive_fees_max_limit', { maxLimit: getFormatWithTwoDecimals(min_volume) })
    : t('zeltotrade_progressive_fees_between_limits', {
        minVolume: getFormatWithTwoDecimals(rangeStart),
        maxVolume: getFormatWithTwoDecimals(max_volume),
      });
  const rows = [
    [t('zeltotrade_progressive_fees_volume_in_month'), range],
    [
      t('zeltotrade_progressive_fees_maker'),
      t('zeltotrade_progressive_fees_maker_percentage', { makerFee: getFormatWithTwoDecimals(maker_fee) }),
    ],
    [
      t('zeltotrade_progressive_fees_taker'),
      t('zeltotrade_progressive_fees_taker_percentage', { takerFee: getFormatWithTwoDecimals(taker_fee) }),
    ],
  ];
  return (
    <View style={styles.rows}>
      {rows.map(([title, value]) => (
        <TextView key={title} fontSize="BodyM" textColor="neutralLight" textAlign="Left">
          {title}
          <TextView fontSize="BodyM" fontType="Bold">
            {value}
          </TextView>
        </TextView>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({ rows: { gap: Spacing.space8V } });
