import { NorvelaButton, NorvelaSvg, Spacing, TextView } from '@zelto/norvela';
import { StyleSheet, View } from 'react-native';

interface Way {
  text: string;
  onPress: () => void;
}

interface NothingOwnedProps {
  title: string;
  text: string;
  /** Buttons that lead to a first balance, the most likely one first. */
  ways: readonly Way[];
}

/** Shown to a customer who has no balance yet. */
export function NothingOwned({ title, text, ways }: NothingOwnedProps) {
  return (
    <View style={styles.empty}>
      <NorvelaSvg name="IllustrationEmptyStateMovements" width={140} height={140} />
      <TextView fontSize="HeadelineM" fontType="Bold" isHeading>
        {title}
      </TextView>
      <TextView fontSize="BodyM" textColor="neutralLight">
        {text}
      </TextView>
      <View style={styles.ways}>
        {ways.map((way, index) => (
          <NorvelaButton
            key={way.text}
            buttonType={index === 0 ? 'PRIMARY' : 'TERTIARY'}
            buttonSize="LARGE"
            text={way.text}
            onPress={way.onPress}
          />
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  empty: { alignItems: 'center', gap: Spacing.space8V, marginTop: Spacing.space32V },
  ways: { width: '100%', gap: Spacing.space8V, marginTop: Spacing.space16V },
});
