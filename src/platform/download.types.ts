/** Downloads a document and resolves with its address on this device. */
export type Download = (url: string, name: string, headers: Record<string, string>) => Promise<string>;
