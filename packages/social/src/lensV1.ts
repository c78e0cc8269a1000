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

interface PublicationsResponse {
  publications: { items: PublicationV1[]; pageInfo: { next?: string | null } };
}

interface ProfileResponse {
  profile: ProfileV1 | null;
}

const PROFILE = `fragment ProfileFields on Profile {
  id name handle bio
  picture { ... on MediaSet { original { url mimeType } } }
  stats { totalFollowing totalFollowers }
}`;
const createFragment = (name: string, type: string, extraFields = '') => `fragment ${name} on ${type} {
  id createdAt
  profile { ...ProfileFields }
  metadata { content image media { original { url mimeType } } }
  stats { totalUpvotes totalAmountOfComments totalAmountOfMirrors }
  ${extraFields}
}`;
const POST = createFragment('PostFields', 'Post');
const COMMENT = createFragment('CommentFields', 'Comment');
const MIRROR = createFragment(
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

/** The other pictures of a publication are left out, because its author can add thousands. */
const MAX_PICTURES = 20;

const FEED_PAGE_SIZE = 10;
const PROFILE_PAGE_SIZE = 5;
const COMMENTS_PAGE_SIZE = 6;

interface LensOptions extends LensClientOptions {
  ipfsGateway: string;
}

/** Reads the feed through the first version of the protocol, which the main application uses. */
export function lensV1({ ipfsGateway, ...options }: LensOptions): LensSource {
  const query = createLensClient(options);
  const toWebUrl = (url: string | null | undefined) => normalizeUrlIPFS(url, ipfsGateway);

  const toProfile = ({ stats, ...profile }: ProfileV1): Profile => ({
    id: profile.id,
    handle: cleanName(profile.handle),
    analyticsId: profile.id,
    name: cleanName(profile.name) || cleanName(profile.handle),
    bio: sanitizeText(profile.bio),
    picture: toWebUrl(profile.picture?.original?.url),
    following: stats.totalFollowing,
    followers: stats.totalFollowers,
  });

  const toPublication = (publication: PublicationV1): Publication => {
    const { id, metadata, stats } = publication;
    const originalPublication = publication.mirrorOf ?? publication;
    const media = (metadata?.media ?? []).slice(0, MAX_PICTURES);
    const hasVideo = media[0]?.original?.mimeType?.includes('video');
    return {
      id,
      createdAt: originalPublication.createdAt,
      author: originalPublication.profile ? toProfile(originalPublication.profile) : undefined,
      mirrorHandle: publication.__typename === 'Mirror' ? cleanName(publication.profile?.handle) : undefined,
      text: sanitizeText(metadata?.content),
      pictures: media.flatMap(({ original }) => {
        const url = original?.mimeType?.includes('image') ? toWebUrl(original.url) : undefined;
        return url ? [{ url }] : [];
      }),
      videoCover: hasVideo ? (toWebUrl(metadata?.image) ?? '') : undefined,
      counters: stats
        ? {
            comments: stats.totalAmountOfComments ?? 0,
            mirrors: stats.totalAmountOfMirrors ?? 0,
            likes: stats.totalUpvotes ?? 0,
          }
        : undefined,
    };
  };

  const fetchPage = async (
    operationName: string,
    document: string,
    request: Record<string, unknown>,
    { cursor, signal, isUsable }: PageRequest & { isUsable?: typeof hasPublications },
  ) => {
    const variables = { request: { ...request, cursor } };
    const options = { signal, isUsable };
    const { publications } = await query<PublicationsResponse>(operationName, document, variables, options);
    return { items: parseEach(publications.items, toPublication), next: getNextCursor(publications) };
  };
  const fetchPublications = (profileIds: string[], limit: number, pageRequest: PageRequest) => {
    const request = { profileIds, publicationTypes: ['POST', 'MIRROR'], limit };
    return fetchPage('Publications', PUBLICATIONS, request, pageRequest);
  };

  return {
    name: 'lens-v1',
    mentions: { pattern: /@[A-Za-z0-9_!.]+/g },
    curated: (profileIds, pageRequest = {}) => fetchPublications(profileIds, FEED_PAGE_SIZE, pageRequest),
    ofProfile: (profileId, pageRequest = {}) =>
      fetchPublications([profileId], PROFILE_PAGE_SIZE, pageRequest),
    comments(publicationId, pageRequest = {}) {
      const request = {
        commentsOf: publicationId,
        customFilters: ['GARDENERS'],
        commentsOfOrdering: 'RANKING',
        commentsRankingFilter: 'RELEVANT',
        limit: COMMENTS_PAGE_SIZE,
      };
      const options = { ...pageRequest, isUsable: hasPublications };
      return fetchPage('CommentFeed', COMMENT_FEED, request, options);
    },
    async profile(handle, signal) {
      const variables = { request: { handle } };
      const response = await query<ProfileResponse>('profile', PROFILE_BY_HANDLE, variables, { signal });
      return response.profile && toProfile(response.profile);
    },
  };
}
