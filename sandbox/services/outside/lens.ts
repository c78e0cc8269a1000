import { Refusal, Reply } from '../../http/refusal.ts';
import { route } from '../../http/router.ts';
import { getSocialNetwork, type SocialPost, type SocialProfile } from '../../world/social.ts';
import type { World } from '../../world/world.ts';

interface GraphQlRequest {
  operationName?: string;
  query?: string;
  variables?: { request?: Record<string, unknown> };
}

/** Returns one page of a list. The cursor is the index of its first entry. */
function paginate<T>(entries: T[], pageSize: number, cursor: unknown) {
  const start = Number(cursor ?? 0);
  if (!Number.isInteger(start) || start < 0) throw new Refusal(400, 'The cursor is none of ours.');
  const end = start + pageSize;
  return {
    items: entries.slice(start, end),
    pageInfo: { prev: '', next: end < entries.length ? String(end) : '', totalCount: entries.length },
  };
}

const getPictureUrl = (origin: string, name: string) => `${origin}/lens/pictures/${name}.svg`;

function describeProfileV1(origin: string, profile: SocialProfile) {
  return {
    id: profile.id,
    name: profile.name,
    handle: profile.handle,
    bio: profile.bio || null,
    picture: profile.hasImage
      ? { original: { url: getPictureUrl(origin, profile.handle), mimeType: 'image/svg+xml' } }
      : {},
    stats: { totalFollowing: profile.following, totalFollowers: profile.followers },
  };
}

function describePostV1(origin: string, post: SocialPost, kind = 'Post'): object {
  const original = post.mirrorOf ?? post;
  const pictures = Array.from({ length: original.pictures }, (_, index) => ({
    original: { url: getPictureUrl(origin, `${original.id}-${index}`), mimeType: 'image/svg+xml' },
  }));
  const video = { original: { url: `${origin}/lens/film.mp4`, mimeType: 'video/mp4' } };
  return {
    __typename: post.mirrorOf ? 'Mirror' : kind,
    id: post.id,
    createdAt: post.createdAt,
    profile: describeProfileV1(origin, post.author),
    metadata: {
      content: original.text,
      image: original.hasVideo ? getPictureUrl(origin, original.id) : null,
      media: original.hasVideo ? [video] : pictures,
    },
    stats: {
      totalUpvotes: original.likes,
      totalAmountOfComments: original.comments,
      totalAmountOfMirrors: original.mirrors,
    },
    mirrorOf: post.mirrorOf && describePostV1(origin, post.mirrorOf),
  };
}

function resolveV1({ operationName, variables }: GraphQlRequest, origin: string, world: World): object {
  const { posts, profiles, commentsOn } = getSocialNetwork(world);
  const request = variables?.request ?? {};
  switch (operationName) {
    case 'Publications': {
      const authorIds = request.profileIds as string[];
      const postsOfAuthors = posts.filter(({ author }) => authorIds.includes(author.id));
      const { items, pageInfo } = paginate(postsOfAuthors, Number(request.limit), request.cursor);
      return { publications: { items: items.map((post) => describePostV1(origin, post)), pageInfo } };
    }
    case 'CommentFeed': {
      const comments = commentsOn(String(request.commentsOf));
      const { items, pageInfo } = paginate(comments, Number(request.limit), request.cursor);
      return {
        publications: { items: items.map((post) => describePostV1(origin, post, 'Comment')), pageInfo },
      };
    }
    case 'profile': {
      const profile = profiles.find(({ handle }) => handle === request.handle);
      return { profile: profile ? describeProfileV1(origin, profile) : null };
    }
    default:
      throw new Refusal(400, `Unknown operation "${operationName}".`);
  }
}

function describeProfileV2(origin: string, profile: SocialProfile) {
  return {
    id: profile.id,
    handle: {
      id: `lens/${profile.handle}`,
      fullHandle: `lens/${profile.handle.replace('.', '_')}`,
      localName: profile.handle,
      suggestedFormatted: { localName: `@${profile.handle}` },
    },
    metadata: profile.bio
      ? {
          displayName: profile.name,
          bio: profile.bio,
          picture: profile.hasImage ? { optimized: { uri: getPictureUrl(origin, profile.handle) } } : null,
        }
      : null,
    stats: { following: profile.following, followers: profile.followers },
  };
}

