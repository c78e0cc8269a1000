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
import {
  changeNameForIcons,
  findOffer,
  getProtocol,
  orderBy,
  removeFirstWord,
  searchOffers,
} from '@/money/yields/defiModel';
import { investmentsResource, offersResource } from '@/money/yields/defiResources';
import { investmentsSelector, opportunitiesSelector } from '@/money/yields/useDefi';
import { useDefiMoney } from '@/money/yields/useDefiMoney';
import { accountCurrencySelector } from '@/store/selectors';
import { type DefiInvestment, type DefiProvider, getSearchValueProvidersSuccess } from '@/store/slices/defi';
import { useAppDispatch } from '@/store/useAppDispatch';
import { DefiSkeletonDashboard } from '../components/DefiSkeletonDashboard';
import { EmptyOffers } from '../components/EmptyOffers';
import { ExplanationButton } from '../components/ExplanationButton';
import { LinkCard } from '../components/LinkCard';
import { Apy, OfferCard } from '../components/OfferCard';
import { DefiEventName, logDefiEvent } from '../defiEvents';

/** The `id` parameter that asks for the customer's investments instead of the offers. */
const INVESTMENTS_LIST_ID = 1;
const LOGO_SIZE = 32;

/** Screen that lists the customer's investments, or all offers of the protocols. */
export default function DefiProvidersAndInvestmentsList() {
  const listId = Number(useRouteParams('DefiProvidersAndInvestmentsList')?.id);
  const isInvestmentsList = listId === INVESTMENTS_LIST_ID;
  const investments = useResources(investmentsResource);
  const offers = useResources(offersResource);
  const { state, retry } = isInvestmentsList ? investments : offers;

  if (state === 'loading') return <DefiSkeletonDashboard />;
  if (state === 'error') {
    return (
      <Page>
        <LoadError onRetry={retry} />
      </Page>
    );
  }
  return isInvestmentsList ? <InvestmentsList /> : <Opportunities />;
}

function InvestmentsList() {
  const { t } = useTranslation();
  const investments = useSelector(investmentsSelector);

  const handleOpenMovements = () => {
    logDefiEvent({ name: DefiEventName.SELECT_DEFI_INVESTMENT_MOVEMENTS, type: 'track' });
    navigationService.navigate('DefiMovementsList');
  };

  return (
    <OffersList
      title={t('defi_dashboard_list_current_yields_title')}
      nameHeading={t('zelto_defi_dashboard_list_current_yields_title')}
      valueHeading={t('zelto_defi_dashboard_list_current_yields_subtitle')}
      offers={investments}
      getSortValue={({ crypto_amount }) => crypto_amount}
      renderValue={(investment) => <InvestedAmount investment={investment} />}
      footer={
        <LinkCard
          title={t('defi_listings_footer_card_title')}
          testID="btn-defi-movements"
          onPress={handleOpenMovements}
        />
      }
    />
  );
}

function InvestedAmount({ investment }: { investment: DefiInvestment }) {
  const { crypto_amount, fiat_amount, currency } = investment;
  const money = useDefiMoney();
  const localCurrency = useSelector(accountCurrencySelector);
  return (
    <AmountWithValue
      amount={money.amount({ amount: crypto_amount, currency })}
      worth={money.ownFiat({ value: fiat_amount, currency: localCurrency ?? '' })}
    />
  );
}

function Opportunities() {
  const { t } = useTranslation();
  const dispatch = useAppDispatch();
  const opportunities = useSelector(opportunitiesSelector);
  return (
    <OffersList
      title={t('defi_dashboard_list_opportunities_available_title')}
      nameHeading={t('zelto_defi_dashboard_list_opportunities_available_title')}
      valueHeading={t('zelto_defi_dashboard_list_opportunities_available_subtitle')}
      explanation={t('zelto_defi_dashboard_list_opportunities_available_tooltip')}
      offers={opportunities}
      getSortValue={({ apy }) => apy}
      renderValue={({ apy }) => <Apy apy={apy} />}
      onSearch={(matches) => dispatch(getSearchValueProvidersSuccess(matches))}
    />
  );
}

