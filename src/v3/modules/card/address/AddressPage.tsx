import { NorvelaButton, Spacing, TextView } from '@zelto/norvela';
import type { ComponentProps } from 'react';
import { StyleSheet } from 'react-native';
import { Layout } from '@/components/Layout';
import { Missing } from '@/components/Missing';
import { Page } from '@/components/Page';
import { readings } from '@/money/readings/readings';
import { useReadings } from '@/money/readings/useReadings';
import { AddressForm } from './AddressForm';

interface AddressPageProps extends ComponentProps<typeof AddressForm> {
  /** Translated, like `buttonText`. */
  subtitle?: string;
  buttonText: string;
  isDisabled: boolean;
  onContinue: () => void;
}

/** A whole screen that asks for an address. */
export function AddressPage(props: AddressPageProps) {
  const { subtitle, buttonText, isDisabled, onContinue, ...form } = props;
  const { state, retry } = useReadings(readings.provinces);
  // Every address needs a province.
  if (state !== 'known') return <Missing state={state} retry={retry} />;
  return (
    <Page isFrame>
      <Layout
        showBack={false}
        mainContainerStyle={styles.content}
        bottomComponent={
          <NorvelaButton
            buttonType="PRIMARY"
            buttonSize="LARGE"
            text={buttonText}
            disabled={isDisabled}
            onPress={onContinue}
          />
        }
      >
        {subtitle && (
          <TextView fontSize="SubheadlineM" textColor="neutralLight" textAlign="Left">
            {subtitle}
          </TextView>
        )}
        <AddressForm {...form} />
      </Layout>
    </Page>
  );
}

const styles = StyleSheet.create({
  content: { alignItems: 'stretch', gap: Spacing.space24V },
});
