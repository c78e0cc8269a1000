import { TextView } from '@zelto/norvela';
import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import { SingleLineText } from '../SingleLineText';
import { type Detail, formatDetailValue } from './Detail';

/** Last row, with the total in larger type. Part of `TransactionDetail`. */
export function TotalRow({ text, ...valueProps }: ComponentProps<typeof Detail>) {
  return (
    <View style={styles.row}>
      <TextView fontSize="SubheadlineM">{text}</TextView>
      <SingleLineText fontSize="HeadelineM" fontType="Bold">
        {formatDetailValue(valueProps)}
      </SingleLineText>
    </View>
  );
}

const styles = StyleSheet.create({ row: { alignItems: 'center', gap: 4, paddingTop: 16 } });
