import { type BgKey, getWhiteTextColor, Loader, type TextColorKey, TextView, useTheme } from '@zelto/norvela';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useCountryTranslation } from '@/app/shared/useCountryTranslation';
import { calculateTimeLeft } from '@/money/market/halving';
import { SingleLineText } from '../SingleLineText';

interface CountdownDisplayProps {
  date: Date | undefined;
  daysThreshold: number;
  type?: 'large' | 'medium' | 'small';
  /** Background of each number. */
  backgroundColor?: BgKey;
  /** Colour of the names of the units. */
  captionColor?: TextColorKey;
}

const BOX_PADDING = 4;

const SIZES = { large: 'DisplayL', medium: 'HeadelineM' } as const;

/**
 * Countdown in days, hours and minutes. When fewer than `daysThreshold` days are left, it shows hours,
 * minutes and seconds.
 */
export function CountdownDisplay({
  date,
  daysThreshold,
  type = 'large',
  backgroundColor,
  captionColor = 'neutralLight',
}: CountdownDisplayProps) {
  const { t } = useCountryTranslation();
  const { theme, themeType } = useTheme();
  const numberColor = getWhiteTextColor(themeType);
  const [timeLeft, setTimeLeft] = useState(() => calculateTimeLeft(date, daysThreshold));

  useEffect(() => {
    const updateTimeLeft = () => setTimeLeft(calculateTimeLeft(date, daysThreshold));
    updateTimeLeft();
    const timer = setInterval(updateTimeLeft, 1000);
    return () => clearInterval(timer);
  }, [date, daysThreshold]);

  if (timeLeft.isEmpty) return <Loader width={60} height={60} />;

  const hasDays = Number(timeLeft.days) >= daysThreshold;
  const units = hasDays
    ? ([
        ['days', timeLeft.days],
        ['hours', timeLeft.hours],
        ['minutes', timeLeft.minutes],
      ] as const)
    : ([
        ['hours', timeLeft.hours],
        ['minutes', timeLeft.minutes],
        ['seconds', timeLeft.seconds],
      ] as const);
  if (type === 'small') {
    return (
      <SingleLineText
        fontSize="BodyM"
        fontType="Bold"
        textColor={numberColor}
        style={styles.value}
        nativeProps={{ role: 'timer' }}
      >
        {units.map(([unit, value]) => `${value}${unit.charAt(0)}`).join(' : ')}
      </SingleLineText>
    );
  }
  return (
    <View style={styles.row} role="timer">
      {units.map(([unit, value], index) => (
        <View key={unit} style={styles.unit}>
          {index > 0 && (
            <TextView fontSize={SIZES[type]} textColor="neutralDarker" style={styles.colon}>
              :
            </TextView>
          )}
          <View style={styles.labelled}>
            <TextView
              fontSize={SIZES[type]}
              fontType="Bold"
              textColor={numberColor}
              style={[
                styles.value,
                styles.box,
                { backgroundColor: backgroundColor && theme.bg[backgroundColor] },
              ]}
            >
              {value}
            </TextView>
            <TextView fontSize="BodyXS" textColor={captionColor}>
              {t(`countdown_${unit}`)}
            </TextView>
          </View>
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'center', gap: 4 },
  unit: { flexDirection: 'row', gap: 4 },
  colon: { paddingVertical: BOX_PADDING },
  labelled: { alignItems: 'center', gap: 2 },
  value: { overflow: 'hidden', fontVariant: ['tabular-nums'] },
  box: { minWidth: 44, paddingHorizontal: 8, paddingVertical: BOX_PADDING, borderRadius: 8 },
});
