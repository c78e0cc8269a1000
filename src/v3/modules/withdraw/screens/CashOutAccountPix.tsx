import { Alert, Loader, NorvelaButton, NorvelaSegmentedButton, Spacing, TextView } from '@zelto/norvela';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet } from 'react-native';
import { useDispatch } from 'react-redux';
import { getPixQrInfo } from '@/api/actions/opsActions';
import { navigationService, routeKeyBelowLock, useRouteParams } from '@/app/shared/navigation';
import { showToast } from '@/app/shared/toast';
import { PixInput } from '@/components/accounts/PixInput';
import { CodeScanner } from '@/components/codes/CodeScanner';
import { ModalPicker } from '@/components/inputs/ModalPicker';
import { Page } from '@/components/Page';
import { useExclusiveTask } from '@/lib/core/useExclusiveTask';
import { getPixAccount } from '@/money/accounts/pixAccounts';
import {
  cleanPixKeyInput,
  type PixTypeName,
  pixKeyOf,
  pixTypeNames,
  pixTypeOf,
  pixTypesConfig,
} from '@/money/accounts/pixKeys';
import type { AppDispatch } from '@/store/store';

/** Screen for the Pix key that receives a withdrawal, typed or scanned from a QR code. */
export default function CashOutAccountPix() {
  const { t } = useTranslation();
  const [isCameraOpen, setCameraOpen] = useState(false);
  const pix = useCashOutAccountPix();
  const { errorKey, warningKey, isValid } = pixTypesConfig[pix.category];
  const isWrong = pix.address !== '' && !isValid(pix.address);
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
          onChangeText={pix.setAddress}
          inputState={isWrong ? { type: 'Error', text: t(errorKey) } : { type: 'Default' }}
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
        disabled={isWrong || !pix.address || pix.isCheckingAccount}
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
  const dispatch = useDispatch<AppDispatch>();
  const { gateway } = useRouteParams('CashOutAccountPix');
  const [address, setAddress] = useState('');
  const [category, setCategory] = useState<PixTypeName>('CPF');
  const { isBusy: isCheckingAccount, runTask } = useExclusiveTask();
  // Only one QR code can be scanned per visit. If that fails, the customer has to type the key.
  const [qrReaded, setQrReaded] = useState(false);

  const checkAndContinue = async (pixKey: string, kind: PixTypeName) => {
    const screen = routeKeyBelowLock();
    const { ok, error } = await getPixAccount({ pixKey }).then((found) => ({ error: undefined, ...found }));
    if (routeKeyBelowLock() !== screen) return;
    if (ok) navigationService.navigate('CashOutAmount', { gateway, pixKey });
    else {
      const category_name = t(pixTypesConfig[kind].labelKey);
      showToast(
        t([`cash_out_pix_error_transaction_text_${error}`, 'error_handler_title'], { category_name }),
      );
    }
  };

  return {
    address,
    setAddress,
    category,
    onChangeCategory: (type: PixTypeName) => {
      setAddress('');
      setCategory(type);
    },
    isCheckingAccount,
    qrReaded,
    onPressNext: () => runTask(() => checkAndContinue(pixKeyOf(category, address), category)),
    onQRCodeRead: (code: string) =>
      runTask(async () => {
        setQrReaded(true);
        const outcome = await dispatch(getPixQrInfo(code));
        const key = outcome.status === 'done' && outcome.payload.data.pix_key;
        // The QR codes of shops may contain a payment instead of a key.
        if (!key) {
          showToast(t('whoops'));
          return;
        }
        // Fills in the scanned key as if it had been typed, for customers who come back to this screen.
        const kind = pixTypeOf(key) ?? (/^\d+$/.test(key) ? 'CPF' : 'RANDOM_KEY');
        setCategory(kind);
        setAddress(cleanPixKeyInput(kind, key));
        await checkAndContinue(key, kind);
      }),
  };
}

const styles = StyleSheet.create({
  content: { gap: Spacing.space16V, paddingVertical: 8 },
  segments: { marginTop: 12 },
});
