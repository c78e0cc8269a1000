/**
 * Whether a web view may open the address. Other schemes ("javascript:", "data:", "file:") would run as a
 * part of the application.
 */
export const isWebAddress = (text: string): boolean => /^https?:\/\//i.test(text);
