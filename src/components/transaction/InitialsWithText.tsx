import { TextView, type Theme, useThemeAwareObject } from '@zelto/norvela';
import { StyleSheet, View } from 'react-native';
import { getCuitFormatted } from '@/lib/core/identityNumbers';
import { cleanName, getInitialsByName } from '@/lib/core/strings';

interface InitialsWithTextProps {
  /** A person's name. */
  title?: string;
  subtitle?: string;
  /** Kind of identity document, such as "DNI", if the subtitle is its number. */
  idType?: string;
}

/** Shows a person: initials, name, and a second line such as a document's number. */
export function InitialsWithText({ title = '', subtitle = '', idType = '' }: InitialsWithTextProps) {
  const styles = useThemeAwareObject(createStyles);
  const name = cleanName(title);
  // Formats the text as a CUIT, the Argentine tax number, only if it consists of digits. A payment handle may
  // contain eleven digits, too.
  const subtitleText = cleanName(subtitle).replace(/^\d+$/, getCuitFormatted);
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
          {idType ? `${idType}: ${subtitleText}` : subtitleText}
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
