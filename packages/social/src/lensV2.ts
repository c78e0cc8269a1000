import { createLensClient, type LensClientOptions } from './lensClient';
import {
  hasPublications,
  type LensSource,
  normalizeUrlIPFS,
  type PageRequest,
  type Profile,
  type Publication,
  readEach,
  readName,
  sanitizeText,
} from './records';

interface Optimized {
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
  metadata?: { displayName?: string | null; bio?: string | null; picture?: Optimized | null } | null;
  stats: { following: number; followers: number };
}

interface MetadataV2 {
  __typename: string;
  content?: string | null;
  asset?: { image?: Optimized | null; cover?: Optimized | null } | null;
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

interface Publications {
  publications: { items: PublicationV2[]; pageInfo: { next?: string | null } };
}

const PROFILE = `fragment ProfileFields on Profile {
  id
  handle { id fullHandle localName suggestedFormatted { localName } }
  metadata { displayName bio picture { ... on ImageSet { optimized { uri } } } }
  stats { following followers }
}`;
const BODY = `id createdAt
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
const KINDS = ['Post', 'Comment', 'Quote'].map((kind) => `... on ${kind} { ${BODY} }`).join(' ');
const PUBLICATIONS = `query Publications($request: PublicationsRequest!) {
  publications(request: $request) {
    items { __typename ${KINDS} ... on Mirror { id createdAt by { ...ProfileFields } mirrorOn { __typename ${KINDS} } } }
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
  const toWebUrl = (address: string | null | undefined) => normalizeUrlIPFS(address, ipfsGateway);

  const readProfile = ({ id, handle, metadata, stats }: ProfileV2): Profile => ({
    id,
    handle: handle?.fullHandle ?? '',
    trackedAs: handle?.id ?? id,
    shownHandle: readName(handle?.suggestedFormatted?.localName),
    name: readName(metadata?.displayName) || readName(handle?.localName),
    bio: sanitizeText(metadata?.bio),
    picture: toWebUrl(metadata?.picture?.optimized?.uri),
    following: stats.following,
    followers: stats.followers,
  });

  const readPublication = (record: PublicationV2): Publication => {
    const original = record.mirrorOn ?? record;
    const { metadata, stats } = original;
    const picture =
      metadata?.__typename === 'ImageMetadataV3'
        ? toWebUrl(metadata.asset?.image?.optimized?.uri)
        : undefined;
    return {
      id: record.id,
      createdAt: original.createdAt,
      author: original.by ? readProfile(original.by) : undefined,
      mirroredBy: record.__typename === 'Mirror' ? readName(record.by?.handle?.localName) : undefined,
      text: sanitizeText(metadata?.content),
      pictures: picture ? [{ url: picture }] : [],
      videoCover:
        metadata?.__typename === 'VideoMetadataV3'
          ? (toWebUrl(metadata.asset?.cover?.optimized?.uri) ?? '')
          : undefined,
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

  const fetchPublications = async (
    where: object,
    limit: 'Fifty' | 'TwentyFive',
    { cursor, signal }: PageRequest,
    isEnough?: typeof hasPublications,
  ) => {
    const request = { where, limit, cursor };
    const { publications: page } = await query<Publications>(
      'Publications',
      PUBLICATIONS,
      { request },
      { signal, isEnough },
    );
    return { items: page.items, next: (page.items.length > 0 && page.pageInfo.next) || undefined };
  };
  const readPage = ({ items, next }: { items: PublicationV2[]; next?: string }) => ({
    items: readEach(items, readPublication),
    next,
  });

  return {
    name: 'lens-v2',
    mentions: { pattern: /@(\w+\/\w+)/g },
    async curated(from, pageRequest = {}) {
      const page = await fetchPublications({ from }, 'Fifty', pageRequest);
      // If the mirrored publication has no text, the mirror says nothing and is left out.
      const items = page.items.filter((item) => !item?.mirrorOn || item.mirrorOn.metadata?.content);
      return readPage({ ...page, items });
    },
    ofProfile: async (profileId, pageRequest = {}) =>
      readPage(await fetchPublications({ from: [profileId] }, 'Fifty', pageRequest)),
    comments: async (publicationId, pageRequest = {}) =>
      readPage(
        await fetchPublications(
          { commentOn: { id: publicationId } },
          'TwentyFive',
          pageRequest,
          hasPublications,
        ),
      ),
    async profile(handle, signal) {
      const variables = { request: { forHandle: handle } };
      const { profile } = await query<{ profile: ProfileV2 | null }>(
        'Profile',
        PROFILE_BY_HANDLE,
        variables,
        {
          signal,
        },
      );
      return profile && readProfile(profile);
    },
  };
}
