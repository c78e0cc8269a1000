import type { AnimationObject } from 'lottie-react-native';
import pig from '../assets/animations/pig.json';
import { ringAnimations } from './ringDocument';
import { skeletonDocument } from './skeletonDocument';

const NameAnimations = {
  Loader: 'Loader',
  Loader3s: 'Loader3s',
  Loader5s: 'Loader5s',
  OnBoardingSckeletonDefi: 'OnBoardingSckeletonDefi',
  Pig: 'Pig',
} as const;
export type AnimationName = keyof typeof NameAnimations;

export const Animations: Record<AnimationName, AnimationObject> = {
  ...ringAnimations,
  OnBoardingSckeletonDefi: skeletonDocument,
  Pig: pig,
};

/** Returns an animation for the `source` of the Lottie player. */
export const getAnimations = (name: AnimationName) => Animations[name];
