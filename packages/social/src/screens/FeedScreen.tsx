import { useTranslation } from 'react-i18next';
import { PublicationList } from '../components/PublicationList';
import { SEGMENT_EVENTS_LENS, useSocialHost } from '../host';
import { usePublications } from '../pages';

/** Screen with the publications of the profiles that the exchange has chosen. */
export function FeedScreen() {
  const { t } = useTranslation();
  const { source, curatedProfiles, track } = useSocialHost();
  const pages = usePublications([source.name, 'feed'], async (page) =>
    source.curated(await curatedProfiles(page.signal), page),
  );

  const handleRefresh = () => {
    track(SEGMENT_EVENTS_LENS.ZELTO_SOCIAL_FEED_REFRESH);
    pages.reload();
  };

  return (
    <PublicationList
      pages={pages}
      isFeed
      threshold={0.35}
      emptyText={t('zelto_social_no_publications_to_show')}
      onEndReached={() => track(SEGMENT_EVENTS_LENS.ZELTO_SOCIAL_FEED_END_REACHED)}
      onRefresh={handleRefresh}
    />
  );
}
