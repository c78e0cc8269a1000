import type { StartedValidation } from '@/api/actions/validationActions';
import { endpoints } from '@/api/endpoints';
import { orFailure } from '@/api/outcome';
import { ApiFailure } from '@/api/request/answer';
import { createApi } from '@/api/request/createApi';
import { KycSchema } from '@/store/constants/accountConstants';
import type { AccountSchema } from '@/store/slices/account';
import type { AppThunk } from '@/store/store';
import { tellNotStarted } from './refusals';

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
  const last = schemas.at(-1);
  if (!isOtcApplicant || isOtcAccount || !last) return false;
  const isPassed = last.status === 'OK';
  return last.schema === KycSchema.QUESSA ? !isPassed : last.schema === KycSchema.FULL && isPassed;
}

/** Starts the programme's validation. Resolves to undefined if that failed; the customer was told why. */
export const getQuessaUpgradeStartValidation =
  (): AppThunk<Promise<StartedValidation | undefined>> => async () => {
    const answer = await orFailure(async () => {
      const api = await createApi(QuessaUpgradeApiConstant);
      return api.post<StartedValidation>(endpoints.startValidationUrl, { schema: KycSchema.QUESSA });
    });
    if (!(answer instanceof ApiFailure)) return answer.data;
    tellNotStarted(answer);
    return undefined;
  };
