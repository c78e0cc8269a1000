import {
  Alert,
  Card,
  Loader,
  NorvelaButton,
  NorvelaSvg,
  Spacing,
  TextView,
  type Theme,
  useThemeAwareObject,
} from '@zelto/norvela';
import { type ComponentRef, useRef } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, View } from 'react-native';
import { navigationService } from '@/app/shared/navigation';
import { useScreenTitle } from '@/app/shared/screens/useScreenTitle';
import { shareOrCopy } from '@/app/shared/shareOrCopy';
import { BankField } from '@/components/bank/BankField';
import { GatewayGate, GatewayUnavailable } from '@/components/bank/GatewayGate';
import { QrCode } from '@/components/codes/QrCode';
import { useCopy } from '@/components/copy/useCopy';
import { LoadError } from '@/components/LoadError';
import { Page } from '@/components/Page';
import { formatDocumentNumber } from '@/money/accounts/accountNumbers';
import { useExchangeAccount } from '@/money/accounts/useExchangeAccount';
import { shareFile } from '@/platform/share';
import { takeScreenshot } from '@/platform/takeScreenshot';
import { StepsBox } from './StepsBox';

const QR_SIZE = 150;

/** Screen with the exchange's Pix account, as a key and as a QR code. */
export default function CashInPix() {
  return (
    <GatewayGate gateway="pix" action="DEPOSIT">
      <Account />
    </GatewayGate>
  );
}

function Account() {
  const { t } = useTranslation();
  const styles = useThemeAwareObject(createStyles);
  const { copyWithToast } = useCopy();
  const { account, hasNone, isLoaded, isError, load } = useExchangeAccount();
  useScreenTitle(hasNone ? '' : t('cash_in_pix_title'));
  const qrCode = useRef<ComponentRef<typeof View>>(null);
  const qrText = account?.qr;
  const cnpj = account?.owner_id_number ?? '';

  const handleShare = async (text: string) => {
    const image = await takeScreenshot(qrCode).catch(() => undefined);
    // Without an image, the QR code is shared as text, which banks accept as well.
    if (!image) return shareOrCopy(text);
    const fileName = `${t('cash_in_pix_share_title')}.jpg`;
    // If the share sheet is closed or doesn't open, nothing else is offered.
    await shareFile(image, fileName, 'image/jpeg', t('cash_in_pix_share_message')).catch(() => undefined);
  };

  if (!isLoaded) return isError ? <LoadError onRetry={load} /> : <Loader />;
  if (hasNone) return <GatewayUnavailable action="DEPOSIT" />;
  return (
    <Page>
      <ScrollView contentContainerStyle={styles.content}>
        <Card disabledOnPress style={styles.card}>
          <BankField
            label={t('CNPJ')}
            value={formatDocumentNumber('CNPJ', cnpj)}
            valueType="Bold"
            onCopy={() => copyWithToast(cnpj)}
          />
          <View style={styles.rule} />
          {qrText ? (
            <>
              <View ref={qrCode} collapsable={false} style={styles.code}>
                <QrCode text={qrText} size={QR_SIZE} label={t('cash_in_pix_share_title')} />
              </View>
              <View style={styles.rule} />
              <NorvelaButton
                testID="btn-deposit-pix-share"
                buttonType="TEXT_LINK"
                buttonSize="MEDIUM"
                text={t('share')}
                showIcon
                icon={(size, fill) => <NorvelaSvg name="Share" width={size} height={size} color={{ fill }} />}
                onPress={() => handleShare(qrText)}
              />
            </>
          ) : (
            <TextView fontSize="BodyM" style={styles.code}>
              {t('cash_in_pix_error_load_qr')}
            </TextView>
          )}
        </Card>
        <Alert
          hideClose
          widthAlert="100%"
          alertType="Info"
          titleText={t('cash_in_pix_banner_text')}
          numberOfLinesForTitle={4}
        />
        <StepsBox
          steps={[
            { title: t('step_1'), subtitle: t('cash_in_pix_step1'), completed: true },
            { title: t('step_2'), subtitle: t('cash_in_pix_step2'), completed: false },
          ]}
        />
      </ScrollView>
      <NorvelaButton
        testID="btn-deposit-pix-go-home"
        buttonType="TERTIARY"
        buttonSize="LARGE"
        text={t('go_dashboard')}
        onPress={navigationService.goHome}
      />
    </Page>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    content: { gap: Spacing.space16V, paddingVertical: 8 },
    card: { gap: 12, padding: 16 },
    rule: { height: 1, backgroundColor: theme.stroke.neutralLighter },
    code: { alignSelf: 'center', marginVertical: 4 },
  });
