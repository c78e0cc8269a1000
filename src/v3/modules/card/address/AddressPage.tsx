import { NorvelaButton, Spacing, TextView, type Theme, useThemeAwareObject } from '@zelto/norvela';
import type { ComponentProps } from 'react';
import { KeyboardAvoidingView, Platform, ScrollView, StyleSheet } from 'react-native';
import { AddressForm } from './AddressForm';

const HEADER_HEIGHT = 100;

interface AddressPageProps extends ComponentProps<typeof AddressForm> {
  /** Translated, as are the others. */
  title?: string;
  subtitle?: string;
  buttonText: string;
  isDisabled: boolean;
  onContinue: () => void;
}

/** A whole screen that asks for an address. */
export function AddressPage(props: AddressPageProps) {
  const { title, subtitle, buttonText, isDisabled, onContinue, ...form } = props;
  const look = useThemeAwareObject(createStyles);
  return (
    <KeyboardAvoidingView
      behavior="padding"
      enabled={Platform.OS === 'ios'}
      keyboardVerticalOffset={HEADER_HEIGHT}
      style={look.page}
    >
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.content}>
        {title && (
          <TextView fontSize="HeadlineL" fontType="Bold" textAlign="Left" isHeading>
            {title}
          </TextView>
        )}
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
    </KeyboardAvoidingView>
  );
}

const styles = StyleSheet.create({
  content: { gap: Spacing.space24V, paddingHorizontal: Spacing.space24H, paddingBottom: Spacing.space32V },
});

const createStyles = (theme: Theme) =>
  StyleSheet.create({ page: { flex: 1, backgroundColor: theme.bg.base } });
