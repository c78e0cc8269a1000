import { Card, TextView, type Theme, useThemeAwareObject } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useCopy } from '../copy/useCopy';
import { BankField, BankFieldRow } from './BankField';

export interface BankDataRow {
  /** Translation key of the row's heading. */
  title?: string;
  items: {
    title: string;
    value: string;
    canCopy?: boolean;
    /** Copied instead of `value`, if `value` is formatted for reading. */
    copied?: string;
  }[];
}

/** Card with the details of the account to which the customer transfers money, with copy buttons. */
export function BankDataCard({ rows }: { rows: readonly BankDataRow[] }) {
  const { t } = useTranslation();
  const { copyWithToast } = useCopy();
  const styles = useThemeAwareObject(createStyles);
  return (
    <Card disabledOnPress style={styles.card}>
      {rows.map(({ title, items }, index) => (
        <View key={items[0]?.title} style={[styles.row, index > 0 && styles.ruled]}>
          {title && (
            <TextView fontSize="BodyM" fontType="Bold" textAlign="Left">
              {t(title)}
            </TextView>
          )}
          <BankFieldRow>
            {items.map((item) => (
              <BankField
                key={item.title}
                label={item.title}
                value={item.value}
                valueType="Bold"
                onCopy={
                  item.canCopy && item.value ? () => copyWithToast(item.copied ?? item.value) : undefined
                }
              />
            ))}
          </BankFieldRow>
        </View>
      ))}
    </Card>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    card: { padding: 16 },
    row: { gap: 8, paddingVertical: 10 },
    ruled: { borderTopWidth: 1, borderTopColor: theme.stroke.neutralLighter },
  });
