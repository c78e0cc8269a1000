import { getBannerParams, processReminder } from './accountBanners';
import { getModalParamsByValidation, getReceiveCryptoModalParams } from './accountModals';
import { getUserAccountState } from './accountState';
import { kycSchemas } from './basics';
import { extractFromPDF417, validateMovement } from './liveness';
import {
  checkIsNewAccount,
  checkValidationAllowed,
  getSchema,
  getValidationLevel,
  getValidationStatus,
  isProcessingStatus,
  isShortValidationOk,
  shouldGoToValidate,
  statusCodes,
} from './validationStatus';

/** Most functions and constants about account validation in one object. */
export const validationUtils = {
  ...statusCodes,
  fullValidation: kycSchemas.SCHEMA_FULL,
  validationStatus: [
    statusCodes.unreviewed,
    statusCodes.waitingData,
    statusCodes.processing,
    statusCodes.ok,
  ] as readonly string[],
  checkIsNewAccount,
  checkValidationAllowed,
  extractFromPDF417,
  getBannerParams,
  getModalParamsByValidation,
  getReceiveCryptoModalParams,
  getSchema,
  getUserAccountState,
  getValidationLevel,
  getValidationStatus,
  isProcessingStatus,
  isShortValidationOk,
  processReminder,
  shouldGoToValidate,
  validateMovement,
};
