import type { StartedValidation } from '@/api/actions/validationActions';
import { endpoints } from '@/api/endpoints';
import { getResponseOrFailure } from '@/api/outcome';
import { ApiFailure } from '@/api/request/answer';
import { createApi } from '@/api/request/createApi';
import { KycSchema } from '@/store/constants/accountConstants';
import type { AccountSchema } from '@/store/slices/account';
import type { AppThunk } from '@/store/store';
import { showStartFailure } from './failureMessages';

const QuessaUpgradeApiConstant = 'QUESSA_UPGRADE';

/**
 * Whether an applicant for the programme can upgrade. Their last validation must be a passed full validation,
 * or a validation for the programme that hasn't passed.
 */
export function checkCanQuessaUpgrade(
  isOtcApplicant: boolean,
  isOtcAccount: boolean,
  schemas: readonly AccountSchema[],
): boolean {
  const lastSchema = schemas.at(-1);
  if (!isOtcApplicant || isOtcAccount || !lastSchema) return false;
  const isPassed = lastSchema.status === 'OK';
  if (lastSchema.schema === KycSchema.QUESSA) return !isPassed;
  return lastSchema.schema === KycSchema.FULL && isPassed;
}

/** Starts the programme's validation. If that fails, shows the customer why and resolves to undefined. */
export const getQuessaUpgradeStartValidation =
  (): AppThunk<Promise<StartedValidation | undefined>> => async () => {
    const response = await getResponseOrFailure(async () => {
      const api = await createApi(QuessaUpgradeApiConstant);
      return api.post<StartedValidation>(endpoints.startValidationUrl, { schema: KycSchema.QUESSA });
    });
    if (response instanceof ApiFailure) {
      showStartFailure(response);
      return undefined;
    }
    return response.data;
  };
