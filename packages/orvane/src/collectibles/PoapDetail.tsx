import { Accordion, Loader, TextView } from '@zelto/norvela';
import { useEffect } from 'react';
import { useTranslation } from 'react-i18next';
import { useGetAccount } from '../core/account';
import { useScreenNetwork } from '../core/user';
import { host } from '../host';
import { SCREENS } from '../navigation/screens';
import { useWalletParams, walletNavigation } from '../navigation/walletNavigation';
import { CopyRow } from '../ui/CopyRow';
import { DetailRow } from '../ui/DetailRow';
import { SEGMENT_EVENTS } from '../ui/events';
import { cleanName } from '../ui/formats';
import { WalletIcon } from '../ui/icons';
import { flatRow, ListItem } from '../ui/ListItem';
import { ListSkeleton } from '../ui/ListSkeleton';
import { Media } from '../ui/media/Media';
import { Screen } from '../ui/Screen';
import { type PoapEvent, useGetAllPoaps, useGetPoapHolders } from './poaps';

const MAX_VISIBLE_HOLDERS = 3;

/** Screen of one badge, with its event and the badge's other holders. */
export default function PoapDetail() {
  const { id } = useWalletParams('PoapDetail');
  const { address } = useGetAccount();
  useScreenNetwork();
  const { poaps, error, triggerPoaps } = useGetAllPoaps(address);
  const event = poaps?.find(({ token_id }) => token_id === id)?.event;
  const poap_name = event?.name;
  useEffect(() => host.screen(SEGMENT_EVENTS.VIEW_ORVANE_POAPS_DETAIL, { poap_name }), [poap_name]);

  if (event) return <Badge event={event} />;
  const isLoading = !error && !poaps;
  return <Screen>{isLoading ? <Loader /> : <host.LoadError onRetry={triggerPoaps} />}</Screen>;
}

function Badge({ event }: { event: PoapEvent }) {
  const { t } = useTranslation();
  const { holders, error, retry } = useGetPoapHolders(event.id);
  const name = cleanName(event.name);
  const place = [event.city, event.country].map(cleanName).filter(Boolean).join(', ');

  const handleSeeAll = () => {
    host.track(SEGMENT_EVENTS.SELECT_ORVANE_POAPS_DETAIL_ALL_USERS, { poap_name: event.name });
    walletNavigation.navigate(SCREENS.POAP_HOLDERS, { id: event.id, poap_name: name });
  };

  return (
    <Screen>
      <TextView fontSize="HeadlineL" fontType="Bold" textAlign="Left" isHeading>
        {name}
      </TextView>
      <Media imgSrc={event.image_url} isSquare radius={16} label={name} />
      <Accordion title={t('orvane_mobile_about_the_project')}>
        <TextView fontSize="BodyM" textAlign="Left">
          {cleanName(event.description) || '-'}
        </TextView>
      </Accordion>
      <Accordion title={t('orvane_mobile_details')}>
        <DetailRow label={t('orvane_mobile_website')} value={cleanName(event.event_url) || '-'} />
        <DetailRow label={t('orvane_mobile_place')} value={place || '-'} />
        <DetailRow label={t('orvane_mobile_date')} value={event.start_date ?? '-'} />
      </Accordion>
      <Accordion title={t('orvane_mobile_who_have_this_poap')}>
        {!holders && (error ? <host.LoadError onRetry={retry} /> : <ListSkeleton rows={1} isFlat />)}
        {holders && holders.total > 0 && (
          <>
            <ListItem
              testID="poap-holders"
              icon={<WalletIcon name="Users" />}
              title={`${holders.total} ${t('orvane_mobile_people', { count: holders.total })}`}
              rightTitle={t('see_all')}
              onPress={handleSeeAll}
              style={flatRow}
            />
            {holders.tokens.slice(0, MAX_VISIBLE_HOLDERS).map(({ owner }) => (
              <CopyRow key={owner.address} text={owner.address} />
            ))}
          </>
        )}
        {holders?.total === 0 && (
          <TextView fontSize="BodyM" textAlign="Left">
            {t('orvane_mobile_there_is_no_information_available')}
          </TextView>
        )}
      </Accordion>
    </Screen>
  );
}
