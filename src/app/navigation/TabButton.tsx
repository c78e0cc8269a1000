import { type ButtonIcon, Spacing, TextView, useTheme } from '@zelto/norvela';
import { Pressable, StyleSheet, View } from 'react-native';

interface TabButtonProps {
  testID: string;
  icon: ButtonIcon;
  label: string;
  isFocused: boolean;
  onPress: () => void;
}

export function TabButton({ testID, icon, label, isFocused, onPress }: TabButtonProps) {
  const { theme } = useTheme();
  const color = isFocused ? 'primaryDark' : 'neutralLight';
  return (
    <Pressable
      testID={testID}
      role="tab"
      aria-selected={isFocused}
      onPress={onPress}
      onLongPress={onPress}
      style={styles.button}
    >
      <View style={styles.icon}>{icon(isFocused ? 21 : 20, theme.textColor[color])}</View>
      <TextView
        fontSize="BodyS"
        fontType="Bold"
        textAlign="Center"
        textColor={color}
        nativeProps={{ numberOfLines: 1 }}
      >
        {label}
      </TextView>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  button: { width: '100%', height: '100%', alignItems: 'center', justifyContent: 'center' },
  icon: { height: 37, justifyContent: 'center', paddingHorizontal: Spacing.space24H },
});
