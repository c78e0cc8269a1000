import {
  Card,
  Loader,
  NorvelaButton,
  NorvelaSvg,
  Spacing,
  TextView,
  type Theme,
  useTheme,
  useThemeAwareObject,
} from '@zelto/norvela';
import { Image, Linking, Pressable, StyleSheet, View } from 'react-native';
import { logEvent } from '@/app/shared/analytics';
import { actionEvent } from '@/app/shared/analyticsEvents';
import { navigationService } from '@/app/shared/navigation';
import { ReferralsEvents } from '@/app/shared/referralsEvents';
import { shareOrCopy } from '@/app/shared/shareOrCopy';
import { ReferralsGift } from '@/assets/drawings/landings';
import { PaidChip } from '@/assets/drawings/settingsIcons';
import { Layout } from '@/components/Layout';
import { PullToRefresh } from '@/components/refresh/PullToRefresh';
import { ReferralsError, ReferralsInfo } from './ReferralsPieces';
import { findModuleByCode, type ReferralsLayout, type WrappedText } from './referralsModel';
import { TextViewFormat } from './TextViewFormat';
import { useReferralsView } from './useReferrals';
import { useViewTexts } from './useViewTexts';

/** Screen of the referral programme, composed by the back end: the invitation and the rewards so far. */
export default function ReferralsScreen() {
  const { layout, isError, isRefreshing, refresh } = useReferralsView('referrals');
  const { translateWrapped } = useViewTexts();
  const home = layout && findModuleByCode(layout, 'home_title');

  if (isError || (layout && !home)) return <ReferralsError />;
  if (!layout || !home) return <Loader />;
  return (
    <Layout
      showBack={false}
      scrollBounces
      mainContainerStyle={styles.page}
      scrollRefreshControl={<PullToRefresh refreshing={isRefreshing} onRefresh={refresh} />}
    >
      <TextView fontSize="HeadlineL" fontType="Bold" textAlign="Left" isHeading>
        {translateWrapped(home.data.title)}
      </TextView>
      <Rewards layout={layout} />
      <ReferralsBody layout={layout} />
      <HistoryEntry layout={layout} />
      <Terms layout={layout} />
      <ReferralsInfo data={home.data.info} />
    </Layout>
  );
}

interface SectionProps {
  layout: ReferralsLayout;
}

/** Card with the rewards that have been credited and those that are pending. */
function Rewards({ layout }: SectionProps) {
  const themedStyles = useThemeAwareObject(createStyles);
  const { translate, translateWrapped, formatAmountWithCode } = useViewTexts();
  const summary = findModuleByCode(layout, 'summary')?.data;
  if (!summary) return null;

  const { values, textColor } = summary.accredited.amount.text;
  const { props } = summary.pending.text;
  return (
    <Card style={styles.card}>
      <View style={styles.row}>
        <View style={themedStyles.icon}>
          <PaidChip width={20} height={20} />
        </View>
        <View style={styles.fill}>
          <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left">
            {translateWrapped(summary.accredited.title)}
          </TextView>
          <TextView fontSize="HeadlineL" fontType="Bold" textColor={textColor} textAlign="Left">
            {formatAmountWithCode({ ...values, always: true })}
          </TextView>
        </View>
      </View>
      <TextViewFormat
        fontSize="BodyM"
        textAlign="Left"
        textColor={props?.textColor}
        boldProps={{ textColor: props?.textColorBold }}
        text={translate(summary.pending.text)}
      />
    </Card>
  );
}

