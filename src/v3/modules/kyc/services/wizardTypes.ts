import type { NavigationAction } from '@react-navigation/native';
import type { TFunction } from 'i18next';
import type { DetectedFace } from '@/lib/core/liveness';
import type { RootState } from '@/store/rootReducer';
import type { KycValidation, ValidationState } from '@/store/slices/validation';
import type { AppDispatch } from '@/store/store';
import type { Photo } from './photos';
import type { StepName } from './schemas';

/** Who looks at the documents, and what their kit needs to know. */
export interface ChosenKycProvider {
  providerName?: string;
  providerToken?: string;
}

/** The navigation of the wizard's screen, as far as its steps need it. */
export interface WizardNavigation {
  goBack(): void;
  canGoBack(): boolean;
  dispatch(action: NavigationAction): void;
  addListener(type: 'focus' | 'blur', listener: () => void): () => void;
}

/** What a step of the wizard is given. */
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
  /** Covers the step, which stays as it is, while something is being sent. */
  setLoading: (isLoading: boolean) => void;
  /** The same while the step reads what can be chosen: whoever goes back meanwhile loses nothing. */
  setReading: (isReading: boolean) => void;
  provider: ChosenKycProvider | null;
  setProvider: (provider: ChosenKycProvider | null) => void;

  /** After the last step the validation starts with the schema of `country`, or the wizard ends. */
  onPressNext: (country?: string) => void;
  onPressBack: () => void;
  /** Asks whether to leave. */
  onPressExit: () => void;
  /** To the home: an outside provider's work can't be taken up in the middle. */
  onExitJumio: () => void;

  registerStep: (stepName: string) => void;
  updateValidation: (partial: Partial<ValidationState>) => void;
  /** Keeps what stands in a form, for whoever leaves it before it is sent. */
  keepTyped: (answers: Readonly<Record<string, unknown>>) => void;
  /** Resolves with the whole record, or with null when it wasn't saved. */
  putAccountValidation: (body: object, step: string, stepName: string) => Promise<KycValidation | null>;
  uploadPhoto: (photo: Photo, photoKey: string) => Promise<KycValidation | null>;
  /** What the identity service said about single fields of this step. */
  fieldErrors: Readonly<Record<string, string>>;
  /** The user is correcting a field: what was said about it counts no longer. */
  forgetError: (field?: string) => void;
}

/** What the step table says of a step that takes or shows a photo. */
export interface PhotoStep {
  /** Translation key. */
  title?: string;
  /** Under which the photo is uploaded. */
  fileName?: string;
  photoKey?: string;
}

/** What the step table says of the life proof. */
export interface LifeProofStep {
  /** Translation keys too, in the order of this run. */
  movements?: readonly string[];
  validateMovement?: (movement: string, face: DetectedFace) => boolean;
}

export type TableProps = PhotoStep & LifeProofStep;
