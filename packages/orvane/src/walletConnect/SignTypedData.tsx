import { Spacing, TextView } from '@zelto/norvela';
import { StyleSheet, View } from 'react-native';
import { Panel } from './Panel';
import { getTypedDataLines, type TypedData, type TypedDataLine } from './typedData';

const INDENT = 12;
/** From this depth on, names aren't indented any further, so that they stay on the screen. */
const MAX_DEPTH = 8;

const getIndent = (depth: number) => ({ paddingLeft: Math.min(depth, MAX_DEPTH) * INDENT });

/** Shows the content of typed data. The domain has a box of its own, which no field can imitate. */
export function SignTypedData({ msg }: { msg: TypedData }) {
  const { message, domain } = getTypedDataLines(msg);
  return (
    <>
      <Lines lines={message} />
      {domain.length > 0 && (
        <Panel>
          <Lines lines={domain} />
        </Panel>
      )}
    </>
  );
}

/** Shows each value below the names of the fields that lead to it. */
function Lines({ lines }: { lines: TypedDataLine[] }) {
  return lines.map(({ names, value }, index) => (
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
