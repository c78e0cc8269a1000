import { attempt } from '@/api/outcome';
import { ApiFacade } from '@/api/services/ApiFacade';
import { cleanName } from '@/lib/core/strings';
import { encodePixKeyForQuery } from './pixKeys';
import type { LookupResult } from './receivers';

/** The account that a Pix key belongs to. */
interface SearchPixAccount {
  accountAgency: string;
  accountCpfcnpj: string;
  accountIspb: string;
  accountNumber: string;
  accountOwner: string;
  accountStatus: string;
  accountType: string;
  bankName: string;
  endToEndId: string;
  pixType: string;
}

type PixResponse = Partial<
  Record<
    | 'account_agency'
    | 'account_cpfcnpj'
    | 'account_ispb'
    | 'account_number'
    | 'account_owner'
    | 'account_status'
    | 'account_type'
    | 'bank_name'
    | 'end_to_end_id'
    | 'pix_type',
    string | null
  >
>;

/** Looks up the account of a Pix key. Shows no error message, because each screen has its own. */
export async function getPixAccount({ pixKey }: { pixKey: string }): Promise<LookupResult<SearchPixAccount>> {
  const outcome = await attempt(() =>
    ApiFacade.getApiWalletClient<PixResponse>(`api/v3/pix/key-info/?key=${encodePixKeyForQuery(pixKey)}`),
  );
  if (outcome.status !== 'done') {
    return { ok: false, data: null, error: 'failure' in outcome ? outcome.failure.status : undefined };
  }
  const { data } = outcome.data;
  return {
    ok: true,
    data: {
      accountAgency: data.account_agency ?? '',
      accountCpfcnpj: data.account_cpfcnpj ?? '',
      accountIspb: data.account_ispb ?? '',
      accountNumber: data.account_number ?? '',
      accountOwner: cleanName(data.account_owner),
      accountStatus: data.account_status ?? '',
      accountType: data.account_type ?? '',
      bankName: cleanName(data.bank_name),
      endToEndId: data.end_to_end_id ?? '',
      pixType: data.pix_type ?? '',
    },
  };
}
