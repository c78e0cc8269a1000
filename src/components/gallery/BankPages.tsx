import { NorvelaButton } from '@zelto/norvela';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ButtonMethod } from '../bank/ButtonMethod';
import { ModalTranfer } from '../bank/ModalTranfer';
import { BankTransferInfo } from '../unused/BankTransferInfo';
import { BankTransferInfoBrasil } from '../unused/BankTransferInfoBrasil';
import { BankTransferInfoColombia } from '../unused/BankTransferInfoColombia';
import { BankTransferModal } from '../unused/BankTransferModal';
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

export function BankSheetsPage() {
  const [visibleModal, setVisibleModal] = useState<'sheet' | 'conditions'>();
  return (
    <Page>
      <NorvelaButton
        buttonType="SECONDARY"
        text="BankTransferModal"
        onPress={() => setVisibleModal('sheet')}
      />
      <NorvelaButton
        buttonType="SECONDARY"
        text="ModalTranfer"
        onPress={() => setVisibleModal('conditions')}
      />
      <BankTransferModal
        isModalVisible={visibleModal === 'sheet'}
        setModalNotVisible={() => setVisibleModal(undefined)}
        amount="15000"
        status="COM"
        data={[
          { title: 'Bank', image: 'Bank', value: 'Banco de Valores' },
          { title: 'CBU', image: 'Copy', value: '0000003100010000000001', copy: true },
          { title: 'Delete the account', image: 'Error', value: 'Banco de Valores', delete: true },
        ]}
      />
      <ModalTranfer isVisible={visibleModal === 'conditions'} gateway="bank-transfer" onPress={doNothing} />
    </Page>
  );
}
