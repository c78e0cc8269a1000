import { TextView } from '@zelto/norvela';
import { useRef } from 'react';
import { type GestureResponderEvent, StyleSheet, View } from 'react-native';

interface AlphabetStripProps {
  letters: readonly string[];
  /** Called with each letter that the finger touches or slides onto. */
  onLetter: (letter: string) => void;
}

/**
 * Strip of letters to jump within a long list. It is hidden from screen readers, since the search field is
 * easier to use with them.
 */
export function AlphabetStrip({ letters, onLetter }: AlphabetStripProps) {
  const height = useRef(1);
  const lastLetter = useRef<string>(undefined);

  const handleTouch = ({ nativeEvent }: GestureResponderEvent) => {
    const index = Math.floor((nativeEvent.locationY / height.current) * letters.length);
    const letter = letters[index];
    if (letter && letter !== lastLetter.current) onLetter(letter);
    lastLetter.current = letter;
  };

  return (
    <View
      testID="alphabet"
      aria-hidden
      onLayout={({ nativeEvent }) => {
        height.current = nativeEvent.layout.height;
      }}
      onStartShouldSetResponder={() => true}
      onResponderTerminationRequest={() => false}
      onResponderGrant={handleTouch}
      onResponderMove={handleTouch}
      onResponderRelease={() => {
        lastLetter.current = undefined;
      }}
      style={styles.strip}
    >
      {letters.map((letter) => (
        <View key={letter} style={styles.letter} pointerEvents="none">
          <TextView fontSize="BodyS" fontType="Bold" textColor="primary">
            {letter}
          </TextView>
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  strip: { width: 44, maxHeight: '100%', alignSelf: 'center' },
  /** On a small screen the letters shrink, so that all of them fit. */
  letter: { height: 24, minHeight: 0, flexShrink: 1, alignItems: 'center', justifyContent: 'center' },
});
