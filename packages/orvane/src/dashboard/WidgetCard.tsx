import { Card, Spacing, TextView } from '@zelto/norvela';
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { SeeAll } from '../ui/SeeAll';

interface WidgetCardProps {
  title?: string;
  children: ReactNode;
  /** Leads to the whole list, of which the card shows the beginning. */
  seeAll?: { testID: string; onPress: () => void };
}

/** A part of the panel. */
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
