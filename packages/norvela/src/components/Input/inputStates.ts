import type { NorvelaSvgName } from '../../icons/NorvelaSvg';
import type { TextColorKey } from '../../theme/palettes';

export const InputStateType = {
  Success: 'Success',
  Error: 'Error',
  Default: 'Default',
  Password: 'Password',
} as const;
export type InputStateType = keyof typeof InputStateType;

/** What the icon at the end of the field shows in each state. */
export type InputStageConfig = Record<InputStateType, { color: TextColorKey; icon?: NorvelaSvgName }>;
