import {
  Alert,
  Card,
  NorvelaButton,
  NorvelaModal,
  NorvelaSkeleton,
  NorvelaSvg,
  Spacing,
  TextView,
  useTheme,
} from '@zelto/norvela';
import { type ReactNode, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Pressable, ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { navigationService } from '@/app/shared/navigation';
import { useScreenTitle } from '@/app/shared/screens/useScreenTitle';
import { shareOrCopy } from '@/app/shared/shareOrCopy';
import { QrCode } from '@/components/codes/QrCode';
import { CachedCoinImage } from '@/components/coins/CachedCoinImage';
import { AnimationCopyClipboard } from '@/components/copy/AnimationCopyClipboard';
import { FeatureUnavailable } from '@/components/FeatureUnavailable';
import { InfoSheet } from '@/components/InfoSheet';
import { NetworkCard } from '@/components/networks/NetworkCard';
import { NetworkSheet } from '@/components/networks/NetworkSheet';
import { Page } from '@/components/Page';
import { SingleLineText } from '@/components/SingleLineText';
import { networkName } from '@/money/addresses/networks';
import { useCurrencies } from '@/money/currencies/useCurrencies';
import { useMoneyFormat } from '@/money/useMoneyFormat';
import { isStellarNetwork } from '@/store/constants/networks';
import { CopyableQrCode } from '../CopyableQrCode';
import { InvoiceTime } from '../InvoiceTime';
import { getNetworkNotices } from '../receiveModel';
import type { ReceiveTarget } from '../receiveRequests';
import { useReceiveCrypto } from '../useReceiveCrypto';

const QR_SIZE = 220;
/**
 * Larger, because the long text of an invoice gives a QR code with more and smaller modules, which other
 * phones must still be able to read.
 */
const INVOICE_QR_SIZE = 290;
/** Width that the page and the card keep free beside a QR code. */
const QR_MARGINS = 76;
const LOGO_SIZE = 36;
/** Longer texts wrap instead of being shrunk to one line. */
const MAX_ONE_LINE_LENGTH = 44;
/** On narrower phones, all texts wrap. */
const MIN_ONE_LINE_WIDTH = 390;

/** Screen with the address or the invoice to which others send a currency. */
export default function ReceiveCrypto() {
  const { t } = useTranslation();
  const { format } = useMoneyFormat();
  const receive = useReceiveCrypto();
  const { currency, selected, target, isLn, invoice, isError, isClosed } = receive;
  const { getCurrencyInfo } = useCurrencies();
  // A link can name a currency that doesn't exist. The title leaves it out.
  const title = selected || getCurrencyInfo(currency) ? `${t('receive')} ${currency}` : t('receive');
  useScreenTitle(title);

  const isLnurl = isLn && !invoice;
  const handleShare = async () => {
    if (!target) return;
    const label = t(isLn ? 'public_address_ln' : 'public_address');
    // Coins that are sent to this address over the coin's usual network would be lost.
    const isUnusualNetwork = !isLn && selected && !selected.native_network;
    const lines = [
      `${currency}  ${label}: ${target.address}`,
      isUnusualNetwork && `${t('network')}: ${networkName(selected)}`,
      target.memo && `${t('receive_crypto_address_subtitle_memo')}: ${target.memo}`,
    ];
    await shareOrCopy(lines.filter(Boolean).join('\n'), {
      titles: {
        subject: t(isLn ? 'my_public_address_ln' : 'my_public_address', { currency }),
        dialogTitle: t(isLn ? 'share_public_address_ln' : 'share_public_address', { currency }),
      },
    });
  };

  if (receive.isUnknown)
    return (
      <FeatureUnavailable
        text={t('orvane_mobile_no_tokens_found', { token: currency })}
        alternative={{
          text: t('trade_other_currency'),
          onPress: () => navigationService.replace('ReceiveSelectCurrency'),
        }}
      />
    );
  return (
    <Page>
      <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.content}>
        <TargetOrNotice receive={receive} />
        {selected && (
          <NetworkCard
            network={selected}
            direction="receive"
            caption={t('receive_crypto_network_selector_title')}
            onPress={receive.openSheet}
          />
        )}
        {invoice && !isClosed && (
          <Card onPress={receive.onPressCreateInvoice} style={styles.invoice}>
            <LabelledValue
              title={t('receive_crypto_ln_resume_amount_title')}
              value={format({ value: invoice.amount, currency })}
              end={<EditIcon />}
            />
            <LabelledValue
              title={t('receibe_crypto_ln_resume_reason_title')}
              value={invoice.description || 'Zelto'}
            />
          </Card>
        )}
        {selected &&
          !isLn &&
          !isClosed &&
          getNetworkNotices(selected).map(({ type, textKey }) => (
            <Alert
              key={textKey}
              alertType={type}
              titleText={t(textKey)}
              numberOfLinesForTitle={4}
              hideClose
              widthAlert="100%"
            />
          ))}
      </ScrollView>
      {isClosed ? (
        receive.hasOpenNetwork && (
          <NorvelaButton
            testID="btn-receive-other-network"
            buttonType="PRIMARY"
            buttonSize="LARGE"
            text={t('choose_another_network')}
            onPress={receive.openSheet}
          />
        )
      ) : (
        <NorvelaButton
          testID="btn-no-answer"
          buttonType="SECONDARY"
          buttonSize="LARGE"
          text={t(isLnurl ? 'create_invoice' : 'share')}
          disabled={isError || !target}
          onPress={isLnurl ? receive.onPressCreateInvoice : handleShare}
        />
      )}
      <NorvelaButton
        testID="btn-no-answer"
        buttonType="TERTIARY"
        buttonSize="LARGE"
        text={t('cancel')}
        onPress={navigationService.goBack}
      />
      <NetworkSheet
        isVisible={receive.isSheetOpen}
        networks={receive.networks}
        selected={selected?.network.code}
        direction="receive"
        onSelect={receive.select}
        onClose={receive.closeSheet}
      />
      <NorvelaModal
        type="TextOnly"
        show={receive.isChangeNoticeOpen}
        onClose={receive.closeChangeNotice}
        title={t('receive_crypto_over_qr_modal_title')}
        subtitle={t('receive_crypto_over_qr_modal_description')}
        buttonProps={{ text: t('understood'), buttonOnPress: receive.closeChangeNotice }}
      />
    </Page>
  );
}

