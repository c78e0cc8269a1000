import { TextView, type TextViewProps } from '@zelto/norvela';

/** What is wrong with the field above; spoken as soon as it shows. */
export function FieldError({ children, textAlign }: Pick<TextViewProps, 'children' | 'textAlign'>) {
  return (
    <TextView fontSize="BodyM" textColor="error" textAlign={textAlign} nativeProps={{ role: 'alert' }}>
      {children}
    </TextView>
  );
}
