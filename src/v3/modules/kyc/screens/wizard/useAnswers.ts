import { useEffect, useState } from 'react';
import { useDispatch, useSelector } from 'react-redux';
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
import type { AppDispatch, AppThunk } from '@/store/store';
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

/** Merges unsent answers into those that the store already has from other fields. */
const storeTypedAnswers =
  (answers: ValidationState['typed']): AppThunk =>
  (dispatch, getState) =>
    dispatch(updateValidationAction({ typed: { ...getState().validation.typed, ...answers } }));

/**
 * Removes sent answers from `typed`, which holds the unsent ones, because the validation record has them now.
 */
const removeSentAnswers =
  (sent: object): AppThunk =>
  (dispatch, getState) => {
    const unsentAnswers = Object.entries(getState().validation.typed).filter(([name]) => !(name in sent));
    dispatch(updateValidationAction({ typed: Object.fromEntries(unsentAnswers) }));
  };

interface FieldErrors {
  step: StepName;
  errors: Readonly<Record<string, string>>;
}

/** Sends the customer's answers, and keeps the identity service's errors about single fields. */
export function useAnswers(step: StepName | undefined, setLoading: StepProps['setLoading']) {
  const dispatch = useDispatch<AppDispatch>();
  const validation = useSelector((state: RootState) => state.validation);
  const [refused, setRefused] = useState<FieldErrors>();

  useEffect(
    () => () => {
      dispatch(removePhotos());
    },
    [dispatch],
  );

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
      if (outcome.fieldErrors && step) setRefused({ step, errors: outcome.fieldErrors });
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
      showRequestFailure(outcome);
      if (outcome.status !== 'done') return null;
      hideNotSentToast();
      return outcome.payload.data;
    } finally {
      discardPhoto(photo.uri);
      setLoading(false);
    }
  };

  const forgetError = (field?: string) => {
    if (validation.error) dispatch(clearError());
    if (!refused) return;
    const { [field ?? '']: _corrected, ...otherErrors } = refused.errors;
    setRefused({ ...refused, errors: otherErrors });
  };

  return {
    registerStep,
    updateValidation,
    keepTyped: (typed: ValidationState['typed']) => dispatch(storeTypedAnswers(typed)),
    putAccountValidation,
    uploadPhoto,
    fieldErrors: refused && refused.step === step ? refused.errors : {},
    forgetError,
  };
}
