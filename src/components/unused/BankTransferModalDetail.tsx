import { NorvelaSvg, type NorvelaSvgName, TextView, useTheme } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { Linking, Pressable, StyleSheet, View } from 'react-native';
import { useCopy } from '../copy/useCopy';

export interface BankDetail {
  image: NorvelaSvgName;
  title: string;
  value: string | number;
  /** Opened by a press on the value. */
  url?: string;
  copy?: boolean;
}

interface BankTransferModalDetailProps extends BankDetail {
  /** A press on the row deletes the account. */
  onDelete?: boolean;
  deleteBankAccount?: (id: string | number | null) => void;
  id?: string | number | null;
}

/** Row of `BankTransferModal`. */
export function BankTransferModalDetail({
  image,
  title,
  value,
  url,
  copy = false,
  onDelete = false,
  deleteBankAccount,
  id = null,
}: BankTransferModalDetailProps) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const { copyWithAlert } = useCopy();
  const primaryColor = { fill: theme.textColor.primary };
  return (
    <Pressable
      role={onDelete ? 'button' : undefined}
      disabled={!onDelete}
      onPress={() => deleteBankAccount?.(id)}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
    >
      <View
        style={[styles.circle, { backgroundColor: theme.bg[onDelete ? 'errorLighter' : 'primaryLighter'] }]}
      >
        <NorvelaSvg
          name={image}
          width={24}
          height={24}
          color={onDelete ? { fill: theme.textColor.error } : primaryColor}
        />
      </View>
      <View style={styles.texts}>
        <TextView fontSize="BodyS" textColor="neutralLight" textAlign="Left">
          {title}
        </TextView>
        <TextView
          fontSize="BodyM"
          textColor={url ? 'primary' : 'neutralDarker'}
          textAlign="Left"
          nativeProps={url ? { role: 'link', onPress: () => Linking.openURL(url) } : undefined}
        >
          {value}
        </TextView>
      </View>
      {copy && (
        <Pressable
          role="button"
          aria-label={t('copy')}
          hitSlop={10}
          onPress={() => copyWithAlert(String(value))}
          style={({ pressed }) => pressed && styles.pressed}
        >
          <NorvelaSvg name="Copy" width={24} height={24} color={primaryColor} />
        </Pressable>
      )}
      {onDelete && (
        <NorvelaSvg
          name="ChevronRight"
          width={24}
          height={24}
          color={{ fill: theme.textColor.neutralLight }}
        />
      )}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 48, paddingVertical: 12 },
  pressed: { opacity: 0.5 },
  circle: { alignItems: 'center', justifyContent: 'center', width: 35, height: 35, borderRadius: 18 },
  texts: { flex: 1, gap: 2 },
});
