import { FlashList } from '@shopify/flash-list';
import { NorvelaSvg, Spacing, TextView, useTheme } from '@zelto/norvela';
import { type ReactElement, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Pressable, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { navigationService, useRouteParams } from '@/app/shared/navigation';
import { useScreenTitle } from '@/app/shared/screens/useScreenTitle';
import { CachedCoinImage } from '@/components/coins/CachedCoinImage';
import { AmountWithValue } from '@/components/currencies/AmountWithValue';
import { SearchField } from '@/components/inputs/SearchField';
import { LoadError } from '@/components/LoadError';
import { Page } from '@/components/Page';
import { useResources } from '@/money/resources/useResources';
import { useMoneyFormat } from '@/money/useMoneyFormat';
import {
  changeNameForIcons,
  findOffer,
  orderBy,
  protocolOf,
  removeFirstWord,
  searchOffers,
} from '@/money/yields/defiModel';
import { investmentsResource, offersResource } from '@/money/yields/defiResources';
import { investmentsSelector, opportunitiesSelector } from '@/money/yields/useDefi';
import { accountCurrencySelector } from '@/store/selectors';
import type { DefiInvestment, DefiProvider } from '@/store/slices/defi';
import { DefiSkeletonDashboard } from '../components/DefiSkeletonDashboard';
import { EmptyOffers } from '../components/EmptyOffers';
import { ExplanationButton } from '../components/ExplanationButton';
import { LinkCard } from '../components/LinkCard';
import { Apy, OfferCard } from '../components/OfferCard';
import { DefiEventName, logDefiEvent } from '../defiEvents';

const INVESTMENTS_LIST_ID = 1;
const LOGO_SIZE = 32;

/** Screen that lists the customer's investments, or all offers of the protocols. */
export default function DefiProvidersAndInvestmentsList() {
  const isMine = Number(useRouteParams('DefiProvidersAndInvestmentsList')?.id) === INVESTMENTS_LIST_ID;
  const investments = useResources(investmentsResource);
  const offers = useResources(offersResource);
  const { state, retry } = isMine ? investments : offers;

  if (state === 'loading') return <DefiSkeletonDashboard />;
  if (state === 'error') {
    return (
      <Page>
        <LoadError onRetry={retry} />
      </Page>
    );
  }
  return isMine ? <InvestmentsList /> : <Opportunities />;
}

function InvestmentsList() {
  const { t } = useTranslation();
  const investments = useSelector(investmentsSelector);
  return (
    <OffersList
      title={t('defi_dashboard_list_current_yields_title')}
      column={t('zelto_defi_dashboard_list_current_yields_title')}
      value={t('zelto_defi_dashboard_list_current_yields_subtitle')}
      offers={investments}
      keyOf={({ crypto_amount }) => crypto_amount}
      renderValue={(investment) => <Worth investment={investment} />}
      footer={
        <LinkCard
          title={t('defi_listings_footer_card_title')}
          testID="btn-defi-movements"
          onPress={() => {
            logDefiEvent({ name: DefiEventName.SELECT_DEFI_INVESTMENT_MOVEMENTS, type: 'track' });
            navigationService.navigate('DefiMovementsList');
          }}
        />
      }
    />
  );
}

function Worth({ investment: { crypto_amount, fiat_amount, currency } }: { investment: DefiInvestment }) {
  const money = useMoneyFormat();
  const localCurrency = useSelector(accountCurrencySelector);
  return (
    <AmountWithValue
      amount={money.amount({ amount: crypto_amount, currency })}
      worth={money.amount({ amount: fiat_amount, currency: localCurrency })}
    />
  );
}

function Opportunities() {
  const { t } = useTranslation();
  const opportunities = useSelector(opportunitiesSelector);
  return (
    <OffersList
      title={t('defi_dashboard_list_opportunities_available_title')}
      column={t('zelto_defi_dashboard_list_opportunities_available_title')}
      value={t('zelto_defi_dashboard_list_opportunities_available_subtitle')}
      explanation={t('zelto_defi_dashboard_list_opportunities_available_tooltip')}
      offers={opportunities}
      keyOf={({ apy }) => apy}
      renderValue={({ apy }) => <Apy apy={apy} />}
    />
  );
}

interface OffersListProps<Offer> {
  title: string;
  /** `column` and `value` are the headings above the left and the right end of the rows. */
  column: string;
  value: string;
  explanation?: string;
  offers: readonly Offer[];
  /** Returns the value by which the list can be sorted. */
  keyOf: (offer: Offer) => string | number;
  renderValue: (offer: Offer) => ReactElement;
  footer?: ReactElement;
}

function OffersList<Offer extends DefiInvestment | DefiProvider>({
  title,
  column,
  value,
  explanation,
  offers,
  keyOf,
  renderValue,
  footer,
}: OffersListProps<Offer>) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const opportunities = useSelector(opportunitiesSelector);
  const [search, setSearch] = useState('');
  /** Undefined until the customer sorts the list. */
  const [order, setOrder] = useState<'up' | 'down'>();
  const found = searchOffers(offers, search);
  useScreenTitle(title);
  return (
    <Page hasNoMargins>
      <View style={styles.search}>
        <SearchField
          value={search}
          placeholder={t('defi_dashboard_list_opportunities_available_search_bar_title')}
          onChange={setSearch}
        />
        <View style={styles.head}>
          <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left" style={styles.column}>
            {column}
          </TextView>
          {explanation && <ExplanationButton title={value} text={explanation} />}
          <Pressable
            role="button"
            aria-label={t('defi_order_list')}
            testID="btn-defi-order"
            onPress={() => setOrder(order === 'up' ? 'down' : 'up')}
            style={styles.order}
          >
            <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Right">
              {value}
            </TextView>
            <NorvelaSvg
              name={order === 'up' ? 'ChevronUp' : 'ChevronDown'}
              width={18}
              height={18}
              color={{ fill: theme.textColor.primary }}
            />
          </Pressable>
        </View>
      </View>
      <FlashList
        data={order ? orderBy(found, keyOf, order === 'down') : found}
        keyExtractor={({ id }) => String(id)}
        keyboardShouldPersistTaps="handled"
        showsVerticalScrollIndicator={false}
        contentContainerStyle={styles.list}
        ItemSeparatorComponent={Gap}
        ListEmptyComponent={<EmptyOffers />}
        ListFooterComponent={footer && <View style={styles.footer}>{footer}</View>}
        renderItem={({ item }) => {
          const protocol = protocolOf(item);
          return (
            <OfferCard
              picture={
                <CachedCoinImage
                  currency={removeFirstWord(item.currency)}
                  width={LOGO_SIZE}
                  height={LOGO_SIZE}
                />
              }
              title={item.currency}
              subtitle={changeNameForIcons(protocol)}
              isPaused={findOffer(opportunities, item.currency, protocol)?.temporarily_disabled}
              testID={`defi-offer-${item.currency}-${protocol}`}
              onPress={() => {
                const amounts =
                  'crypto_amount' in item
                    ? { total_usd: item.usd_amount, total_crypto: item.crypto_amount }
                    : { total_usd: 0, total_crypto: 0 };
                const params = { protocol, crypto_currency: item.currency, ...amounts };
                logDefiEvent({ name: DefiEventName.SELECT_DEFI_INVESTMENT_DETAIL, type: 'track', params });
                const id = 'crypto_amount' in item ? item.id : undefined;
                navigationService.navigate('DefiInvestmentsDetail', { crypto: item.currency, protocol, id });
              }}
            >
              {renderValue(item)}
            </OfferCard>
          );
        }}
      />
    </Page>
  );
}

const Gap = () => <View style={styles.gap} />;

const styles = StyleSheet.create({
  search: { paddingHorizontal: Spacing.space20H, paddingTop: Spacing.space8V },
  head: { minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: 8 },
  column: { flex: 1 },
  order: { minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: 4 },
  list: { paddingHorizontal: Spacing.space20H, paddingBottom: Spacing.space24V },
  gap: { height: 10 },
  footer: { marginTop: Spacing.space24V },
});
