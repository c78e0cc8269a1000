import { useEffect, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useDispatch, useSelector } from 'react-redux';
import { setKycId } from '@/api/actions/accountActions';
import { getAccountValidation, startValidation, updateValidation } from '@/api/actions/validationActions';
import { openScreen, useLeave } from '@/app/shared/navigation';
import { showToast } from '@/app/shared/toast';
import { hasEnded } from '@/lib/core/validationStatus';
import type { RootState } from '@/store/rootReducer';
import type { AppDispatch } from '@/store/store';
import { takeBackUntold, tellNotStarted } from '../../services/refusals';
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
  const [reading, setReading] = useState(false);
  const [actualStep, setActualStep] = useState(0);
  const [steps, setSteps] = useState<readonly StepName[]>([]);
  const [provider, setProvider] = useState<ChosenKycProvider | null>(null);
  const [exitMessage, setExitMessage] = useState<boolean | 'exit'>(false);
  const [showBrivo, setShowBrivo] = useState(false);
  /** Progress of the start request, which is sent once each time the wizard is opened, even if it fails. */
  const beginning = useRef<'pending' | 'running' | 'over'>('pending');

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

  const leave = useLeave();
  const onExitJumio = () => {
    if (isOpen.current) openScreen('Dashboard');
  };
  const onExit = () => {
    if (!isOpen.current) return;
    if (navigation.canGoBack()) leave();
    else openScreen('Dashboard');
  };

  const start = async (country = account.data.country) => {
    beginning.current = 'running';
    setLoading(true);
    // The previous check decides which one starts now. Without it, a check that was passed would start again.
    const lastId = account.data.kyc_id;
    const last = lastId ? await dispatch(getAccountValidation(lastId, { isQuiet: true })) : undefined;
    if (last && last.ended !== 'done') {
      beginning.current = 'pending';
      setLoading(false);
      // The request is quiet, so its failure is reported here: the customer has pressed a button.
      if (last.ended !== 'skipped') showToast(t('validation_not_sent'));
      return;
    }
    const { validation_code, process } = last?.payload.data ?? {};
    const answer = await dispatch(startValidation(getSchema(country, validation_code, process?.status)));
    const { data: started } = answer;
    beginning.current = 'over';
    // The service may write its ids as numbers.
    const kycId = started.kyc_id ? String(started.kyc_id) : undefined;
    if (!kycId) {
      tellNotStarted(answer);
      setLoading(false);
      onExit();
      return;
    }
    // A check that was refused may be opened again with the same id.
    const hasLastEnded = hasEnded(process?.status);
    const isAnother = kycId !== String(lastId) || hasLastEnded;
    dispatch(setKycId(kycId));
    const loaded = await dispatch(getAccountValidation(kycId));
    const record = loaded.ended === 'done' ? loaded.payload.data : undefined;
    const next = getSteps({ data: record });
    const progress = isAnother
      ? { stepsCompleted: [], inheritedSteps: inheritedSteps(next, record, hasLastEnded), typed: {} }
      : { stepsCompleted: validation.stepsCompleted, inheritedSteps: validation.inheritedSteps };
    if (isAnother) dispatch(updateValidation(progress));
    if ('brivo' in started && started.brivo) {
      setShowBrivo(true);
      // The web page has no step before it: going back there means leaving the identity check.
      setActualStep(0);
    } else {
      setSteps(next);
      setActualStep(firstOpenStep(next, { ...progress, data: record }));
    }
    setLoading(false);
    takeBackUntold();
  };

  const onPressNext: StepProps['onPressNext'] = (country) => {
    const next = actualStep + 1;
    // Skips the choice of a country if a check has begun, because its country is fixed. The account, which
    // knows that, may load or change after the wizard has opened.
    const isCountrySettled = steps[next] === 'CountrySchema' && Boolean(account.data.kyc_id);
    if (next < steps.length && !isCountrySettled) setActualStep(next);
    else if (beginning.current === 'over') onExit();
    else if (beginning.current === 'pending') start(country);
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
    reading,
    provider,
    exitMessage,
    showBrivo,
    setActualStep,
    setSteps,
    setLoading,
    setReading,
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
