import { type ComponentType, createContext, use } from 'react';
import type { LensSource, Publication } from './records';

export type CounterName = 'comments' | 'mirrors' | 'likes';

/** What the feed needs from the application that shows it. */
export interface SocialHost {
  source: LensSource;
  /** The counters of a publication, in their order. */
  counters: readonly CounterName[];
  /** Whether customers can press the counters, and the pictures in a list. */
  isInteractive: boolean;
  /**
   * Whether lists leave out videos and, except for the feed, the counters. The screen of a publication then
   * shows its date and its counts in words, and that of a profile shows the biography as plain text.
   */
  isBrief: boolean;
  /** Ids of the profiles that the exchange has chosen. */
  curatedProfiles(signal?: AbortSignal): Promise<string[]>;
  track(event: string, params?: Record<string, string>): void;
  showToast(text: string): void;
  /** Closes the screen that was given this host, even if another screen lies above it. */
  leave(): void;
  openProfile(handle: string): void;
  openPublication(publication: Publication): void;
  /** Opens a web page outside the application. */
  openLink(url: string): void;
  share(message: string): void;
  /** The refresh control of a list. */
  PullToRefresh: ComponentType<{ onRefresh: () => void }>;
  /** The public site of the feed, without a slash at the end. */
  site: string;
}

const HostContext = createContext<SocialHost | null>(null);
export const SocialHostProvider = HostContext.Provider;

export function useSocialHost(): SocialHost {
  const host = use(HostContext);
  if (!host) throw new Error('The social feed needs its SocialHostProvider.');
  return host;
}

export const SEGMENT_EVENTS_LENS = {
  ZELTO_SOCIAL_LIKE_PRESSED: 'zelto_social_like_pressed',
  ZELTO_SOCIAL_COMMENT_PRESSED: 'zelto_social_comment_pressed',
  ZELTO_SOCIAL_MIRROR_PRESSED: 'zelto_social_mirror_pressed',
  ZELTO_SOCIAL_SHARE_PRESSED: 'zelto_social_share_pressed',
  ZELTO_SOCIAL_TOUCH_HANDLE: 'zelto_social_touch_handle',
  ZELTO_SOCIAL_TOUCH_PUBLICATION: 'zelto_social_touch_publication',
  ZELTO_SOCIAL_TOUCH_LINK: 'zelto_social_touch_link',
  ZELTO_SOCIAL_TOUCH_IMAGE: 'zelto_social_touch_image',
  ZELTO_SOCIAL_TOUCH_PIC_AND_PROFILE: 'zelto_social_touch_pic_and_profile',
  ZELTO_SOCIAL_TOUCH_FOLLOWINGS: 'zelto_social_touch_followings',
  ZELTO_SOCIAL_TOUCH_FOLLOWERS: 'zelto_social_touch_followers',
  ZELTO_SOCIAL_TOUCH_FOLLOW_BUTTON: 'zelto_social_touch_follow_button',
  ZELTO_SOCIAL_TOUCH_DM_BUTTON: 'zelto_social_touch_dm_button',
  ZELTO_SOCIAL_FEED_REFRESH: 'zelto_social_feed_refresh',
  ZELTO_SOCIAL_FEED_END_REACHED: 'zelto_social_feed_end_reached',
  ZELTO_SOCIAL_LEAVE_FEED: 'zelto_social_leave_feed',
} as const;
