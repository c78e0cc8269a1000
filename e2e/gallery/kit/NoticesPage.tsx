import { View } from 'react-native';
import { promotionsCode } from '@/assets/bitmaps/rewards';
import { AmountBox } from '@/components/amount/AmountBox';
import { Counter } from '@/components/amount/Counter';
import { Advertisement } from '@/components/notices/Advertisement';
import { Separator } from '@/components/Separator';
import { Alert } from '@/components/unused/Alert';
import { Badge } from '@/components/unused/Badge';
import { BadgeContent } from '@/components/unused/BadgeContent';
import { Banner } from '@/components/unused/Banner';
import { BannerNew } from '@/components/unused/BannerNew';
import { HelpIcon } from '@/components/unused/HelpIcon';
import { Tooltip } from '@/components/unused/Tooltip';
import { transactionLooks } from '@/store/constants/transactionStates';
import { Page, Section } from './Page';

const doNothing = () => undefined;
const text = 'You have exceeded your monthly sale limit. To increase your limits, please write to us.';

export function NoticesPage() {
  return (
    <Page>
      <Section title="Advertisement">
        <Advertisement advertisementText={text} onPress={doNothing} />
        <Advertisement
          advertisementText={text}
          advertisementTextTwo="Second text"
          advertisementSubText="Small text"
          color={transactionLooks.YELLOW_COLOR}
          exitCross
        />
      </Section>
      <Section title="Alert">
        <Alert isStatic type="success" content="Your code was applied" />
        <Alert
          isStatic
          type="warning"
          content="Your session is about to end"
          buttonContent="Stay"
          onPressKeys={{ stay: doNothing }}
          constantKey="stay"
        />
        <Alert isStatic type="danger" content="We could not reach the exchange" cancel={false} />
      </Section>
      <Section title="Badge">
        <Badge text="Neutral" empty error={false} />
        <Badge text="Completed" empty={false} error={false} />
        <Badge text="Rejected" empty={false} error />
      </Section>
      <Section title="BadgeContent">
        <BadgeContent amount="0,12345678" currency="BTC" equivalentAmount="$ 12.345.678,90" />
        <Separator />
        <BadgeContent amount="1.234,00" currency="ZLT" equivalentAmount="$ 987,00" isZLT />
      </Section>
      <Section title="Banner">
        <Banner
          image={promotionsCode}
          title="Invite your friends"
          subtitle="You both get a reward"
          cta="Invite"
          close
        />
        <BannerNew image={promotionsCode} title="Invite your friends" subtitle="You both get a reward" />
      </Section>
      <Section title="AmountBox">
        <AmountBox amount="123.456.789,12345678" ticker="BTC" conversion="$ 1.234,56" image />
      </Section>
      <Section title="Counter">
        <Counter count={30} onCountDown={doNothing} text="The price holds for" onlyCounter />
        <Counter count={30} onCountDown={doNothing} ticker="BTC" amount="$ 98.765.432,10" />
      </Section>
      <Section title="Tooltip">
        <Tooltip rightTip text="Here you see your balance" subtitle="Press to hide it">
          <View style={{ flexDirection: 'row' }}>
            <HelpIcon />
          </View>
        </Tooltip>
        <View style={{ height: 60 }} />
      </Section>
    </Page>
  );
}
