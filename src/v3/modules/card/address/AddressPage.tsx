import { NorvelaButton, Spacing, TextView, type Theme, useThemeAwareObject } from '@zelto/norvela';
import type { ComponentProps } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { AddressForm } from './AddressForm';

interface AddressPageProps extends ComponentProps<typeof AddressForm> {
  /** Translated, as are the others. */
  subtitle?: string;
  buttonText: string;
  isDisabled: boolean;
  onContinue: () => void;
}

/** A whole screen that asks for an address. */
export function AddressPage(props: AddressPageProps) {
  const { subtitle, buttonText, isDisabled, onContinue, ...form } = props;
  const look = useThemeAwareObject(createStyles);
  return (
    <ScrollView style={look.page} keyboardShouldPersistTaps="handled" contentContainerStyle={styles.content}>
      {subtitle && (
        <TextView fontSize="SubheadlineM" textColor="neutralLight" textAlign="Left">
          {subtitle}
        </TextView>
      )}
      <AddressForm {...form} />
      <NorvelaButton
        buttonType="PRIMARY"
        buttonSize="LARGE"
        text={buttonText}
        disabled={isDisabled}
        onPress={onContinue}
      />
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  content: { gap: Spacing.space24V, paddingHorizontal: Spacing.space24H, paddingBottom: Spacing.space32V },
});

const createStyles = (theme: Theme) =>
  StyleSheet.create({ page: { flex: 1, backgroundColor: theme.bg.base } });
