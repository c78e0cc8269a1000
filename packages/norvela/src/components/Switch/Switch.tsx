import { memo, useEffect, useEffectEvent, useState } from 'react';
import {
  Pressable,
  type PressableProps,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import Animated, { Easing, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { NorvelaSvg } from '../../icons/NorvelaSvg';
import type { BgKey } from '../../theme/palettes';
import { useTheme } from '../../theme/ThemeProvider';
import { useExclusivePress } from '../presses/useExclusivePress';
import { TouchArea } from '../TouchArea';
import { BORDER_SIZE, CIRCLE_DIAMETER, SWITCH_SIZE } from './switchSizes';

const KNOB_DISTANCE = SWITCH_SIZE.width - 2 * BORDER_SIZE - CIRCLE_DIAMETER;
const SLIDE = { duration: 200, easing: Easing.inOut(Easing.ease) };

export interface SwitchProps extends Omit<PressableProps, 'children' | 'style' | 'disabled'> {
  /** Whether the switch is on at first. Later changes have no effect. */
  defaultValue?: boolean;
  /** If it returns a promise, the switch can't be changed again until the promise has settled. */
  onValueChange?: (value: boolean) => unknown;
  disabled?: boolean;
  /** Turns the switch on and locks it there. */
  activeDisabled?: boolean;
  /** Style of the track. */
  style?: StyleProp<ViewStyle>;
}

function getTrackColor(isOn: boolean, { disabled, activeDisabled }: SwitchProps): BgKey {
  if (disabled) return isOn ? 'primaryLighter' : 'neutralDark';
  if (activeDisabled) return isOn ? 'primaryLighter' : 'base';
  return isOn ? 'primary' : 'neutralDarker';
}

export const Switch = memo(function Switch({
  defaultValue = true,
  onValueChange,
  disabled = false,
  activeDisabled = false,
  style,
  ...rest
}: SwitchProps) {
  const { theme } = useTheme();
  const [isOn, setOn] = useState(defaultValue);
  /** Position of the knob, from 0 for off to 1 for on. */
  const position = useSharedValue(0);
  const isLocked = disabled || activeDisabled;
  const trackColor = getTrackColor(isOn, { disabled, activeDisabled });

  const lockOn = useEffectEvent(() => {
    setOn(true);
    onValueChange?.(true);
  });
  useEffect(() => {
    if (activeDisabled) lockOn();
  }, [activeDisabled]);

  useEffect(() => {
    position.set(withTiming(isOn ? 1 : 0, SLIDE));
  }, [isOn, position]);
  const knobStyle = useAnimatedStyle(() => ({ transform: [{ translateX: position.get() * KNOB_DISTANCE }] }));

  const { run: toggle, isCoolingDown } = useExclusivePress(() => {
    if (isLocked) return undefined;
    setOn(!isOn);
    return onValueChange?.(!isOn);
  });

  return (
    <Pressable
      role="switch"
      aria-checked={isOn}
      disabled={isLocked}
      pointerEvents={isCoolingDown ? 'none' : 'auto'}
      hitSlop={HIT_SLOP}
      onPress={toggle}
      style={({ pressed }) => [styles.touch, pressed && styles.pressed]}
      {...rest}
    >
      <TouchArea hitSlop={HIT_SLOP} />
      <View style={[styles.track, { backgroundColor: theme.bg[trackColor] }, style]}>
        <Animated.View style={[styles.knob, { backgroundColor: theme.bg.neutralLightest }, knobStyle]}>
          {isOn && <NorvelaSvg name="Check" width={10} height={10} color={{ fill: theme.bg[trackColor] }} />}
        </Animated.View>
      </View>
    </Pressable>
  );
});

/** Points to add above and below the track for a touch area of 44 points. */
const HIT_SLOP = (44 - SWITCH_SIZE.height) / 2;

const styles = StyleSheet.create({
  touch: { width: SWITCH_SIZE.width, borderRadius: SWITCH_SIZE.height / 2 },
  pressed: { opacity: 0.5 },
  track: { ...SWITCH_SIZE, borderRadius: SWITCH_SIZE.height / 2, justifyContent: 'center' },
  knob: {
    width: CIRCLE_DIAMETER,
    height: CIRCLE_DIAMETER,
    borderRadius: CIRCLE_DIAMETER / 2,
    margin: BORDER_SIZE,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
