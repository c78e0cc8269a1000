import { contentConstants } from '../constants/contentConstants';
import { createSliceReducer } from '../slice';

/** Titles and texts are translation keys or plain texts. */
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

/** A notice in the banner on the home screen. */
export interface ContentItem {
  content_uuid: string;
  code: string;
  name: string;
  title: string;
  type: string;
  /** A URL or a route name, depending on `type`. */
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
  /** The whole response. An empty list until it is loaded, an empty record if it couldn't be loaded. */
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

/** The parts of the state that a response can contain. */
type ContentResponse = Partial<Pick<ContentState, 'zeltoContent' | 'promotionsContent'>>;

export const content = createSliceReducer(initialState, ({ set }) => ({
  [contentConstants.CONTENT_REQUEST]: set({ isLoading: true, error: false, success: false }),
  [contentConstants.CONTENT_SUCCESS]: (
    state,
    { zeltoContent = state.zeltoContent, promotionsContent = state.promotionsContent }: ContentResponse,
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
    { error, promotionsContent = [] }: Pick<ContentState, 'error'> & ContentResponse,
  ) => {
    const hasEarlierResponse = !Array.isArray(state.promotionsContent);
    return {
      ...state,
      isLoading: false,
      error,
      success: false,
      fetched: false,
      promotionsContent: hasEarlierResponse ? state.promotionsContent : promotionsContent,
    };
  },
}));