/** The address or invoice, or else a card that says why there is none. */
function TargetOrNotice({ receive }: { receive: ReturnType<typeof useReceiveCrypto> }) {
  const { t } = useTranslation();
  const { currency, selected, target, isLn, invoice } = receive;

  if (selected && receive.isClosed)
    return (
      <Card disabledOnPress style={styles.card}>
        <NorvelaSvg name="IllustrationWarning" width={150} height={150} />
        <TextView fontSize="BodyM" nativeProps={{ role: 'alert' }}>
          {t('receive_crypto_network_closed', {
            network: receive.isCurrencyClosed ? currency : networkName(selected),
          })}
        </TextView>
      </Card>
    );
  if (receive.isError)
    return (
      <Card disabledOnPress style={styles.card}>
        <NorvelaSvg name="IllustrationError" width={150} height={150} />
        <TextView fontSize="BodyM" nativeProps={{ role: 'alert' }}>
          {t('receive_crypto_error_alert_text')}
        </TextView>
        <NorvelaButton
          buttonType="TEXT_LINK"
          buttonSize="MEDIUM"
          text={t('try_again')}
          onPress={receive.retry}
        />
      </Card>
    );
  if (!target)
    return (
      <NorvelaSkeleton>
        <View style={styles.skeleton} />
      </NorvelaSkeleton>
    );
  return (
    <Target
      target={target}
      currency={currency}
      isLn={isLn}
      isLnurl={isLn && !invoice}
      hasMemo={isStellarNetwork(selected?.network.code) || target.memo !== ''}
    />
  );
}

const EditIcon = () => {
  const { theme } = useTheme();
  return <NorvelaSvg name="EditSquare" width={20} height={20} color={{ fill: theme.textColor.primary }} />;
};

interface LabelledValueProps {
  title: string;
  value: string;
  end?: ReactNode;
  testID?: string;
}

