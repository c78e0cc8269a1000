import { Input, NorvelaButton, Spacing, useExclusivePress } from '@zelto/norvela';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { updateStoredAccount } from '@/api/actions/accountActions';
import { setResponsibleEnable } from '@/api/actions/taxActions';
import { navigationService } from '@/app/shared/navigation';
import { pushAlert } from '@/app/shared/pushAlert';
import { useScreenTitle } from '@/app/shared/screens/useScreenTitle';
import { showToast } from '@/app/shared/toast';
import { Layout } from '@/components/Layout';
import { LoadingOrError } from '@/components/LoadingOrError';
import { Page } from '@/components/Page';
import { CheckBoxField } from '@/components/selection/CheckBoxField';
import { useInnerSteps } from '@/components/useInnerSteps';
import { stripSeparators } from '@/lib/core/digits';
import { validateCuit } from '@/lib/core/identityNumbers';
import { resources } from '@/money/resources/resources';
import { useResources } from '@/money/resources/useResources';
import { accountDataSelector } from '@/store/selectors';
import { useAppDispatch } from '@/store/useAppDispatch';

/** Screen to change whether an Argentine customer is a registered taxpayer, and their tax number (CUIT). */
export default function RegTaxPayer() {
  const { t } = useTranslation();
  useScreenTitle(t('registered_tax_payer_title'));
  const { state, retry } = useResources(resources.account);
  // The form starts with the account's data, so it has to wait for the account.
  if (state !== 'success') return <LoadingOrError state={state} retry={retry} />;
  return (
    <Page isFrame>
      <TaxPayerForm />
    </Page>
  );
}

function TaxPayerForm() {
  const { t } = useTranslation();
  const dispatch = useAppDispatch();
  const account = useSelector(accountDataSelector);
  const [registeredTaxPayer, setRegistered] = useState(account?.registered_tax_payer ?? false);
  const [cuit, setCuit] = useState(account?.cuit ?? '');
  const [isSending, setSending] = useState(false);
  const { leave } = useInnerSteps({ steps: 0, back: navigationService.goBack, isBusy: isSending });

  const cuitError = validateCuit(cuit, t('cuit_error'));
  const isComplete = !registeredTaxPayer || !cuitError;
  const { run: send } = useExclusivePress(async () => {
    if (!isComplete) return;
    setSending(true);
    // If the answer is "no", the hidden field may have an incomplete number. The saved one is sent instead.
    const cuitToSend = cuitError ? account?.cuit : cuit;
    const cuitField = cuitToSend ? { cuit: cuitToSend } : {};
    const outcome = await dispatch(setResponsibleEnable({ registeredTaxPayer, ...cuitField }));
    setSending(false);
    if (outcome.status === 'refused' && !outcome.isShown) pushAlert(outcome.reason);
    if (outcome.status !== 'done') return;
    dispatch(updateStoredAccount({ registered_tax_payer: registeredTaxPayer, ...cuitField }));
    leave();
    showToast(t('registered_tax_payer_alert_ok'));
  });

  return (
    <Layout
      showBack={false}
      mainContainerStyle={styles.page}
      bottomComponent={
        <NorvelaButton
          buttonType="PRIMARY"
          buttonSize="LARGE"
          text={t('continue')}
          testID="btn-change-taxpayer-info"
          disabled={!isComplete || isSending}
          loading={isSending}
          onPress={send}
        />
      }
    >
      <View role="radiogroup" aria-label={t('registered_tax_payer_title')} style={styles.options}>
        <CheckBoxField
          text={t('registered_tax_payer_yes')}
          checked={registeredTaxPayer}
          onCheck={() => setRegistered(true)}
        />
        {registeredTaxPayer && (
          <Input
            label={t('cuit')}
            testID="input-cuit"
            style={styles.field}
            inputState={{ type: cuitError ? 'Error' : 'Success', text: cuitError }}
            onChangeText={(text) => setCuit(stripSeparators(text))}
            textInputProps={{
              value: cuit,
              keyboardType: 'number-pad',
              autoCorrect: false,
              returnKeyType: 'next',
              onSubmitEditing: send,
            }}
          />
        )}
        <CheckBoxField
          text={t('registered_tax_payer_no')}
          checked={!registeredTaxPayer}
          onCheck={() => setRegistered(false)}
        />
      </View>
    </Layout>
  );
}

const styles = StyleSheet.create({
  page: { alignItems: 'stretch', gap: Spacing.space24V, paddingTop: Spacing.space8V },
  options: { gap: Spacing.space4V },
  field: { marginVertical: Spacing.space16V },
});
