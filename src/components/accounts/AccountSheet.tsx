import {
  BottomSheet,
  NorvelaSvg,
  type NorvelaSvgName,
  Spacing,
  TextView,
  type Theme,
  useTheme,
  useThemeAwareObject,
} from '@zelto/norvela';
import { Pressable, StyleSheet, View } from 'react-native';
import { cleanName } from '@/lib/core/strings';

export interface AccountSheetRow {
  icon: NorvelaSvgName;
  title?: string;
  value: string;
  /** Makes the row a button. It is drawn in the error colour, for actions that can't be undone. */
  onPress?: () => void;
  testID?: string;
}

interface AccountSheetProps {
  visible: boolean;
  onClose: () => void;
  /** Above the rows. */
  icon?: NorvelaSvgName;
  label: string;
  rows: readonly AccountSheetRow[];
}

/** Bottom sheet with all details of one of the customer's accounts, and with the actions for it. */
export function AccountSheet({ visible, onClose, icon, label, rows }: AccountSheetProps) {
  const { theme } = useTheme();
  const styles = useThemeAwareObject(createStyles);
  return (
    <BottomSheet isList show={visible} onClose={onClose} accessibilityLabel={label}>
      {icon && (
        <View style={styles.badge}>
          <NorvelaSvg name={icon} width={32} height={32} color={{ fill: theme.textColor.primary }} />
        </View>
      )}
      {rows.map(({ onPress, ...row }, index) => {
        const rowStyle = [styles.row, index > 0 && styles.ruled];
        if (!onPress) {
          return (
            <View key={row.icon + row.title} style={rowStyle}>
              <RowContent row={row} />
            </View>
          );
        }

        const handlePress = () => {
          onPress();
          onClose();
        };
        return (
          <Pressable
            key={row.icon + row.title}
            role="button"
            testID={row.testID}
            onPress={handlePress}
            style={({ pressed }) => [rowStyle, pressed && styles.pressed]}
          >
            <RowContent row={row} isAction />
          </Pressable>
        );
      })}
    </BottomSheet>
  );
}

function RowContent({ row, isAction = false }: { row: AccountSheetRow; isAction?: boolean }) {
  const { theme } = useTheme();
  const styles = useThemeAwareObject(createStyles);
  const fill = isAction ? theme.textColor.errorDark : theme.textColor.primary;
  return (
    <>
      <View style={[styles.icon, isAction && styles.actionIcon]}>
        <NorvelaSvg name={row.icon} width={16} height={16} color={{ fill }} />
      </View>
      <View style={styles.texts}>
        {row.title ? (
          <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left">
            {row.title}
          </TextView>
        ) : null}
        <TextView fontSize="BodyM" fontType="Bold" textAlign="Left">
          {cleanName(row.value)}
        </TextView>
      </View>
      {isAction && (
        <NorvelaSvg
          name="ChevronRight"
          width={16}
          height={16}
          color={{ fill: theme.textColor.neutralDark }}
        />
      )}
    </>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    badge: {
      alignSelf: 'center',
      alignItems: 'center',
      justifyContent: 'center',
      width: 64,
      height: 64,
      borderRadius: 32,
      borderWidth: 1,
      borderColor: theme.stroke.neutralLight,
      marginBottom: Spacing.space16V,
    },
    row: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: Spacing.space12H,
      minHeight: 60,
      paddingVertical: 8,
    },
    ruled: { borderTopWidth: 1, borderTopColor: theme.stroke.neutralLighter },
    pressed: { opacity: 0.6 },
    icon: {
      width: 32,
      height: 32,
      borderRadius: 8,
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: theme.bg.primaryLightest,
    },
    actionIcon: { backgroundColor: theme.bg.errorLighter },
    texts: { flex: 1, gap: 2 },
  });
