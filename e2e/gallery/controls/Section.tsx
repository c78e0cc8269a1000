import { NorvelaSvg, type NorvelaSvgName, TextView } from '@zelto/norvela';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

/** The names of a control's types or sizes. */
export const names = <Name extends string>(record: Record<Name, unknown>) => Object.keys(record) as Name[];

export const iconNamed = (name: NorvelaSvgName) => (size: number, fill: string) => (
  <NorvelaSvg name={name} width={size} height={size} color={{ fill }} />
);

export function Section({ title, children }: { title: string; children: ReactNode }) {
  return (
    <View style={layout.section} nativeID={title}>
      <TextView fontSize="HeadelineM" fontType="Bold" textAlign="Left" isHeading>
        {title}
      </TextView>
      {children}
    </View>
  );
}

export const layout = StyleSheet.create({
  section: { paddingVertical: 16, gap: 12 },
  stack: { gap: 8 },
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 12 },
});
