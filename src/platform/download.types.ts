/** Fetches a document that lies outside the back ends' answers. Resolves with its address on this device. */
export type Download = (url: string, name: string, headers: Record<string, string>) => Promise<string>;
