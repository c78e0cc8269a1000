export const ARGENTINA = 'AR';
export const BRAZIL = 'BR';
export const CHILE = 'CL';
export const COLOMBIA = 'CO';
export const ESPAÑA = 'ES';
export const MEXICO = 'MX';
export const URUGUAY = 'UY';
