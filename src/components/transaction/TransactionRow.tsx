import { Card, NorvelaSvg, TextView, useTheme } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import {
  Image,
  type ImageSourcePropType,
  Pressable,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';

export interface TransactionRowProps {
  title: string;
  subtitle: string;
  /** Picture at the left. */
  asset?: ImageSourcePropType;
  /** If set, a button is shown at the right end. */
  onPress?: () => void;
  /** The button of `onPress` explains something: it has an information icon instead of a chevron. */
  tooltip?: boolean;
  /** An information icon after the title. */
  warning?: boolean;
  onPressWarning?: () => void;
  style?: StyleProp<ViewStyle>;
}

export function TransactionRow({
  title,
  subtitle,
  asset,
  onPress,
  tooltip = false,
  warning = false,
  onPressWarning,
  style,
}: TransactionRowProps) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const infoIcon = (
    <NorvelaSvg name="Info" width={18} height={18} color={{ fill: theme.textColor.primary }} />
  );
  return (
    <Card disabledOnPress style={[styles.card, style]}>
      {asset && <Image source={asset} resizeMode="contain" alt="" style={styles.asset} />}
      <View style={styles.texts}>
        <View style={styles.title}>
          <TextView fontSize="BodyS" textColor="neutralLight" textAlign="Left">
            {title}
          </TextView>
          {warning && (
            <Pressable
              role="button"
              aria-label={t('see_detail')}
              hitSlop={13}
              onPress={() => onPressWarning?.()}
            >
              {infoIcon}
            </Pressable>
          )}
        </View>
        <TextView fontSize="BodyM" fontType="Bold" textAlign="Left">
          {subtitle}
        </TextView>
      </View>
      {onPress && (
        <Pressable
          role="button"
          aria-label={tooltip ? t('see_detail') : title}
          onPress={() => onPress()}
          style={styles.end}
        >
          {tooltip ? (
            infoIcon
          ) : (
            <NorvelaSvg
              name="ChevronRight"
              width={20}
              height={20}
              color={{ fill: theme.textColor.neutralLight }}
            />
          )}
        </Pressable>
      )}
    </Card>
  );
}

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'stretch',
    gap: 12,
    paddingVertical: 12,
    paddingHorizontal: 16,
  },
  asset: { width: 32, height: 32 },
  texts: { flex: 1, gap: 2 },
  title: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  end: { width: 44, height: 44, marginRight: -12, alignItems: 'center', justifyContent: 'center' },
});
