import {
  Card,
  Chip,
  NorvelaSvg,
  type NorvelaSvgName,
  Spacing,
  TextView,
  type Theme,
  useTheme,
  useThemeAwareObject,
} from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

interface ListPressableProps {
  nameIconLeft: NorvelaSvgName;
  title: string;
  /** Translation key or text of a second line. Without it, the levels aren't shown either. */
  description?: string;
  /** 3 is the best level; 0 or undefined means unrated and isn't shown. */
  securityLevel?: number;
  speedLevel?: number;
  iconRight?: boolean;
  onPress?: () => void;
}

const BEST_LEVEL = 3;

/** List row for a second factor that the customer has, or for a kind that can be added. */
export function ListPressable({
  nameIconLeft,
  title,
  description,
  securityLevel,
  speedLevel,
  iconRight = false,
  onPress,
}: ListPressableProps) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const styles = useThemeAwareObject(createStyles);

  const renderLevel = (level: number, bestTitle: string, lowerTitle: string) => {
    const isBest = level === BEST_LEVEL;
    return (
      <Chip status={isBest ? 'Success' : 'Error'} title={isBest ? bestTitle : lowerTitle} size="Small" />
    );
  };

  return (
    <Card onPress={onPress} style={styles.card}>
      <View style={styles.header}>
        <View style={styles.icon}>
          <NorvelaSvg name={nameIconLeft} width={16} height={16} color={{ fill: theme.textColor.primary }} />
        </View>
        <TextView fontType="Bold" fontSize="BodyM" textAlign="Left" style={styles.title}>
          {title}
        </TextView>
        {iconRight && (
          <NorvelaSvg
            name="ChevronRight"
            width={16}
            height={16}
            color={{ fill: theme.textColor.neutralDark }}
          />
        )}
      </View>
      {description ? (
        <>
          <TextView fontSize="BodyS" textColor="neutralDark" textAlign="Left" style={styles.description}>
            {t(description)}
          </TextView>
          <View style={styles.levels}>
            {securityLevel ? renderLevel(securityLevel, t('safer'), t('less_safe')) : null}
            {speedLevel ? renderLevel(speedLevel, t('faster'), t('slower')) : null}
          </View>
        </>
      ) : null}
    </Card>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    card: { paddingVertical: Spacing.space16V },
    header: { flexDirection: 'row', alignItems: 'center', gap: 12 },
    icon: {
      width: 30,
      height: 30,
      borderRadius: 15,
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: theme.bg.primaryLightest,
    },
    title: { flex: 1 },
    description: { marginTop: Spacing.space8V },
    levels: { flexDirection: 'row', gap: 8, marginTop: Spacing.space8V },
  });
