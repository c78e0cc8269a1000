import { NorvelaSvg, Spacing, TextView, useTheme } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useWalletParams } from '../navigation/walletNavigation';
import { FeeFree } from './FeeFree';
import { Panel } from './Panel';
import { describeSite } from './protocol';
import { RequestPage } from './RequestPage';
import { useWalletConnect } from './useWalletConnect';

/** Screen on which the customer accepts or refuses the connection to a site. */
export default function PairingScreen() {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const { currentProposal } = useWalletParams('Pairing');
  const { isBusy, handleAccept, handleReject } = useWalletConnect();
  const permissions = [
    { text: t('orvane_mobile_wc_balances_transactions'), isGranted: true },
    { text: t('orvane_mobile_wc_approval'), isGranted: true },
    { text: t('orvane_mobile_wc_transactions'), isGranted: false },
  ];
  return (
    <RequestPage
      title={t('orvane_mobile_wc_connect')}
      site={describeSite(currentProposal.params.proposer.metadata, currentProposal.verifyContext)}
      isBusy={isBusy}
      onApprove={() => handleAccept(currentProposal)}
      onCancel={() => handleReject(currentProposal)}
    >
      <TextView textAlign="Left" style={styles.wide}>
        {t('orvane_mobile_wc_permissions')}
      </TextView>
      <Panel>
        {permissions.map(({ text, isGranted }) => (
          <View key={text} style={styles.permission}>
            <TextView fontSize="BodyM" textAlign="Left" style={styles.grows}>
              {text}
            </TextView>
            <NorvelaSvg
              name={isGranted ? 'Check' : 'CloseCross'}
              width={20}
              height={20}
              color={{ fill: isGranted ? theme.textColor.success : theme.textColor.error }}
            />
          </View>
        ))}
      </Panel>
      <FeeFree />
    </RequestPage>
  );
}

const styles = StyleSheet.create({
  wide: { alignSelf: 'stretch' },
  grows: { flex: 1 },
  permission: { flexDirection: 'row', alignItems: 'center', gap: Spacing.space12H },
});
