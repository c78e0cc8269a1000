import { NorvelaButton, Spacing, TextView } from '@zelto/norvela';
import { useEffect, useState } from 'react';
import { Linking, StyleSheet } from 'react-native';
import { quessaData } from '@/api/actions/premiumActions';
import { aceptTermsAndConditions } from '@/api/actions/termsAndConditionsActions';
import { segmentSetup } from '@/app/shared/analytics';
import { useCloseScreen } from '@/app/shared/navigation';
import { useCountryTranslation } from '@/app/shared/useCountryTranslation';
import { requireValidation } from '@/app/shared/validationPrompt';
import { Indicators } from '@/components/Indicators';
import { Layout } from '@/components/Layout';
import { Agreement, PageLink } from '@/components/selection/Agreement';
import { ZeltoSvgIcon } from '@/components/ZeltoSvgIcon';
import type { TycSummary } from '@/store/slices/termsAndConditions';
import { useAppDispatch } from '@/store/useAppDispatch';

/** Id of the programme's terms in the terms service. */
const TERMS_ID = 24;
/** The delay lets the customer see the button react before the screen closes. */
const CLOSE_DELAY_MS = 500;

/** Screen that welcomes the customer to the premium programme. Shown until they have accepted its terms. */
export default function QuessaOnboardingScreen() {
  const { t } = useCountryTranslation();
  const dispatch = useAppDispatch();
  const [isAgreed, setAgreed] = useState(false);
  const [terms, setTerms] = useState<TycSummary>();
  const [isClosing, setClosing] = useState(false);
  const closeScreen = useCloseScreen();

  useEffect(() => {
    segmentSetup.screen('view_quessa_onboarding_screen');
    dispatch(quessaData()).then(setTerms);
  }, [dispatch]);

  const acceptTerms = () => {
    // Disables the button, because a second press would accept the terms again.
    setClosing(true);
    segmentSetup.track('select_quessa_onboarding_continue_button');
    setTimeout(closeScreen, CLOSE_DELAY_MS);
    return dispatch(aceptTermsAndConditions(TERMS_ID));
  };
  const openTerms = () => {
    if (terms?.link) Linking.openURL(terms.link).catch(() => undefined);
  };
  const benefits = [
    t('zelto_quessa_onboarding_screen_indicators_1_title'),
    t('zelto_quessa_onboarding_screen_indicators_2_title'),
    t('zelto_quessa_onboarding_screen_indicators_3_title'),
  ];

  return (
    <Layout
      showBack={false}
      mainContainerStyle={styles.page}
      showBottomComponentAbove
      bottomComponentContainerStyle={styles.footer}
      bottomComponent={
        <>
          <Agreement
            testID="quessa-confirm-checkbox"
            agreed={isAgreed}
            label={`${t('tyc_tile_part_one')} ${t('tyc_title_part_two')}`}
            onChange={setAgreed}
          >
            <TextView fontSize="BodyM" textAlign="Left" style={styles.words}>
              {`${t('tyc_tile_part_one')} `}
              <PageLink onPress={openTerms}>{t('tyc_title_part_two')}</PageLink>
            </TextView>
          </Agreement>
          <NorvelaButton
            buttonType="PRIMARY"
            buttonSize="LARGE"
            text={t('savings_account_terms_conditions_modal_continue')}
            disabled={!isAgreed || isClosing}
            onPress={() => dispatch(requireValidation('full', acceptTerms))}
            testID="btn-continue-quessa"
          />
        </>
      }
    >
      <ZeltoSvgIcon name="ZeltoQuessaOnboardingScreen" width={200} height={200} />
      <TextView fontSize="HeadlineL" fontType="Bold" isHeading>
        {t('zelto_quessa_onboarding_screen_title')}
      </TextView>
      <Indicators data={benefits.map((text) => ({ text, showImageIndicator: true }))} />
    </Layout>
  );
}

const styles = StyleSheet.create({
  page: { gap: Spacing.space16V },
  footer: { gap: Spacing.space20V, paddingTop: 0 },
  words: { flex: 1 },
});
