import type { AnimationObject } from 'lottie-react-native';
import pig from '../assets/animations/pig.json';
import { ringDocument } from './ringDocument';
import { skeletonDocument } from './skeletonDocument';

export const NameAnimations = {
  Loader: 'Loader',
  Loader3s: 'Loader3s',
  Loader5s: 'Loader5s',
  OnBoardingSckeletonDefi: 'OnBoardingSckeletonDefi',
  Pig: 'Pig',
} as const;
export type AnimationName = keyof typeof NameAnimations;

export const Animations: Record<AnimationName, AnimationObject> = {
  Loader: ringDocument('Loader', 80, 5),
  Loader3s: ringDocument('Loader3s', 90, 6),
  Loader5s: ringDocument('Loader5s', 150, 10),
  OnBoardingSckeletonDefi: skeletonDocument,
  Pig: pig,
};

/** The `source` of the player. */
export const getAnimations = (name: AnimationName) => Animations[name];
