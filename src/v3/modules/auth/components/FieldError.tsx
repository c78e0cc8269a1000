import { TextView, type TextViewProps } from '@zelto/norvela';

/** Error message for the field above it. Screen readers announce it as soon as it appears. */
export function FieldError({ children, textAlign }: Pick<TextViewProps, 'children' | 'textAlign'>) {
  return (
    <TextView fontSize="BodyM" textColor="error" textAlign={textAlign} nativeProps={{ role: 'alert' }}>
      {children}
    </TextView>
  );
}
