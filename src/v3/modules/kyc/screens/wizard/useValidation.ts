import { useEffect, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useDispatch, useSelector } from 'react-redux';
import { setKycId } from '@/api/actions/accountActions';
import { getAccountValidation, startValidation, updateValidation } from '@/api/actions/validationActions';
import { openScreen, useCloseScreen } from '@/app/shared/navigation';
import { showToast } from '@/app/shared/toast';
import { hasEnded } from '@/lib/core/validationStatus';
import type { RootState } from '@/store/rootReducer';
import type { AppDispatch } from '@/store/store';
import { hideNotSentToast, showStartFailure } from '../../services/failureMessages';
import { firstOpenStep, inheritedSteps } from '../../services/resume';
import { getSchema, getSteps, type StepName } from '../../services/schemas';
import type { ChosenKycProvider, StepProps, WizardNavigation } from '../../services/wizardTypes';
import { getStepComponent } from './stepTable';
import { useAnswers } from './useAnswers';

/** State of the identity check, and the functions that its steps use. */
export function useValidation(navigation: WizardNavigation) {
  const { t } = useTranslation();
  const dispatch = useDispatch<AppDispatch>();
  const account = useSelector((state: RootState) => state.account);
  const countries = useSelector((state: RootState) => state.countries);
  const validation = useSelector((state: RootState) => state.validation);
  const user = useSelector((state: RootState) => state.user);

  const [loading, setLoading] = useState(false);
  const [isLoadingChoices, setLoadingChoices] = useState(false);
  const [actualStep, setActualStep] = useState(0);
  const [steps, setSteps] = useState<readonly StepName[]>([]);
  const [provider, setProvider] = useState<ChosenKycProvider | null>(null);
  const [exitMessage, setExitMessage] = useState<boolean | 'exit'>(false);
  const [showBrivo, setShowBrivo] = useState(false);
  /**
   * State of the request that starts a check. It is sent only once each time the wizard is opened, even if it
   * fails.
   */
  const startState = useRef<'pending' | 'running' | 'over'>('pending');

  const step = steps[actualStep];
  const answers = useAnswers(step, setLoading);

  // A late response must not navigate away from another screen after the customer has left the wizard.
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

  const start = async (country = account.data.country) => {
    startState.current = 'running';
    setLoading(true);
    // Loads the previous check, which decides whether a short or a full one starts now. Otherwise a short
    // check that the customer has passed would start again.
    const lastId = account.data.kyc_id;
    const lastOutcome = lastId
      ? await dispatch(getAccountValidation(lastId, { isBackground: true }))
      : undefined;
    if (lastOutcome && lastOutcome.status !== 'done') {
      startState.current = 'pending';
      setLoading(false);
      // A quiet request shows no message if it fails. One is shown here, because the customer has pressed a
      // button and is waiting.
      if (lastOutcome.status !== 'skipped') showToast(t('validation_not_sent'));
      return;
    }
    const { validation_code, process } = lastOutcome?.payload.data ?? {};
    const response = await dispatch(startValidation(getSchema(country, validation_code, process?.status)));
    const { data: started } = response;
    startState.current = 'over';
    // The service may write its ids as numbers.
    const kycId = started.kyc_id ? String(started.kyc_id) : undefined;
    if (!kycId) {
      showStartFailure(response);
      setLoading(false);
      onExit();
      return;
    }
    // The back end may start a refused check again under the same id, so the id alone doesn't show whether
    // the check is new.
    const hasLastEnded = hasEnded(process?.status);
    const isNewValidation = kycId !== String(lastId) || hasLastEnded;
    dispatch(setKycId(kycId));
    const loaded = await dispatch(getAccountValidation(kycId));
    const record = loaded.status === 'done' ? loaded.payload.data : undefined;
    const next = getSteps({ data: record });
    const progress = isNewValidation
      ? { stepsCompleted: [], inheritedSteps: inheritedSteps(next, record, hasLastEnded), typed: {} }
      : { stepsCompleted: validation.stepsCompleted, inheritedSteps: validation.inheritedSteps };
    if (isNewValidation) dispatch(updateValidation(progress));
    if ('brivo' in started && started.brivo) {
      setShowBrivo(true);
      // The web page is the first step, so that going back from it means leaving the identity check.
      setActualStep(0);
    } else {
      setSteps(next);
      setActualStep(firstOpenStep(next, { ...progress, data: record }));
    }
    setLoading(false);
    hideNotSentToast();
  };

  const onPressNext: StepProps['onPressNext'] = (country) => {
    const next = actualStep + 1;
    // Skips the choice of a country if a check has already been started, because its country can't be
    // changed. This is decided only now, because the account may load or change after the wizard has opened.
    const isCountrySettled = steps[next] === 'CountrySchema' && Boolean(account.data.kyc_id);
    if (next < steps.length && !isCountrySettled) setActualStep(next);
    else if (startState.current === 'over') onExit();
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
