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
const MARGINS = 76;
const LOGO_SIZE = 36;
/** A text of up to `letters` characters is shrunk to one line on phones that are at least `from` wide. */
const ONE_LINE = { letters: 44, from: 390 };

/** Screen with the address or the invoice to which others send a currency. */
export default function ReceiveCrypto() {
  const { t } = useTranslation();
  const { format } = useMoneyFormat();
  const receive = useReceiveCrypto();
  const { currency, selected, target, isLn, invoice, isError, isClosed } = receive;
  // A link can name a currency that doesn't exist. The title leaves it out.
  const { getCurrencyInfo } = useCurrencies();
  const title = getCurrencyInfo(currency) ? `${t('receive')} ${currency}` : t('receive');
  useScreenTitle(title);

  const share = async () => {
    if (!target) return;
    const label = t(isLn ? 'public_address_ln' : 'public_address');
    const lines = [
      `${currency}  ${label}: ${target.address}`,
      !isLn && selected && receive.networks.length > 1 && `${t('network')}: ${networkName(selected)}`,
      target.memo && `${t('receive_crypto_address_subtitle_memo')}: ${target.memo}`,
    ];
    await shareOrCopy(lines.filter(Boolean).join('\n'), {
      titles: {
        subject: `${t('my')} ${currency} ${label}`,
        dialogTitle: `${t('share')} ${currency} ${label}`,
      },
    });
  };

  return (
    <Page>
      <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.content}>
        {selected && (
          <NetworkCard
            network={selected}
            direction="receive"
            caption={t('receive_crypto_network_selector_title')}
            onPress={receive.openSheet}
          />
        )}
        {selected && isClosed ? (
          <Card disabledOnPress style={styles.card}>
            <NorvelaSvg name="IllustrationWarning" width={150} height={150} />
            <TextView fontSize="BodyM" nativeProps={{ role: 'alert' }}>
              {t('receive_crypto_network_closed', {
                network: receive.isCurrencyClosed ? currency : networkName(selected),
              })}
            </TextView>
          </Card>
        ) : isError ? (
          <Card disabledOnPress style={styles.card}>
            <NorvelaSvg name="IllustrationError" width={150} height={150} />
            <TextView fontSize="BodyM" nativeProps={{ role: 'alert' }}>
              {t('receive_crypto_error_alert_text')}
            </TextView>
            <NorvelaButton
              buttonType="TEXT_LINK"
              buttonSize="MEDIUM"
              text={t('error_handler_action')}
              onPress={receive.retry}
            />
          </Card>
        ) : target ? (
          <Target
            target={target}
            currency={currency}
            isLn={isLn}
            isLnurl={isLn && !invoice}
            hasMemo={isStellarNetwork(selected?.network.code) || target.memo !== ''}
          />
        ) : (
          <NorvelaSkeleton>
            <View style={styles.skeleton} />
          </NorvelaSkeleton>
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
          text={t(isLn && !invoice ? 'create_invoice' : 'share')}
          disabled={isError || !target}
          onPress={isLn && !invoice ? receive.onPressCreateInvoice : share}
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
        show={receive.hasChanged}
        onClose={receive.acceptChange}
        title={t('receive_crypto_over_qr_modal_title')}
        subtitle={t('receive_crypto_over_qr_modal_description')}
        buttonProps={{ text: t('understood'), buttonOnPress: receive.acceptChange }}
      />
    </Page>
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
  const isWide = useWindowDimensions().width >= ONE_LINE.from;
  const Value = isWide && value.length <= ONE_LINE.letters ? SingleLineText : TextView;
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
  const [isMemoExplained, setMemoExplained] = useState(false);
  const { width } = useWindowDimensions();
  const { address, qr, memo, expiresAt } = target;
  const code = (
    <QrCode
      text={qr}
      size={Math.min(isLn && !isLnurl ? INVOICE_QR_SIZE : QR_SIZE, width - MARGINS)}
      label={t(isLn ? 'receive_crypto_text_ln_under_qr' : 'receive_crypto_text_under_qr')}
      logo={
        isLn && !isLnurl ? undefined : (
          <CachedCoinImage currency={currency} width={LOGO_SIZE} height={LOGO_SIZE} />
        )
      }
    />
  );
  const copy = (text: string) => (
    <AnimationCopyClipboard copy={text} leftText={t('copy')} copiedText={t('copied')} />
  );
  const title = isLn && !isLnurl ? 'receive_crypto_invoice_subtitle' : 'receive_crypto_address_subtitle';
  return (
    <Card disabledOnPress style={styles.card}>
      {isLnurl ? (
        <CopyableQrCode text={qr}>{code}</CopyableQrCode>
      ) : (
        <>
          {code}
          <TextView fontSize="BodyM" textColor="neutralLight">
            {t(isLn ? 'receive_crypto_text_ln_under_qr' : 'receive_crypto_text_under_qr')}
          </TextView>
        </>
      )}
      {expiresAt && <InvoiceTime expiresAt={expiresAt} />}
      <LabelledValue testID="receive-address" title={t(title)} value={address} end={copy(address)} />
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
                  onPress={() => setMemoExplained(true)}
                >
                  <NorvelaSvg
                    name="Info"
                    width={16}
                    height={16}
                    color={{ fill: theme.textColor.neutralLight }}
                  />
                </Pressable>
                {copy(memo)}
              </View>
            }
          />
          <InfoSheet
            isVisible={isMemoExplained}
            onClose={() => setMemoExplained(false)}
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
