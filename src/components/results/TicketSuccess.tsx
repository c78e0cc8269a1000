import { NorvelaSvg, type Theme, useTheme, useThemeAwareObject } from '@zelto/norvela';
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { Divider } from '@/assets/drawings/controls';

interface TicketSuccessProps {
  /** The content of the upper and of the lower half of the ticket. */
  children: readonly [ReactNode, ReactNode];
  error?: boolean;
  /** Stands at the bottom of the screen. */
  Footer?: ReactNode;
}

/** Minimum height of the ticket, as a share of the window's height. */
const TICKET_HEIGHT = 0.786875;
const BITES = Array.from({ length: 12 }, (_, index) => `${8 * index + 2.5}%` as const);

/** Full-screen result in the form of a perforated ticket. The background has the colour of the outcome. */
export function TicketSuccess({ children, error = false, Footer }: TicketSuccessProps) {
  const { theme } = useTheme();
  const styles = useThemeAwareObject(createStyles);
  const window = useWindowDimensions();
  const [upper, lower] = children;

  const half = { minHeight: (TICKET_HEIGHT * window.height) / 2 };
  const diameter = window.width / 18;
  /**
   * Position of the holes, which are circles in the background colour. A quarter of their diameter lies on
   * the ticket.
   */
  const outside = -0.75 * diameter;
  const background = error ? theme.bg.errorLight : theme.bg.success;
  const hole = {
    width: diameter,
    height: diameter,
    borderRadius: diameter / 2,
    backgroundColor: background,
  };
  return (
    <SafeAreaView style={[styles.screen, { backgroundColor: background }]}>
      <ScrollView bounces={false} contentContainerStyle={styles.scroll}>
        <View style={[styles.half, styles.upper, half]}>
          <NorvelaSvg name={error ? 'IllustrationError' : 'IllustrationSuccess'} width={100} height={100} />
          {upper}
        </View>
        <View style={[styles.half, half]}>
          <View style={[styles.hole, hole, { top: -diameter / 2, left: outside }]} />
          <View style={[styles.hole, hole, { top: -diameter / 2, right: outside }]} />
          <View style={styles.seam}>
            <Divider width="94%" height={2} />
          </View>
          {lower}
          {BITES.map((left) => (
            <View key={left} style={[styles.hole, hole, { bottom: outside, left }]} />
          ))}
        </View>
      </ScrollView>
      {Footer}
    </SafeAreaView>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    screen: { flex: 1 },
    scroll: { flexGrow: 1, padding: 24 },
    half: {
      alignItems: 'center',
      gap: 12,
      padding: 24,
      backgroundColor: theme.bg.neutralLightest,
    },
    upper: { borderTopLeftRadius: 20, borderTopRightRadius: 20 },
    hole: { position: 'absolute' },
    seam: { position: 'absolute', top: -1, left: 0, right: 0, alignItems: 'center' },
  });
