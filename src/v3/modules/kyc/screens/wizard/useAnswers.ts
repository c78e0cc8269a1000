import { useEffect, useState } from 'react';
import { useSelector } from 'react-redux';
import {
  clearError,
  putAccountValidationV2,
  updateValidation as updateValidationAction,
  uploadPhotoValidation,
} from '@/api/actions/validationActions';
import { EventsManager } from '@/app/shared/analyticsNamedEvents';
import { discardPhoto } from '@/platform/discardPhoto';
import type { RootState } from '@/store/rootReducer';
import type { ValidationState } from '@/store/slices/validation';
import type { AppThunk } from '@/store/store';
import { useAppDispatch } from '@/store/useAppDispatch';
import { hideNotSentToast, showRequestFailure } from '../../services/failureMessages';
import { type Photo, preparePhoto } from '../../services/photos';
import { photoKeys } from '../../services/resume';
import type { StepName } from '../../services/schemas';
import type { StepProps } from '../../services/wizardTypes';

/** Removes the photos of documents and faces from the store when the identity check closes. */
const removePhotos = (): AppThunk => (dispatch, getState) => {
  const record = getState().validation.data;
  if (!record || !photoKeys.some((key) => record[key])) return;
  const clearedPhotos = Object.fromEntries(photoKeys.map((key) => [key, undefined]));
  dispatch(updateValidationAction({ data: { ...record, ...clearedPhotos } }));
};

/** Adds unsent answers to those that the store already has from other fields. */
const mergeTypedAnswers =
  (answers: ValidationState['typed']): AppThunk =>
  (dispatch, getState) =>
    dispatch(updateValidationAction({ typed: { ...getState().validation.typed, ...answers } }));

/** Removes sent answers from the unsent ones, because the validation record has them now. */
const removeSentAnswers =
  (sentAnswers: object): AppThunk =>
  (dispatch, getState) => {
    const { typed } = getState().validation;
    const unsentAnswers = Object.entries(typed).filter(([name]) => !(name in sentAnswers));
    dispatch(updateValidationAction({ typed: Object.fromEntries(unsentAnswers) }));
  };

/** The identity service's errors about the answers of one step, by field name. */
interface StepErrors {
  step: StepName;
  errors: Readonly<Record<string, string>>;
}

/** Sends the customer's answers, and stores the identity service's errors about single fields. */
export function useAnswers(step: StepName | undefined, setLoading: StepProps['setLoading']) {
  const dispatch = useAppDispatch();
  const validation = useSelector((state: RootState) => state.validation);
  const [stepErrors, setStepErrors] = useState<StepErrors>();

  useEffect(
    () => () => {
      dispatch(removePhotos());
    },
    [dispatch],
  );

  // Every step shows the error in the store, which may come from another step, an earlier visit or a background load.
  // biome-ignore lint/correctness/useExhaustiveDependencies: runs for each step
  useEffect(() => {
    dispatch(clearError());
  }, [step, dispatch]);

  const updateValidation = (partial: Partial<ValidationState>) => {
    dispatch(updateValidationAction(partial));
  };

  const registerStep = (stepName: string) => {
    if (validation.stepsCompleted.includes(stepName)) return;
    EventsManager.getEvents()?.validationStepEvent(stepName);
    updateValidation({ stepsCompleted: [...validation.stepsCompleted, stepName] });
  };

  const putAccountValidation: StepProps['putAccountValidation'] = async (body, part, stepName) => {
    const outcome = await dispatch(putAccountValidationV2(validation.data?.id ?? '', body, part));
    if (outcome.status !== 'done') {
      showRequestFailure(outcome);
      if (outcome.fieldErrors && step) setStepErrors({ step, errors: outcome.fieldErrors });
      return null;
    }
    dispatch(removeSentAnswers(body));
    registerStep(stepName);
    hideNotSentToast();
    return outcome.payload.data;
  };

  const uploadPhoto = async (photo: Photo, photoKey: string) => {
    setLoading(true);
    try {
      const body = await preparePhoto(photo, photoKey);
      const outcome = await dispatch(uploadPhotoValidation(validation.data?.id ?? '', body));
      if (outcome.status !== 'done') {
        showRequestFailure(outcome);
        return null;
      }
      hideNotSentToast();
      return outcome.payload.data;
    } finally {
      discardPhoto(photo.uri);
      setLoading(false);
    }
  };

  const clearErrors = (field?: string) => {
    if (validation.error) dispatch(clearError());
    if (!stepErrors) return;
    const { [field ?? '']: _correctedError, ...remainingErrors } = stepErrors.errors;
    setStepErrors({ ...stepErrors, errors: remainingErrors });
  };

  return {
    registerStep,
    updateValidation,
    saveTypedAnswers: (answers: ValidationState['typed']) => dispatch(mergeTypedAnswers(answers)),
    putAccountValidation,
    uploadPhoto,
    fieldErrors: stepErrors && stepErrors.step === step ? stepErrors.errors : {},
    clearErrors,
  };
}
