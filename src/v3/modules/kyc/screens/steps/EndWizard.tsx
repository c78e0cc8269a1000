import { StackActions } from '@react-navigation/native';
import { NorvelaButton, Spacing, TextView } from '@zelto/norvela';
import { useEffect } from 'react';
import { Image, ScrollView, StyleSheet, View } from 'react-native';
import { logEvent, segmentSetup } from '@/app/shared/analytics';
import { EventsManager } from '@/app/shared/analyticsNamedEvents';
import { openScreen } from '@/app/shared/navigation';
import { isScreenAvailable } from '@/app/shared/offeredRoutes';
import { imageValidationFinal } from '@/assets/bitmaps/validation';
import { BackX } from '@/components/HeaderControls';
import { StepLoader } from '../../components/StepLoader';
import { SubmissionFailed } from '../../components/SubmissionFailed';
import { VALIDATION_EVENTS } from '../../services/events';
import { useSubmitValidation } from '../../services/useSubmitValidation';
import type { StepProps } from '../../services/wizardTypes';

const { VIEW_KYC_COMPLETE, SELECT_KYC_COMPLETE_HOME, SELECT_KYC_COMPLETE_STATUS } =
  VALIDATION_EVENTS.END_WIZARD;
const ACCOUNT_STATE = 'AccountState';

const trackCompletion = () => EventsManager.getEvents()?.completeValidationEvent();

/** Last step of a full identity check: thanks the customer and says how long the review takes. */
export function EndWizard({
  t,
  onPressNext,
  onPressBack,
  validation,
  provider,
  dispatch,
  navigation,
}: StepProps) {
  const { id = '', first_name: name } = validation.data ?? {};
  const isAlreadySent = provider?.providerName !== 'KYC';
  const { state, reason, retry } = useSubmitValidation({
    id,
    dispatch,
    isAlreadySent,
    onSent: trackCompletion,
  });
  useEffect(() => {
    segmentSetup.screen(VIEW_KYC_COMPLETE);
  }, []);

  if (state === 'sending') return <StepLoader isFirst />;
  if (state === 'error') return <SubmissionFailed reason={reason} onRetry={retry} onBack={onPressBack} />;

  const { estimatedTime } = validation;
  const estimate = estimatedTime && `${t('validation_end_wizzard_subtitle')} ${estimatedTime}. `;
  const hasAccountStateScreen = isScreenAvailable(ACCOUNT_STATE);

  const openAccountState = () => {
    logEvent(SELECT_KYC_COMPLETE_STATUS);
    navigation.dispatch(StackActions.replace(ACCOUNT_STATE));
  };
  const openHome = () => {
    logEvent(SELECT_KYC_COMPLETE_HOME);
    openScreen('Dashboard');
  };
  return (
    <View style={styles.screen}>
      <BackX onPress={() => onPressNext()} style={styles.close} />
      <ScrollView contentContainerStyle={styles.page} showsVerticalScrollIndicator={false}>
        <Image source={imageValidationFinal} alt="" resizeMode="contain" style={styles.picture} />
        <View style={styles.texts}>
          <TextView fontSize="HeadlineL" fontType="Bold" isHeading>
            {t('validation_end_wizzard_title', { name: name ?? '' })}
          </TextView>
          <TextView fontSize="SubheadlineL" fontType="Bold">
            {t('validation_end_wizzard_title2')}
          </TextView>
        </View>
        <TextView fontSize="SubheadlineM" textColor="neutralDark">
          {`${estimate}${t('validation_end_wizzard_subtitle2')}`}
        </TextView>
      </ScrollView>
      <View style={styles.buttons}>
        {hasAccountStateScreen && (
          <NorvelaButton
            buttonType="PRIMARY"
            buttonSize="LARGE"
            text={t('account_verify_title')}
            onPress={openAccountState}
            testID="btn-account-state"
          />
        )}
        <NorvelaButton
          buttonType={hasAccountStateScreen ? 'SECONDARY' : 'PRIMARY'}
          buttonSize="LARGE"
          text={t('go_dashboard')}
          onPress={openHome}
          testID="btn-go-home"
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  close: { alignSelf: 'flex-start', marginLeft: Spacing.space12H },
  page: {
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: Spacing.space16V,
    paddingHorizontal: Spacing.space24H,
  },
  picture: { width: 240, height: 210, marginBottom: Spacing.space12V },
  texts: { gap: Spacing.space4V },
  buttons: { gap: Spacing.space12V, padding: Spacing.space24H, paddingTop: Spacing.space12V },
});
