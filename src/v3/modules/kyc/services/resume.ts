import type { KycValidation, ValidationState } from '@/store/slices/validation';
import { createInputs, getInputsData, getInputsErrorData, hasErrors, needsFieldOfWork } from './formModel';
import type { InputTable } from './inputTables';
import {
  getInputsAddressBySchema,
  getInputsDataBySchema,
  getInputsOccupationBySchema,
  type StepName,
  schemas,
} from './schemas';

/** Names under which completed steps are stored in `stepsCompleted`. */
const completedNames: Partial<Record<StepName, string>> = {
  PersonalData: 'personal_data',
  CEP: 'cep',
  AddressInfo: 'address_info',
  Occupation: 'occupation',
  RegisteredTaxPayer: 'registered_tax_payer',
  PhoneVerification: 'phone_verification',
  ActByYourself: 'act_yourself',
};

/** Keys under which the record has the photos of a step. */
const photoKeysByStep: Partial<Record<StepName, readonly string[]>> = {
  AddressProof: ['address_photo'],
  IdReader: ['id_photo'],
  BackIdReader: ['id_photo_2'],
  LifeProofMovements: ['life_proof_1', 'life_proof_2', 'life_proof_3'],
};

const photoSteps = Object.keys(photoKeysByStep) as StepName[];
export const photoKeys = Object.values(photoKeysByStep).flat();

/** Key of the photo that each preview step confirms. Confirmed keys are stored in `stepsCompleted`. */
const previewedPhotoKeys: Partial<Record<StepName, string>> = {
  AddressProofConfirm: 'address_photo',
  IdPhotoPreview: 'id_photo',
  BackIdPhotoPreview: 'id_photo_2',
};

/** Replaces the translation function where only the existence of an error matters, not its text. */
const skipTranslation = (key: string) => key;

const formTables: Partial<Record<StepName, (code?: string) => InputTable>> = {
  PersonalData: getInputsDataBySchema,
  AddressInfo: getInputsAddressBySchema,
  Occupation: getInputsOccupationBySchema,
};

/** Whether the record has valid answers to everything that the step asks for. */
function isAnswered(step: StepName, record: KycValidation): boolean {
  const { validation_code = '' } = record;
  const getFormTable = formTables[step];
  if (getFormTable) {
    const inputs = createInputs(getFormTable(validation_code), record);
    const fields = getInputsData(inputs, skipTranslation, schemas[validation_code]?.country);
    return !hasErrors(getInputsErrorData(fields, needsFieldOfWork(inputs)));
  }
  switch (step) {
    case 'RegisteredTaxPayer':
      return typeof record.registered_tax_payer === 'boolean';
    case 'CEP':
      return Boolean(record.postal_code);
    case 'PhoneVerification':
      return Boolean(record.phone);
    // `ActByYourself`: the record has one field for all declarations, so it can't tell whether this one was
    // made. On another device the customer makes it again.
    default:
      return false;
  }
}

/**
 * Returns the steps that already have answers from an earlier validation, which the customer still has to
 * review. Steps with photos are included only if that validation has ended. Otherwise the photos belong to
 * the current validation and were taken on another device.
 */
export const getInheritedSteps = (
  steps: readonly StepName[],
  record: KycValidation = {},
  hasPreviousEnded = false,
): StepName[] => [
  ...steps.filter((step) => step in completedNames && isAnswered(step, record)),
  // Not taken from `steps`, because most photo steps are added only once the provider is chosen.
  ...photoSteps.filter((step) => hasPreviousEnded && photoKeysByStep[step]?.some((key) => record[key])),
];

/**
 * Steps whose answer can be missing from the record: the question about taxes may be left open, and
 * `ActByYourself` has no field of its own. Once completed on this device, these steps are done even without
 * an answer.
 */
const stepsWithoutAnswer: readonly StepName[] = ['RegisteredTaxPayer', 'ActByYourself'];

export type Progress = Pick<ValidationState, 'data' | 'stepsCompleted' | 'inheritedSteps'>;

function isDone(step: StepName, laterSteps: readonly StepName[], progress: Progress): boolean {
  const { data: record = {}, stepsCompleted } = progress;
  const isInherited = (name: StepName) => progress.inheritedSteps.includes(name);
  const hasPhoto = (key: string) => Boolean(record[key]);

  const stepPhotoKeys = photoKeysByStep[step];
  if (stepPhotoKeys) {
    // Photos of an earlier validation are taken again: a blurred one may be why that validation was refused.
    const hasNewPhotos = !isInherited(step) || stepPhotoKeys.every((key) => stepsCompleted.includes(key));
    return hasNewPhotos && stepPhotoKeys.every(hasPhoto);
  }

  const previewedPhotoKey = previewedPhotoKeys[step];
  if (previewedPhotoKey) {
    if (stepsCompleted.includes(previewedPhotoKey)) return true;
    // If a later photo exists, this one has been confirmed, possibly on another device.
    return laterSteps.some((later) => !isInherited(later) && photoKeysByStep[later]?.some(hasPhoto));
  }

  const completedName = completedNames[step];
  if (!completedName) return false;
  const isCompleted = stepsCompleted.includes(completedName);
  if (isCompleted && stepsWithoutAnswer.includes(step)) return true;
  // Answers of an earlier validation count only after the customer has reviewed them.
  return (isCompleted || !isInherited(step)) && isAnswered(step, record);
}

/**
 * Returns the index of the step where a returning customer continues, on this device or another: the first
 * unfinished one, starting at `from`.
 */
export function findFirstOpenStep(steps: readonly StepName[], progress: Progress, from = 0): number {
  const openIndex = steps.findIndex(
    (step, index) => index >= from && !isDone(step, steps.slice(index + 1), progress),
  );
  return openIndex < 0 ? from : openIndex;
}
