import { NorvelaButton } from '@zelto/norvela';
import { useEffect, useEffectEvent } from 'react';
import { useTranslation } from 'react-i18next';
import { logEvent } from '@/app/shared/analytics';
import { actionEvent, viewEvent } from '@/app/shared/analyticsEvents';
import { navigationService, useRouteParams } from '@/app/shared/navigation';
import type { TwoFactorMethod } from '@/store/slices/login';
import { useAppDispatch } from '@/store/useAppDispatch';
import { CodePage } from '../../components/secondFactor/CodePage';
import { ImportNotice } from '../../components/secondFactor/ImportNotice';
import { resendCode } from '../../services/secondFactor/resendCode';
import { useCodeEntry } from '../../services/secondFactor/useCodeEntry';
import { usePushedCode } from '../../services/secondFactor/usePushedCode';
import { sendToken } from '../../services/secondFactorCodeActions';

/** Used if the screen is opened without a selected second factor. */
const UNKNOWN_METHOD: TwoFactorMethod = {
  persistent_id: '',
  method: 'sms',
  name: '',
  description: '',
  confirmed: true,
  is_interactive: false,
  security_level: 0,
  speed_level: 0,
};

/** Screen that asks for the one-time code that confirms an action, such as sending coins. */
export default function OtpActionValidatonDetail() {
  const { t } = useTranslation();
  const dispatch = useAppDispatch();
  const { actionType, handleAction, selectedMethod } = useRouteParams('OtpActionValidatonDetail');
  const method = selectedMethod ?? UNKNOWN_METHOD;
  const { submit, hasOwnCode, ...entry } = useCodeEntry(method);
  const isGeneratorOnOtherDevice = method.method === 'app' && !hasOwnCode;
  usePushedCode(entry.changeCode, { isRetry: false });

  const handleOpen = useEffectEvent(() => {
    logEvent(viewEvent('view_2fa_action_detail', { method: method.method }));
    if (method.is_interactive) dispatch(sendToken(method));
  });
  useEffect(() => handleOpen(), []);

  return (
    <CodePage
      method={method}
      entry={entry}
      onContinue={() => submit(handleAction)}
      onResend={() => resendCode(method)}
      notice={
        isGeneratorOnOtherDevice && (
          <ImportNotice
            method={method}
            testID="btn-two-factor-screen-choose-another-method"
            onPress={() => logEvent(actionEvent('select_2fa_action_import_zeltogenerator'))}
          />
        )
      }
      alternatives={
        <NorvelaButton
          buttonType="TERTIARY"
          buttonSize="LARGE"
          text={t('send_crypto_two_factor_screen_select_other_method')}
          testID="btn-two-factor-screen-choose-another-method"
          onPress={() => navigationService.navigate('OtpActionValidatonList', { actionType, handleAction })}
        />
      }
    />
  );
}
