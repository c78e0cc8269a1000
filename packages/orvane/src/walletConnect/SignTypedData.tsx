import { Spacing, TextView } from '@zelto/norvela';
import { StyleSheet, View } from 'react-native';
import { typedDataLines } from './typedDataLines';

const INDENT = 12;

/** The content of a structured message, name by name. */
export function SignTypedData({ msg }: { msg: unknown }) {
  const content = typeof msg === 'object' && msg !== null && 'message' in msg ? msg.message : msg;
  return typedDataLines(content).map(({ names, value }) => (
    <View key={names.join('.')} style={styles.line}>
      {names.map((name, depth) => (
        <TextView
          key={names.slice(0, depth + 1).join('.')}
          fontSize="BodyM"
          fontType="Bold"
          textAlign="Left"
          style={{ paddingLeft: depth * INDENT }}
        >
          {`${name}:`}
        </TextView>
      ))}
      <TextView fontSize="BodyM" textAlign="Left" style={{ paddingLeft: names.length * INDENT }}>
        {value}
      </TextView>
    </View>
  ));
}

const styles = StyleSheet.create({ line: { gap: Spacing.space4V } });
