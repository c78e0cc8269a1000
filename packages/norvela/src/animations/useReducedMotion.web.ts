import type { useReducedMotion as Contract } from './useReducedMotion';

/**
 * Reads the browser's setting directly, because importing the animation package would more than double the
 * size of the first script.
 */
const isReducedMotion = matchMedia('(prefers-reduced-motion: reduce)').matches;

export const useReducedMotion: typeof Contract = () => isReducedMotion;
