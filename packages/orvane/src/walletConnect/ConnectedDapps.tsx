import {
  BottomSheet,
  Loader,
  NorvelaButton,
  NorvelaSvg,
  Spacing,
  TextView,
  type Theme,
  useTheme,
  useThemeAwareObject,
} from '@zelto/norvela';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Pressable, StyleSheet, View } from 'react-native';
import { host } from '../host';
import { WalletConnectIso } from '../ui/icons';
import { RemoteImage } from '../ui/RemoteImage';
import { Screen } from '../ui/Screen';
import { getOrigin } from './protocol';
import type { ConnectedSite } from './routes';
import { useSites } from './sites';
import { useWalletConnect } from './useWalletConnect';

/** Screen with the connected sites, which can see the account. The customer can disconnect them here. */
export default function ConnectedDapps() {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const styles = useThemeAwareObject(createStyles);
  const { sites, isError, retry } = useSites();
  const { handleOnDisconnectSession } = useWalletConnect();
  const [selectedSite, setSelectedSite] = useState<ConnectedSite>();
  const title = t('orvane_mobile_wc_connected_dapps_bottomsheet_title');

  const handleDisconnect = () => {
    if (!selectedSite) return undefined;
    setSelectedSite(undefined);
    return handleOnDisconnectSession(selectedSite.topic);
  };
  return (
    <Screen>
      <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left">
        {t('orvane_mobile_wc_connected_dapps_subtitle')}
      </TextView>
      {isError && <host.LoadError onRetry={retry} />}
      {!sites && !isError && <Loader width={50} height={50} />}
      {sites?.map((site) => (
        <View key={site.topic} style={styles.row}>
          <Site site={site} />
          <Pressable
            role="button"
            aria-label={`${t('disconnect')} ${getSiteName(site)}`}
            hitSlop={10}
            onPress={() => setSelectedSite(site)}
          >
            <NorvelaSvg
              name="CloseCross"
              width={24}
              height={24}
              color={{ fill: theme.textColor.neutralLight }}
            />
          </Pressable>
        </View>
      ))}
      <BottomSheet
        show={selectedSite !== undefined}
        onClose={() => setSelectedSite(undefined)}
        title={title}
        testID="disconnect-dapp-bottomsheet"
      >
        <View style={styles.sheet}>
          <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left">
            {t('orvane_mobile_wc_connected_dapps_bottomsheet_subtitle')}
          </TextView>
          {selectedSite && (
            <View style={styles.row}>
              <Site site={selectedSite} />
            </View>
          )}
          <View style={styles.buttons}>
            <NorvelaButton
              testID="disconnect-dapp-cancel-button"
              buttonType="TERTIARY"
              buttonSize="LARGE"
              text={t('cancel')}
              onPress={() => setSelectedSite(undefined)}
              style={styles.grows}
            />
            <NorvelaButton
              testID="disconnect-dapp-button"
              buttonType="PRIMARY"
              buttonSize="LARGE"
              text={t('disconnect')}
              onPress={handleDisconnect}
              style={styles.grows}
            />
          </View>
        </View>
      </BottomSheet>
    </Screen>
  );
}

const getSiteName = ({ peer }: ConnectedSite) => getOrigin(peer.metadata.url).replace('https://', '');

function Site({ site }: { site: ConnectedSite }) {
  const styles = useThemeAwareObject(createStyles);
  return (
    <>
      <RemoteImage uri={site.peer.metadata.icons?.[0]} size={30} fallback={<WalletConnectIso size={30} />} />
      <TextView fontSize="BodyM" fontType="Bold" textAlign="Left" style={styles.grows}>
        {getSiteName(site)}
      </TextView>
    </>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    row: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: Spacing.space12H,
      minHeight: 60,
      paddingHorizontal: Spacing.space16H,
      paddingVertical: Spacing.space12V,
      borderRadius: 16,
      borderWidth: StyleSheet.hairlineWidth,
      borderColor: theme.stroke.hairline,
      backgroundColor: theme.bg.neutralLightest,
    },
    grows: { flex: 1, minWidth: 0 },
    sheet: { gap: Spacing.space16V, paddingBottom: Spacing.space16V },
    buttons: { flexDirection: 'row', gap: Spacing.space12H },
  });
