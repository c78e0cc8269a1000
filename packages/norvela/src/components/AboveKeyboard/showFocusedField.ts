import { type ScrollViewInstance, TextInput } from 'react-native';

type Place = NonNullable<ReturnType<typeof TextInput.State.currentlyFocusedInput>>['parentElement'];

/** The `nativeID` of a form in the middle of a page that scrolls. It ends with what leads on. */
export const FORM = 'form';

/** Between the field and the keyboard, in points. */
const MARGIN = 16;
/** What a field needs above it for its label. */
const LABEL = 40;

const scrolls = (place: NonNullable<Place>): place is ScrollViewInstance =>
  'scrollTo' in place && place.scrollHeight > place.clientHeight;

/**
 * Scrolls the field that is typed into above the keyboard, and its form to the end where there is room for both. Android
 * does the first by itself, iOS doesn't.
 */
export function showFocusedField(): void {
  const field = TextInput.State.currentlyFocusedInput();
  let form: Place = null;
  let place = field?.parentElement ?? null;
  while (place && !scrolls(place)) {
    if (place.id === FORM) form = place;
    place = place.parentElement;
  }
  if (!field || !place) return;
  const shown = place.getBoundingClientRect();
  const typed = field.getBoundingClientRect();
  const rest = form ? form.getBoundingClientRect().bottom + MARGIN - shown.bottom : 0;
  const hidden = Math.max(
    typed.bottom + MARGIN - shown.bottom,
    Math.min(rest, typed.top - LABEL - shown.top),
  );
  if (hidden > 0) place.scrollTo({ y: place.scrollTop + hidden });
}
