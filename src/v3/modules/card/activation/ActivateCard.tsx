import { useFocusEffect } from '@react-navigation/native';
import { NorvelaButton, Spacing, TextView } from '@zelto/norvela';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { navigationService } from '@/app/shared/navigation';
import { useScreenTitle } from '@/app/shared/screens/useScreenTitle';
import { Layout } from '@/components/Layout';
import { ZeltoSvgIcon } from '@/components/ZeltoSvgIcon';
import { logCardEvent, ZeltoCardEvents } from '../services/cardEvents';
import { InputSeparatedDigits } from './InputSeparatedDigits';

const CODE_LENGTH = 4;

/** Screen for the last four digits of a plastic card. They prove that the customer has received the card. */
export default function ActivateCard() {
  const { t } = useTranslation();
  useScreenTitle(t('zelto_card_activate_card_title'));
  const { width } = useWindowDimensions();
  const [code, setCode] = useState('');
  useFocusEffect(() => logCardEvent(ZeltoCardEvents.VIEW_ZELTO_CARD_ACTIVATE_PHYSICAL));

  const handleContinue = (enteredCode: string) => {
    logCardEvent(ZeltoCardEvents.SELECT_ZELTO_CARD_ACTIVATE_PHYSICAL_CONTINUE);
    navigationService.replace('ChangePinZeltoCard', { isCreatePin: true, code: enteredCode });
  };

  return (
    <Layout
      showBack={false}
      displayAsView
      bottomComponent={
        <NorvelaButton
          buttonType="PRIMARY"
          buttonSize="LARGE"
          text={t('continue')}
          disabled={code.length !== CODE_LENGTH}
          onPress={() => handleContinue(code)}
        />
      }
    >
      <View style={styles.content}>
        <TextView fontSize="SubheadlineM" textColor="neutralLight" textAlign="Left">
          {t('zelto_card_activate_card_subtitle')}
        </TextView>
        <View style={styles.picture}>
          <ZeltoSvgIcon name="LastFourDigits" width={width / 2} height={(width / 2) * 0.65} />
        </View>
        <InputSeparatedDigits
          digits={CODE_LENGTH}
          autoFocus
          ratioSpacing={1.8}
          onChangeCode={setCode}
          onCodeFilled={handleContinue}
        />
      </View>
    </Layout>
  );
}

const styles = StyleSheet.create({
  content: { width: '100%', gap: Spacing.space8V },
  picture: { alignItems: 'center', marginVertical: Spacing.space24V },
});
