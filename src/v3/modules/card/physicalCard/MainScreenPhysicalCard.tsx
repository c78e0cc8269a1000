import { useFocusEffect } from '@react-navigation/native';
import { Loader, NorvelaButton, NorvelaModal, Spacing, TextView } from '@zelto/norvela';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { navigationService } from '@/app/shared/navigation';
import { hideMinorToast } from '@/app/shared/toast';
import { Layout } from '@/components/Layout';
import { ZeltoSvgIcon } from '@/components/ZeltoSvgIcon';
import { cardActions } from '@/money/card/cardActions';
import { hasPhysicalCardSelector } from '@/money/card/cardStates';
import type { RootState } from '@/store/rootReducer';
import { accountCountrySelector } from '@/store/selectors';
import { useAppDispatch } from '@/store/useAppDispatch';
import { logCardEvent, ZeltoCardEvents } from '../services/cardEvents';
import { openCard } from '../services/openCard';
import { useHideToastOnUnmount } from '../services/useHideToastOnUnmount';
import { formatShipmentAddress } from './formatShipmentAddress';

/** Screen that shows the delivery address once more before the plastic card is ordered. */
export default function MainScreenPhysicalCard() {
  const { t } = useTranslation();
  const dispatch = useAppDispatch();
  const address = useSelector(({ card }: RootState) => card.physicalCardAddress);
  const isOrdering = useSelector(({ card }: RootState) => card.createPhysicalCard.isLoading);
  const provinces = useSelector((state: RootState) => state.provinces.data);
  const country = useSelector(accountCountrySelector);
  useHideToastOnUnmount();
  // If the response to the order is lost, the order has still succeeded once the plastic card appears among
  // the customer's cards.
  const hasPhysicalCard = useSelector(hasPhysicalCardSelector);
  const [isOrdered, setOrdered] = useState(false);
  useFocusEffect(() => logCardEvent(ZeltoCardEvents.VIEW_ZELTO_CARD_REQUEST_PHYSICAL_DATA));

  const handleOrder = async () => {
    logCardEvent(ZeltoCardEvents.SELECT_ZELTO_CARD_REQUEST_PHYSICAL_DATA_CONTINUE);
    hideMinorToast();
    const { status } = await dispatch(cardActions.createPhysicalCard());
    if (status !== 'done') return;
    logCardEvent(ZeltoCardEvents.VIEW_ZELTO_CARD_REQUEST_PHYSICAL_SUCCESS);
    setOrdered(true);
  };
  const handleChangeAddress = () => {
    logCardEvent(ZeltoCardEvents.SELECT_ZELTO_CARD_REQUEST_PHYSICAL_DATA_CHANGE);
    navigationService.goBack();
  };

  return (
    <>
      <Layout
        displayAsView
        bottomComponent={
          <View style={styles.buttons}>
            <NorvelaButton
              buttonType="SECONDARY"
              buttonSize="LARGE"
              text={t('zelto_card_request_physical_card_modify_address')}
              onPress={handleChangeAddress}
            />
            <NorvelaButton
              buttonType="PRIMARY"
              buttonSize="LARGE"
              text={t('zelto_card_request_physical_card_button')}
              disabled={isOrdering}
              onPress={handleOrder}
            />
          </View>
        }
      >
        <View style={styles.content}>
          <ZeltoSvgIcon name="ZeltoCardEnvelope" width={220} height={190} />
          <TextView fontSize="HeadlineL" fontType="Bold" isHeading>
            {t('zelto_card_request_physical_card_address_label')}
          </TextView>
          <TextView fontSize="SubheadlineM" textColor="neutralLight">
            {formatShipmentAddress(address, { country, provinces, t })}
          </TextView>
        </View>
      </Layout>
      {isOrdering && <Loader />}
      <NorvelaModal
        show={isOrdered || hasPhysicalCard}
        onClose={openCard}
        type="FeedBack"
        iconProps={{ iconName: 'IllustrationSuccess' }}
        title={t('zelto_card_create_physical_card_modal_title')}
        subtitle={t('zelto_card_create_physical_card_modal_subtitle')}
        buttonProps={{
          text: t('zelto_card_create_physical_card_modal_button'),
          buttonOnPress: () =>
            logCardEvent(ZeltoCardEvents.SELECT_ZELTO_CARD_REQUEST_PHYSICAL_SUCCESS_CONTINUE),
        }}
      />
    </>
  );
}

const styles = StyleSheet.create({
  content: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: Spacing.space12V },
  buttons: { width: '100%', gap: Spacing.space8V },
});
