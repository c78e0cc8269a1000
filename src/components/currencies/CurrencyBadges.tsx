import { Chip } from '@zelto/norvela';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useSelector } from 'react-redux';
import { CurrencyLocations } from '@/app/shared/currencyKinds';
import { useCountryTranslation } from '@/app/shared/useCountryTranslation';
import type { RootState } from '@/store/rootReducer';
import { currenciesSelector } from '@/store/selectors';

interface CurrencyBadgesProps {
  currency: string;
  /** Where the currency is shown: the server names the places of each badge. */
  location: keyof typeof CurrencyLocations;
  showIcon?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** The first emoji of a text, and what is left of the text without it. */
function splitEmoji(text: string): { emoji: string; title: string } {
  const emoji = /\p{Extended_Pictographic}/u.exec(text)?.[0] ?? '';
  return { emoji, title: text.replace(emoji, '') };
}

/** What the exchange wants to say about a currency, in a few small labels. */
export function CurrencyBadges({ currency, location, showIcon = false, style }: CurrencyBadgesProps) {
  const { t } = useCountryTranslation();
  const all = useSelector(
    (state: RootState) => currenciesSelector(state)?.find(({ ticker }) => ticker === currency)?.badges,
  );
  const badges = (all ?? []).filter((badge) => badge.location?.includes(CurrencyLocations[location]));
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
