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
/** Distances of the holes in the ticket's lower edge from its left end. */
const HOLE_POSITIONS = Array.from({ length: 12 }, (_, index) => `${8 * index + 2.5}%` as const);

/** Full-screen result in the form of a perforated ticket. The background has the colour of the outcome. */
export function TicketSuccess({ children, error = false, Footer }: TicketSuccessProps) {
  const { theme } = useTheme();
  const styles = useThemeAwareObject(createStyles);
  const windowSize = useWindowDimensions();
  const [upper, lower] = children;

  const halfStyle = { minHeight: (TICKET_HEIGHT * windowSize.height) / 2 };
  const diameter = windowSize.width / 18;
  // A quarter of each hole's diameter lies on the ticket.
  const holeOffset = -0.75 * diameter;
  const background = error ? theme.bg.errorLight : theme.bg.success;
  const holeStyle = {
    width: diameter,
    height: diameter,
    borderRadius: diameter / 2,
    backgroundColor: background,
  };

  return (
    <SafeAreaView style={[styles.screen, { backgroundColor: background }]}>
      <ScrollView bounces={false} contentContainerStyle={styles.scroll}>
        <View style={[styles.half, styles.upper, halfStyle]}>
          <NorvelaSvg name={error ? 'IllustrationError' : 'IllustrationSuccess'} width={100} height={100} />
          {upper}
        </View>
        <View style={[styles.half, halfStyle]}>
          <View style={[styles.hole, holeStyle, { top: -diameter / 2, left: holeOffset }]} />
          <View style={[styles.hole, holeStyle, { top: -diameter / 2, right: holeOffset }]} />
          <View style={styles.seam}>
            <Divider width="94%" height={2} />
          </View>
          {lower}
          {HOLE_POSITIONS.map((left) => (
            <View key={left} style={[styles.hole, holeStyle, { bottom: holeOffset, left }]} />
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
