import type { useReducedMotion as Contract } from './useReducedMotion';

/** Asks the browser: importing the animation package would more than double the first script. */
const isWanted = matchMedia('(prefers-reduced-motion: reduce)').matches;

export const useReducedMotion: typeof Contract = () => isWanted;
