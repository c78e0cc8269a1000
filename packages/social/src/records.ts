import { string } from '@zelto/core-library';

/** What the feed shows, however the protocol's version tells it. */
export interface Profile {
  id: string;
  /** By which the profile is asked for. */
  handle: string;
  /** By which events tell of it. */
  trackedAs: string;
  /** The handle as people read it; absent where the name says enough. */
  shownHandle?: string;
  name: string;
  bio: string;
  /** A web address. */
  picture?: string;
  following: number;
  followers: number;
}

export interface Picture {
  /** A web address. */
  url: string;
}

interface Counters {
  comments: number;
  mirrors: number;
  likes: number;
  /** Only the newer protocol counts them. */
  quotes?: number;
}

export interface Publication {
  id: string;
  /** When its words were published, also for a mirror. */
  createdAt: string;
  /** Whose words these are: for a mirror, the author of what was mirrored. */
  author?: Profile;
  /** Whose handle stands over a mirror. */
  mirroredBy?: string;
  text: string;
  pictures: Picture[];
  /** The picture in front of a film, empty when there is none; absent without a film. */
  filmCover?: string;
  counters?: Counters;
}

export interface PublicationsPage {
  items: Publication[];
  /** Where the next page begins; absent on the last one. */
  next?: string;
}

/** Which page, and until when somebody waits for it. */
export interface PageRequest {
  /** Absent for the first one. */
  cursor?: string;
  signal?: AbortSignal;
}

/** One version of the protocol. */
export interface LensSource {
  /** Sets this source's answers apart in the cache. */
  name: string;
  /** Publications of the profiles that the exchange has chosen. */
  curated(profileIds: string[], page?: PageRequest): Promise<PublicationsPage>;
  ofProfile(profileId: string, page?: PageRequest): Promise<PublicationsPage>;
  comments(publicationId: string, page?: PageRequest): Promise<PublicationsPage>;
  /** Null when nobody has that handle. */
  profile(handle: string, signal?: AbortSignal): Promise<Profile | null>;
  mentions: MentionForm;
}

export interface MentionForm {
  pattern: RegExp;
}

/** Profiles, posts and pictures come from strangers: only web addresses are followed. */
export const isWebAddress = (address: string): boolean => /^https?:\/\/[^\s/]+/i.test(address);

/** The address by which a browser reaches a picture; nothing for whatever isn't on the web. */
export function normalizeUrlIPFS(address: string | undefined | null, gateway: string): string | undefined {
  if (!address) return undefined;
  const url = address.startsWith('ipfs://') ? `${gateway}/ipfs/${address.slice('ipfs://'.length)}` : address;
  return isWebAddress(url) ? url : undefined;
}

/** A stranger's name or handle, as one short line. */
export const readName = string.cleanName;

/** In characters. Each word can be a piece of its own, and a phone would take long to draw more. */
const LONGEST = 10_000;

/** A stranger's words, without the signs that turn the direction of what follows: a link would read as another one. */
export function readWords(text: string | null | undefined): string {
  const words = (text ?? '').replace(/[\u202A-\u202E\u2066-\u2069]/g, '');
  return words.length > LONGEST ? `${words.slice(0, LONGEST)}…` : words;
}

/** One publication that can't be read is no reason to hide the others. */
export const readEach = <Given, Read>(given: readonly Given[], read: (each: Given) => Read): Read[] =>
  given.flatMap((each) => {
    try {
      return [read(each)];
    } catch {
      return [];
    }
  });

/** The same for what comes beside errors. */
export const hasPage = ({ publications }: { publications?: object | null }): boolean => Boolean(publications);
