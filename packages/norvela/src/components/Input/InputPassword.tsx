import { Input, type InputProps } from './Input';

const passwordState: InputProps['inputState'] = { type: 'Password' };

export const InputPassword = (props: InputProps) => (
  <Input inputState={passwordState} enabledIconPressable {...props} />
);
