import { useNavigation } from '@react-navigation/native';
import { type Theme, useStepTitle, useThemeAwareObject } from '@zelto/norvela';
import { useEffect, useEffectEvent } from 'react';
import { StyleSheet } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { getCountries } from '@/api/actions/countriesActions';
import { logEvent } from '@/app/shared/analytics';
import { actionEvent } from '@/app/shared/analyticsEvents';
import { useRouteParams } from '@/app/shared/navigation';
import { hideValidationModal } from '@/app/shared/validationPrompt';
import { StepsProgressHeader } from '@/components/capture/StepsProgressHeader';
import { CancelConfirmation } from '@/components/modals/CancelConfirmation';
import { useBackKeyOverride, useSwipeBackOverride } from '@/components/useBackKeyOverride';
import { countriesConstants } from '@/store/constants/countriesConstants';
import { StepLoader } from '../../components/StepLoader';
import { analyticsNames, SEGMENT_EVENTS_VALIDATION } from '../../services/events';
import { getInitialSteps, getSchema } from '../../services/schemas';
import type { StepProps, WizardNavigation } from '../../services/wizardTypes';
import { ValidationWebview } from '../web/ValidationWebview';
import { useValidation } from './useValidation';

type Wizard = ReturnType<typeof useValidation>;

/**
 * Loads the countries that the exchange serves, then opens the first steps, which may ask for a country. If
 * loading fails, the wizard closes.
 */
function useFirstSteps({ countries, account, dispatch, setSteps, setLoading, onExit }: Wizard): void {
  const showFirstSteps = useEffectEvent(() => setSteps(getInitialSteps(account.data.kyc_id)));
  const loadCountries = useEffectEvent(async () => {
    if (countries.data?.first_countries) return showFirstSteps();
    setLoading(true);
    const outcome = await dispatch(getCountries());
    setLoading(false);
    if (outcome?.type === countriesConstants.SUCCESS_GET_COUNTRIES) showFirstSteps();
    else onExit();
  });
  useEffect(() => {
    // Closes a prompt to start the identity check, which would otherwise open over this screen.
    dispatch(hideValidationModal());
    loadCountries();
  }, [dispatch]);
}

/** Screen of the identity check: a wizard that shows one step at a time. */
export default function AccountValidation() {
  const navigation = useNavigation() as WizardNavigation;
  const origin = useRouteParams('AccountValidation')?.origin ?? 'email';
  const styles = useThemeAwareObject(createStyles);
  const wizard = useValidation(navigation);
  const { account, validation, user, dispatch, actualStep, steps, loading } = wizard;
  const { onPressBack, onPressExit, onExit } = wizard;
  useFirstSteps(wizard);
  useStepTitle(steps[actualStep]);

  const { Step, showHeader, onlyBack, isEnd, ...tableProps } = wizard.getActualStep();
  // The dialog that asks whether to leave needs a step under it.
  const handleBack = Step && !isEnd ? onPressExit : onExit;
  useBackKeyOverride(handleBack, !wizard.showBrivo);
  useSwipeBackOverride(handleBack, !wizard.showBrivo);

  if (!Step) return <StepLoader isFirst />;

  const country = account.data.country ?? '';
  const stepProps: StepProps = { ...wizard, origin, navigation };
  return (
    <SafeAreaView style={styles.screen}>
      {wizard.showBrivo ? (
        <ValidationWebview
          validation={validation}
          account={account}
          country={country}
          user={user}
          dispatch={dispatch}
          onExit={onExit}
          onPressBack={onPressBack}
          currentSchema={getSchema(country, validation.data?.validation_code)}
        />
      ) : (
        <>
          {showHeader && <WizardHeader wizard={wizard} onlyBack={onlyBack} />}
          <Step key={steps[actualStep]} {...stepProps} {...tableProps} />
          {(loading || wizard.isLoadingChoices) && <StepLoader />}
        </>
      )}
      <ExitConfirmation {...wizard} />
    </SafeAreaView>
  );
}

/** Header of a step. Each press is tracked with the name of the step. */
function WizardHeader({ wizard, onlyBack }: { wizard: Wizard; onlyBack?: boolean }) {
  const { account, steps, actualStep, totalSteps, onPressBack, onPressExit } = wizard;

  const trackPress = (option: 'back' | 'exit') => {
    const stepName = steps[actualStep];
    logEvent(
      actionEvent('select_kyc_event', {
        step: (stepName && analyticsNames[stepName]) ?? '',
        country_selected: account.data.country ?? '',
        option,
      }),
    );
  };
  const handleBack = () => {
    trackPress('back');
    onPressBack();
  };
  const handleExit = () => {
    trackPress('exit');
    onPressExit();
  };

  if (onlyBack) return <StepsProgressHeader onlyBack onPressBack={handleBack} />;
  return (
    <StepsProgressHeader
      actualStep={actualStep}
      totalSteps={totalSteps}
      onPressBack={handleBack}
      onPressExit={handleExit}
    />
  );
}

const trackExitAnswer = (option: string) =>
  logEvent(
    actionEvent(SEGMENT_EVENTS_VALIDATION.SELECT_KYC_ACTIVATE_OPTION, {
      step: 'confirm_exit_activate_kyc',
      option,
    }),
  );

function ExitConfirmation({ t, showBrivo, exitMessage, setExitMessage, onExit }: Wizard) {
  return (
    <CancelConfirmation
      isModalVisible={exitMessage === true}
      message={t('cancel_activation')}
      // The application keeps the answers of its own steps, but not what is typed on the web page.
      subtitle={t(showBrivo ? 'cancel_validation_subtitle' : 'validation_leave_subtitle')}
      yes_answer={t('yes_continue_validation')}
      no_answer={t('no_continue_validation')}
      toggleModal={() => {
        trackExitAnswer('cancel_exit');
        setExitMessage(false);
      }}
      proceed={() => setExitMessage('exit')}
      onModalHide={() => {
        if (exitMessage !== 'exit') return;
        onExit();
        trackExitAnswer('confirm_exit');
      }}
    />
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({ screen: { flex: 1, backgroundColor: theme.bg.base } });
