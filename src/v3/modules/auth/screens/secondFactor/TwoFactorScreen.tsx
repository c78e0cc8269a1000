import { logEvent } from '@/app/shared/analytics';
import { actionEvent } from '@/app/shared/analyticsEvents';
import { pushAlert } from '@/app/shared/pushAlert';
import { CodePage } from '../../components/secondFactor/CodePage';
import { ImportNotice } from '../../components/secondFactor/ImportNotice';
import { Recover2faButton } from '../../components/secondFactor/Recover2faButton';
import { resendCode } from '../../services/secondFactor/resendCode';
import { useLoginCode } from './useLoginCode';

/** Screen that asks for the code of the second factor during a login. */
export default function TwoFactorScreen() {
  const { method, submit, hasOwnCode, ...entry } = useLoginCode();
  if (!method) return null;

  const isGeneratorOnOtherDevice = method.method === 'app' && !hasOwnCode;

  return (
    <CodePage
      method={method}
      entry={entry}
      onContinue={submit}
      onResend={() => resendCode(method, (text) => pushAlert(text, 'ALERT_TYPE_WARNING'))}
      notice={
        isGeneratorOnOtherDevice && (
          <ImportNotice
            method={method}
            onPress={() => logEvent(actionEvent('select_login_2fa_import_zeltogenerator'))}
          />
        )
      }
      alternatives={<Recover2faButton />}
    />
  );
}
