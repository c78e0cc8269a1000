import type { KycValidation } from '@/store/slices/validation';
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

/** The record holds what the step asks for: it may be another one than that in which the step was finished. */
function isAnswered(step: StepName, record: KycValidation): boolean {
  const { validation_code: code = '' } = record;
  const form = forms[step];
  if (form) {
    const inputs = openInputs(form(code), record);
    const entries = getInputsData(inputs, inKeys, schemas[code]?.country);
    return !hasErrors(getInputsErrorData(entries, asksOtherActivity(inputs)));
  }
  if (step === 'CEP') return Boolean(record.postal_code);
  return step !== 'PhoneVerification' || Boolean(record.phone);
}

function isDone(step: StepName, record: KycValidation, completed: readonly unknown[]): boolean {
  const photos = photosOf[step];
  if (photos) return photos.every((key) => record[key]);
  const names: Partial<Record<StepName, string>> = { ...completedNames, ...confirmedPhotos };
  return completed.includes(names[step]) && names[step] !== undefined && isAnswered(step, record);
}

/** Where somebody who comes back goes on: at the first step, from `from` on, that isn't done. */
export function firstOpenStep(
  steps: readonly StepName[],
  record: KycValidation | undefined,
  completed: readonly unknown[],
  from = 0,
): number {
  const open = steps.findIndex((step, index) => index >= from && !isDone(step, record ?? {}, completed));
  return open < 0 ? from : open;
}
