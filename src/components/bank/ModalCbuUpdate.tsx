import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { remoteKeys } from '@/store/constants/remoteNames';
import { Button } from '../buttons/Button';
import { ModalNew } from '../modals/ModalNew';
import { useIsHomeTourDone } from '../reminders/useIsHomeTourDone';
import { NoticeText } from './NoticeText';
import { useIsArgentine } from './useIsArgentine';
import { useRemoteConfigValue } from './useRemoteConfigValue';
import { useShowOnce } from './useShowOnce';

/** Tells Argentine customers once that the exchange's account for bank transfers has changed. */
export const ModalCbuUpdate = memo(function ModalCbuUpdate() {
  const { t } = useTranslation();
  const { value: isEnabled } = useRemoteConfigValue(remoteKeys.RC_CBU_MODAL_UPDATE_ENABLED);
  const isArgentine = useIsArgentine();
  const isHomeTourDone = useIsHomeTourDone();
  const { isVisible, close, onShow } = useShowOnce({
    storageKey: '@rcModalUpdateEnabled',
    shouldShow: isArgentine && isEnabled === true && isHomeTourDone,
  });
  return (
    <ModalNew priority="notice" isVisible={isVisible} onShow={onShow} viewStyle={{ gap: 20 }}>
      <NoticeText
        title={t('dashboard_cbu_update_modal_title')}
        description={t('dashboard_cbu_update_modal_description')}
      />
      <Button text={t('dashboard_cbu_update_modal_button')} onPress={close} />
    </ModalNew>
  );
});
