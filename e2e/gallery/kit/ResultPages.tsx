import { useNavigation } from '@react-navigation/native';
import { NorvelaButton, TextView } from '@zelto/norvela';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { AnimationCopyClipboard } from '@/components/copy/AnimationCopyClipboard';
import { CopyBox } from '@/components/copy/CopyBox';
import { Layout } from '@/components/Layout';
import { ProgressBar } from '@/components/ProgressBar';
import { Congrats } from '@/components/results/Congrats';
import { TicketSuccess } from '@/components/results/TicketSuccess';
import { PixCashoutData } from '@/components/transaction/PixCashoutData';
import { TransactionButton } from '@/components/transaction/TransactionButton';
import { TransactionRow } from '@/components/transaction/TransactionRow';
import { TransactionCompleted } from '@/components/unused/TransactionCompleted';
import { TransactionDetail } from '@/components/unused/TransactionDetail';
import { TransactionSuccess } from '@/components/unused/TransactionSuccess';
import { Page, Section } from './Page';

const doNothing = () => undefined;

export function ResultsPage() {
  const navigation = useNavigation();
  return (
    <Page>
      <TransactionSuccess
        status="COM"
        ticker="BTC"
        cryptoAmount="0,12345678 BTC"
        fiatAmount="$ 12.193.263,11"
        extraData={{ Network: 'Bitcoin' }}
        onPressDetail={doNothing}
        onPressBtn={doNothing}
        buttonText="Go to Home"
        onPressCTA={doNothing}
        CTAText="Send again"
      />
      <Section title="Copy">
        <CopyBox text="123 456" copyText="Copy the code" />
        <AnimationCopyClipboard copy="4321" leftText="4321 5678 9012 3456" />
      </Section>
      <Section title="Rows">
        <TransactionRow title="Destination" subtitle="bc1qxy2kgdygjrsqtz" onPress={doNothing} warning />
        <PixCashoutData holder="Ana Souza" accountNumber="12345-6" bankName="Banco do Brasil" />
      </Section>
      <Section title="ProgressBar">
        <ProgressBar actualStep={3} />
        <ProgressBar actualStep={8} limitsBar />
        <ProgressBar progress={60} stop />
      </Section>
      <Section title="TransactionButton">
        <TransactionButton
          text="Pay"
          onPress={() => new Promise((resolve) => setTimeout(() => resolve('COM'), 500))}
          onFinish={() => navigation.goBack()}
        />
      </Section>
    </Page>
  );
}

export function CongratsPage() {
  const [index, setIndex] = useState(0);
  const status = (['SUCCESS', 'ERROR', 'PENDING'] as const)[index % 3] ?? 'SUCCESS';
  return (
    <Congrats
      status={status}
      title="Successful swap!"
      subtitle="You now have available in your wallet"
      additionalInfo={{ text: '0,15 ETH', description: '= 1.234.567,89 ARS' }}
      detail={{
        showText: true,
        text: 'It may take a few minutes until you see it among your balances',
        showCardContent: true,
        CardContent: <TextView>0,01 BTC</TextView>,
      }}
      tertiaryButton={{ show: true, text: 'See details', onPress: doNothing, testID: 'tertiary' }}
      primaryButton={{
        show: true,
        text: 'Next kind',
        onPress: () => setIndex(index + 1),
        testID: 'next-kind',
      }}
      secondaryButton={{ show: true, text: 'Make another swap', onPress: doNothing, testID: 'secondary' }}
    />
  );
}

const fees = {
  amountText: 'You send',
  zeltoComissionText: 'Zelto Fee',
  commissionPercentage: '1.0',
  totalText: 'Total',
  moveOnText: 'Send',
  cancelText: 'Cancel',
  actionTrue: doNothing,
};

export function SendPage() {
  const navigation = useNavigation();
  return (
    <Layout>
      <TransactionDetail
        {...fees}
        title="Confirm your send"
        amount="12193263.11"
        convertion="0.12345678"
        ticker="BTC"
        detailCrypto
        commissionTotal="0.00123456"
        amountTotal="0.12469134"
        addressText="Address"
        address="bc1qxy2kgdygjrsqtzq2n0yrf2493p83kkfjhx0wlh"
        networkFeeText="Network fee"
        feeType="help"
        networkFee="0.0001"
        conversionRate="98765432.1"
        expiresIn={30}
        priceFiat="$ 98.765.432,10"
        countDownText="The price holds for"
        actionFalse={() => navigation.goBack()}
      />
    </Layout>
  );
}

export function DepositPage() {
  const navigation = useNavigation();
  return (
    <Layout>
      <TransactionDetail
        {...fees}
        title="Confirm your deposit"
        isTermDeposit
        amount="1"
        convertion="98765432.1"
        ticker="BTC"
        commissionTotal="0"
        amountTotal="1"
        termDepositEndDate="24/12/2027"
        termDepositProfit="0.05"
        annual_interest_rate="5 %"
        actionFalse={() => navigation.goBack()}
      />
    </Layout>
  );
}

export function CompletedPage() {
  const navigation = useNavigation();
  return (
    <TransactionCompleted
      status="PEN"
      statusTitle="Your deposit"
      amount="1500"
      data={{ amount: '1500', gateway: 'rapipagoonline', reference_code: '12345678900987654321' }}
      statusDisclaimer="Pay within two days"
      extraButton="Download the voucher"
      goToAction={() => navigation.goBack()}
    />
  );
}

export function TicketPage() {
  const navigation = useNavigation();
  return (
    <TicketSuccess
      Footer={
        <View style={styles.footer}>
          <NorvelaButton buttonType="SECONDARY" text="Go to Home" onPress={() => navigation.goBack()} />
        </View>
      }
    >
      <TextView fontSize="HeadelineM" fontType="Bold">
        Your payment is done
      </TextView>
      <TextView fontSize="DisplayL">$ 1.500,00</TextView>
    </TicketSuccess>
  );
}

const styles = StyleSheet.create({ footer: { padding: 24 } });
