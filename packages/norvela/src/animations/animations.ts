import type { AnimationObject } from 'lottie-react-native';
import { ringDocument } from './ringDocument';
import { ringLoaders } from './rings';

export const Animations = {
  Loader: ringDocument('Loader', ringLoaders.Loader),
  Loader3s: ringDocument('Loader3s', ringLoaders.Loader3s),
  Loader5s: ringDocument('Loader5s', ringLoaders.Loader5s),
} satisfies Record<string, AnimationObject>;

export type AnimationName = keyof typeof Animations;

/** The `source` of the player. */
export const getAnimations = (name: AnimationName): AnimationObject => Animations[name];
