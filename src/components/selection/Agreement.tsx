import { CheckBox, Spacing, TextView } from '@zelto/norvela';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

interface AgreementProps {
  agreed: boolean;
  /** For whoever hears the screen: the words beside the box hold links of their own. */
  label: string;
  onChange: (agreed: boolean) => void;
  testID: string;
  children: ReactNode;
}

/** Something that the user has to agree to, with links to what it says. */
export function Agreement({ agreed, label, onChange, testID, children }: AgreementProps) {
  return (
    <View style={styles.agreement}>
      <CheckBox
        type="Large"
        defaultValue={agreed}
        onPress={onChange}
        testID={testID}
        accessibilityLabel={label}
      />
      {children}
    </View>
  );
}

export function PageLink({ onPress, children }: { onPress: () => void; children: string }) {
  return (
    <TextView fontSize="BodyM" fontType="Bold" textColor="primary" nativeProps={{ onPress, role: 'link' }}>
      {children}
    </TextView>
  );
}

const styles = StyleSheet.create({
  agreement: { flexDirection: 'row', gap: 12, width: '100%', marginTop: Spacing.space20V },
});
