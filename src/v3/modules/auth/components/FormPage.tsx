import { Loader, NorvelaButton, Spacing, TextView } from '@zelto/norvela';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Layout } from '@/components/Layout';

interface FormPageProps {
  title: string;
  subtitle?: string;
  children?: ReactNode;
  buttonText: string;
  canContinue?: boolean;
  onContinue: () => void;
  buttonTestId: string;
  /** Whether a loader is shown instead of the page. */
  isBusy?: boolean;
  /** Whether the page has its own back button, for routes without the navigation stack's header. */
  showBack?: boolean;
}

/** Page with one question or message and one button to continue. */
export function FormPage({
  title,
  subtitle,
  children,
  buttonText,
  canContinue = true,
  onContinue,
  buttonTestId,
  isBusy = false,
  showBack = false,
}: FormPageProps) {
  if (isBusy) return <Loader />;
  return (
    <Layout
      showBack={showBack}
      bottomComponent={
        <NorvelaButton
          buttonType="PRIMARY"
          buttonSize="LARGE"
          text={buttonText}
          disabled={!canContinue}
          onPress={onContinue}
          testID={buttonTestId}
        />
      }
    >
      <View style={styles.texts}>
        <TextView fontType="Bold" fontSize="HeadelineM" isHeading>
          {title}
        </TextView>
        {subtitle && (
          <TextView fontSize="SubheadlineM" textColor="neutralDark">
            {subtitle}
          </TextView>
        )}
      </View>
      {children}
    </Layout>
  );
}

const styles = StyleSheet.create({
  texts: { gap: Spacing.space8V, marginBottom: Spacing.space24V },
});
