import { NorvelaSvg, Spacing, TextView } from '@zelto/norvela';
import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { logEvent } from '@/app/shared/analytics';
import { navigationService, useRouteParams } from '@/app/shared/navigation';
import { Page } from '@/components/Page';
import { useBackKeyOverride } from '@/components/useBackKeyOverride';
import { useInnerSteps } from '@/components/useInnerSteps';
import { FooterButtons } from '../components/FooterButtons';
import { OpeningLoader } from '../components/OpeningLoader';
import { useGenericError } from '../useGenericError';

const IMAGE_SIZE = 140;

/** Screen that says why the US dollar account isn't open yet, and what the customer can do. */
export default function GenericError() {
  const { type, hideTextLinkButton, onPressRetrive, ...actions } = useRouteParams('GenericError');
  const [isRetrying, setRetrying] = useState(false);
  const handleRetry = async () => {
    setRetrying(true);
    await onPressRetrive?.().finally(() => setRetrying(false));
  };
  const { getDataFromType } = useGenericError({
    ...actions,
    onPressRetrive: onPressRetrive && handleRetry,
  });
  const view = getDataFromType(type);
  useBackToHome(isRetrying);
  const viewEvent = view?.viewEvent;
  useEffect(() => {
    if (viewEvent) logEvent({ segmentView: { name: viewEvent } });
  }, [viewEvent]);

  if (!view) return null;
  const { textLinkButton, ...buttons } = view.footerButtons;
  return (
    <Page>
      <ScrollView contentContainerStyle={styles.content}>
        <NorvelaSvg name={view.icon} width={IMAGE_SIZE} height={IMAGE_SIZE} />
        <TextView fontSize="HeadlineL" fontType="Bold" isHeading>
          {view.title}
        </TextView>
        <TextView fontSize="SubheadlineM" textColor="neutralLight">
          {view.subtitle}
        </TextView>
      </ScrollView>
      <FooterButtons {...buttons} textLinkButton={hideTextLinkButton ? undefined : textLinkButton} />
      {isRetrying && <OpeningLoader />}
    </Page>
  );
}

/**
 * Makes going back lead to the home screen instead of the previous step. While a payment is being sent, going
 * back does nothing.
 */
function useBackToHome(isBusy: boolean): void {
  useBackKeyOverride(navigationService.goHome, !isBusy);
  useInnerSteps({ steps: 0, back: () => undefined, isBusy });
}

const styles = StyleSheet.create({
  content: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: Spacing.space16V },
});
