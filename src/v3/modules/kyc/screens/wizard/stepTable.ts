import type { ComponentType } from 'react';
import { validateMovement } from '@/lib/core/liveness';
import { livenessCheck } from '@/store/constants/capture';
import type { StepName } from '../../services/schemas';
import type { StepProps, TableProps } from '../../services/wizardTypes';
import { AccountValidationIntro } from '../steps/AccountValidationIntro';
import { ActByYourself } from '../steps/ActByYourself';
import { AddressInfo } from '../steps/AddressInfo';
import { CEP } from '../steps/CEP';
import { CountrySchema } from '../steps/CountrySchema';
import { DecideProviderKyc } from '../steps/DecideProviderKyc';
import { DocumentCamera } from '../steps/DocumentCamera';
import { EndWizard } from '../steps/EndWizard';
import { EndWizardShort } from '../steps/EndWizardShort';
import { LifeProofMovements } from '../steps/LifeProofMovements';
import { Occupation } from '../steps/Occupation';
import { PersonalData } from '../steps/PersonalData';
import { PhoneVerification } from '../steps/PhoneVerification';
import { PhotoPreview } from '../steps/PhotoPreview';
import { MetaMapValidation, VeriffValidation } from '../steps/ProviderHandOff';
import { RegisteredTaxPayer } from '../steps/RegisteredTaxPayer';
import { ValidateOTP } from '../steps/ValidateOTP';

interface StepEntry extends TableProps {
  Step?: ComponentType<StepProps & TableProps>;
  /** Shows the wizard's header, with a back button, the progress and a close button. */
  showHeader?: boolean;
  /** Shows only the back button in the header. */
  onlyBack?: boolean;
  /**
   * What the back key does instead of going one step back. "asks": it asks whether to leave, because progress
   * at an outside provider would be lost. "leaves": it closes the wizard, because everything is done.
   */
  backKey?: 'asks' | 'leaves';
}

const introduction = { showHeader: true, onlyBack: true };
const form = { showHeader: true };

const table: Partial<Record<StepName, StepEntry>> = {
  AccountValidationIntro: { Step: AccountValidationIntro, ...introduction },
  CountrySchema: { Step: CountrySchema, ...introduction },
  PersonalData: { Step: PersonalData, ...form },
  CEP: { Step: CEP, ...form },
  AddressInfo: { Step: AddressInfo, ...form },
  Occupation: { Step: Occupation, ...form },
  RegisteredTaxPayer: { Step: RegisteredTaxPayer, ...form },
  PhoneVerification: { Step: PhoneVerification, ...form },
  ValidateOTP: { Step: ValidateOTP, ...form },
  ActByYourself: { Step: ActByYourself, ...form },
  AddressProof: {
    Step: DocumentCamera,
    title: 'validation_camera_address_title',
    fileName: 'address_photo',
  },
  AddressProofConfirm: {
    Step: PhotoPreview,
    ...form,
    title: 'validation_confirm_address_title',
    photoKey: 'address_photo',
  },
  IdReader: { Step: DocumentCamera, title: 'validation_camera_dni_front_title', fileName: 'id_photo' },
  IdPhotoPreview: { Step: PhotoPreview, ...form, title: 'id_photo_preview_title', photoKey: 'id_photo' },
  BackIdReader: { Step: DocumentCamera, title: 'validation_camera_dni_back_title', fileName: 'id_photo_2' },
  BackIdPhotoPreview: {
    Step: PhotoPreview,
    ...form,
    title: 'id_photo_2_preview_title',
    photoKey: 'id_photo_2',
  },
  LifeProofMovements: {
    Step: LifeProofMovements,
    ...form,
    movements: livenessCheck.LIFE_PROOF_MOVEMENTS,
    validateMovement,
  },
  DecideProviderKyc: { Step: DecideProviderKyc, ...form },
  MetaMapValidation: { Step: MetaMapValidation, backKey: 'asks' },
  VeriffValidation: { Step: VeriffValidation, backKey: 'asks' },
  EndWizard: { Step: EndWizard, backKey: 'leaves' },
  EndWizardShort: { Step: EndWizardShort, backKey: 'leaves' },
};

/** Returns the table's entry for a step, or an empty entry if the step has no screen. */
export const getStepComponent = (stepName?: StepName): StepEntry => (stepName && table[stepName]) ?? {};
