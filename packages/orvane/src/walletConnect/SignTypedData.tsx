import { Spacing, TextView } from '@zelto/norvela';
import { StyleSheet, View } from 'react-native';
import { getTypedDataLines, type TypedData } from './typedData';

const INDENT = 12;
/** From this depth on, names aren't indented any further, so that they stay on the screen. */
const MAX_DEPTH = 8;

const getIndent = (depth: number) => ({ paddingLeft: Math.min(depth, MAX_DEPTH) * INDENT });

/** Shows the content of typed data: each value below the names of the fields that lead to it. */
export function SignTypedData({ msg }: { msg: TypedData }) {
  return getTypedDataLines(msg).map(({ names, value }, index) => (
    <View key={`${index} ${names.join('.')}`} style={styles.line}>
      {names.map((name, depth) => (
        <TextView
          key={names.slice(0, depth + 1).join('.')}
          fontSize="BodyM"
          fontType="Bold"
          textAlign="Left"
          style={getIndent(depth)}
        >
          {`${name}:`}
        </TextView>
      ))}
      <TextView fontSize="BodyM" textAlign="Left" style={getIndent(names.length)}>
        {value}
      </TextView>
    </View>
  ));
}

const styles = StyleSheet.create({ line: { gap: Spacing.space4V } });
