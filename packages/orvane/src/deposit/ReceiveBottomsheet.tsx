import { BottomSheet, NorvelaSvg, type NorvelaSvgName, Spacing, TextView, useTheme } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useUser } from '../core/user';
import { host } from '../host';
import { SCREENS } from '../navigation/screens';
import { isScreenAvailable, walletNavigation } from '../navigation/walletNavigation';
import { flatRow, ListItem } from '../ui/ListItem';

interface ReceiveBottomsheetProps {
  isOpen: boolean;
  onClose: () => void;
  /** Shows the wallet's QR code, for receiving coins from any address. */
  onShowCode: () => void;
}

/** Bottom sheet with the ways to bring coins into the wallet. */
export function ReceiveBottomsheet({ isOpen, onClose, onShowCode }: ReceiveBottomsheetProps) {
  const { t } = useTranslation();
  const { selectedChain } = useUser();
  const { currency = '' } = host.useCustomer();

  const closeThen = (action: () => void) => () => {
    onClose();
    action();
  };

  return (
    <BottomSheet
      show={isOpen}
      onClose={onClose}
      title={t('orvane_mobile_receive_bottomsheet_title')}
      testID="receive-bottomsheet"
    >
      <View style={styles.content}>
        {isScreenAvailable(SCREENS.CASH_IN_FIAT) && (
          <ReceiveOption
            icon="Money"
            title={t('orvane_mobile_native_balance_alert_title')}
            subtitle={t('orvane_mobile_native_balance_alert_subtitle', {
              fiat: currency,
              nativeToken: selectedChain.symbol,
            })}
            onPress={closeThen(() => walletNavigation.open(SCREENS.CASH_IN_FIAT))}
          />
        )}
        {isScreenAvailable(SCREENS.SELECT_NETWORKS) && (
          <ReceiveOption
            icon="Wallet"
            title={t('orvane_mobile_zelto_wallet_transfer')}
            subtitle={t('orvane_mobile_zelto_wallet_transfer_subtitle')}
            onPress={closeThen(() => walletNavigation.open(SCREENS.SELECT_NETWORKS))}
          />
        )}
        <ReceiveOption
          icon="QR"
          title={t('orvane_mobile_receive_funds')}
          subtitle={t('orvane_mobile_receive_funds_subtitle', { network: selectedChain.name })}
          onPress={closeThen(onShowCode)}
        />
      </View>
    </BottomSheet>
  );
}

interface ReceiveOptionProps {
  icon: NorvelaSvgName;
  title: string;
  subtitle: string;
  onPress: () => void;
}

function ReceiveOption({ icon, title, subtitle, onPress }: ReceiveOptionProps) {
  const { theme } = useTheme();
  const color = { fill: theme.textColor.primary };
  return (
    <ListItem
      icon={<NorvelaSvg name={icon} width={28} height={28} color={color} />}
      title={title}
      subtitle={
        <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left">
          {subtitle}
        </TextView>
      }
      rightComponent={<NorvelaSvg name="ChevronRight" width={14} height={14} color={color} />}
      onPress={onPress}
      style={flatRow}
    />
  );
}

const styles = StyleSheet.create({
  content: { paddingBottom: Spacing.space24V },
});
