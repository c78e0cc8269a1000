import { contentConstants } from '../constants/contentConstants';
import { createSliceReducer } from '../slice';

/** Titles and texts are translation keys, or plain texts that stand for themselves. */
interface ContentSlide {
  title: string;
  description: string;
  button: string;
  link?: string;
  link_action?: string;
  image: string;
}

export interface ContentActionItem {
  image: string;
  headline: string;
  supporting_text?: string;
  headline_2?: string;
  supporting_text_2?: string;
  action: { type: string; value: string; params?: Record<string, unknown> };
}

/** A notice of the home's banner. */
export interface ContentItem {
  content_uuid: string;
  code: string;
  name: string;
  title: string;
  type: string;
  /** An address or a route, by `type`. */
  link?: string;
  variant?: string;
  url_image?: string;
  extra?: {
    background_color?: string[];
    text_color?: string;
    params?: Record<string, unknown>;
    slider?: ContentSlide[];
    title?: string;
    action_items?: ContentActionItem[];
  };
}

export interface ContentState {
  isLoading: boolean;
  error?: string | false;
  success: boolean;
  fetched: boolean;
  zeltoContent: unknown;
  coindeskContent: unknown[];
  /** The whole answer: an empty list until it has come, an empty record when it couldn't be had. */
  promotionsContent: { data?: ContentItem[] } | [];
}

const initialState: ContentState = {
  isLoading: false,
  error: false,
  success: false,
  fetched: false,
  zeltoContent: [],
  coindeskContent: [],
  promotionsContent: [],
};

/** The lists that a load can bring. */
type Lists = Partial<Pick<ContentState, 'zeltoContent' | 'promotionsContent'>>;

export const content = createSliceReducer<ContentState>(initialState, ({ set }) => ({
  [contentConstants.CONTENT_REQUEST]: set({ isLoading: true, error: false, success: false }),
  [contentConstants.CONTENT_SUCCESS]: (
    state,
    { zeltoContent = state.zeltoContent, promotionsContent = state.promotionsContent }: Lists,
  ) => ({
    ...state,
    isLoading: false,
    error: false,
    success: true,
    fetched: true,
    zeltoContent,
    promotionsContent,
  }),
  [contentConstants.CONTENT_FAILURE]: (
    state,
    { error, promotionsContent = [] }: Pick<ContentState, 'error'> & Lists,
  ) => ({
    ...state,
    isLoading: false,
    error,
    success: false,
    fetched: false,
    // An answer that came before stays.
    promotionsContent: Array.isArray(state.promotionsContent) ? promotionsContent : state.promotionsContent,
  }),
}));
