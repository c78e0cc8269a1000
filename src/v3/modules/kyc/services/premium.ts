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
 * Whether an applicant for the programme can upgrade. Their last validation must be a full one that has
 * passed, or one for the programme that hasn't.
 */
export function checkCanQuessaUpgrade(
  isOtcApplicant: boolean,
  isOtcAccount: boolean,
  schemas: readonly AccountSchema[],
): boolean {
  const lastSchema = schemas.at(-1);
  if (!isOtcApplicant || isOtcAccount || !lastSchema) return false;
  const isPassed = lastSchema.status === 'OK';
  return lastSchema.schema === KycSchema.QUESSA
    ? !isPassed
    : lastSchema.schema === KycSchema.FULL && isPassed;
}

/** Starts the programme's validation. Resolves to undefined if that failed; the customer was told why. */
export const getQuessaUpgradeStartValidation =
  (): AppThunk<Promise<StartedValidation | undefined>> => async () => {
    const response = await getResponseOrFailure(async () => {
      const api = await createApi(QuessaUpgradeApiConstant);
      return api.post<StartedValidation>(endpoints.startValidationUrl, { schema: KycSchema.QUESSA });
    });
    if (!(response instanceof ApiFailure)) return response.data;
    showStartFailure(response);
    return undefined;
  };
