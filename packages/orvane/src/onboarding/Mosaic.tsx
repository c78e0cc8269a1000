import { Spacing, TextView, type Theme, useThemeAwareObject } from '@zelto/norvela';
import { StyleSheet, View } from 'react-native';
import Svg from 'react-native-svg';
import type { Artwork } from './artwork';

const TILE_SIZE = 68;
const WIDE_TILE_WIDTH = 144;

interface MosaicProps {
  artworks: readonly Artwork[];
  /** Side by side under the pictures. */
  captions?: readonly string[];
}

/** Two rows of pictures in a frame, the first three above the others. */
export function Mosaic({ artworks, captions }: MosaicProps) {
  const styles = useThemeAwareObject(createStyles);
  const rows = [artworks.slice(0, 3), artworks.slice(3)];
  return (
    <View aria-hidden style={styles.frame}>
      {rows.map((row) => (
        <View key={row[0]?.background} style={styles.row}>
          {row.map(({ isWide, background, drawing }) => {
            const width = isWide ? WIDE_TILE_WIDTH : TILE_SIZE;
            return (
              <View key={background} style={[styles.picture, { flex: width, backgroundColor: background }]}>
                <Svg
                  width="100%"
                  height="100%"
                  viewBox={`0 0 ${width} ${TILE_SIZE}`}
                  preserveAspectRatio="xMidYMid slice"
                >
                  {drawing}
                </Svg>
              </View>
            );
          })}
        </View>
      ))}
      {captions && (
        <View style={styles.captions}>
          {captions.map((caption) => (
            <TextView key={caption} fontSize="BodyM" fontType="Bold">
              {caption}
            </TextView>
          ))}
        </View>
      )}
    </View>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    frame: {
      gap: Spacing.space8V,
      padding: Spacing.space12H,
      borderRadius: 20,
      backgroundColor: theme.bg.neutralLightest,
      borderWidth: StyleSheet.hairlineWidth,
      borderColor: theme.stroke.hairline,
    },
    row: { flexDirection: 'row', gap: Spacing.space8H },
    captions: { flexDirection: 'row', justifyContent: 'space-between', gap: Spacing.space8H },
    picture: { height: TILE_SIZE, borderRadius: 12, overflow: 'hidden' },
  });
