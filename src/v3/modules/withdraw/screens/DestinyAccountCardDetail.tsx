import {
  Card,
  NorvelaSvg,
  type NorvelaSvgName,
  TextView,
  type Theme,
  useTheme,
  useThemeAwareObject,
} from '@zelto/norvela';
import { StyleSheet, View } from 'react-native';

export interface DestinyAccountRow {
  icon: Extract<NorvelaSvgName, 'Person' | 'Bank' | 'Key'>;
  title: string;
  subtitle: string;
  description?: string;
}

/** Card with the details of a withdrawal's destination. */
export function DestinyAccountCardDetail({ rows }: { rows: readonly DestinyAccountRow[] }) {
  const { theme } = useTheme();
  const styles = useThemeAwareObject(createStyles);
  return (
    <Card disabledOnPress style={styles.card}>
      {rows.map(({ icon, title, subtitle, description }, index) => (
        <View key={title} style={[styles.row, index > 0 && styles.ruled]}>
          <View style={styles.icon}>
            <NorvelaSvg name={icon} width={16} height={16} color={{ fill: theme.textColor.primaryDark }} />
          </View>
          <View style={styles.texts}>
            <TextView
              fontSize="BodyM"
              textColor="neutralLight"
              textAlign="Left"
              nativeProps={{ numberOfLines: 1 }}
            >
              {title}
            </TextView>
            <TextView fontSize="SubheadlineM" fontType="Bold" textAlign="Left">
              {subtitle}
            </TextView>
            {description ? (
              <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left">
                {description}
              </TextView>
            ) : null}
          </View>
        </View>
      ))}
    </Card>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    card: { paddingVertical: 4, paddingHorizontal: 16 },
    row: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: 12 },
    ruled: { borderTopWidth: 1, borderTopColor: theme.stroke.neutralLighter },
    icon: {
      width: 32,
      height: 32,
      borderRadius: 10,
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: theme.bg.primaryLighter,
    },
    texts: { flex: 1, gap: 2 },
  });
