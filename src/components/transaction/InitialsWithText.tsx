import { TextView, type Theme, useThemeAwareObject } from '@zelto/norvela';
import { StyleSheet, View } from 'react-native';
import { getCuitFormatted, getInitialsByName } from '@/lib/core/appHelpers';
import { cleanName } from '@/lib/core/strings';

interface InitialsWithTextProps {
  /** A person's name. */
  title?: string;
  subtitle?: string;
  /** Kind of document that the subtitle is the number of. */
  idType?: string;
}

/** A person: initials, name, and a line about them. */
export function InitialsWithText({ title = '', subtitle = '', idType = '' }: InitialsWithTextProps) {
  const styles = useThemeAwareObject(createStyles);
  const name = cleanName(title);
  // A payment handle may hold as many digits: it stays as it is.
  const line = cleanName(subtitle).replace(/^\d+$/, getCuitFormatted);
  return (
    <View style={styles.row}>
      <View style={styles.avatar} aria-hidden>
        <TextView fontSize="SubheadlineM" fontType="Bold" textColor="primaryDark">
          {getInitialsByName(name)}
        </TextView>
      </View>
      <View style={styles.texts}>
        <TextView fontSize="BodyM" fontType="Bold" textAlign="Left">
          {name}
        </TextView>
        <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left">
          {idType ? `${idType}: ${line}` : line}
        </TextView>
      </View>
    </View>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
    avatar: {
      width: 44,
      height: 44,
      borderRadius: 12,
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: theme.bg.primaryLighter,
    },
    texts: { flex: 1, gap: 2 },
  });
