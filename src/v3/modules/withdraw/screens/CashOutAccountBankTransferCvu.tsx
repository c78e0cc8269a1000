import { Input, Loader, NorvelaButton, Spacing } from '@zelto/norvela';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { navigationService, useRouteParams } from '@/app/shared/navigation';
import { BankAccountsList } from '@/components/bank/BankAccountsList';
import { Page } from '@/components/Page';
import { Unloaded } from '@/components/Unloaded';
import { useNavigationHeaderTitle } from '@/components/useNavigationHeaderTitle';
import { useAlone } from '@/lib/core/useAlone';
import { numberOfAccount, readReceiver } from '@/money/accounts/accountNumbers';
import { getBankAccount, isBusy, isNobody, type SearchBankAccount } from '@/money/accounts/receivers';
import { SearchBankAccountBottomSheet } from './SearchBankAccountBottomSheet';
import { useBankAccountsList } from './useBankAccountsList';

/** Screen for the Argentine account that receives a withdrawal: a saved one, or any CBU, CVU or alias. */
export default function CashOutAccountBankTransferCvu() {
  const { t } = useTranslation();
  const { gateway } = useRouteParams('CashOutAccountBankTransferCvu');
  const { state, retry, list } = useBankAccountsList(gateway, numberOfAccount);
  const { text, setText, errorKey, isSearching, account, isShown, hide, verify } = useAccountSearch();
  useNavigationHeaderTitle('wallet_withdraw_cvu_header_title');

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
        {!text && state === 'known' && <BankAccountsList {...list} />}
        {!text && state === 'failed' && <Unloaded onRetry={retry} />}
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
        visible={isShown}
        onClose={hide}
        onContinue={() => {
          hide();
          if (account)
            navigationService.navigate('CashOutAmount', { gateway, bankAccount: account.bankAccountNumber });
        }}
      />
      {(isSearching || (state === 'loading' && !text)) && <Loader />}
    </Page>
  );
}

function useAccountSearch() {
  const [text, setText] = useState('');
  const [errorKey, setErrorKey] = useState<string>();
  const [account, setAccount] = useState<SearchBankAccount>();
  const [isShown, setShown] = useState(false);
  // Pressing the button also blurs the field, and both start the search. Only one search runs at a time.
  const { isBusy: isSearching, alone } = useAlone();

  const verify = async () => {
    const cbuCvuAlias = readReceiver(text);
    if (!cbuCvuAlias || isShown) return;
    await alone(async () => {
      const found = await getBankAccount({ cbuCvuAlias });
      if (isBusy(found)) setErrorKey('cash_out_pix_error_transaction_text_429');
      else setErrorKey(isNobody(found) ? 'wallet_withdraw_text_input_error' : undefined);
      if (!found.ok) return;
      setAccount(found.data);
      setShown(true);
    });
  };
  return {
    text,
    setText: (typed: string) => {
      setText(typed);
      setErrorKey(undefined);
    },
    errorKey,
    isSearching,
    account,
    isShown,
    hide: () => setShown(false),
    verify,
  };
}

const styles = StyleSheet.create({ page: { flex: 1, gap: Spacing.space16V, paddingTop: 8 } });
