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
import { EmptyState } from '../ui/EmptyState';
import { WalletConnectIso } from '../ui/icons';
import { RemoteImage } from '../ui/RemoteImage';
import { Screen } from '../ui/Screen';
import { originOf } from './protocol';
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
  const [selected, setSelected] = useState<ConnectedSite>();
  const title = t('orvane_mobile_wc_connected_dapps_bottomsheet_title');

  const disconnect = () => {
    if (!selected) return undefined;
    setSelected(undefined);
    return handleOnDisconnectSession(selected.topic);
  };
  return (
    <Screen>
      {sites && sites.length > 0 && (
        <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left">
          {t('orvane_mobile_wc_connected_dapps_subtitle')}
        </TextView>
      )}
      {sites?.length === 0 && (
        <EmptyState
          icon={<WalletConnectIso size={44} color={theme.textColor.primary} />}
          title={t('orvane_mobile_wc_connected_dapps_empty_title')}
          subtitle={t('orvane_mobile_wc_connected_dapps_empty_subtitle')}
        />
      )}
      {isError && <host.LoadError onRetry={retry} />}
      {!sites && !isError && <Loader width={50} height={50} />}
      {sites?.map((site) => (
        <View key={site.topic} style={styles.row}>
          <Site site={site} />
          <Pressable
            role="button"
            aria-label={`${t('disconnect')} ${nameOf(site)}`}
            hitSlop={10}
            onPress={() => setSelected(site)}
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
        show={selected !== undefined}
        onClose={() => setSelected(undefined)}
        title={title}
        testID="disconnect-dapp-bottomsheet"
      >
        <View style={styles.sheet}>
          <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left">
            {t('orvane_mobile_wc_connected_dapps_bottomsheet_subtitle')}
          </TextView>
          {selected && (
            <View style={styles.row}>
              <Site site={selected} />
            </View>
          )}
          <View style={styles.buttons}>
            <NorvelaButton
              testID="disconnect-dapp-cancel-button"
              buttonType="TERTIARY"
              buttonSize="MEDIUM"
              text={t('cancel')}
              onPress={() => setSelected(undefined)}
              style={styles.grows}
            />
            <NorvelaButton
              testID="disconnect-dapp-button"
              buttonType="PRIMARY"
              buttonSize="MEDIUM"
              text={t('disconnect')}
              onPress={disconnect}
              style={styles.grows}
            />
          </View>
        </View>
      </BottomSheet>
    </Screen>
  );
}

const nameOf = ({ peer }: ConnectedSite) => originOf(peer.metadata.url).replace('https://', '');

function Site({ site }: { site: ConnectedSite }) {
  const styles = useThemeAwareObject(createStyles);
  return (
    <>
      <RemoteImage uri={site.peer.metadata.icons?.[0]} size={30} fallback={<WalletConnectIso size={30} />} />
      <TextView fontSize="BodyM" fontType="Bold" textAlign="Left" style={styles.grows}>
        {nameOf(site)}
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
