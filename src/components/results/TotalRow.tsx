import { TextView } from '@zelto/norvela';
import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import { OneLine } from '../OneLine';
import { type Detail, detailValue } from '../transaction/Detail';

/** Last row, with the total in larger type. */
export function TotalRow({ text, ...figure }: ComponentProps<typeof Detail>) {
  return (
    <View style={styles.row}>
      <TextView fontSize="SubheadlineM">{text}</TextView>
      <OneLine fontSize="HeadelineM" fontType="Bold">
        {detailValue(figure)}
      </OneLine>
    </View>
  );
}

const styles = StyleSheet.create({ row: { alignItems: 'center', gap: 4, paddingTop: 16 } });
