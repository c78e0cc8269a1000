/**
 * What a web view may open. Addresses of another kind ("javascript:", "data:", "file:") would run as a part of the
 * application.
 */
export const isWebAddress = (text: string): boolean => /^https?:\/\//i.test(text);
