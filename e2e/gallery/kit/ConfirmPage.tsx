import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { Layout } from '@/components/Layout';
import { TransactionConfirm } from '@/components/transaction/TransactionConfirm';

export function ConfirmPage() {
  const navigation = useNavigation();
  const [paysInZlt, setPaysInZlt] = useState(false);
  const [loading, setLoading] = useState(false);
  return (
    <Layout displayAsView useScrollView={false}>
      <TransactionConfirm
        title="Confirm your sale"
        ticker="BTC"
        amountDetail="0,12345678"
        conversionDetail="$ 12.193.263,11"
        amount="$ 98.765.432,10"
        expiresIn={60}
        details={[
          { text: 'Amount to pay', value: '$ 12.193.263,11' },
          { text: 'Zelto Fee: 1%', value: '$ 121.932,63', disabled: paysInZlt },
          { text: 'Zelto Fee: 0.75%', value: '912,34 ZLT', value2: '≈ $ 91.449,47', disabled: !paysInZlt },
        ]}
        result={{ text: 'Total to be credited', value: '$ 12.071.330,48' }}
        enabledFeeZLT
        activeFeeZLT={paysInZlt}
        setActiveFeeZLT={setPaysInZlt}
        totalZLT="1500.00"
        zltEnough
        continueText="Sell"
        onPressContinue={() => setLoading(true)}
        cancelText="Cancel"
        cancel={() => navigation.goBack()}
        loading={loading}
      />
    </Layout>
  );
}
