import { NorvelaButton, Spacing, TextView } from '@zelto/norvela';
import type { ComponentProps } from 'react';
import { StyleSheet } from 'react-native';
import { Layout } from '@/components/Layout';
import { LoadingOrError } from '@/components/LoadingOrError';
import { Page } from '@/components/Page';
import { resources } from '@/money/resources/resources';
import { useResources } from '@/money/resources/useResources';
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
  const { subtitle, buttonText, isDisabled, onContinue, ...formProps } = props;
  const { state, retry } = useResources(resources.provinces);

  // Every address needs a province, so the form isn't shown until the provinces are loaded.
  if (state !== 'success') return <LoadingOrError state={state} retry={retry} />;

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
        <AddressForm {...formProps} />
      </Layout>
    </Page>
  );
}

const styles = StyleSheet.create({
  content: { alignItems: 'stretch', gap: Spacing.space24V },
});
