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
  /** Nothing is left to answer, so the back key closes the wizard without asking. */
  isEnd?: boolean;
}

const backHeader = { showHeader: true, onlyBack: true };
const fullHeader = { showHeader: true };

const stepTable: Partial<Record<StepName, StepEntry>> = {
  AccountValidationIntro: { Step: AccountValidationIntro, ...backHeader },
  CountrySchema: { Step: CountrySchema, ...backHeader },
  PersonalData: { Step: PersonalData, ...fullHeader },
  CEP: { Step: CEP, ...fullHeader },
  AddressInfo: { Step: AddressInfo, ...fullHeader },
  Occupation: { Step: Occupation, ...fullHeader },
  RegisteredTaxPayer: { Step: RegisteredTaxPayer, ...fullHeader },
  PhoneVerification: { Step: PhoneVerification, ...fullHeader },
  ValidateOTP: { Step: ValidateOTP, ...fullHeader },
  ActByYourself: { Step: ActByYourself, ...fullHeader },
  AddressProof: {
    Step: DocumentCamera,
    title: 'validation_camera_address_title',
    fileName: 'address_photo',
  },
  AddressProofConfirm: {
    Step: PhotoPreview,
    ...fullHeader,
    title: 'validation_confirm_address_title',
    photoKey: 'address_photo',
  },
  IdReader: { Step: DocumentCamera, title: 'validation_camera_dni_front_title', fileName: 'id_photo' },
  IdPhotoPreview: {
    Step: PhotoPreview,
    ...fullHeader,
    title: 'id_photo_preview_title',
    photoKey: 'id_photo',
  },
  BackIdReader: { Step: DocumentCamera, title: 'validation_camera_dni_back_title', fileName: 'id_photo_2' },
  BackIdPhotoPreview: {
    Step: PhotoPreview,
    ...fullHeader,
    title: 'id_photo_2_preview_title',
    photoKey: 'id_photo_2',
  },
  LifeProofMovements: {
    Step: LifeProofMovements,
    ...fullHeader,
    movements: livenessCheck.LIFE_PROOF_MOVEMENTS,
    validateMovement,
  },
  DecideProviderKyc: { Step: DecideProviderKyc, ...fullHeader },
  MetaMapValidation: { Step: MetaMapValidation },
  VeriffValidation: { Step: VeriffValidation },
  EndWizard: { Step: EndWizard, isEnd: true },
  EndWizardShort: { Step: EndWizardShort, isEnd: true },
};

/** Returns the table's entry for a step, or an empty entry if the step has no screen. */
export const getStepComponent = (stepName?: StepName): StepEntry => (stepName && stepTable[stepName]) ?? {};
