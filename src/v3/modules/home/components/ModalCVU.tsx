import { Modal, NorvelaButton, Spacing, TextView } from '@zelto/norvela';
import { type ReactNode, useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Linking, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { aceptTermsAndConditions, getTermsAndConditions } from '@/api/actions/termsAndConditionsActions';
import { useIsHomeTourDone } from '@/components/reminders/useIsHomeTourDone';
import { CheckBoxSquare } from '@/components/selection/CheckBoxSquare';
import { pendingTermsSelector } from '@/money/terms/useTerms';
import { LINK_CVU_PRIVACY_POLICIES } from '@/store/constants/links';
import type { RootState } from '@/store/rootReducer';
import type { TycSummary } from '@/store/slices/termsAndConditions';
import { useAppDispatch } from '@/store/useAppDispatch';

/** The code of the terms for the customer's account number in Argentina (CVU). */
const CVU_TERMS = 'ar_wallet_cvu_account_vad';

/**
 * Dialog that asks the customer to accept new terms of their account number. After it was closed, it appears
 * again whenever the list of terms is reloaded and still contains them.
 */
export function ModalCVU() {
  const dispatch = useAppDispatch();
  const allTerms = useSelector(({ termsAndConditions }: RootState) => termsAndConditions.data?.all);
  const isHomeTourDone = useIsHomeTourDone();
  const isLoaded = useSelector(({ termsAndConditions }: RootState) => termsAndConditions.fetched);
  /** The list of terms for which the dialog has been closed. A reloaded list is another object. */
  const [dismissedTerms, setDismissedTerms] = useState<readonly TycSummary[]>();
  const pending = useSelector(pendingTermsSelector(CVU_TERMS));

  useEffect(() => {
    // If the customer accepts terms on another screen, the response replaces this list in the store. The list
    // is then loaded again.
    if (isLoaded && !allTerms) dispatch(getTermsAndConditions());
  }, [isLoaded, allTerms, dispatch]);

  const isOpen = Boolean(pending) && isHomeTourDone && dismissedTerms !== allTerms;
  const close = () => setDismissedTerms(allTerms);
  return (
    <Modal priority="notice" show={isOpen} onClose={close}>
      {pending && (
        <Consent
          terms={pending}
          onAccept={() => {
            close();
            return dispatch(aceptTermsAndConditions(pending.id));
          }}
        />
      )}
    </Modal>
  );
}

function Consent({ terms, onAccept }: { terms: TycSummary; onAccept: () => unknown }) {
  const { t } = useTranslation();
  const [hasReadTerms, setReadTerms] = useState(false);
  const [hasReadPolicy, setReadPolicy] = useState(false);

  return (
    <View style={styles.content}>
      <TextView fontSize="HeadelineM" fontType="Bold" textAlign="Left" isHeading>
        {t('ar_wallet_cvu_account_vad')}
      </TextView>
      <TextView fontSize="BodyM" textAlign="Left">
        {t('ar_wallet_cvu_account_vad_paragraph_one')}
      </TextView>
      <TextView fontSize="BodyM" textAlign="Left">
        {t('ar_wallet_cvu_account_vad_terms_text')}
      </TextView>
      <CheckBoxSquare checked={hasReadTerms} onCheck={() => setReadTerms(!hasReadTerms)}>
        <DocumentLink address={terms.link}>{t('ar_wallet_cvu_text_link')}</DocumentLink>
      </CheckBoxSquare>
      <CheckBoxSquare checked={hasReadPolicy} onCheck={() => setReadPolicy(!hasReadPolicy)}>
        <DocumentLink address={LINK_CVU_PRIVACY_POLICIES}>
          {t('ar_wallet_cvu_text_link_privacy')}
        </DocumentLink>
      </CheckBoxSquare>
      <NorvelaButton
        buttonType="PRIMARY"
        buttonSize="LARGE"
        text={t('understood')}
        disabled={!hasReadTerms || !hasReadPolicy}
        onPress={onAccept}
      />
    </View>
  );
}

function DocumentLink({ address, children }: { address: string; children: ReactNode }) {
  return (
    <TextView
      fontSize="BodyM"
      textColor="primary"
      textAlign="Left"
      style={styles.link}
      nativeProps={{
        accessibilityRole: 'link',
        onPress: () => Linking.openURL(address).catch(() => undefined),
      }}
    >
      {children}
    </TextView>
  );
}

const styles = StyleSheet.create({
  content: { gap: Spacing.space16V, paddingHorizontal: Spacing.space20H, paddingVertical: Spacing.space16V },
  link: { flex: 1, textDecorationLine: 'underline' },
});
