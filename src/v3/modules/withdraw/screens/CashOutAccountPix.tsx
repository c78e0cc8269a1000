import { Alert, Loader, NorvelaButton, NorvelaSegmentedButton, Spacing, TextView } from '@zelto/norvela';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet } from 'react-native';
import { getPixQrInfo } from '@/api/actions/opsActions';
import { createLatestRequest } from '@/api/latest';
import { getRouteKeyBelowLock, navigationService, useRouteParams } from '@/app/shared/navigation';
import { showToast } from '@/app/shared/toast';
import { PixInput } from '@/components/accounts/PixInput';
import { CodeScanner } from '@/components/codes/CodeScanner';
import { ModalPicker } from '@/components/inputs/ModalPicker';
import { Page } from '@/components/Page';
import { useExclusiveTask } from '@/lib/core/useExclusiveTask';
import { getPixAccount } from '@/money/accounts/pixAccounts';
import {
  cleanPixKeyInput,
  detectPixType,
  type PixTypeName,
  pixTypeNames,
  pixTypesConfig,
  prepareTypedPixKey,
} from '@/money/accounts/pixKeys';
import { useAppDispatch } from '@/store/useAppDispatch';

/** Screen for the Pix key that receives a withdrawal, typed or scanned from a QR code. */
export default function CashOutAccountPix() {
  const { t } = useTranslation();
  const [isCameraOpen, setCameraOpen] = useState(false);
  const pix = useCashOutAccountPix();
  const { errorKey, warningKey, isValid } = pixTypesConfig[pix.category];
  const isInvalid = pix.address !== '' && !isValid(pix.address);
  return (
    <Page>
      <ScrollView contentContainerStyle={styles.content} keyboardShouldPersistTaps="handled">
        <ModalPicker
          showLabel
          label={t('cashout_pix_Select_key_type')}
          options={pixTypeNames.map((value) => ({ value, label: t(pixTypesConfig[value].labelKey) }))}
          value={pix.category}
          selectValue={(type) => pix.onChangeCategory(type as PixTypeName)}
        />
        <PixInput
          type={pix.category}
          value={pix.address}
          onChangeType={pix.onChangeCategory}
          onChangeText={pix.onChangeAddress}
          inputState={isInvalid ? { type: 'Error', text: t(errorKey) } : { type: 'Default' }}
        />
        {warningKey && (
          <TextView fontSize="BodyS" textColor="warningDark" textAlign="Left">
            {t(warningKey)}
          </TextView>
        )}
        <Alert
          hideClose
          widthAlert="100%"
          alertType="Default"
          titleText={t('pix_cashout_third_party_banner_text')}
          numberOfLinesForTitle={4}
        />
      </ScrollView>
      <NorvelaButton
        testID="btn-pix-address"
        buttonType="PRIMARY"
        buttonSize="LARGE"
        text={t('continue')}
        disabled={isInvalid || !pix.address || pix.isCheckingAccount}
        onPress={pix.onPressNext}
      />
      <NorvelaSegmentedButton
        testID="segmented-button-pix"
        size="Small"
        data={[
          { id: 'insert', title: t('insert'), onFocus: !isCameraOpen },
          {
            id: 'scan',
            title: t('pix_cashout_use_qr_scanner'),
            onFocus: isCameraOpen,
            disabled: pix.qrReaded,
            onPress: () => setCameraOpen(true),
          },
        ]}
        style={styles.segments}
      />
      <CodeScanner isVisible={isCameraOpen} onClose={() => setCameraOpen(false)} onRead={pix.onQRCodeRead} />
      {pix.isCheckingAccount && <Loader />}
    </Page>
  );
}

function useCashOutAccountPix() {
  const { t } = useTranslation();
  const dispatch = useAppDispatch();
  const { gateway } = useRouteParams('CashOutAccountPix');
  const [address, setAddress] = useState('');
  const [category, setCategory] = useState<PixTypeName>('CPF');
  const { isBusy: isCheckingAccount, runTask } = useExclusiveTask();
  // The result of a check is used only if the key hasn't been edited since.
  const [latestCheck] = useState(createLatestRequest);
  // Only one QR code can be scanned per visit. If that fails, the customer has to type the key.
  const [qrReaded, setQrReaded] = useState(false);

  const checkAndContinue = async (pixKey: string, type: PixTypeName) => {
    const screenKey = getRouteKeyBelowLock();
    const check = await latestCheck.send(() => getPixAccount({ pixKey }));
    const hasLeftScreen = getRouteKeyBelowLock() !== screenKey;
    if (!check.isLatest || hasLeftScreen) return;
    const result = check.response;
    if (result.ok) {
      navigationService.navigate('CashOutAmount', { gateway, pixKey });
      return;
    }
    const category_name = t(pixTypesConfig[type].labelKey);
    // Not every status has a text of its own.
    const errorKeys = [`cash_out_pix_error_transaction_text_${result.error}`, 'error_handler_title'];
    showToast(t(errorKeys, { category_name }));
  };

  const handleQrCode = async (code: string) => {
    setQrReaded(true);
    const outcome = await dispatch(getPixQrInfo(code));
    const pixKey = outcome.status === 'done' && outcome.payload.data.pix_key;
    // The QR codes of shops may contain a payment instead of a key.
    if (!pixKey) {
      showToast(t('whoops'));
      return;
    }
    // Fills in the scanned key as if it had been typed, for customers who come back to this screen.
    const type = detectPixType(pixKey) ?? (/^\d+$/.test(pixKey) ? 'CPF' : 'RANDOM_KEY');
    setCategory(type);
    setAddress(cleanPixKeyInput(type, pixKey));
    await checkAndContinue(pixKey, type);
  };

  return {
    address,
    onChangeAddress: (pixKey: string) => {
      latestCheck.forget();
      setAddress(pixKey);
    },
    category,
    onChangeCategory: (type: PixTypeName) => {
      setAddress('');
      setCategory(type);
    },
    isCheckingAccount,
    qrReaded,
    onPressNext: () => runTask(() => checkAndContinue(prepareTypedPixKey(category, address), category)),
    onQRCodeRead: (code: string) => runTask(() => handleQrCode(code)),
  };
}

const styles = StyleSheet.create({
  content: { gap: Spacing.space16V, paddingVertical: 8 },
  segments: { marginTop: 12 },
});
