import { isAddress } from 'viem/utils';

/** Endings of the names that Unstoppable Domains gives out. */
const UNSTOPPABLE =
  /^[^\s.]+(\.[^\s.]+)*\.(crypto|nft|x|wallet|bitcoin|dao|888|zil|blockchain|polygon|klever|hi|kresus|anime|manga|binanceus|go|altimist|pudgy|unstoppable|austin|bitget|pog|clay|witg|metropolis|wrkx|secret|raiin|stepn|lfg|tball|ubu|com)$/i;
const ENS = /^[^\s.]+(\.[^\s.]+)*\.eth$/i;

/** Nobody's: registries give it for names that lead nowhere, and what is sent there is gone. */
const NOBODY = /^0x0+$/;

/** In mixed case the letters are a checksum, which has to be right. */
export const isValidAddress = (text: string): boolean => isAddress(text) && !NOBODY.test(text);
export const validateENSDomain = (text: string): boolean => ENS.test(text);
const validateUnstoppableDomain = (text: string): boolean => UNSTOPPABLE.test(text);
export const isName = (text: string): boolean => validateUnstoppableDomain(text) || validateENSDomain(text);
