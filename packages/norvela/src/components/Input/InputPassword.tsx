import { Input, type InputProps } from './Input';

const hidden: InputProps['inputState'] = { type: 'Password' };

export const InputPassword = (props: InputProps) => (
  <Input inputState={hidden} enabledIconPressable {...props} />
);
