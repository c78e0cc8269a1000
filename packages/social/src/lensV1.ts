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

interface MediaSet {
  original?: { url?: string | null; mimeType?: string | null } | null;
}

interface ProfileV1 {
  id: string;
  name?: string | null;
  handle: string;
  bio?: string | null;
  /** A picture that is a collectible has no `original`. */
  picture?: MediaSet | null;
  stats: { totalFollowing: number; totalFollowers: number };
}

interface PublicationV1 {
  __typename: 'Post' | 'Comment' | 'Mirror';
  id: string;
  createdAt: string;
  profile?: ProfileV1 | null;
  metadata?: { content?: string | null; image?: string | null; media?: MediaSet[] | null } | null;
  stats?: {
    totalUpvotes?: number;
    totalAmountOfComments?: number;
    totalAmountOfMirrors?: number;
  } | null;
  mirrorOf?: PublicationV1 | null;
}

interface Publications {
  publications: { items: PublicationV1[]; pageInfo: { next?: string | null } };
}

const PROFILE = `fragment ProfileFields on Profile {
  id name handle bio
  picture { ... on MediaSet { original { url mimeType } } }
  stats { totalFollowing totalFollowers }
}`;
const fields = (name: string, type: string, more = '') => `fragment ${name} on ${type} {
  id createdAt
  profile { ...ProfileFields }
  metadata { content image media { original { url mimeType } } }
  stats { totalUpvotes totalAmountOfComments totalAmountOfMirrors }
  ${more}
}`;
const POST = fields('PostFields', 'Post');
const COMMENT = fields('CommentFields', 'Comment');
const MIRROR = fields(
  'MirrorFields',
  'Mirror',
  'mirrorOf { __typename ... on Post { ...PostFields } ... on Comment { ...CommentFields } }',
);

const PUBLICATIONS = `query Publications($request: PublicationsQueryRequest!) {
  publications(request: $request) {
    items { __typename ... on Post { ...PostFields } ... on Mirror { ...MirrorFields } }
    pageInfo { prev next totalCount }
  }
}
${PROFILE} ${POST} ${COMMENT} ${MIRROR}`;
const COMMENT_FEED = `query CommentFeed($request: PublicationsQueryRequest!) {
  publications(request: $request) {
    items { __typename ... on Comment { ...CommentFields } }
    pageInfo { next }
  }
}
${PROFILE} ${COMMENT}`;
const PROFILE_BY_HANDLE = `query profile($request: SingleProfileQueryRequest!) {
  profile(request: $request) { ...ProfileFields }
}
${PROFILE}`;

/** How many pictures of a publication are read. Its author can add thousands. */
const MAX_PICTURES = 20;

const FEED_PAGE = 10;
const PROFILE_PAGE = 5;
const COMMENTS_PAGE = 6;

interface LensOptions extends LensClientOptions {
  ipfsGateway: string;
}

/** Reads the feed through the first version of the protocol, which the main application uses. */
export function lensV1({ ipfsGateway, ...options }: LensOptions): LensSource {
  const query = createLensClient(options);
  const toWebUrl = (address: string | null | undefined) => normalizeUrlIPFS(address, ipfsGateway);

  const readProfile = ({ stats, ...profile }: ProfileV1): Profile => ({
    id: profile.id,
    handle: readName(profile.handle),
    trackedAs: profile.id,
    name: readName(profile.name) || readName(profile.handle),
    bio: sanitizeText(profile.bio),
    picture: toWebUrl(profile.picture?.original?.url),
    following: stats.totalFollowing,
    followers: stats.totalFollowers,
  });

  const readPublication = (record: PublicationV1): Publication => {
    const author = (record.mirrorOf ?? record).profile;
    const media = (record.metadata?.media ?? []).slice(0, MAX_PICTURES);
    const hasVideo = media[0]?.original?.mimeType?.includes('video');
    return {
      id: record.id,
      createdAt: (record.mirrorOf ?? record).createdAt,
      author: author ? readProfile(author) : undefined,
      mirroredBy: record.__typename === 'Mirror' ? readName(record.profile?.handle) : undefined,
      text: sanitizeText(record.metadata?.content),
      pictures: media.flatMap(({ original }) => {
        const url = original?.mimeType?.includes('image') ? toWebUrl(original.url) : undefined;
        return url ? [{ url }] : [];
      }),
      videoCover: hasVideo ? (toWebUrl(record.metadata?.image) ?? '') : undefined,
      counters: record.stats
        ? {
            comments: record.stats.totalAmountOfComments ?? 0,
            mirrors: record.stats.totalAmountOfMirrors ?? 0,
            likes: record.stats.totalUpvotes ?? 0,
          }
        : undefined,
    };
  };

  const fetchPage = async (
    operation: string,
    document: string,
    request: Record<string, unknown>,
    { cursor, signal }: PageRequest,
    isEnough?: typeof hasPublications,
  ) => {
    const variables = { request: { ...request, cursor } };
    const { publications } = await query<Publications>(operation, document, variables, { signal, isEnough });
    return {
      items: readEach(publications.items, readPublication),
      next: (publications.items.length > 0 && publications.pageInfo.next) || undefined,
    };
  };
  const publicationsOf = (profileIds: string[], limit: number, pageRequest: PageRequest) =>
    fetchPage(
      'Publications',
      PUBLICATIONS,
      { profileIds, publicationTypes: ['POST', 'MIRROR'], limit },
      pageRequest,
    );

  return {
    name: 'lens-v1',
    mentions: { pattern: /@[A-Za-z0-9_!.]+/g },
    curated: (profileIds, pageRequest = {}) => publicationsOf(profileIds, FEED_PAGE, pageRequest),
    ofProfile: (profileId, pageRequest = {}) => publicationsOf([profileId], PROFILE_PAGE, pageRequest),
    comments: (publicationId, pageRequest = {}) =>
      fetchPage(
        'CommentFeed',
        COMMENT_FEED,
        {
          commentsOf: publicationId,
          customFilters: ['GARDENERS'],
          commentsOfOrdering: 'RANKING',
          commentsRankingFilter: 'RELEVANT',
          limit: COMMENTS_PAGE,
        },
        pageRequest,
        hasPublications,
      ),
    async profile(handle, signal) {
      const variables = { request: { handle } };
      const { profile } = await query<{ profile: ProfileV1 | null }>(
        'profile',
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