interface OffersListProps<Offer> {
  title: string;
  /** Headings above the left and the right end of the rows. */
  nameHeading: string;
  valueHeading: string;
  /** What `valueHeading` means. */
  explanation?: string;
  offers: readonly Offer[];
  getSortValue: (offer: Offer) => string | number;
  renderValue: (offer: Offer) => ReactElement;
  footer?: ReactElement;
  onSearch?: (matches: Offer[]) => void;
}

function OffersList<Offer extends DefiInvestment | DefiProvider>({
  title,
  nameHeading,
  valueHeading,
  explanation,
  offers,
  getSortValue,
  renderValue,
  footer,
  onSearch,
}: OffersListProps<Offer>) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const [search, setSearch] = useState('');
  const [isAscending, setAscending] = useState(false);
  const [isSorted, setSorted] = useState(false);
  useScreenTitle(title);

  const matches = searchOffers(offers, search);
  const visibleOffers = isSorted ? orderBy(matches, getSortValue, !isAscending) : matches;

  // A changed search puts the list back into its original order.
  const handleSearch = (text: string) => {
    setSearch(text);
    setSorted(false);
    onSearch?.(searchOffers(offers, text));
  };
  const handleSort = () => {
    setAscending(!isAscending);
    setSorted(true);
  };

  return (
    <Page hasNoMargins>
      <View style={styles.search}>
        <SearchField
          value={search}
          placeholder={t('defi_dashboard_list_opportunities_available_search_bar_title')}
          onChange={handleSearch}
        />
        <View style={styles.head}>
          <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left" style={styles.column}>
            {nameHeading}
          </TextView>
          {explanation && <ExplanationButton title={valueHeading} text={explanation} />}
          <Pressable
            role="button"
            aria-label={t('defi_order_list')}
            testID="btn-defi-order"
            onPress={handleSort}
            style={styles.order}
          >
            <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Right">
              {valueHeading}
            </TextView>
            <NorvelaSvg
              name={isAscending ? 'ChevronUp' : 'ChevronDown'}
              width={18}
              height={18}
              color={{ fill: theme.textColor.primary }}
            />
          </Pressable>
        </View>
      </View>
      <FlashList
        data={visibleOffers}
        keyExtractor={({ id }) => String(id)}
        keyboardShouldPersistTaps="handled"
        showsVerticalScrollIndicator={false}
        contentContainerStyle={styles.list}
        ItemSeparatorComponent={Gap}
        ListEmptyComponent={<EmptyOffers />}
        ListFooterComponent={footer && <View style={styles.footer}>{footer}</View>}
        renderItem={({ item }) => <OfferRow offer={item}>{renderValue(item)}</OfferRow>}
      />
    </Page>
  );
}

function OfferRow({ offer, children }: { offer: DefiInvestment | DefiProvider; children: ReactElement }) {
  const opportunities = useSelector(opportunitiesSelector);
  const { currency } = offer;
  const protocol = getProtocol(offer);
  const investment = 'crypto_amount' in offer ? offer : undefined;

  const handlePress = () => {
    const amounts = investment
      ? { total_usd: investment.usd_amount, total_crypto: investment.crypto_amount }
      : { total_usd: 0, total_crypto: 0 };
    const params = { protocol, crypto_currency: currency, ...amounts };
    logDefiEvent({ name: DefiEventName.SELECT_DEFI_INVESTMENT_DETAIL, type: 'track', params });
    navigationService.navigate('DefiInvestmentsDetail', {
      crypto: currency,
      protocol,
      id: investment?.id,
    });
  };

  return (
    <OfferCard
      picture={<CachedCoinImage currency={removeFirstWord(currency)} width={LOGO_SIZE} height={LOGO_SIZE} />}
      title={currency}
      subtitle={changeNameForIcons(protocol)}
      isPaused={investment && findOffer(opportunities, currency, protocol)?.temporarily_disabled}
      testID={`defi-offer-${currency}-${protocol}`}
      onPress={handlePress}
    >
      {children}
    </OfferCard>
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
