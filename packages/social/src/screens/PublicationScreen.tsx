import { PublicationCard } from '../components/PublicationCard';
import { PublicationList } from '../components/PublicationList';
import { useSocialHost } from '../host';
import { usePublications } from '../pages';
import type { Publication } from '../records';

/** Screen with one publication in full and the comments on it. */
export function PublicationScreen({ publication }: { publication: Publication }) {
  const { source } = useSocialHost();
  const pages = usePublications([source.name, 'comments', publication.id], (page) =>
    source.comments(publication.id, page),
  );
  return (
    <PublicationList
      pages={pages}
      threshold={0.002}
      header={<PublicationCard publication={publication} isOpen />}
    />
  );
}
