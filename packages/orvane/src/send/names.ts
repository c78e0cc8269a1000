import { isAddress } from 'viem/utils';

/** Endings of the names that Unstoppable Domains gives out. */
const UNSTOPPABLE =
  /^[^\s.]+(\.[^\s.]+)*\.(crypto|nft|x|wallet|bitcoin|dao|888|zil|blockchain|polygon|klever|hi|kresus|anime|manga|binanceus|go|altimist|pudgy|unstoppable|austin|bitget|pog|clay|witg|metropolis|wrkx|secret|raiin|stepn|lfg|tball|ubu|com)$/i;
const ENS = /^[^\s.]+(\.[^\s.]+)*\.eth$/i;

/** The zero address. Registries return it for names without an address, and what is sent there is lost. */
const NOBODY = /^0x0+$/;

/** Capital letters in an address are a checksum, which has to match. */
export const isValidAddress = (text: string): boolean => isAddress(text) && !NOBODY.test(text);
export const validateENSDomain = (text: string): boolean => ENS.test(text);
const validateUnstoppableDomain = (text: string): boolean => UNSTOPPABLE.test(text);
export const isDomainName = (text: string): boolean =>
  validateUnstoppableDomain(text) || validateENSDomain(text);
