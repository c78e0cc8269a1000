import { createLensClient, type LensClientOptions } from './lensClient';
import {
  cleanName,
  getNextCursor,
  hasPublications,
  type LensSource,
  normalizeUrlIPFS,
  type PageRequest,
  type Profile,
  type Publication,
  parseEach,
  sanitizeText,
} from './records';

interface ImageSet {
  optimized?: { uri?: string | null } | null;
}

interface ProfileV2 {
  id: string;
  handle?: {
    id: string;
    fullHandle: string;
    localName: string;
    suggestedFormatted?: { localName: string } | null;
  } | null;
  metadata?: { displayName?: string | null; bio?: string | null; picture?: ImageSet | null } | null;
  stats: { following: number; followers: number };
}

interface MetadataV2 {
  __typename: string;
  content?: string | null;
  asset?: { image?: ImageSet | null; cover?: ImageSet | null } | null;
}

interface PublicationV2 {
  __typename: 'Post' | 'Comment' | 'Quote' | 'Mirror';
  id: string;
  createdAt: string;
  by?: ProfileV2 | null;
  metadata?: MetadataV2 | null;
  stats?: { comments?: number; mirrors?: number; quotes?: number; reactions?: number } | null;
  mirrorOn?: PublicationV2 | null;
}

interface PublicationsResponse {
  publications: { items: PublicationV2[]; pageInfo: { next?: string | null } };
}

interface ProfileResponse {
  profile: ProfileV2 | null;
}

const PROFILE = `fragment ProfileFields on Profile {
  id
  handle { id fullHandle localName suggestedFormatted { localName } }
  metadata { displayName bio picture { ... on ImageSet { optimized { uri } } } }
  stats { following followers }
}`;
const PUBLICATION_FIELDS = `id createdAt
  by { ...ProfileFields }
  metadata {
    __typename
    ... on TextOnlyMetadataV3 { content }
    ... on ArticleMetadataV3 { content }
    ... on LinkMetadataV3 { content }
    ... on ImageMetadataV3 { content asset { image { optimized { uri } } } }
    ... on VideoMetadataV3 { content asset { cover { optimized { uri } } } }
  }
  stats { comments mirrors quotes reactions }`;
const ORIGINALS = ['Post', 'Comment', 'Quote']
  .map((type) => `... on ${type} { ${PUBLICATION_FIELDS} }`)
  .join(' ');
const PUBLICATIONS = `query Publications($request: PublicationsRequest!) {
  publications(request: $request) {
    items { __typename ${ORIGINALS} ... on Mirror { id createdAt by { ...ProfileFields } mirrorOn { __typename ${ORIGINALS} } } }
    pageInfo { prev next }
  }
}
${PROFILE}`;
const PROFILE_BY_HANDLE = `query Profile($request: ProfileRequest!) { profile(request: $request) { ...ProfileFields } }
${PROFILE}`;

interface LensOptions extends LensClientOptions {
  ipfsGateway: string;
}

/** Reads the feed through the second version of the protocol, which the wallet uses. */
export function lensV2({ ipfsGateway, ...options }: LensOptions): LensSource {
  const query = createLensClient(options);
  const toWebUrl = (url: string | null | undefined) => normalizeUrlIPFS(url, ipfsGateway);

  const toProfile = ({ id, handle, metadata, stats }: ProfileV2): Profile => ({
    id,
    handle: handle?.fullHandle ?? '',
    analyticsId: handle?.id ?? id,
    displayHandle: cleanName(handle?.suggestedFormatted?.localName),
    name: cleanName(metadata?.displayName),
    bio: sanitizeText(metadata?.bio),
    picture: toWebUrl(metadata?.picture?.optimized?.uri),
    following: stats.following,
    followers: stats.followers,
  });

  const toPublication = (
    publication: PublicationV2,
    mirrorHandle: 'fullHandle' | 'localName' = 'fullHandle',
  ): Publication => {
    const originalPublication = publication.mirrorOn ?? publication;
    const { metadata, stats } = originalPublication;
    const hasPicture = metadata?.__typename === 'ImageMetadataV3';
    const hasVideo = metadata?.__typename === 'VideoMetadataV3';
    const pictureUrl = hasPicture ? toWebUrl(metadata.asset?.image?.optimized?.uri) : undefined;
    return {
      id: publication.id,
      createdAt: originalPublication.createdAt,
      author: originalPublication.by ? toProfile(originalPublication.by) : undefined,
      mirrorHandle:
        publication.__typename === 'Mirror'
          ? cleanName(originalPublication.by?.handle?.[mirrorHandle])
          : undefined,
      text: sanitizeText(metadata?.content),
      pictures: pictureUrl ? [{ url: pictureUrl }] : [],
      videoCover: hasVideo ? (toWebUrl(metadata.asset?.cover?.optimized?.uri) ?? '') : undefined,
      counters: stats
        ? {
            comments: stats.comments ?? 0,
            mirrors: stats.mirrors ?? 0,
            quotes: stats.quotes ?? 0,
            likes: stats.reactions ?? 0,
          }
        : undefined,
    };
  };

  const fetchPage = async (
    where: object,
    limit: 'Fifty' | 'TwentyFive',
    { cursor, signal, isUsable }: PageRequest & { isUsable?: typeof hasPublications },
  ) => {
    const variables = { request: { where, limit, cursor } };
    const options = { signal, isUsable };
    const response = await query<PublicationsResponse>('Publications', PUBLICATIONS, variables, options);
    return { items: response.publications.items, next: getNextCursor(response.publications) };
  };
  const parsePage = (
    { items, next }: { items: PublicationV2[]; next?: string },
    mirrorHandle?: 'localName',
  ) => ({
    items: parseEach(items, (item) => toPublication(item, mirrorHandle)),
    next,
  });

  return {
    name: 'lens-v2',
    mentions: { pattern: /@(\w+\/\w+)/g },
    async curated(profileIds, pageRequest = {}) {
      const page = await fetchPage({ from: profileIds }, 'Fifty', pageRequest);
      // If the mirrored publication has no text, the mirror says nothing and is left out.
      const items = page.items.filter((item) => !item?.mirrorOn || item.mirrorOn.metadata?.content);
      return parsePage({ ...page, items });
    },
    async ofProfile(profileId, pageRequest = {}) {
      return parsePage(await fetchPage({ from: [profileId] }, 'Fifty', pageRequest), 'localName');
    },
    async comments(publicationId, pageRequest = {}) {
      const where = { commentOn: { id: publicationId } };
      const options = { ...pageRequest, isUsable: hasPublications };
      return parsePage(await fetchPage(where, 'TwentyFive', options));
    },
    async profile(handle, signal) {
      const variables = { request: { forHandle: handle } };
      const response = await query<ProfileResponse>('Profile', PROFILE_BY_HANDLE, variables, { signal });
      return response.profile && toProfile(response.profile);
    },
  };
}
