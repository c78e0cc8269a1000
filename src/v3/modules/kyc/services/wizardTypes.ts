import type { NavigationAction } from '@react-navigation/native';
import type { TFunction } from 'i18next';
import type { DetectedFace } from '@/lib/core/liveness';
import type { RootState } from '@/store/rootReducer';
import type { KycValidation, ValidationState } from '@/store/slices/validation';
import type { AppDispatch } from '@/store/store';
import type { Photo } from './photos';
import type { StepName } from './schemas';

/** The provider that checks the documents, and the address or the ids that open its page. */
export interface ChosenKycProvider {
  providerName?: string;
  providerToken?: string;
}

/** The part of the navigation object that the wizard's steps use. */
export interface WizardNavigation {
  goBack(): void;
  canGoBack(): boolean;
  dispatch(action: NavigationAction): void;
  addListener(type: 'focus' | 'blur', listener: () => void): () => void;
}

/** Props of every step of the wizard. */
export interface StepProps {
  /** Where the wizard was opened from. */
  origin: string;
  t: TFunction;
  navigation: WizardNavigation;
  account: RootState['account'];
  countries: RootState['countries'];
  validation: ValidationState;
  dispatch: AppDispatch;

  steps: readonly StepName[];
  setSteps: (steps: readonly StepName[]) => void;
  /** Counted from 0. */
  actualStep: number;
  setActualStep: (index: number) => void;
  loading: boolean;
  /** Shows a loader over the step while something is being sent. The step keeps its state. */
  setLoading: (isLoading: boolean) => void;
  /** Like `setLoading`, but for loading choices: the back key still goes back, because nothing can be lost. */
  setLoadingChoices: (isLoading: boolean) => void;
  provider: ChosenKycProvider | null;
  setProvider: (provider: ChosenKycProvider | null) => void;

  /**
   * Opens the next step. After the last step, starts the validation for `country`, or closes the wizard if
   * the validation has already been started.
   */
  onPressNext: (country?: string) => void;
  onPressBack: () => void;
  /** Asks whether to leave. */
  onPressExit: () => void;
  /** Opens the home screen, because a check at an outside provider can't be resumed halfway. */
  onExitJumio: () => void;

  registerStep: (stepName: string) => void;
  updateValidation: (partial: Partial<ValidationState>) => void;
  /** Stores the unsent values of a form, for customers who leave and come back. */
  saveTypedAnswers: (answers: Readonly<Record<string, unknown>>) => void;
  /** Saves answers. Resolves to the whole validation record, or to null if saving failed. */
  putAccountValidation: (body: object, step: string, stepName: string) => Promise<KycValidation | null>;
  uploadPhoto: (photo: Photo, photoKey: string) => Promise<KycValidation | null>;
  /** Errors of the identity service about this step, by field name. */
  fieldErrors: Readonly<Record<string, string>>;
  /** Clears the step's error message and, if `field` is passed, the error of that field. */
  clearErrors: (field?: string) => void;
}

/** Props from the step table for a step that takes or shows a photo. */
export interface PhotoStep {
  /** Translation key. */
  title?: string;
  /** Key under which the photo is uploaded. */
  fileName?: string;
  photoKey?: string;
}

/** Props from the step table for the liveness check. */
export interface LivenessCheckStep {
  /** Translation keys. Their order changes each time the application is started. */
  movements?: readonly string[];
  validateMovement?: (movement: string, face: DetectedFace) => boolean;
}

export type TableProps = PhotoStep & LivenessCheckStep;
