import { type PressableProps, StyleSheet, View } from 'react-native';
import { NorvelaSvg, type NorvelaSvgName } from '../../icons/NorvelaSvg';
import { useLabel } from '../../labels';
import { useTheme } from '../../theme/ThemeProvider';
import { IconButton } from '../IconButton';
import type { InputStageConfig, InputStateType } from './inputStates';

const RIPPLE = { color: 'lightgray', borderless: true };

/** Labels that tell screen readers what a press on an icon does. Other icons are announced by their name. */
const ACTION_LABELS: Partial<Record<NorvelaSvgName, 'clear' | 'paste'>> = {
  CloseCross: 'clear',
  ContentPaste: 'paste',
  Note: 'paste',
};

interface PressableIconProps extends Omit<PressableProps, 'children' | 'style' | 'disabled'> {
  inputStageConfig: InputStageConfig;
  inputState: InputStateType;
  /** If undefined, the icon can't be pressed and only shows the state. */
  handlePressIcon?: () => void;
  disabled?: boolean;
  /** If false, the icon can be pressed even while the field is disabled. */
  enabledIconPressable?: boolean;
  iconSize?: number;
}

export function PressableIcon({
  inputStageConfig,
  inputState,
  handlePressIcon,
  disabled = false,
  enabledIconPressable = false,
  iconSize = 18,
  ...rest
}: PressableIconProps) {
  const { theme } = useTheme();
  const getLabel = useLabel();

  const { color, icon } = inputStageConfig[inputState];
  const actionLabel = icon && ACTION_LABELS[icon];
  const fill = theme.textColor[color];

  return (
    <View style={[styles.place, { minWidth: iconSize, minHeight: iconSize }]}>
      {icon && handlePressIcon ? (
        <IconButton
          name={icon}
          size={iconSize}
          fill={fill}
          aria-label={actionLabel ? getLabel(actionLabel) : icon}
          disabled={disabled && enabledIconPressable}
          android_ripple={RIPPLE}
          onPress={handlePressIcon}
          {...rest}
        />
      ) : (
        <NorvelaSvg name={icon} width={iconSize} height={iconSize} color={{ fill }} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  place: { margin: 4 },
});
