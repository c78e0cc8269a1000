import { Card, TextView } from '@zelto/norvela';
import { StyleSheet } from 'react-native';
import { Chevron } from './OfferCard';

interface LinkCardProps {
  /** Translated. */
  title: string;
  onPress: () => void;
  testID?: string;
}

/** Full-width card that opens another screen. */
export const LinkCard = ({ title, onPress, testID }: LinkCardProps) => (
  <Card onPress={onPress} testID={testID} style={styles.card}>
    <TextView fontSize="BodyM" fontType="Bold" textAlign="Left" style={styles.title}>
      {title}
    </TextView>
    <Chevron />
  </Card>
);

const styles = StyleSheet.create({
  card: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 56, paddingVertical: 14 },
  title: { flex: 1 },
});
