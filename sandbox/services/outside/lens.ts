import { Refusal, Reply } from '../../http/refusal.ts';
import { route } from '../../http/router.ts';
import { type SocialPost, type SocialProfile, socialNetwork } from '../../world/social.ts';
import type { World } from '../../world/world.ts';

interface Query {
  operationName?: string;
  query?: string;
  variables?: { request?: Record<string, unknown> };
}

/** Returns one page of a list. The cursor is the index of its first entry. */
function page<T>(all: T[], size: number, cursor: unknown) {
  const from = Number(cursor ?? 0);
  if (!Number.isInteger(from) || from < 0) throw new Refusal(400, 'The cursor is none of ours.');
  const end = from + size;
  return {
    items: all.slice(from, end),
    pageInfo: { prev: '', next: end < all.length ? String(end) : '', totalCount: all.length },
  };
}

const pictureOf = (origin: string, name: string) => `${origin}/lens/pictures/${name}.svg`;

function profileV1(origin: string, profile: SocialProfile) {
  return {
    id: profile.id,
    name: profile.name,
    handle: profile.handle,
    bio: profile.bio || null,
    picture: profile.hasImage
      ? { original: { url: pictureOf(origin, profile.handle), mimeType: 'image/svg+xml' } }
      : {},
    stats: { totalFollowing: profile.following, totalFollowers: profile.followers },
  };
}

function postV1(origin: string, post: SocialPost, kind = 'Post'): object {
  const shown = post.mirrorOf ?? post;
  const picture = (index: number) => ({
    original: { url: pictureOf(origin, `${shown.id}-${index}`), mimeType: 'image/svg+xml' },
  });
  const video = { original: { url: `${origin}/lens/film.mp4`, mimeType: 'video/mp4' } };
  return {
    __typename: post.mirrorOf ? 'Mirror' : kind,
    id: post.id,
    createdAt: post.createdAt,
    profile: profileV1(origin, post.author),
    metadata: {
      content: shown.text,
      image: shown.hasVideo ? pictureOf(origin, shown.id) : null,
      media: shown.hasVideo ? [video] : Array.from({ length: shown.pictures }, (_, index) => picture(index)),
    },
    stats: {
      totalUpvotes: shown.likes,
      totalAmountOfComments: shown.comments,
      totalAmountOfMirrors: shown.mirrors,
    },
    mirrorOf: post.mirrorOf && postV1(origin, post.mirrorOf),
  };
}

function answerV1({ operationName, variables }: Query, origin: string, world: World): object {
  const { posts, profiles, commentsOn } = socialNetwork(world);
  const request = variables?.request ?? {};
  switch (operationName) {
    case 'Publications': {
      const ids = request.profileIds as string[];
      const { items, pageInfo } = page(
        posts.filter(({ author }) => ids.includes(author.id)),
        Number(request.limit),
        request.cursor,
      );
      return { publications: { items: items.map((post) => postV1(origin, post)), pageInfo } };
    }
    case 'CommentFeed': {
      const { items, pageInfo } = page(
        commentsOn(String(request.commentsOf)),
        Number(request.limit),
        request.cursor,
      );
      return { publications: { items: items.map((post) => postV1(origin, post, 'Comment')), pageInfo } };
    }
    case 'profile': {
      const found = profiles.find(({ handle }) => handle === request.handle);
      return { profile: found ? profileV1(origin, found) : null };
    }
    default:
      throw new Refusal(400, `Unknown operation "${operationName}".`);
  }
}

function profileV2(origin: string, profile: SocialProfile) {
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
          picture: profile.hasImage ? { optimized: { uri: pictureOf(origin, profile.handle) } } : null,
        }
      : null,
    stats: { following: profile.following, followers: profile.followers },
  };
}

function postV2(origin: string, post: SocialPost, kind = 'Post'): object {
  const by = profileV2(origin, post.author);
  if (post.mirrorOf) {
    const mirrorOn = postV2(origin, post.mirrorOf);
    return { __typename: 'Mirror', id: post.id, createdAt: post.createdAt, by, mirrorOn };
  }
  const picture = { optimized: { uri: pictureOf(origin, post.id) } };
  const content = post.text.replaceAll('@ana.suarez', '@lens/ana_suarez');
  const media = post.hasVideo
    ? { __typename: 'VideoMetadataV3', asset: { cover: picture } }
    : post.pictures > 0
      ? { __typename: 'ImageMetadataV3', asset: { image: picture } }
      : { __typename: 'TextOnlyMetadataV3' };
  return {
    __typename: kind,
    id: post.id,
    createdAt: post.createdAt,
    by,
    metadata: { ...media, content },
    stats: { comments: post.comments, mirrors: post.mirrors, quotes: 1, reactions: post.likes },
  };
}

const PAGE_SIZES: Record<string, number> = { Fifty: 50, TwentyFive: 25, Ten: 10 };

function answerV2({ operationName, variables }: Query, origin: string, world: World): object {
  const { posts, profiles, commentsOn } = socialNetwork(world);
  const request = variables?.request ?? {};
  switch (operationName) {
    case 'Publications': {
      const { from, commentOn } = request.where as { from?: string[]; commentOn?: { id: string } };
      const publications = commentOn
        ? commentsOn(commentOn.id)
        : posts.filter(({ author }) => from?.includes(author.id));
      const { items, pageInfo } = page(publications, PAGE_SIZES[String(request.limit)] ?? 10, request.cursor);
      const kind = commentOn ? 'Comment' : 'Post';
      return { publications: { items: items.map((post) => postV2(origin, post, kind)), pageInfo } };
    }
    case 'Profile': {
      const found = profiles
        .map((profile) => profileV2(origin, profile))
        .find(({ handle }) => handle.fullHandle === request.forHandle);
      return { profile: found ?? null };
    }
    default:
      throw new Refusal(400, `Unknown operation "${operationName}".`);
  }
}

/** Creates the route for one API version of the social network whose posts the application shows. */
const createRoute = (path: '/v1' | '/v2', execute: typeof answerV1) =>
  route({
    method: 'POST',
    path,
    needs: 'nothing',
    reads: 'any',
    answer({ given, headers, origin }, world) {
      if (headers['x-access-token'] === undefined) throw new Refusal(400, 'x-access-token is missing.');
      return { data: execute(given as Query, origin, world) };
    },
  });

export const lens = {
  prefix: '/lens',
  routes: [
    createRoute('/v1', answerV1),
    createRoute('/v2', answerV2),
    route({
      method: 'GET',
      path: '/pictures/:name',
      needs: 'nothing',
      answer: ({ params }) => new Reply(200, draw(params.name), { 'Content-Type': 'image/svg+xml' }),
    }),
  ],
};

/** Draws hills under a sun as an SVG, in colours derived from the name. */
function draw(name: string): string {
  const hue = [...name].reduce((sum, letter) => (sum * 31 + letter.charCodeAt(0)) % 360, 7);
  const color = (turn: number, light: number) => `hsl(${(hue + turn) % 360} 60% ${light}%)`;
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 600 400" preserveAspectRatio="xMidYMid slice"><rect width="600" height="400" fill="${color(0, 82)}"/><circle cx="${150 + hue}" cy="130" r="52" fill="${color(40, 92)}"/><path d="M0 300Q150 ${170 + (hue % 60)} 320 280T600 240V400H0Z" fill="${color(20, 58)}"/><path d="M0 350Q220 260 380 340T600 320V400H0Z" fill="${color(30, 38)}"/></svg>`;
}