function LabelledValue({ title, value, end, testID }: LabelledValueProps) {
  // Shrinks the text to one line, because only the last few characters of a usual address would wrap onto a
  // second.
  const isWide = useWindowDimensions().width >= MIN_ONE_LINE_WIDTH;
  const Value = isWide && value.length <= MAX_ONE_LINE_LENGTH ? SingleLineText : TextView;
  return (
    <View style={styles.fact}>
      <View style={styles.factHead}>
        <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left">
          {title}
        </TextView>
        {end}
      </View>
      <Value fontSize="BodyM" fontType="Bold" textAlign="Left" nativeProps={{ testID, selectable: true }}>
        {value}
      </Value>
    </View>
  );
}

interface TargetProps {
  target: ReceiveTarget;
  currency: string;
  isLn: boolean;
  isLnurl: boolean;
  hasMemo: boolean;
}

/** The address or invoice as a QR code and as text. */
function Target({ target, currency, isLn, isLnurl, hasMemo }: TargetProps) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const [isMemoHelpOpen, setMemoHelpOpen] = useState(false);
  const { width } = useWindowDimensions();
  const { address, qr, memo, expiresAt } = target;

  const isInvoice = isLn && !isLnurl;
  const addressTitle = t(isInvoice ? 'receive_crypto_invoice_subtitle' : 'receive_crypto_address_subtitle');
  const qrText = t(isLn ? 'receive_crypto_text_ln_under_qr' : 'receive_crypto_text_under_qr');
  const logo = <CachedCoinImage currency={currency} width={LOGO_SIZE} height={LOGO_SIZE} />;
  const qrCode = (
    <QrCode
      text={qr}
      size={Math.min(isInvoice ? INVOICE_QR_SIZE : QR_SIZE, width - QR_MARGINS)}
      label={qrText}
      logo={isInvoice ? undefined : logo}
    />
  );
  const renderCopyButton = (text: string) => (
    <AnimationCopyClipboard copy={text} leftText={t('copy')} copiedText={t('copied')} />
  );

  return (
    <Card disabledOnPress style={styles.card}>
      {isLnurl ? (
        <CopyableQrCode text={qr}>{qrCode}</CopyableQrCode>
      ) : (
        <>
          {qrCode}
          <TextView fontSize="BodyM" textColor="neutralLight">
            {qrText}
          </TextView>
        </>
      )}
      {expiresAt && <InvoiceTime expiresAt={expiresAt} />}
      <LabelledValue
        testID="receive-address"
        title={addressTitle}
        value={address}
        end={renderCopyButton(address)}
      />
      {hasMemo && (
        <>
          <LabelledValue
            testID="receive-memo"
            title={t('receive_crypto_address_subtitle_memo')}
            value={memo || '-'}
            end={
              <View style={styles.factHead}>
                <Pressable
                  role="button"
                  aria-label={t('bottom_sheet_memo_title')}
                  hitSlop={14}
                  onPress={() => setMemoHelpOpen(true)}
                >
                  <NorvelaSvg
                    name="Info"
                    width={16}
                    height={16}
                    color={{ fill: theme.textColor.neutralLight }}
                  />
                </Pressable>
                {renderCopyButton(memo)}
              </View>
            }
          />
          <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left">
            {t('receive_crypto_memo_needed')}
          </TextView>
          <InfoSheet
            isVisible={isMemoHelpOpen}
            onClose={() => setMemoHelpOpen(false)}
            title={t('bottom_sheet_memo_title')}
            text={t('bottom_sheet_memo_text')}
            testID="btn-receive-crypto-bottom-sheet-memo-info"
          />
        </>
      )}
    </Card>
  );
}

const styles = StyleSheet.create({
  content: { gap: Spacing.space12V, paddingBottom: Spacing.space16V },
  card: { alignSelf: 'stretch', alignItems: 'center', gap: Spacing.space12V, padding: 16 },
  skeleton: { height: 360, borderRadius: 16 },
  invoice: { alignSelf: 'stretch', gap: Spacing.space12V, padding: 16 },
  fact: { alignSelf: 'stretch', gap: 4 },
  factHead: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12 },
});
