import type { CSSProperties } from 'react';
import { useLabel } from '../../labels';
import type { Backdrop as Contract } from './Backdrop';

const fill: CSSProperties = { position: 'absolute', inset: 0 };

export const Backdrop: typeof Contract = ({ onPress }) => {
  const getLabel = useLabel();
  return (
    // biome-ignore lint/a11y: if focusable, it would be focused when the dialog opens. Escape also closes the dialog.
    <div role="button" aria-label={getLabel('close')} style={fill} onClick={onPress} />
  );
};
