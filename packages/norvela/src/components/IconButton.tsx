import { Pressable, type PressableProps, StyleSheet } from 'react-native';
import { NorvelaSvg, type NorvelaSvgName } from '../icons/NorvelaSvg';

const TOUCH_AREA = 44;

interface IconButtonProps extends Omit<PressableProps, 'children' | 'style'> {
  name: NorvelaSvgName;
  size: number;
  fill: string;
  'aria-label': string;
}

/** Icon button that takes up only the icon's size. Its touch area reaches over its neighbours' margins. */
export function IconButton({ name, size, fill, ...rest }: IconButtonProps) {
  const touchPadding = Math.max(0, (TOUCH_AREA - size) / 2);
  return (
    <Pressable
      role="button"
      style={({ pressed }) => [
        { padding: touchPadding, margin: -touchPadding, borderRadius: TOUCH_AREA / 2 },
        pressed && styles.pressed,
      ]}
      {...rest}
    >
      <NorvelaSvg name={name} width={size} height={size} color={{ fill }} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  pressed: { opacity: 0.5 },
});
