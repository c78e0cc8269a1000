import { Card, Spacing, TextView } from '@zelto/norvela';
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { SeeAll } from '../ui/SeeAll';

interface WidgetCardProps {
  title?: string;
  children: ReactNode;
  /** Link to the whole list, if the card shows only the beginning. */
  seeAll?: { testID: string; onPress: () => void };
}

/** Card on the wallet's dashboard. */
export function WidgetCard({ title, children, seeAll }: WidgetCardProps) {
  return (
    <Card disabledOnPress borderRadius="XLarge">
      {title && (
        <TextView fontSize="SubheadlineM" fontType="Bold" textAlign="Left" style={styles.title} isHeading>
          {title}
        </TextView>
      )}
      {children}
      {seeAll && <SeeAll {...seeAll} />}
    </Card>
  );
}

const styles = StyleSheet.create({
  title: { marginBottom: Spacing.space8V },
});
