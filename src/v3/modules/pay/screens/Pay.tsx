import { useFocusEffect, useIsFocused } from '@react-navigation/native';
import { Loader } from '@zelto/norvela';
import { useCallback, useEffectEvent, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { readQrFailure, readQrRequest, readQrSuccess } from '@/api/actions/payActions';
import { endpoints } from '@/api/endpoints';
import { createLatestRequest } from '@/api/latest';
import { attempt, SKIPPED } from '@/api/outcome';
import { TOO_MANY_REQUESTS } from '@/api/request/answer';
import { createApi } from '@/api/request/createApi';
import { navigationService } from '@/app/shared/navigation';
import { useIdentityCheckGate } from '@/app/shared/useIdentityCheckGate';
import { CameraScanner } from '@/components/capture/CameraScanner';
import { FeatureUnavailable } from '@/components/FeatureUnavailable';
import { useLightStatusBar } from '@/components/useLightStatusBar';
import { useExclusiveTask } from '@/lib/core/useExclusiveTask';
import { useGateways } from '@/money/gateways/useGateways';
import { payConstants } from '@/store/constants/payConstants';
import type { PaymentDetails } from '@/store/slices/pay';
import { useAppDispatch } from '@/store/useAppDispatch';
import { parsePayment } from '../readPayment';
import { usePayNavigation } from '../usePayNavigation';

/** Camera screen that reads a merchant's QR code. */
export default function Pay() {
  const { t } = useTranslation();
  const isFocused = useIsFocused();
  const { isLoading, onReadQr } = useReadQr();
  const isUnavailable = useGateways().isClosed('coelsa', 'PAY');
  useIdentityCheckGate('pay', 'short');
  useLightStatusBar(!isUnavailable);

  if (isUnavailable)
    return <FeatureUnavailable text={t('send_super_input_search_unhandled_gateway_error')} />;
  return (
    <View style={styles.screen}>
      {isFocused && !isLoading && (
        <CameraScanner
          t={t}
          title={t('scan_the_qr_code')}
          description={t('qr_payments_camera_subtitle')}
          onPressBack={navigationService.goBack}
          onBarCodeRead={onReadQr}
        />
      )}
      {isLoading && <Loader />}
    </View>
  );
}

/** Reads one code at a time, because the camera reports the same code many times a second. */
function useReadQr() {
  const dispatch = useAppDispatch();
  const { navigateAfterRead } = usePayNavigation();
  const { isBusy: isLoading, runTask } = useExclusiveTask();
  // Uses the latest balances, which may load while the code is being read.
  const openPayment = useEffectEvent(navigateAfterRead);
  // A late response is ignored if the customer has left the screen.
  const [latestRequest] = useState(createLatestRequest);
  useFocusEffect(useCallback(() => latestRequest.forget, [latestRequest]));

  const readCode = async (qr_payload: string) => {
    const postCode = async () => {
      const api = await createApi(payConstants.READ_QR_REQUEST, true);
      return api.post<PaymentDetails>(endpoints.payReadQr, { qr_payload });
    };
    dispatch(readQrRequest());
    const result = await latestRequest.send(() => attempt(postCode));
    const outcome = result.isLatest ? result.response : SKIPPED;
    const payment = outcome.status === 'done' ? parsePayment(outcome.data) : undefined;
    dispatch(payment ? readQrSuccess(payment) : readQrFailure());
    const isUnanswered =
      outcome.status === 'unknown' ||
      (outcome.status === 'refused' && outcome.failure.status === TOO_MANY_REQUESTS);
    if (payment) openPayment(payment);
    else if (outcome.status !== 'skipped') navigationService.navigate('PayScanFailed', { isUnanswered });
  };

  return { isLoading, onReadQr: (qr_payload: string) => runTask(() => readCode(qr_payload)) };
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: 'black' } });
