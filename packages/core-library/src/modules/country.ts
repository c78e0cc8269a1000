/**
 * The countries in which customers can have an account. Begin here to add one: the type checker then names the
 * tables that need a line for it.
 */
export type CountryCode = 'AR' | 'BR' | 'CO' | 'MX' | 'ES' | 'UY';

export const ARGENTINA = 'AR';
export const BRAZIL = 'BR';
export const CHILE = 'CL';
export const COLOMBIA = 'CO';
export const ESPAÑA = 'ES';
export const MEXICO = 'MX';
export const URUGUAY = 'UY';
