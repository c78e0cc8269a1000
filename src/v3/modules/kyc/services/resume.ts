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

/** Names under which finished steps are stored in `stepsCompleted`. */
const completedNames = {
  PersonalData: 'personal_data',
  CEP: 'cep',
  AddressInfo: 'address_info',
  Occupation: 'occupation',
  RegisteredTaxPayer: 'registered_tax_payer',
  PhoneVerification: 'phone_verification',
  ActByYourself: 'act_yourself',
} as const satisfies Partial<Record<StepName, string>>;

const photosOf: Partial<Record<StepName, readonly string[]>> = {
  AddressProof: ['address_photo'],
  IdReader: ['id_photo'],
  BackIdReader: ['id_photo_2'],
  LifeProofMovements: ['life_proof_1', 'life_proof_2', 'life_proof_3'],
};

const photoSteps = Object.keys(photosOf) as StepName[];
export const photoKeys = Object.values(photosOf).flat();

/** Key of the photo that each preview step confirms. Confirmed keys are stored in `stepsCompleted`. */
const confirmedPhotos: Partial<Record<StepName, string>> = {
  AddressProofConfirm: 'address_photo',
  IdPhotoPreview: 'id_photo',
  BackIdPhotoPreview: 'id_photo_2',
};

const returnKey = (key: string) => key;

const forms: Partial<Record<StepName, (code?: string) => InputTable>> = {
  PersonalData: getInputsDataBySchema,
  AddressInfo: getInputsAddressBySchema,
  Occupation: getInputsOccupationBySchema,
};

/** Whether the record has valid answers to everything that the step asks for. */
function isAnswered(step: StepName, record: KycValidation): boolean {
  const { validation_code: code = '' } = record;
  const form = forms[step];
  if (form) {
    const inputs = createInputs(form(code), record);
    const entries = getInputsData(inputs, returnKey, schemas[code]?.country);
    return !hasErrors(getInputsErrorData(entries, needsFieldOfWork(inputs)));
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
export const inheritedSteps = (
  steps: readonly StepName[],
  record: KycValidation = {},
  hasLastEnded = false,
): StepName[] => [
  ...steps.filter((step) => step in completedNames && isAnswered(step, record)),
  // Not taken from `steps`, because most photo steps are added only once the provider is chosen.
  ...photoSteps.filter((step) => hasLastEnded && photosOf[step]?.some((key) => record[key])),
];

/**
 * Steps whose answer can be missing from the record: the question about taxes may be left open, and
 * `ActByYourself` has no field of its own. Once finished on this device, they are done even without an
 * answer.
 */
const stepsWithoutAnswer: readonly StepName[] = ['RegisteredTaxPayer', 'ActByYourself'];

export type Progress = Pick<ValidationState, 'data' | 'stepsCompleted' | 'inheritedSteps'>;

function isDone(step: StepName, laterSteps: readonly StepName[], progress: Progress): boolean {
  const { data: record = {}, stepsCompleted, inheritedSteps: inherited } = progress;
  const hasPhoto = (key: string) => Boolean(record[key]);
  const photos = photosOf[step];
  if (photos) {
    // Photos of an earlier validation are taken again: a blurred one may be why that validation was refused.
    const areNew = !inherited.includes(step) || photos.every((key) => stepsCompleted.includes(key));
    return areNew && photos.every(hasPhoto);
  }
  const confirmed = confirmedPhotos[step];
  // If a later photo exists, this one has been confirmed, possibly on another device.
  if (confirmed)
    return (
      stepsCompleted.includes(confirmed) ||
      laterSteps.some((next) => !inherited.includes(next) && photosOf[next]?.some(hasPhoto))
    );
  const names: Partial<Record<StepName, string>> = completedNames;
  const name = names[step];
  if (!name) return false;
  if (stepsCompleted.includes(name)) return stepsWithoutAnswer.includes(step) || isAnswered(step, record);
  return !inherited.includes(step) && isAnswered(step, record);
}

/**
 * Returns the index of the step where a returning customer continues, on this device or another: the first
 * unfinished one, starting at `from`.
 */
export function firstOpenStep(steps: readonly StepName[], progress: Progress, from = 0): number {
  const openIndex = steps.findIndex(
    (step, index) => index >= from && !isDone(step, steps.slice(index + 1), progress),
  );
  return openIndex < 0 ? from : openIndex;
}
