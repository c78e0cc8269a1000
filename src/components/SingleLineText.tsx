import { TextView, type TextViewProps } from '@zelto/norvela';

const shrinkToFit = { numberOfLines: 1, adjustsFontSizeToFit: true, minimumFontScale: 0.4 };
/** With hidden overflow, the last digit would be cut off when the space is a fraction of a pixel too narrow. */
const visibleOverflow = { overflow: 'visible' } as const;

/** Text on one line that shrinks to fit its place, so that an amount is never cut off. */
export const SingleLineText = ({ nativeProps, style, ...textProps }: TextViewProps) => (
  <TextView
    nativeProps={{ ...shrinkToFit, ...nativeProps }}
    style={[visibleOverflow, style]}
    {...textProps}
  />
);
