import { Input, Loader, Spacing } from '@zelto/norvela';
import { useEffect, useEffectEvent, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { readIdFailure, readIdRequest, readIdSuccess } from '@/api/actions/payActions';
import { endpoints } from '@/api/endpoints';
import { attempt } from '@/api/outcome';
import { createApi } from '@/api/request/createApi';
import { getRouteKeyBelowLock } from '@/app/shared/navigation';
import { useScreenTitle } from '@/app/shared/screens/useScreenTitle';
import { LoadError } from '@/components/LoadError';
import { Page } from '@/components/Page';
import { cleanInput } from '@/lib/core/strings';
import { payConstants } from '@/store/constants/payConstants';
import type { PaymentDetails } from '@/store/slices/pay';
import { useAppDispatch } from '@/store/useAppDispatch';
import { parsePayment } from '../readPayment';
import { usePayNavigation } from '../usePayNavigation';

/**
 * Screen that finds a payment by the id that the customer got from the merchant. Only tests open this screen
 * at present; customers pay by QR code, in `Pay`.
 */
export default function PayPaymentId() {
  const { t } = useTranslation();
  useScreenTitle(t('qr_payments_complete_payment_id_title'));
  const dispatch = useAppDispatch();
  const { navigateAfterRead } = usePayNavigation();
  const [text, setText] = useState('');
  const id = cleanInput(text);
  const [state, setState] = useState<'Default' | 'Reading' | 'Success' | 'Error' | 'Unanswered'>('Default');
  const [retryCount, setRetryCount] = useState(0);

  const findPayment = useEffectEvent(async (signal: AbortSignal) => {
    setState('Reading');
    dispatch(readIdRequest());
    const screen = getRouteKeyBelowLock();
    const outcome = await attempt(async () => {
      const api = await createApi(payConstants.READ_ID_REQUEST, true);
      return api.get<PaymentDetails>(endpoints.payReadId(encodeURIComponent(id)), { signal });
    });
    if (signal.aborted) return;

    // If the customer has left the screen, a late response doesn't navigate, and a retry is offered.
    const hasLeft = getRouteKeyBelowLock() !== screen;
    const payment = outcome.status === 'done' && !hasLeft ? parsePayment(outcome.data) : undefined;
    dispatch(payment ? readIdSuccess(payment) : readIdFailure());
    const isUnanswered = hasLeft || outcome.status === 'unknown' || outcome.status === 'skipped';
    const failureState = isUnanswered ? 'Unanswered' : 'Error';
    setState(payment ? 'Success' : failureState);
    if (payment) navigateAfterRead(payment);
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: a retry looks up the same id again
  useEffect(() => {
    if (!id) return;
    const controller = new AbortController();
    findPayment(controller.signal);
    return () => controller.abort();
  }, [id, retryCount]);

  const isError = state === 'Error' && id !== '';
  const validInputType = state === 'Success' ? 'Success' : 'Default';

  return (
    <Page>
      <View style={styles.content}>
        <Input
          label={t('qr_payments_complete_payment_id_input_label')}
          testID="input-payment-id"
          inputState={{
            type: isError ? 'Error' : validInputType,
            text: t('qr_payments_complete_payment_id_input_error'),
          }}
          onChangeText={setText}
          textInputProps={{ value: text, autoCorrect: false, autoFocus: true }}
        />
      </View>
      {state === 'Unanswered' && id !== '' && (
        <LoadError onRetry={() => setRetryCount((count) => count + 1)} />
      )}
      {state === 'Reading' && id !== '' && <Loader />}
    </Page>
  );
}

const styles = StyleSheet.create({ content: { gap: Spacing.space24V, paddingVertical: Spacing.space8V } });
