import { string } from '@zelto/core-library';

/** A profile as the feed shows it, the same for both versions of the protocol. */
export interface Profile {
  id: string;
  /** Identifies the profile in requests. */
  handle: string;
  /** Identifies the profile in the analytics event of a press on an author. */
  analyticsId: string;
  /** The handle that is shown beside the name. Absent if the name is enough. */
  displayHandle?: string;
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
  /** Only the second version of the protocol counts quotes. */
  quotes?: number;
}

export interface Publication {
  id: string;
  /** When the text was published. For a mirror, this is the time of the mirrored publication. */
  createdAt: string;
  /** The author of the text. For a mirror, this is the author of the mirrored publication. */
  author?: Profile;
  /**
   * Only for a mirror: the handle that is shown above the author. In the first version of the protocol, this is
   * who mirrored the publication, in the second the author of the mirrored publication.
   */
  mirrorHandle?: string;
  text: string;
  pictures: Picture[];
  /** URL of a video's cover. Empty if the video has no cover, absent if there is no video. */
  videoCover?: string;
  counters?: Counters;
}

export interface PublicationsPage {
  items: Publication[];
  /** The cursor of the next page. Absent on the last page. */
  next?: string;
}

/** Which page to load, and a signal that cancels the request. */
export interface PageRequest {
  /** Absent for the first page. */
  cursor?: string;
  signal?: AbortSignal;
}

/** Reads the feed through one version of the protocol. */
export interface LensSource {
  /** Part of the cache's keys, so that the data of two sources isn't mixed up. */
  name: string;
  /** Publications of the profiles that the exchange has chosen. */
  curated(profileIds: string[], page?: PageRequest): Promise<PublicationsPage>;
  ofProfile(profileId: string, page?: PageRequest): Promise<PublicationsPage>;
  comments(publicationId: string, page?: PageRequest): Promise<PublicationsPage>;
  /** Null if no profile has the handle. */
  profile(handle: string, signal?: AbortSignal): Promise<Profile | null>;
  mentions: MentionForm;
}

export interface MentionForm {
  pattern: RegExp;
}

/**
 * Whether a URL leads to the web. Others are never opened, because profiles, posts and pictures come from
 * strangers.
 */
export const isWebAddress = (url: string): boolean => /^https?:\/\/[^\s/]+/i.test(url);

const IPFS_SCHEME = 'ipfs://';

/** Returns the web address of a picture, or undefined if the picture isn't on the web. */
export function normalizeUrlIPFS(url: string | undefined | null, gateway: string): string | undefined {
  if (!url) return undefined;
  const isIpfs = url.startsWith(IPFS_SCHEME);
  const webUrl = isIpfs ? `${gateway}/ipfs/${url.slice(IPFS_SCHEME.length)}` : url;
  return isWebAddress(webUrl) ? webUrl : undefined;
}

/** Turns a stranger's name or handle into one short line. */
export const { cleanName } = string;

/** In characters. A phone would take long to render more. */
const MAX_TEXT_LENGTH = 10_000;

/**
 * Shortens a stranger's text and removes the characters that change the direction of the text after them.
 * With these, a link could look like another one.
 */
export function sanitizeText(text: string | null | undefined): string {
  const cleaned = (text ?? '').replace(/[\u202A-\u202E\u2066-\u2069]/g, '');
  return cleaned.length > MAX_TEXT_LENGTH ? `${cleaned.slice(0, MAX_TEXT_LENGTH)}…` : cleaned;
}

interface LensPage {
  items: readonly unknown[];
  pageInfo: { next?: string | null };
}

/** Returns the cursor of the next page. An empty page is the last one, even if it has a cursor. */
export const getNextCursor = ({ items, pageInfo }: LensPage): string | undefined =>
  (items.length > 0 && pageInfo.next) || undefined;

/** Parses each entry and leaves out those that can't be parsed, so that they don't hide the others. */
export const parseEach = <Entry, Parsed>(
  entries: readonly Entry[],
  parse: (entry: Entry) => Parsed,
): Parsed[] =>
  entries.flatMap((entry) => {
    try {
      return [parse(entry)];
    } catch {
      return [];
    }
  });

/** Whether a response with errors still contains publications, which are then shown. */
export const hasPublications = ({ publications }: { publications?: object | null }): boolean =>
  Boolean(publications);