function describeMediaV2(origin: string, { id, hasVideo, pictures }: SocialPost) {
  const picture = { optimized: { uri: getPictureUrl(origin, id) } };
  if (hasVideo) return { __typename: 'VideoMetadataV3', asset: { cover: picture } };
  if (pictures > 0) return { __typename: 'ImageMetadataV3', asset: { image: picture } };
  return { __typename: 'TextOnlyMetadataV3' };
}

function describePostV2(origin: string, post: SocialPost, kind = 'Post'): object {
  const by = describeProfileV2(origin, post.author);
  if (post.mirrorOf) {
    const mirrorOn = describePostV2(origin, post.mirrorOf);
    return { __typename: 'Mirror', id: post.id, createdAt: post.createdAt, by, mirrorOn };
  }
  // In version 2, a handle in a text has the form of `fullHandle`.
  const content = post.text.replaceAll('@ana.suarez', '@lens/ana_suarez');
  return {
    __typename: kind,
    id: post.id,
    createdAt: post.createdAt,
    by,
    metadata: { ...describeMediaV2(origin, post), content },
    stats: { comments: post.comments, mirrors: post.mirrors, quotes: 1, reactions: post.likes },
  };
}

const PAGE_SIZES: Record<string, number> = { Fifty: 50, TwentyFive: 25, Ten: 10 };

function resolveV2({ operationName, variables }: GraphQlRequest, origin: string, world: World): object {
  const { posts, profiles, commentsOn } = getSocialNetwork(world);
  const request = variables?.request ?? {};
  switch (operationName) {
    case 'Publications': {
      const { from, commentOn } = request.where as { from?: string[]; commentOn?: { id: string } };
      const publications = commentOn
        ? commentsOn(commentOn.id)
        : posts.filter(({ author }) => from?.includes(author.id));
      const { items, pageInfo } = paginate(
        publications,
        PAGE_SIZES[String(request.limit)] ?? 10,
        request.cursor,
      );
      const kind = commentOn ? 'Comment' : 'Post';
      return { publications: { items: items.map((post) => describePostV2(origin, post, kind)), pageInfo } };
    }
    case 'Profile': {
      const profile = profiles
        .map((candidate) => describeProfileV2(origin, candidate))
        .find(({ handle }) => handle.fullHandle === request.forHandle);
      return { profile: profile ?? null };
    }
    default:
      throw new Refusal(400, `Unknown operation "${operationName}".`);
  }
}

/** Creates the route for one API version of the social network whose posts the application shows. */
const createRoute = (path: '/v1' | '/v2', resolve: typeof resolveV1) =>
  route({
    method: 'POST',
    path,
    needs: 'nothing',
    reads: 'any',
    answer({ rawBody, headers, origin }, world) {
      if (headers['x-access-token'] === undefined) throw new Refusal(400, 'x-access-token is missing.');
      return { data: resolve(rawBody as GraphQlRequest, origin, world) };
    },
  });

export const lens = {
  prefix: '/lens',
  routes: [
    createRoute('/v1', resolveV1),
    createRoute('/v2', resolveV2),
    route({
      method: 'GET',
      path: '/pictures/:name',
      needs: 'nothing',
      answer: ({ params }) => new Reply(200, drawLandscape(params.name), { 'Content-Type': 'image/svg+xml' }),
    }),
  ],
};

/** Draws hills under a sun as an SVG, in colours derived from the name. */
function drawLandscape(name: string): string {
  const hue = [...name].reduce((hash, letter) => (hash * 31 + letter.charCodeAt(0)) % 360, 7);
  const getColor = (hueShift: number, lightness: number) =>
    `hsl(${(hue + hueShift) % 360} 60% ${lightness}%)`;
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 600 400" preserveAspectRatio="xMidYMid slice"><rect width="600" height="400" fill="${getColor(0, 82)}"/><circle cx="${150 + hue}" cy="130" r="52" fill="${getColor(40, 92)}"/><path d="M0 300Q150 ${170 + (hue % 60)} 320 280T600 240V400H0Z" fill="${getColor(20, 58)}"/><path d="M0 350Q220 260 380 340T600 320V400H0Z" fill="${getColor(30, 38)}"/></svg>`;
}
