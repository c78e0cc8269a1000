import { useTranslation } from 'react-i18next';
import { useDispatch } from 'react-redux';
import { logEvent } from '@/app/shared/analytics';
import { actionEvent } from '@/app/shared/analyticsEvents';
import { pushAlert } from '@/app/shared/pushAlert';
import type { AppDispatch } from '@/store/store';
import { CodePage } from '../../components/secondFactor/CodePage';
import { ImportNotice } from '../../components/secondFactor/ImportNotice';
import { Recover2faButton } from '../../components/secondFactor/Recover2faButton';
import { sendToken } from '../../services/loginActions';
import { methodLook } from '../../services/secondFactor/parseMethods';
import { useLoginCode } from './useLoginCode';

/** The code that a login waits for. */
export default function TwoFactorScreen() {
  const { t } = useTranslation();
  const dispatch = useDispatch<AppDispatch>();
  const { method, submit, hasOwnCode, ...entry } = useLoginCode();
  if (!method) return null;

  const resend = () => {
    const codeSent = methodLook(method.method)?.codeSent;
    if (codeSent) pushAlert(t(codeSent), 'ALERT_TYPE_WARNING');
    dispatch(sendToken(method));
  };
  return (
    <CodePage
      method={method}
      entry={entry}
      onContinue={submit}
      onResend={resend}
      notice={
        method.method === 'app' &&
        !hasOwnCode && (
          <ImportNotice
            method={method}
            onPress={() => logEvent(actionEvent('select_login_2fa_import_zeltogenerator'))}
          />
        )
      }
      otherWays={<Recover2faButton />}
    />
  );
}
