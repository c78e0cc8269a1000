import { TextView } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { useWalletParams } from '../navigation/walletNavigation';
import { FeeFree } from './FeeFree';
import { isUnexplained, parseRPCParams } from './messages';
import { Panel } from './Panel';
import { describeSite } from './protocol';
import { RequestPage } from './RequestPage';
import { revealed } from './revealed';
import { SignTypedData } from './SignTypedData';
import { UnknownRequestWarning } from './UnknownRequestWarning';
import { useWalletConnect } from './useWalletConnect';

/** Screen on which the customer signs a site's message or refuses to. */
export default function SigningScreen() {
  const { t } = useTranslation();
  const { requestEvent, requestSession } = useWalletParams('Signing');
  const { isBusy, handleOnApprove, handleOnReject } = useWalletConnect();
  const { message } = parseRPCParams(requestEvent.params.request);
  const site = describeSite(requestSession.peer.metadata, requestEvent.verifyContext);
  return (
    <RequestPage
      title={t('orvane_mobile_wc_sign_message_title')}
      site={site}
      isBusy={isBusy}
      onApprove={() => handleOnApprove(requestEvent, { requestSession })}
      onCancel={() => handleOnReject(requestEvent)}
    >
      {message && isUnexplained(message, site.url) && <UnknownRequestWarning />}
      <Panel>
        <TextView fontType="Bold" textAlign="Left">
          {t('orvane_mobile_wc_sign_message_subtitle')}
        </TextView>
        {typeof message === 'string' ? (
          <TextView fontSize="BodyM" textAlign="Left" nativeProps={{ testID: 'message-to-sign' }}>
            {revealed(message)}
          </TextView>
        ) : (
          message && <SignTypedData msg={message} />
        )}
      </Panel>
      <FeeFree />
    </RequestPage>
  );
}
