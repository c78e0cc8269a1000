import { NorvelaButton, NorvelaSvg, Spacing, TextView } from '@zelto/norvela';
import { StyleSheet, View } from 'react-native';

interface EmptyBalanceAction {
  text: string;
  onPress: () => void;
}

interface EmptyBalanceProps {
  title: string;
  text: string;
  /** Buttons for getting money into the account, the most likely choice first. */
  actions: readonly EmptyBalanceAction[];
}

/** Shown to a customer who has no balance yet. */
export function EmptyBalance({ title, text, actions }: EmptyBalanceProps) {
  return (
    <View style={styles.empty}>
      <NorvelaSvg name="IllustrationEmptyStateMovements" width={140} height={140} />
      <TextView fontSize="HeadelineM" fontType="Bold" isHeading>
        {title}
      </TextView>
      <TextView fontSize="BodyM" textColor="neutralLight">
        {text}
      </TextView>
      <View style={styles.actions}>
        {actions.map((action, index) => (
          <NorvelaButton
            key={action.text}
            buttonType={index === 0 ? 'PRIMARY' : 'TERTIARY'}
            buttonSize="LARGE"
            text={action.text}
            onPress={action.onPress}
          />
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  empty: { alignItems: 'center', gap: Spacing.space8V, marginTop: Spacing.space32V },
  actions: { width: '100%', gap: Spacing.space8V, marginTop: Spacing.space16V },
});
