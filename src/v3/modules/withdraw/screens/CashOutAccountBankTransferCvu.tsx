import { Input, Loader, NorvelaButton, Spacing } from '@zelto/norvela';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { createLatestRequest } from '@/api/latest';
import { navigationService, useRouteParams } from '@/app/shared/navigation';
import { BankAccountsList } from '@/components/bank/BankAccountsList';
import { LoadError } from '@/components/LoadError';
import { Page } from '@/components/Page';
import { useNavigationHeaderTitle } from '@/components/useNavigationHeaderTitle';
import { useExclusiveTask } from '@/lib/core/useExclusiveTask';
import { getAccountNumber, normalizeReceiver } from '@/money/accounts/accountNumbers';
import {
  getBankAccount,
  isAccountNotFound,
  isRateLimited,
  type LookupResult,
  type SearchBankAccount,
} from '@/money/accounts/receivers';
import { SearchBankAccountBottomSheet } from './SearchBankAccountBottomSheet';
import { useBankAccountsList } from './useBankAccountsList';

/** Screen for the Argentine account that receives a withdrawal: a saved one, or any CBU, CVU or alias. */
export default function CashOutAccountBankTransferCvu() {
  const { t } = useTranslation();
  const { gateway } = useRouteParams('CashOutAccountBankTransferCvu');
  const { state, retry, list } = useBankAccountsList(gateway, getAccountNumber);
  const { text, setText, errorKey, isSearching, account, isSheetOpen, closeSheet, verify } =
    useAccountSearch();
  useNavigationHeaderTitle('wallet_withdraw_cvu_header_title');

  const handleContinue = () => {
    closeSheet();
    if (account)
      navigationService.navigate('CashOutAmount', { gateway, bankAccount: account.bankAccountNumber });
  };

  return (
    <Page>
      <View style={styles.page}>
        <Input
          testID="input-cash-out-account"
          label={t('wallet_withdraw_input_title_destiny')}
          inputState={errorKey ? { type: 'Error', text: t(errorKey) } : { type: 'Default' }}
          textInputProps={{
            value: text,
            placeholder: t('wallet_withdraw_input_placeholder_type_account'),
            autoCorrect: false,
            onBlur: verify,
          }}
          onChangeText={setText}
        />
        {!text && state === 'success' && <BankAccountsList {...list} />}
        {!text && state === 'error' && <LoadError onRetry={retry} />}
      </View>
      {text ? (
        <NorvelaButton
          testID="btn-cash-out-bank-account"
          buttonType="PRIMARY"
          buttonSize="LARGE"
          text={t('continue')}
          onPress={verify}
        />
      ) : null}
      <SearchBankAccountBottomSheet
        searchBankAccount={account}
        visible={isSheetOpen}
        onClose={closeSheet}
        onContinue={handleContinue}
      />
      {(isSearching || (state === 'loading' && !text)) && <Loader />}
    </Page>
  );
}

function getSearchErrorKey(result: LookupResult<SearchBankAccount>): string | undefined {
  if (isRateLimited(result)) return 'cash_out_pix_error_transaction_text_429';
  if (isAccountNotFound(result)) return 'wallet_withdraw_text_input_error';
  return result.ok ? undefined : 'couldnt_load_content';
}

/** Looks up the account that the customer has typed, and opens a sheet with its owner. */
function useAccountSearch() {
  const [text, setText] = useState('');
  const [errorKey, setErrorKey] = useState<string>();
  const [account, setAccount] = useState<SearchBankAccount>();
  const [isSheetOpen, setSheetOpen] = useState(false);
  // In browsers, pressing the button also blurs the field, and both start the search. Only one runs at a time.
  const { isBusy: isSearching, runTask } = useExclusiveTask();
  // The result of a search is used only if the text hasn't been edited since.
  const [latestSearch] = useState(createLatestRequest);

  const verify = async () => {
    const cbuCvuAlias = normalizeReceiver(text);
    if (!cbuCvuAlias || isSheetOpen) return;
    await runTask(async () => {
      const search = await latestSearch.send(() => getBankAccount({ cbuCvuAlias }));
      if (!search.isLatest) return;
      const result = search.response;
      setErrorKey(getSearchErrorKey(result));
      if (!result.ok) return;
      setAccount(result.data);
      setSheetOpen(true);
    });
  };

  return {
    text,
    setText: (newText: string) => {
      latestSearch.forget();
      setText(newText);
      setErrorKey(undefined);
    },
    errorKey,
    isSearching,
    account,
    isSheetOpen,
    closeSheet: () => setSheetOpen(false),
    verify,
  };
}

const styles = StyleSheet.create({ page: { flex: 1, gap: Spacing.space16V, paddingTop: 8 } });
