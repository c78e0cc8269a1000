import {
  Alert,
  BottomSheet,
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
import { isTransferable, useUpdatedToken, type WalletToken } from '../core/balances';
import { useDataContext } from '../core/data';
import { host } from '../host';
import { SCREENS } from '../navigation/screens';
import { isScreenAvailable, walletNavigation } from '../navigation/walletNavigation';
import { cleanName, formatMoney, formatNumber } from '../ui/formats';
import { TokenLogo } from '../ui/RemoteImage';
import { toggleHidden, unitPrice } from './tokensModel';

interface TokenInfoBottomsheetProps {
  isOpen: boolean;
  onClose: () => void;
  token: WalletToken;
  onOpenSpamBottomsheet: () => void;
  onOpenReceiveBottomsheet: () => void;
}

/** Bottom sheet with a token's price and balance, from which it can be deposited, sent or hidden. */
export function TokenInfoBottomsheet({
  isOpen,
  onClose,
  token: pressedToken,
  onOpenSpamBottomsheet,
  onOpenReceiveBottomsheet,
}: TokenInfoBottomsheetProps) {
  const { t } = useTranslation();
  const styles = useThemeAwareObject(createStyles);
  const token = useUpdatedToken(pressedToken);
  const { balance, price, totalValue } = token;
  const symbol = cleanName(token.symbol);
  const title = `${cleanName(token.name)} (${symbol})`;

  const handleSend = () => {
    onClose();
    walletNavigation.open(SCREENS.SELECT_ADDRESS, { token });
  };
  return (
    <BottomSheet show={isOpen} onClose={onClose} aria-label={title} testID="spam-token-info-bottomsheet">
      <View style={styles.content}>
        <View style={styles.head}>
          <TokenLogo uri={token.logo.url} symbol={symbol} />
          <TextView fontType="Bold" textAlign="Left" style={styles.title} isHeading>
            {title}
          </TextView>
          <HideMenu symbol={token.symbol} onDone={onClose} />
        </View>
        <TokenDetail
          label={t('orvane_mobile_tokens_cotization')}
          value={formatNumber(unitPrice(token), { code: price.currency })}
        />
        <TokenDetail
          label={t('orvane_mobile_tokens_total_balance')}
          value={host.formatAmountWithCode(balance.amountFormated, symbol)}
          detail={formatMoney(totalValue.amount, totalValue.currency)}
        />
        {token.possibleSpam && (
          <Alert
            alertType="Info"
            titleText={t('orvane_mobile_tokens_possible_spam_title')}
            hideClose
            showAction
            numberOfLinesForTitle={2}
            actionName={t('read_more')}
            onPressAction={onOpenSpamBottomsheet}
            widthAlert="100%"
          />
        )}
        <View style={styles.buttons}>
          <NorvelaButton
            testID="btn-send-token"
            style={styles.button}
            buttonType="SECONDARY"
            buttonSize="LARGE"
            text={t('deposit')}
            onPress={onOpenReceiveBottomsheet}
          />
          {isScreenAvailable(SCREENS.SELECT_ADDRESS) && (
            <NorvelaButton
              testID="btn-send-token"
              style={styles.button}
              buttonType="SECONDARY"
              buttonSize="LARGE"
              text={t('send')}
              disabled={!isTransferable(token)}
              onPress={handleSend}
            />
          )}
        </View>
      </View>
    </BottomSheet>
  );
}

function TokenDetail({ label, value, detail }: { label: string; value: string; detail?: string }) {
  return (
    <View>
      <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left">
        {label}
      </TextView>
      <TextView fontSize="SubheadlineM" fontType="Bold" textAlign="Left">
        {value}
      </TextView>
      {detail && (
        <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left">
          {detail}
        </TextView>
      )}
    </View>
  );
}

/** Menu that hides the token in the lists, or shows it again. */
function HideMenu({ symbol, onDone }: { symbol: string; onDone: () => void }) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const styles = useThemeAwareObject(createStyles);
  const { spamTokens, setSpamTokens } = useDataContext();
  const [isOpen, setIsOpen] = useState(false);
  const isHidden = spamTokens.includes(symbol);
  const color = { fill: theme.textColor.neutralDarker };

  const handleToggle = () => {
    setSpamTokens(toggleHidden(spamTokens, symbol));
    setIsOpen(false);
    onDone();
  };
  return (
    <View style={styles.menu}>
      {isOpen && (
        <Pressable aria-hidden tabIndex={-1} onPress={() => setIsOpen(false)} style={styles.elsewhere} />
      )}
      <Pressable
        testID="btn-token-info"
        role="button"
        aria-label={t('orvane_mobile_token_options')}
        aria-expanded={isOpen}
        onPress={() => setIsOpen(!isOpen)}
        style={styles.more}
      >
        <NorvelaSvg name="More" width={20} height={20} color={color} />
      </Pressable>
      {isOpen && (
        <Pressable role="button" onPress={handleToggle} style={styles.item}>
          <NorvelaSvg name={isHidden ? 'Eye' : 'EyeCrossed'} width={20} height={20} color={color} />
          <TextView fontSize="BodyM" fontType="Bold" textAlign="Left">
            {t(isHidden ? 'orvane_mobile_show_token' : 'orvane_mobile_hide_token')}
          </TextView>
        </Pressable>
      )}
    </View>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    content: { gap: Spacing.space16V, paddingBottom: Spacing.space24V },
    head: { flexDirection: 'row', alignItems: 'center', gap: Spacing.space12H, zIndex: 1 },
    title: { flex: 1, minWidth: 0 },
    menu: { zIndex: 1 },
    /** Covers the whole sheet, so that a press outside the menu closes the menu and does nothing else. */
    elsewhere: { position: 'absolute', top: -1000, right: -1000, bottom: -1000, left: -1000 },
    more: {
      width: 44,
      height: 44,
      borderRadius: 22,
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: theme.bg.primaryLighter,
    },
    item: {
      position: 'absolute',
      top: 48,
      right: 0,
      minWidth: 190,
      minHeight: 48,
      flexDirection: 'row',
      alignItems: 'center',
      gap: Spacing.space8H,
      paddingHorizontal: Spacing.space16H,
      borderRadius: 12,
      borderWidth: 1,
      borderColor: theme.stroke.neutralLighter,
      backgroundColor: theme.bg.neutralLightest,
      boxShadow: '0 2px 10px rgba(0, 0, 0, 0.25)',
    },
    buttons: { flexDirection: 'row', gap: Spacing.space12H },
    button: { flex: 1 },
  });
