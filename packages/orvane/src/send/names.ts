import { isAddress } from 'viem/utils';

/** Names with an ending that Unstoppable Domains gives out. */
const UNSTOPPABLE_NAME =
  /^[^\s.]+(\.[^\s.]+)*\.(crypto|nft|x|wallet|bitcoin|dao|888|zil|blockchain|polygon|klever|hi|kresus|anime|manga|binanceus|go|altimist|pudgy|unstoppable|austin|bitget|pog|clay|witg|metropolis|wrkx|secret|raiin|stepn|lfg|tball|ubu|com)$/i;
const ENS_NAME = /^[^\s.]+(\.[^\s.]+)*\.eth$/i;

/** Registries return this address for names without an address, and what is sent there is lost. */
const ZERO_ADDRESS = /^0x0+$/;

/** Capital letters in an address are a checksum, which has to match. */
export const isValidAddress = (text: string): boolean => isAddress(text) && !ZERO_ADDRESS.test(text);
export const validateENSDomain = (text: string): boolean => ENS_NAME.test(text);
const validateUnstoppableDomain = (text: string): boolean => UNSTOPPABLE_NAME.test(text);
export const isDomainName = (text: string): boolean =>
  validateUnstoppableDomain(text) || validateENSDomain(text);
