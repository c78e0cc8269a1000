import { useTranslation } from 'react-i18next';
import { ButtonMethod } from '@/components/bank/ButtonMethod';
import { BankTransferInfo } from '@/components/unused/BankTransferInfo';
import { BankTransferInfoBrasil } from '@/components/unused/BankTransferInfoBrasil';
import { BankTransferInfoColombia } from '@/components/unused/BankTransferInfoColombia';
import { Page, Section } from './Page';

const doNothing = () => undefined;

export function BankPage() {
  const { t } = useTranslation();
  return (
    <Page>
      <Section title="ButtonMethod">
        <ButtonMethod item={{ gateway: 'bank-transfer', fee: 0 }} text="Bank transfer" onPress={doNothing} />
        <ButtonMethod
          item={{ gateway: 'mercadopago', fee: 1.5 }}
          text="Mercado Pago"
          text2="Arrives at once"
          onPress={doNothing}
        />
        <ButtonMethod item={{ gateway: 'tpaga' }} text="Tpaga" onPress={doNothing} />
        <ButtonMethod item={{ gateway: 'pix', fee: 2 }} text="Pix" shortValidated onPress={doNothing} />
      </Section>
      <Section title="BankTransferInfo">
        <BankTransferInfo
          cbu="0000003100010000000001"
          bankAccountType="Cuenta corriente"
          bankName="Banco de Valores"
          ownerName="Zelto S.A."
          cuit="30-71234567-8"
        />
      </Section>
      <Section title="BankTransferInfoBrasil">
        <BankTransferInfoBrasil
          bankName="Banco do Povo"
          agencia="0001"
          bankAccountType="Conta corrente"
          bankAccountNumber="1234567-8"
          ownerIdType="CNPJ"
          ownerIdNumber="12.345.678/0001-90"
          ownerName="Zelto Pagamentos Ltda."
        />
      </Section>
      <Section title="BankTransferInfoColombia">
        <BankTransferInfoColombia
          t={t}
          bankName="Banco del Valle"
          bank_account_number="123-456789-01"
          fee={2}
          limitMax="$ 10.000.000"
          limitMin="$ 20.000"
          ownerName="Zelto S.A.S."
          bankAccountType="Ahorros"
          ownerIdType="NIT"
          ownerIdNumber="901.234.567-8"
        />
      </Section>
    </Page>
  );
}
