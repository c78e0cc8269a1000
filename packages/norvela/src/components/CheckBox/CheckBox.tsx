import { memo, useState } from 'react';
import { Pressable, type PressableProps, StyleSheet, View } from 'react-native';
import { NorvelaSvg } from '../../icons/NorvelaSvg';
import { TextView } from '../../text/TextView';
import type { Theme } from '../../theme/palettes';
import { useTheme } from '../../theme/ThemeProvider';
import { TouchArea } from '../TouchArea';

export const EnumCheckBox = { Large: 'Large', Small: 'Small' } as const;

const TOUCH_AREA = 44;
const BOX_RADIUS = 2;
const sizes = {
  Small: { box: 16, mark: 12, gap: 8, fontSize: 'BodyS' },
  Large: { box: 22, mark: 16, gap: 12, fontSize: 'BodyM' },
} as const;

export interface CheckBoxProps extends Omit<PressableProps, 'children' | 'onPress' | 'disabled' | 'style'> {
  type?: keyof typeof EnumCheckBox;
  /** Whether the box is checked at first. Later changes have no effect. */
  defaultValue?: boolean;
  onPress?: (checked: boolean) => void;
  disabled?: boolean;
  /**
   * Text beside the box. A press on the text toggles the box too, so a text with links must be rendered by
   * the caller.
   */
  text?: string;
}

function getBoxColors({ bg, stroke }: Theme, isChecked: boolean, disabled: boolean, pressed: boolean) {
  if (disabled)
    return { backgroundColor: isChecked ? bg.neutralDarker : undefined, borderColor: stroke.neutralLight };
  if (pressed) return { backgroundColor: bg.primaryDark, borderColor: stroke.primaryDark };
  return { backgroundColor: isChecked ? bg.primary : undefined, borderColor: stroke.primary };
}

export const CheckBox = memo(function CheckBox({
  type = 'Small',
  defaultValue = false,
  onPress,
  disabled = false,
  text,
  ...rest
}: CheckBoxProps) {
  const { theme } = useTheme();
  const [isChecked, setChecked] = useState(defaultValue);
  const { box, mark, gap, fontSize } = sizes[type];
  const hitSlop = (TOUCH_AREA - box) / 2;

  const toggle = () => {
    setChecked(!isChecked);
    onPress?.(!isChecked);
  };

  return (
    <Pressable
      role="checkbox"
      aria-checked={isChecked}
      aria-label={text}
      disabled={disabled}
      hitSlop={hitSlop}
      onPress={toggle}
      style={[styles.whole, text ? [styles.line, { gap }] : { width: box }]}
      {...rest}
    >
      {({ pressed }) => (
        <>
          <TouchArea hitSlop={hitSlop} />
          <View
            style={[
              styles.box,
              { width: box, height: box },
              getBoxColors(theme, isChecked, disabled, pressed),
            ]}
          >
            {isChecked && (
              <NorvelaSvg
                name="Check"
                width={mark}
                height={mark}
                color={{ fill: theme.textColor.neutralLighter }}
              />
            )}
          </View>
          {text && (
            <TextView fontSize={fontSize} textAlign="Left" style={styles.text}>
              {text}
            </TextView>
          )}
        </>
      )}
    </Pressable>
  );
});

const styles = StyleSheet.create({
  whole: { borderRadius: BOX_RADIUS },
  line: { alignSelf: 'stretch', flexDirection: 'row', alignItems: 'center', flexShrink: 1, minHeight: 32 },
  text: { flexShrink: 1 },
  box: { alignItems: 'center', justifyContent: 'center', borderWidth: 1, borderRadius: BOX_RADIUS },
});
