import { Chip, type ChipSize, Spacing } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import type { CardPromotion } from '@/store/slices/card';

interface PromotionChipsProps {
  promotion: CardPromotion;
  size?: ChipSize;
  /** Shows only the cashback, where there is little room. */
  isDiscountHidden?: boolean;
}

/** Chips with the discount and the cashback of a promotion. */
export function PromotionChips({ promotion, size = 'Small', isDiscountHidden = false }: PromotionChipsProps) {
  const { t } = useTranslation();
  const { cashback_percentage, discount_percentage } = promotion;
  return (
    <View style={styles.chips}>
      {Boolean(discount_percentage) && !isDiscountHidden && (
        <Chip
          size={size}
          status="Success"
          title={t('zelto_card_module_home_promotions_discount', { percentage: discount_percentage })}
        />
      )}
      <Chip
        size={size}
        status="Info"
        title={t('zelto_card_module_home_promotions_percentage', { percentage: cashback_percentage })}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: Spacing.space8H, marginTop: Spacing.space4V },
});
