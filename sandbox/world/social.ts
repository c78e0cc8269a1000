import { Random } from './random.ts';
import { createWorldState } from './state.ts';

export interface SocialProfile {
  id: string;
  handle: string;
  name: string;
  bio: string;
  hasImage: boolean;
  following: number;
  followers: number;
}

export interface SocialPost {
  id: string;
  author: SocialProfile;
  createdAt: string;
  text: string;
  pictures: number;
  hasVideo: boolean;
  comments: number;
  mirrors: number;
  likes: number;
  /** The original, if this post only shares another one. */
  mirrorOf?: SocialPost;
}

const people: [handle: string, name: string, bio: string][] = [
  ['zelto', 'Zelto', 'Crypto for everybody in **Latin America**. https://www.zelto.example'],
  ['ana.suarez', 'Ana Suárez', 'Writes about _Lightning_ and small payments. Talk to @zelto about the rest.'],
  ['bloco.norte', 'Bloco Norte', 'Notícias de #cripto do norte do Brasil'],
  ['valle', 'Valle de México', ''],
  ['eth.montevideo', 'Ethereum Montevideo', 'Meetups on the first Thursday of each month'],
  ['nodo.andino', 'Nodo Andino', 'We run nodes at 2,600 metres'],
];

const texts = [
  'gm! Three things that everybody should know before the first purchase: *what* you buy, *why*, and **who keeps the keys**.',
  'The blocks are a little faster this week. #bitcoin #mineria',
  'Slides of yesterday’s talk: https://www.zelto.example/talks/lightning and thanks to @ana.suarez for the idea',
  'Paying for coffee with Lightning took 0.8 seconds. The coffee took four minutes.',
  '¿Cuál fue tu primera moneda? La mía, un satoshi en 2019.\n\nTodavía lo tengo.',
  'Novo encontro em Recife na quinta. Traga um amigo e a sua pergunta mais difícil. #recife #cripto',
  'A wallet is not a place where coins are.\n\nIt is a bunch of keys, and the coins are on the chain.',
];

const longText = Array.from(
  { length: 40 },
  (_, index) => `${index + 1}. A long thread needs a long breath.`,
).join('\n');

/** Profiles, posts and comments of a small social network, the same in every new world. */
export const getSocialNetwork = createWorldState((world) => {
  let random = new Random(271);
  const now = world.clock.now();
  const profiles = people.map(
    ([handle, name, bio], index): SocialProfile => ({
      id: `0x0${index + 1}`,
      handle,
      name,
      bio,
      hasImage: index !== 3,
      following: random.below(300),
      followers: random.below(9000),
    }),
  );
  const pick = <T>(list: readonly T[]) => list[random.below(list.length)] as T;
  // The index of a post decides whether it has a long text, images or a video.
  const createPost = (index: number): SocialPost => ({
    id: `0x01-0x${(4096 - index).toString(16)}`,
    author: pick(profiles),
    createdAt: new Date(now - (index + 1) * 37 * 60_000).toISOString(),
    text: index === 4 ? longText : pick(texts),
    pictures: index % 3 === 0 ? 1 + (index % 4) : 0,
    hasVideo: index % 17 === 5,
    comments: index === 0 ? 14 : random.below(14),
    mirrors: random.below(40),
    likes: random.below(700),
  });
  const originals = Array.from({ length: 520 }, (_, index) => createPost(index));
  return {
    profiles,
    /** The newest first. */
    posts: originals.map((original, index): SocialPost => {
      const isMirror = index % 11 === 7;
      const mirroredPost = originals[index + 3];
      return isMirror && mirroredPost ? { ...original, mirrorOf: mirroredPost } : original;
    }),
    commentsOn: (id: string): SocialPost[] => {
      const postIndex = originals.findIndex((post) => post.id === id);
      const post = originals[postIndex];
      if (!post) return [];
      const postAge = now - Date.parse(post.createdAt);
      // Each post has its own seed, so that its comments stay the same.
      random = new Random(postIndex);
      return Array.from({ length: post.comments }, (_, index) => ({
        ...createPost(index + 1000),
        // The newest first, and none is older than the post.
        createdAt: new Date(now - (postAge * (index + 1)) / (post.comments + 1)).toISOString(),
        id: `${id}-${index}`,
        pictures: 0,
        hasVideo: false,
        comments: 0,
      }));
    },
  };
});
