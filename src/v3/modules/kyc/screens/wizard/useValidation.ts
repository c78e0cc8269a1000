import { useEffect, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useSelector } from 'react-redux';
import { setKycId } from '@/api/actions/accountActions';
import { getAccountValidation, startValidation, updateValidation } from '@/api/actions/validationActions';
import { openScreen, useCloseScreen } from '@/app/shared/navigation';
import { showToast } from '@/app/shared/toast';
import { needsValidation } from '@/app/shared/validationPrompt';
import { hasValidationEnded, statusCodes } from '@/lib/core/identityCheckStatus';
import type { RootState } from '@/store/rootReducer';
import type { KycValidation } from '@/store/slices/validation';
import { useAppDispatch } from '@/store/useAppDispatch';
import { hideNotSentToast, showStartFailure } from '../../services/failureMessages';
import { findFirstOpenStep, getInheritedSteps } from '../../services/resume';
import { getSchema, getSteps, type StepName } from '../../services/schemas';
import type { ChosenKycProvider, StepProps, WizardNavigation } from '../../services/wizardTypes';
import { getStepComponent } from './stepTable';
import { useAnswers } from './useAnswers';

interface StartInfo {
  isNew: boolean;
  /** Whether the customer's previous validation has passed, failed or expired. */
  hasPreviousEnded: boolean;
  /** Whether the validation takes place on a web page instead of the wizard's steps. */
  isOnWebPage: boolean;
}

/** State of the identity check, and the functions that its steps use. */
export function useValidation(navigation: WizardNavigation) {
  const { t } = useTranslation();
  const dispatch = useAppDispatch();
  const account = useSelector((state: RootState) => state.account);
  const countries = useSelector((state: RootState) => state.countries);
  const validation = useSelector((state: RootState) => state.validation);
  const user = useSelector((state: RootState) => state.user);

  const [loading, setLoading] = useState(false);
  const [isLoadingChoices, setLoadingChoices] = useState(false);
  const [actualStep, setActualStep] = useState(0);
  const [steps, setSteps] = useState<readonly StepName[]>([]);
  const [provider, setProvider] = useState<ChosenKycProvider | null>(null);
  /**
   * Whether the dialog that asks for confirmation to leave is open. "exit" if the customer has confirmed: the
   * wizard closes as soon as the dialog is hidden.
   */
  const [exitMessage, setExitMessage] = useState<boolean | 'exit'>(false);
  const [showBrivo, setShowBrivo] = useState(false);
  /**
   * State of the request that starts a validation. The request is sent only once each time the wizard is
   * opened, even if it fails.
   */
  const startState = useRef<'pending' | 'running' | 'finished'>('pending');

  const step = steps[actualStep];
  const answers = useAnswers(step, setLoading);

  // A stale response must not navigate away from another screen after the customer has left the wizard.
  const isOpen = useRef(false);
  useEffect(() => {
    isOpen.current = true;
    return () => {
      isOpen.current = false;
    };
  }, []);

  const closeScreen = useCloseScreen();
  const onExitJumio = () => {
    if (isOpen.current) openScreen('Dashboard');
  };
  const onExit = () => {
    if (!isOpen.current) return;
    if (navigation.canGoBack()) closeScreen();
    else openScreen('Dashboard');
  };

  /** Opens a started validation: its web page, or its first unfinished step. */
  const openValidation = (
    record: KycValidation | undefined,
    { isNew, hasPreviousEnded, isOnWebPage }: StartInfo,
  ) => {
    const validationSteps = getSteps({ data: record });
    const progress = isNew
      ? {
          stepsCompleted: [],
          inheritedSteps: getInheritedSteps(validationSteps, record, hasPreviousEnded),
          typed: {},
        }
      : { stepsCompleted: validation.stepsCompleted, inheritedSteps: validation.inheritedSteps };
    if (isNew) dispatch(updateValidation(progress));

    if (isOnWebPage) {
      setShowBrivo(true);
      // The web page is the first step, so that going back from it means leaving the identity check.
      setActualStep(0);
      return;
    }
    setSteps(validationSteps);
    setActualStep(findFirstOpenStep(validationSteps, { ...progress, data: record }));
  };

  const start = async (country = account.data.country) => {
    startState.current = 'running';
    setLoading(true);

    // The previous validation decides whether a short or a full validation starts now. Without it, a passed
    // short validation would start again.
    const previousId = account.data.kyc_id;
    const previousOutcome = previousId
      ? await dispatch(getAccountValidation(previousId, { isBackground: true }))
      : undefined;
    if (previousOutcome && previousOutcome.status !== 'done' && !previousOutcome.isRecordRefused) {
      startState.current = 'pending';
      setLoading(false);
      // A background request shows no message if it fails, but the customer has pressed a button and is
      // waiting.
      if (previousOutcome.status !== 'skipped') showToast(t('validation_not_sent'));
      return;
    }
    const previousRecord =
      previousOutcome?.status === 'done' ? previousOutcome.payload.data : validation.data;
    const previousStatus = previousRecord?.process?.status;

    const schema = getSchema(country, previousRecord?.validation_code, previousStatus);
    const response = await dispatch(startValidation(schema));
    startState.current = 'finished';
    const startedValidation = response.data;
    // The service may write its ids as numbers.
    const kycId = startedValidation.kyc_id ? String(startedValidation.kyc_id) : undefined;
    if (!kycId) {
      const isVerified = previousStatus === statusCodes.ok && !needsValidation({ account }, 'full');
      showStartFailure(response, { isVerified });
      setLoading(false);
      onExit();
      return;
    }

    // The back end may start a refused validation again under the same id, so the id alone doesn't show
    // whether the validation is new.
    const hasPreviousEnded = hasValidationEnded(previousStatus);
    const isNew = kycId !== String(previousId) || hasPreviousEnded;
    const isOnWebPage = 'brivo' in startedValidation && Boolean(startedValidation.brivo);
    dispatch(setKycId(kycId));
    const recordOutcome = await dispatch(getAccountValidation(kycId));
    const record = recordOutcome.status === 'done' ? recordOutcome.payload.data : undefined;
    openValidation(record, { isNew, hasPreviousEnded, isOnWebPage });
    setLoading(false);
    hideNotSentToast();
  };

  const onPressNext: StepProps['onPressNext'] = (country) => {
    const nextStep = actualStep + 1;
    // Skips the choice of a country if a validation has already been started, because its country can't be
    // changed. This is decided only now, because the account may load or change after the wizard has opened.
    const isCountryFixed = steps[nextStep] === 'CountrySchema' && Boolean(account.data.kyc_id);
    if (nextStep < steps.length && !isCountryFixed) setActualStep(nextStep);
    else if (startState.current === 'finished') onExit();
    else if (startState.current === 'pending') start(country);
  };

  const onPressBack = () => {
    if (actualStep > 0) setActualStep(actualStep - 1);
    else setExitMessage(true);
  };

  return {
    account,
    countries,
    validation,
    user,
    dispatch,
    t,
    actualStep,
    steps,
    totalSteps: steps.length,
    loading,
    isLoadingChoices,
    provider,
    exitMessage,
    showBrivo,
    setActualStep,
    setSteps,
    setLoading,
    setLoadingChoices,
    setProvider,
    setExitMessage,
    getActualStep: () => getStepComponent(step),
    onPressNext,
    onPressBack,
    onPressExit: () => setExitMessage(true),
    onExit,
    onExitJumio,
    ...answers,
  };
}
