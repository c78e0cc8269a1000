import { Chip } from '@zelto/norvela';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useSelector } from 'react-redux';
import { CurrencyLocations } from '@/app/shared/currencyKinds';
import { useCountryTranslation } from '@/app/shared/useCountryTranslation';
import type { RootState } from '@/store/rootReducer';
import { currenciesSelector } from '@/store/selectors';

interface CurrencyBadgesProps {
  currency: string;
  /** Where the currency is shown. Only the badges that the back end has assigned to this location appear. */
  location: keyof typeof CurrencyLocations;
  showIcon?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** Returns the first emoji of a text, and the text without it. */
function splitEmoji(text: string): { emoji: string; title: string } {
  const emoji = /\p{Extended_Pictographic}/u.exec(text)?.[0] ?? '';
  return { emoji, title: text.replace(emoji, '') };
}

/** Small labels that the back end has given to a currency, such as "0% fee to trade". */
export function CurrencyBadges({ currency, location, showIcon = false, style }: CurrencyBadgesProps) {
  const { t } = useCountryTranslation();
  const allBadges = useSelector(
    (state: RootState) => currenciesSelector(state)?.find(({ ticker }) => ticker === currency)?.badges,
  );
  const badges = (allBadges ?? []).filter((badge) => badge.location?.includes(CurrencyLocations[location]));
  if (badges.length === 0) return null;
  return (
    <View style={[styles.row, style]}>
      {badges.map(({ title, values }) => (
        <Chip key={title} size="Xsmall" status="Info" icon={showIcon} {...splitEmoji(t(title, values))} />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({ row: { flexDirection: 'row', flexWrap: 'wrap', gap: 4 } });