/** How the programme works, with the button that shares the invitation. */
function ReferralsBody({ layout }: SectionProps) {
  const themedStyles = useThemeAwareObject(createStyles);
  const { translate, translateWrapped } = useViewTexts();
  const description = findModuleByCode(layout, 'referrals_description');
  if (!description?.config) return null;
  const { config, data } = description;

  const share = () => {
    logEvent(actionEvent(ReferralsEvents.SELECT_REFERRALS_HISTORY));
    return shareOrCopy(translateWrapped(data.shareButton.shareData), {
      titles: { subject: 'zelto', dialogTitle: 'zelto' },
      copiedKey: 'referrals_copied',
    });
  };
  const formatted = ({ text }: WrappedText) => (
    <TextViewFormat
      fontSize="BodyM"
      textAlign="Left"
      textColor={text.props?.textColor}
      boldProps={{ textColor: text.props?.textColorBold }}
      text={translate(text)}
      style={styles.fill}
    />
  );
  return (
    <Card style={styles.card}>
      {config.headerImage ? (
        <Image source={{ uri: config.headerImage }} resizeMode="contain" alt="" style={styles.picture} />
      ) : (
        <View style={styles.drawing}>
          <ReferralsGift width={150} height={120} />
        </View>
      )}
      <TextViewFormat
        fontSize="SubheadlineL"
        fontType="Bold"
        textColor={data.header.title.props?.textColor}
        boldProps={{ textColor: data.header.title.props?.textColorBold }}
        text={translate(data.header.title)}
      />
      <TextView fontSize="SubheadlineM" fontType="Bold" textAlign="Left">
        {translateWrapped(data.steps.title)}
      </TextView>
      {data.steps.items.map(({ title }) => (
        <View key={title.text.translateKey} style={styles.step}>
          <View style={themedStyles.dot} />
          {formatted(title)}
        </View>
      ))}
      <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left">
        {translateWrapped(data.steps.subtitle)}
      </TextView>
      <View style={styles.row}>{formatted(data.description)}</View>
      <NorvelaButton
        buttonType="PRIMARY"
        buttonSize="LARGE"
        text={translateWrapped(data.shareButton.title)}
        testID="button-referrals-share"
        onPress={share}
      />
    </Card>
  );
}

function HistoryEntry({ layout }: SectionProps) {
  const { theme } = useTheme();
  const { translateWrapped } = useViewTexts();
  const history = findModuleByCode(layout, 'history_button')?.data;
  const empty = findModuleByCode(layout, 'footer')?.data.empty;

  if (!history) {
    if (!empty) return null;
    return (
      <TextView fontSize="BodyM" textColor="neutralLight">
        {translateWrapped(empty)}
      </TextView>
    );
  }
  return (
    <Card testID="card-onppress-history" onPress={() => navigationService.navigate('ReferralsHistory')}>
      <View style={styles.row}>
        <TextView fontSize="SubheadlineM" textAlign="Left" style={styles.fill}>
          {translateWrapped(history)}
        </TextView>
        <NorvelaSvg name="ChevronRight" width={14} height={14} color={{ fill: theme.stroke.primary }} />
      </View>
    </Card>
  );
}

function Terms({ layout }: SectionProps) {
  const { translateWrapped } = useViewTexts();
  const terms = findModuleByCode(layout, 'footer')?.data.tyc;
  const address = terms?.props?.link;
  if (!terms || !address) return null;
  return (
    <Pressable
      role="link"
      onPress={() => Linking.openURL(address).catch(() => undefined)}
      style={({ pressed }) => [styles.link, pressed && styles.pressed]}
    >
      <TextView fontSize="BodyM" fontType="Bold" textColor="primary">
        {translateWrapped(terms)}
      </TextView>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  page: { alignItems: 'stretch', gap: Spacing.space16V, paddingTop: 8, paddingBottom: 24 },
  card: { gap: Spacing.space16V },
  row: { flexDirection: 'row', alignItems: 'center', gap: Spacing.space12H },
  step: { flexDirection: 'row', gap: Spacing.space12H },
  fill: { flex: 1 },
  picture: { width: 110, height: 110, alignSelf: 'center' },
  drawing: { alignItems: 'center' },
  link: { minHeight: 44, justifyContent: 'center' },
  pressed: { opacity: 0.6 },
});

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    icon: { padding: 8, borderRadius: 18, backgroundColor: theme.bg.primaryLightest },
    /** Aligned with the first line of the text beside it. */
    dot: { width: 7, height: 7, marginTop: 5, borderRadius: 4, backgroundColor: theme.bg.primary },
  });
