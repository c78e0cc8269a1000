import { Alert } from '@zelto/norvela';
import { useEffect } from 'react';
import { useTranslation } from 'react-i18next';
import { useSelector } from 'react-redux';
import { logEvent } from '@/app/shared/analytics';
import { viewEvent } from '@/app/shared/analyticsEvents';
import { useRouteParams } from '@/app/shared/navigation';
import { Layout } from '@/components/Layout';
import type { RootState } from '@/store/rootReducer';
import { IllustratedStep } from '../../components/IllustratedStep';
import { ImportNotice } from '../../components/secondFactor/ImportNotice';
import { methodPages } from '../../services/secondFactor/methodPages';
import { type MethodType, MethodTypes } from '../../services/secondFactor/methodTypes';
import { isGeneratorOf, totpService } from '../../services/totpService';
import { confirmDelete } from './deleteMethod';

/** Screen with the details of one second factor of any kind, where the customer can delete it. */
export default function Detail2fa() {
  const { t } = useTranslation();
  // The routes of this screen, one for each kind of second factor, have the same parameters.
  const { method, canDelete } = useRouteParams('Detail2faSms');
  const { event, titleKey, detail } = methodPages[method.method as MethodType];
  const isGeneratorOnOtherDevice = useSelector(({ totp, keychain, account }: RootState) => {
    const ownGenerator = totpService.getGenerator(totp, keychain, account.data);
    const isOnThisDevice = ownGenerator && isGeneratorOf(ownGenerator, method);
    return method.method === MethodTypes.APP && !isOnThisDevice;
  });

  useEffect(() => {
    logEvent(viewEvent(`view_2fa_${event}_info`));
  }, [event]);

  return (
    <Layout showBack={false}>
      <IllustratedStep
        illustration={detail.illustration}
        title={t(titleKey)}
        textKeys={detail.textKeys}
        bottomComponent={
          <>
            {isGeneratorOnOtherDevice && <ImportNotice method={method} buttonText={t('detail_2fa_import')} />}
            {!canDelete && (
              <Alert
                alertType="Warning"
                titleText={t('detail_2fa_no_deleteable')}
                numberOfLinesForTitle={3}
                hideClose
                widthAlert="100%"
              />
            )}
          </>
        }
        buttonTitle={t('detail_2fa_delete')}
        buttonDisabled={!canDelete}
        primaryButtonTestId="btn-delete-method"
        onPressNext={() => confirmDelete(method)}
      />
    </Layout>
  );
}
