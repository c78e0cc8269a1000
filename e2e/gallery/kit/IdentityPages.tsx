import { useNavigation } from '@react-navigation/native';
import { NorvelaSvg, type NorvelaSvgName, TextView } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { CachedCoinImage } from '@/components/coins/CachedCoinImage';
import { EmailSent } from '@/components/identity/EmailSent';
import { Reminders } from '@/components/reminders/Reminders';
import { Methods } from '@/components/unused/Methods';
import { Walkthrough } from '@/components/unused/Walkthrough';
import { ZeltoID } from '@/components/unused/ZeltoID';
import { Page, Section } from './Page';

const icon = (name: NorvelaSvgName) => (
  <NorvelaSvg name={name} width={20} height={20} color={{ fill: '#843AF9' }} />
);
const methods = [
  { name: 'Zelto Code', icon: icon('ZeltoCode') },
  { name: 'SMS', icon: icon('Chat') },
  { name: 'E-mail', icon: icon('LocalPostOffice') },
];

export function CoinsPage() {
  const { t } = useTranslation();
  const accountCurrency = 'ARS';
  return (
    <Page>
      <Section title="CachedCoinImage">
        <View style={styles.coins}>
          {['BTC', 'ETH', 'ZLT', 'NONE'].map((ticker) => (
            <CachedCoinImage
              key={ticker}
              currency={ticker}
              width={40}
              height={40}
              testID={`coin-${ticker}`}
            />
          ))}
        </View>
      </Section>
      <Section title="Reminders">
        <Reminders newHome />
      </Section>
      <Section title="Walkthrough">
        <Walkthrough step={1} title={t('walkthrough_step1_title')} subtitle={t('walkthrough_step1_subtitle')}>
          <TextView>$ 12.345,67</TextView>
        </Walkthrough>
        <Walkthrough
          step={2}
          title={t('walkthrough_step2_title', { accountCurrency })}
          subtitle={t('walkthrough_step2_subtitle', { accountCurrency })}
        >
          <TextView>$ 2.345,67</TextView>
        </Walkthrough>
      </Section>
    </Page>
  );
}

export function IdentityPage() {
  const { t } = useTranslation();
  const person = { id_number: '30123456', birthday: '14/03/1990', country: 'Argentina' };
  return (
    <Page>
      <Section title="ZeltoID">
        <ZeltoID {...person} t={t} first_name="Ana" last_name="Suárez" gender="F" />
        <ZeltoID {...person} t={t} first_name="Maximiliano" last_name="Fernández" gender="M" />
      </Section>
      <Section title="Methods">
        <Methods data={methods} onPress={() => undefined} />
      </Section>
    </Page>
  );
}

export function MailPage() {
  const navigation = useNavigation();
  const { t } = useTranslation();
  return (
    <EmailSent
      resend
      t={t}
      email="ana@zelto.test"
      subtitle="We've sent a link to"
      onBackPress={() => navigation.goBack()}
    />
  );
}

const styles = StyleSheet.create({ coins: { flexDirection: 'row', gap: 12 } });
