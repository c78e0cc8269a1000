import {
  BottomSheet,
  NorvelaButton,
  NorvelaSkeleton,
  NorvelaSvg,
  Spacing,
  TextView,
  useTheme,
} from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useGetAccount } from '../core/account';
import { host } from '../host';
import { SEGMENT_EVENTS } from '../ui/events';

const CODE_SIZE = 220;
const LOGO_SIZE = 40;

interface ReceiveQRBottomsheetProps {
  isOpen: boolean;
  onClose: () => void;
}

/** Bottom sheet with the wallet's address, to be scanned, copied or shared. */
export function ReceiveQRBottomsheet({ isOpen, onClose }: ReceiveQRBottomsheetProps) {
  const { t } = useTranslation();
  const title = t('orvane_mobile_receive_qr_bottomsheet_title');
  const { address } = useGetAccount();
  return (
    <BottomSheet show={isOpen} onClose={onClose} title={title} testID="receive-qr-bottomsheet">
      <View style={styles.content}>
        {address ? <WalletAddress address={address} /> : <AddressPlaceholder />}
      </View>
    </BottomSheet>
  );
}

function WalletAddress({ address }: { address: string }) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  return (
    <>
      <host.QrCode
        text={address}
        size={CODE_SIZE}
        label={t('orvane_mobile_receive_qr_bottomsheet_title')}
        logo={
          <NorvelaSvg
            name="OrvaneLogo"
            width={LOGO_SIZE}
            height={LOGO_SIZE}
            color={{ fill: theme.bg.gradientOrvaneStart }}
          />
        }
      />
      {/* Shown in full, since a customer who compares the address has to see every character. */}
      <TextView
        fontSize="BodyM"
        fontType="Bold"
        style={styles.address}
        nativeProps={{
          selectable: true,
          numberOfLines: 1,
          adjustsFontSizeToFit: true,
          testID: 'wallet-address',
        }}
      >
        {address}
      </TextView>
      <host.CopyButton
        copy={address}
        leftText={t('copy')}
        onPressCopy={() => host.track(SEGMENT_EVENTS.SELECT_ORVANE_RECEIVE_CRYPTO_COPY)}
      />
      <TextView fontSize="BodyS" textColor="neutralLight">
        {t('orvane_mobile_receive_qr_bottomsheet_subtitle')}
      </TextView>
      <TextView fontSize="BodyS">{t('orvane_mobile_receive_other_network')}</TextView>
      <NorvelaButton
        testID="share-address-button"
        buttonType="SECONDARY"
        buttonSize="LARGE"
        text={t('orvane_mobile_receive_qr_bottomsheet_button')}
        onPress={() => host.share(address)}
      />
    </>
  );
}

/**
 * Shown until the address is loaded. Offers nothing to scan or copy, since coins sent to an empty address are
 * lost.
 */
const AddressPlaceholder = () => (
  <NorvelaSkeleton>
    <View style={styles.code} />
  </NorvelaSkeleton>
);

const styles = StyleSheet.create({
  content: { alignItems: 'center', gap: Spacing.space16V, paddingBottom: Spacing.space24V },
  address: { alignSelf: 'stretch' },
  code: { width: CODE_SIZE, height: CODE_SIZE, borderRadius: 12 },
});
