import type { CSSProperties } from 'react';
import { useLabel } from '../../labels';
import type { Backdrop as Contract } from './Backdrop';

const fill: CSSProperties = { position: 'absolute', inset: 0 };

export const Backdrop: typeof Contract = ({ onPress }) => {
  const label = useLabel();
  return (
    // biome-ignore lint/a11y: a focusable backdrop would get the dialog's first focus. Keyboards have Escape.
    <div role="button" aria-label={label('close')} style={fill} onClick={onPress} />
  );
};
