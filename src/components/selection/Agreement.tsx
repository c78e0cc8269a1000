import { CheckBox, Spacing, TextView } from '@zelto/norvela';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

interface AgreementProps {
  agreed: boolean;
  /** Label for screen readers. The visible text stands outside the check box, as it can contain links. */
  label: string;
  onChange: (agreed: boolean) => void;
  testID: string;
  children: ReactNode;
}

/** Check box with a text that the customer has to agree to. The text may link to the terms. */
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
