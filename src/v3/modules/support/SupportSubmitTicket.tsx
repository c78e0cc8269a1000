import { Loader, NorvelaButton, NorvelaSvg, Spacing, useTheme } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';
import { Layout } from '@/components/Layout';
import { CancelConfirmation } from '@/components/modals/CancelConfirmation';
import { useNavigationHeaderTitle } from '@/components/useNavigationHeaderTitle';
import type { RootState } from '@/store/rootReducer';
import { customerEmailSelector } from '@/store/selectors';
import { FormSupport } from './FormSupport';
import { useTicket } from './useTicket';

/** Screen for writing to Support. If sending fails, everything that was typed stays. */
export default function SupportSubmitTicket() {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const email = useSelector(customerEmailSelector);
  const isLoading = useSelector((state: RootState) => state.zendesk.isLoading);
  const ticket = useTicket();
  useNavigationHeaderTitle('ask');
  return (
    <>
      <Layout
        showBack={false}
        mainContainerStyle={styles.page}
        bottomComponent={
          <NorvelaButton
            buttonType="PRIMARY"
            buttonSize="LARGE"
            text={t('send')}
            testID="btn-send"
            disabled={!ticket.canSend}
            loading={ticket.isSending}
            onPress={ticket.send}
          />
        }
      >
        <FormSupport ticket={ticket} />
      </Layout>
      {isLoading && <Loader />}
      <CancelConfirmation
        isModalVisible={ticket.isConfirmationOpen}
        toggleModal={ticket.closeConfirmation}
        onModalHide={ticket.leave}
        image={<NorvelaSvg name="Success" width={32} height={32} color={{ fill: theme.textColor.success }} />}
        message={t('profile_support_ticket_created_modal_title')}
        subtitle={t('profile_support_ticket_created_modal_description', { email })}
        no_answer={t('profile_support_ticket_created_modal_button')}
        no_answer_testID="btn-understood"
        cancelButton={false}
      />
      <CancelConfirmation
        isModalVisible={ticket.isLeaveDialogOpen}
        toggleModal={ticket.closeLeaveDialog}
        message={t('cancel_support')}
        subtitle={t('support_modal_subtitle')}
        no_answer={t('stay_support')}
        yes_answer={t('exit_support')}
        proceed={ticket.leave}
      />
    </>
  );
}

const styles = StyleSheet.create({ page: { alignItems: 'stretch', paddingVertical: Spacing.space8V } });
