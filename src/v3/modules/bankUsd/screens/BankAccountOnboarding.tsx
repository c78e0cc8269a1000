import { Loader, NorvelaButton, Spacing, TextView } from '@zelto/norvela';
import { useEffect, useEffectEvent, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { aceptTermsAndConditions } from '@/api/actions/termsAndConditionsActions';
import { logEvent } from '@/app/shared/analytics';
import { navigationService } from '@/app/shared/navigation';
import { useCountryTranslation } from '@/app/shared/useCountryTranslation';
import { FeatureSection, useFeatures } from '@/app/shared/useFeatures';
import { requireValidation } from '@/app/shared/validationPrompt';
import { BankAccountMain } from '@/assets/drawings/landings';
import { GatewayUnavailable } from '@/components/bank/GatewayGate';
import { FeatureUnavailable } from '@/components/FeatureUnavailable';
import { Indicators } from '@/components/Indicators';
import { LoadError } from '@/components/LoadError';
import { Page } from '@/components/Page';
import { useGateways } from '@/money/gateways/useGateways';
import { resources } from '@/money/resources/resources';
import { useResources } from '@/money/resources/useResources';
import { NOT_HERE_KEY } from '@/money/usdAccount/usdAccountModel';
import { getBankAccountInfo } from '@/money/usdAccount/usdAccountRequests';
import { bankAccountUsdInfoSelector } from '@/store/selectors';
import { setBankAccountUsdInfo } from '@/store/slices/bankAccount';
import { useAppDispatch } from '@/store/useAppDispatch';
import { TermsAndConditionsBottomSheet } from '../components/TermsAndConditionsBottomSheet';
import { BankAccountModalEvents } from '../usdEvents';

const IMAGE_SIZE = 138;

/** Screen that offers a US dollar account: its benefits, and the terms to accept. */
export default function BankAccountOnboarding() {
  const { t } = useCountryTranslation();
  const dispatch = useAppDispatch();
  const { offer, isLoaded, isUnavailable, isError, load } = useOffer();
  const { isClosed } = useGateways();
  const [areTermsVisible, setTermsVisible] = useState(false);
  const { checkList } = offer.onboardinModal;
  const { id, termsAndCondLink } = offer.termsAndCond;

  const showTerms = () => {
    setTermsVisible(true);
    logEvent({ segment: { name: BankAccountModalEvents.SelectoModalDepositUsdContinue } });
  };
  const handleAccept = () => {
    setTermsVisible(false);
    navigationService.navigate('BankAccountCreate');
    return id ? dispatch(aceptTermsAndConditions(id)) : undefined;
  };

  if (isUnavailable) return <FeatureUnavailable text={t(NOT_HERE_KEY)} />;
  if (!isLoaded && isError) {
    return (
      <Page>
        <LoadError onRetry={load} />
      </Page>
    );
  }
  if (!isLoaded) return <Loader width={100} height={100} />;
  // Nobody should pay for an account that can't receive money.
  if (isClosed('bridge', 'DEPOSIT')) return <GatewayUnavailable action="DEPOSIT" />;
  return (
    <Page>
      <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.content}>
        <View style={styles.picture}>
          <BankAccountMain width={IMAGE_SIZE} height={IMAGE_SIZE} />
        </View>
        <TextView fontSize="HeadlineL" fontType="Bold" textAlign="Left" isHeading>
          {t('savings_account_terms_conditions_modal_title')}
        </TextView>
        <Indicators
          data={checkList.map(({ title, description }) => ({
            text: t(title),
            description: t(description),
            showImageIndicator: true,
          }))}
        />
      </ScrollView>
      <NorvelaButton
        testID="ob-create-usd-continue"
        buttonType="PRIMARY"
        buttonSize="LARGE"
        text={t('savings_account_terms_conditions_modal_continue')}
        onPress={() => dispatch(requireValidation('full', showTerms))}
      />
      <TermsAndConditionsBottomSheet
        visible={areTermsVisible}
        onClose={() => setTermsVisible(false)}
        onPressButton={handleAccept}
        eventName={BankAccountModalEvents.SelectModalDepositUsdTycContinue}
        termsAndCondLink={termsAndCondLink}
      />
    </Page>
  );
}

/** Loads the offer at each visit. Meanwhile the stored offer is shown. */
function useOffer() {
  const dispatch = useAppDispatch();
  const offer = useSelector(bankAccountUsdInfoSelector);
  const { isSectionEnabled } = useFeatures();
  const features = useResources(resources.features);
  const [errorKey, setErrorKey] = useState<string>();

  const load = async () => {
    setErrorKey(undefined);
    const result = await getBankAccountInfo();
    if (result.ok) dispatch(setBankAccountUsdInfo(result.data));
    else setErrorKey(result.error);
  };
  const onMount = useEffectEvent(() => {
    logEvent({ segmentView: { name: BankAccountModalEvents.ViewModalDepositUsd } });
    load();
  });
  useEffect(() => onMount(), []);

  const isSwitchedOff = features.state === 'success' && !isSectionEnabled(FeatureSection.BANK_ACCOUNT_USD);
  return {
    offer,
    // Checks the links, because a loaded offer always has them, while its checklist may be empty.
    isLoaded: offer.termsAndCond.termsAndCondLink !== undefined,
    isUnavailable: isSwitchedOff || errorKey === NOT_HERE_KEY,
    isError: errorKey !== undefined,
    load,
  };
}

const styles = StyleSheet.create({
  content: { gap: Spacing.space24V, paddingVertical: 8 },
  picture: { alignItems: 'center' },
});
