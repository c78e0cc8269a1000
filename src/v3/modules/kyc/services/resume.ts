import type { KycValidation, ValidationState } from '@/store/slices/validation';
import { asksOtherActivity, getInputsData, getInputsErrorData, hasErrors, openInputs } from './formModel';
import type { InputTable } from './inputTables';
import {
  getInputsAddressBySchema,
  getInputsDataBySchema,
  getInputsOccupationBySchema,
  type StepName,
  schemas,
} from './schemas';

/** The name under which each finished step is remembered. */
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

/** A photo is confirmed on the step after the camera's, and remembered by its key. */
const confirmedPhotos: Partial<Record<StepName, string>> = {
  AddressProofConfirm: 'address_photo',
  IdPhotoPreview: 'id_photo',
  BackIdPhotoPreview: 'id_photo_2',
};

const inKeys = (key: string) => key;

const forms: Partial<Record<StepName, (code?: string) => InputTable>> = {
  PersonalData: getInputsDataBySchema,
  AddressInfo: getInputsAddressBySchema,
  Occupation: getInputsOccupationBySchema,
};

/** Whether the record holds what the step asks for. */
function isAnswered(step: StepName, record: KycValidation): boolean {
  const { validation_code: code = '' } = record;
  const form = forms[step];
  if (form) {
    const inputs = openInputs(form(code), record);
    const entries = getInputsData(inputs, inKeys, schemas[code]?.country);
    return !hasErrors(getInputsErrorData(entries, asksOtherActivity(inputs)));
  }
  switch (step) {
    case 'RegisteredTaxPayer':
      return typeof record.registered_tax_payer === 'boolean';
    case 'CEP':
      return Boolean(record.postal_code);
    case 'PhoneVerification':
      return Boolean(record.phone);
    // The record says of every declaration alike that one was made: on another device this one is made again.
    default:
      return false;
  }
}

/**
 * The steps that a new validation has answers to from an earlier one: the customer still has to look through them. Photos are
 * of an earlier one only if that has ended: others have been taken on another device.
 */
export const inheritedSteps = (
  steps: readonly StepName[],
  record: KycValidation = {},
  hasLastEnded = false,
): StepName[] => [
  ...steps.filter((step) => step in completedNames && isAnswered(step, record)),
  // Most of these steps come with the provider, who is chosen later.
  ...photoSteps.filter((step) => hasLastEnded && photosOf[step]?.some((key) => record[key])),
];

/** Finished on this device, these may have left nothing in the record: a question can stay open on purpose. */
const leavesNoAnswer: readonly StepName[] = ['RegisteredTaxPayer', 'ActByYourself'];

export type Progress = Pick<ValidationState, 'data' | 'stepsCompleted' | 'inheritedSteps'>;

function isDone(step: StepName, later: readonly StepName[], progress: Progress): boolean {
  const { data: record = {}, stepsCompleted, inheritedSteps: inherited } = progress;
  const hasPhoto = (key: string) => Boolean(record[key]);
  const photos = photosOf[step];
  if (photos) {
    // A blurred one may be why the earlier validation was refused.
    const areNew = !inherited.includes(step) || photos.every((key) => stepsCompleted.includes(key));
    return areNew && photos.every(hasPhoto);
  }
  const confirmed = confirmedPhotos[step];
  // Nobody takes the next photo before this one is confirmed, on whatever device.
  if (confirmed)
    return (
      stepsCompleted.includes(confirmed) ||
      later.some((next) => !inherited.includes(next) && photosOf[next]?.some(hasPhoto))
    );
  const names: Partial<Record<StepName, string>> = completedNames;
  const name = names[step];
  if (!name) return false;
  if (stepsCompleted.includes(name)) return leavesNoAnswer.includes(step) || isAnswered(step, record);
  return !inherited.includes(step) && isAnswered(step, record);
}

/**
 * Where somebody who comes back, on this device or another, goes on: at the first step, from `from` on, that isn't done.
 */
export function firstOpenStep(steps: readonly StepName[], progress: Progress, from = 0): number {
  const open = steps.findIndex(
    (step, index) => index >= from && !isDone(step, steps.slice(index + 1), progress),
  );
  return open < 0 ? from : open;
}
