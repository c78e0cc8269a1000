import { useEffect, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useDispatch, useSelector } from 'react-redux';
import { setKycId } from '@/api/actions/accountActions';
import {
  clearError,
  getAccountValidation,
  putAccountValidationV2,
  startValidation,
  updateValidation as updateValidationAction,
  uploadPhotoValidation,
} from '@/api/actions/validationActions';
import { EventsManager } from '@/app/shared/analyticsNamedEvents';
import { openScreen } from '@/app/shared/navigation';
import { getToastNorvela } from '@/app/shared/toast';
import { discardPhoto } from '@/platform/discardPhoto';
import type { RootState } from '@/store/rootReducer';
import { hideToast } from '@/store/slices/toast';
import type { ValidationState } from '@/store/slices/validation';
import type { AppDispatch, AppThunk } from '@/store/store';
import { type Photo, preparePhoto } from '../../services/photos';
import { tellNotStarted, tellUntold } from '../../services/refusals';
import { firstOpenStep, photoKeys } from '../../services/resume';
import { getSchema, getSteps, type SchemaKind, type StepName } from '../../services/schemas';
import type { ChosenKycProvider, StepProps, WizardNavigation } from '../../services/wizardTypes';
import { getStepComponent } from './stepTable';

/** Photos of documents and faces leave with the identity check. */
const forgetPhotos = (): AppThunk => (dispatch, getState) => {
  const record = getState().validation.data;
  if (!record || !photoKeys.some((key) => record[key])) return;
  const forgotten = Object.fromEntries(photoKeys.map((key) => [key, undefined]));
  dispatch(updateValidationAction({ data: { ...record, ...forgotten } }));
};

interface FieldErrors {
  step: StepName;
  errors: Readonly<Record<string, string>>;
}

/** The state of the identity check, and what its steps may do with it. */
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
  const [refused, setRefused] = useState<FieldErrors>();
  /** One start for each time that the wizard is opened, however it ends. */
  const beginning = useRef<'pending' | 'running' | 'over'>('pending');

  const step = steps[actualStep];

  // Answers may still be on their way when the customer has gone on to something else.
  const isOpen = useRef(false);
  useEffect(() => {
    isOpen.current = true;
    return () => {
      isOpen.current = false;
      dispatch(forgetPhotos());
    };
  }, [dispatch]);

  const onExitJumio = () => {
    if (isOpen.current) openScreen('Dashboard');
  };
  const onExit = () => {
    if (!isOpen.current) return;
    if (navigation.canGoBack()) navigation.goBack();
    else openScreen('Dashboard');
  };

  const start = async (schema: SchemaKind) => {
    beginning.current = 'running';
    setLoading(true);
    const answer = await dispatch(startValidation(schema));
    const { data: started } = answer;
    beginning.current = 'over';
    const kycId = started.kyc_id;
    if (typeof kycId !== 'string') {
      dispatch(tellNotStarted(answer));
      setLoading(false);
      onExit();
      return;
    }
    // What was finished in another validation has to be looked through in this one.
    const isAnother = kycId !== account.data.kyc_id;
    if (isAnother) dispatch(updateValidationAction({ stepsCompleted: [] }));
    dispatch(setKycId(kycId));
    const loaded = await dispatch(getAccountValidation(kycId));
    if ('brivo' in started && started.brivo) {
      setShowBrivo(true);
      // Whoever leaves the page leaves the whole check: there is no step before it.
      setActualStep(0);
    } else {
      const record = loaded.ended === 'done' ? loaded.payload.data : undefined;
      const next = getSteps({ data: record });
      setSteps(next);
      setActualStep(firstOpenStep(next, record, isAnother ? [] : validation.stepsCompleted));
    }
    setLoading(false);
    dispatch(hideToast());
  };

  const onPressNext: StepProps['onPressNext'] = (country) => {
    const next = actualStep + 1;
    if (next < steps.length) setActualStep(next);
    else if (beginning.current === 'over') onExit();
    else if (beginning.current === 'pending') {
      const { validation_code, process } = validation.data ?? {};
      start(getSchema(country ?? account.data.country, validation_code, process?.status));
    }
  };

  const onPressBack = () => {
    if (actualStep > 0) setActualStep(actualStep - 1);
    else setExitMessage(true);
  };

  const updateValidation = (partial: Partial<ValidationState>) => {
    dispatch(updateValidationAction(partial));
  };

  const registerStep = (stepName: string) => {
    if (validation.stepsCompleted.includes(stepName)) return;
    EventsManager.getEvents()?.validationStepEvent(stepName);
    updateValidation({ stepsCompleted: [...validation.stepsCompleted, stepName] });
  };

  /** In place of the general words for a lost connection. */
  const tellLost = () => dispatch(getToastNorvela(dispatch, { textToast: t('validation_not_sent') }));

  const putAccountValidation: StepProps['putAccountValidation'] = async (body, part, stepName) => {
    const outcome = await dispatch(putAccountValidationV2(validation.data?.id ?? '', body, part));
    if (outcome.ended !== 'done') {
      if (outcome.ended === 'unknown') tellLost();
      tellUntold(outcome);
      if (outcome.fieldErrors && step) setRefused({ step, errors: outcome.fieldErrors });
      return null;
    }
    registerStep(stepName);
    dispatch(hideToast());
    return outcome.payload.data;
  };

  const uploadPhoto = async (photo: Photo, photoKey: string) => {
    setLoading(true);
    try {
      const body = await preparePhoto(photo, photoKey);
      const outcome = await dispatch(uploadPhotoValidation(validation.data?.id ?? '', body));
      if (outcome.ended === 'unknown') tellLost();
      tellUntold(outcome);
      if (outcome.ended !== 'done') return null;
      dispatch(hideToast());
      return outcome.payload.data;
    } finally {
      discardPhoto(photo.uri);
      setLoading(false);
    }
  };

  const forgetError = (field?: string) => {
    if (validation.error) dispatch(clearError());
    if (!refused) return;
    const { [field ?? '']: _corrected, ...others } = refused.errors;
    setRefused({ ...refused, errors: others });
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
    registerStep,
    updateValidation,
    putAccountValidation,
    uploadPhoto,
    fieldErrors: refused && refused.step === step ? refused.errors : {},
    forgetError,
  };
}
