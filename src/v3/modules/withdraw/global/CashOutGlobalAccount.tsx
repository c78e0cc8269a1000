import { Alert, Input, NorvelaButton, Spacing } from '@zelto/norvela';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet } from 'react-native';
import { setData } from '@/api/actions/opsActions';
import { navigationService, useRouteParams } from '@/app/shared/navigation';
import { Page } from '@/components/Page';
import { useNavigationHeaderTitle } from '@/components/useNavigationHeaderTitle';
import { getEmailFieldState, parseEmail } from '@/lib/core/emails';
import { clipboard } from '@/platform/clipboard';
import { useAppDispatch } from '@/store/useAppDispatch';

/** Screen for the email of the Mercado Pago account that receives the proceeds of a sale. */
export default function CashOutGlobalAccount() {
  const { t } = useTranslation();
  const dispatch = useAppDispatch();
  const sale = useRouteParams('CashOutGlobalAccount');
  const [text, setText] = useState('');
  const email = parseEmail(text);
  useNavigationHeaderTitle('cash_out_global_address_withdrawal_title');

  const handlePaste = async () => {
    const pastedText = await clipboard.read(true).catch(() => '');
    if (pastedText) setText(pastedText);
  };
  const handleContinue = () => {
    if (!email) return;
    dispatch(setData({ email }));
    navigationService.navigate('ConfirmCashOutGlobal', { ...sale, email });
  };

  return (
    <Page>
      <ScrollView contentContainerStyle={styles.content} keyboardShouldPersistTaps="handled">
        <Input
          testID="input-mercadopago-email"
          label={t('cash_out_global_address_ withdrawal_placeholder')}
          inputState={getEmailFieldState(text, t('email_invalid'))}
          icon="Note"
          iconColor="primary"
          onPressIcon={handlePaste}
          textInputProps={{
            value: text,
            autoFocus: true,
            autoCorrect: false,
            keyboardType: 'email-address',
            returnKeyType: 'next',
          }}
          onChangeText={setText}
        />
        <Alert
          hideClose
          widthAlert="100%"
          alertType="Info"
          titleText={t('cash_out_global__address_ withdrawal_reminder')}
          numberOfLinesForTitle={4}
        />
      </ScrollView>
      <NorvelaButton
        testID="btn-cash-out-global-account-continue"
        buttonType="PRIMARY"
        buttonSize="LARGE"
        text={t('continue')}
        disabled={!email}
        onPress={handleContinue}
      />
    </Page>
  );
}

const styles = StyleSheet.create({ content: { gap: Spacing.space24V, paddingVertical: 8 } });
