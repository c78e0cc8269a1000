import { NorvelaButton, Spacing, TextView } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { host } from '../host';
import { useWalletParams, walletNavigation } from '../navigation/walletNavigation';
import { cleanName, getLocaleDate } from '../ui/formats';
import { Media } from '../ui/media/Media';
import { Screen } from '../ui/Screen';

/** Screen with the badge (POAP) that the customer has just claimed. */
export default function ClaimedPoap() {
  const { t, i18n } = useTranslation();
  const { event, createdDate, eventId } = useWalletParams('ClaimedPoap').data;
  const name = cleanName(event?.name);
  return (
    <Screen
      footer={
        <View style={styles.buttons}>
          {eventId !== undefined && (
            <NorvelaButton
              testID="poap-see-who-shared"
              buttonType="SECONDARY"
              buttonSize="LARGE"
              text={t('orvane_mobile_see_who_shared')}
              onPress={() =>
                host.openLink(`${host.settings.poapGallery}/event/${encodeURIComponent(eventId)}`)
              }
            />
          )}
          <NorvelaButton
            testID="poap-go-back"
            buttonType="TERTIARY"
            buttonSize="LARGE"
            text={t('orvane_mobile_go_back')}
            onPress={walletNavigation.goBack}
          />
        </View>
      }
    >
      <View style={styles.picture}>
        <Media imgSrc={event?.imageUrl} isSquare radius={120} label={name} />
      </View>
      <TextView fontSize="HeadlineL" fontType="Bold" isHeading>
        {name}
      </TextView>
      {createdDate && (
        <TextView fontSize="BodyM">{`(${getLocaleDate(createdDate, i18n.language)})`}</TextView>
      )}
      <TextView fontSize="BodyM" textColor="neutralLight">
        {t('orvane_mobile_poap_detail_info')}
      </TextView>
    </Screen>
  );
}

const styles = StyleSheet.create({
  buttons: { gap: Spacing.space8V },
  picture: { width: 240, alignSelf: 'center' },
});
