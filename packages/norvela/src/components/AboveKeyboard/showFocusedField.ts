import { type ScrollViewInstance, TextInput } from 'react-native';

type ParentElement = NonNullable<ReturnType<typeof TextInput.State.currentlyFocusedInput>>['parentElement'];

/**
 * The `nativeID` for a form in the middle of a scrolling page. The form must end with its submit button,
 * which is kept visible too.
 */
export const FORM_ID = 'form';

/** Space between the field and the keyboard, in points. */
const MARGIN = 16;
/** Space for the label above a field, in points. */
const LABEL_HEIGHT = 40;

const isScrollable = (element: NonNullable<ParentElement>): element is ScrollViewInstance =>
  'scrollTo' in element && element.scrollHeight > element.clientHeight;

/**
 * Scrolls the focused field above the keyboard, and also the end of its form if there is room for both.
 * Android scrolls to the field by itself, iOS doesn't.
 */
export function showFocusedField(): void {
  const field = TextInput.State.currentlyFocusedInput();
  let form: ParentElement = null;
  let ancestor = field?.parentElement ?? null;
  while (ancestor && !isScrollable(ancestor)) {
    if (ancestor.id === FORM_ID) form = ancestor;
    ancestor = ancestor.parentElement;
  }
  if (!field || !ancestor) return;

  const scrollView = ancestor;
  const visibleArea = scrollView.getBoundingClientRect();
  const fieldArea = field.getBoundingClientRect();
  const fieldOverflow = fieldArea.bottom + MARGIN - visibleArea.bottom;
  const formOverflow = form ? form.getBoundingClientRect().bottom + MARGIN - visibleArea.bottom : 0;
  // Scrolling further would move the field's label out of sight.
  const spaceAboveField = fieldArea.top - LABEL_HEIGHT - visibleArea.top;
  const distance = Math.max(fieldOverflow, Math.min(formOverflow, spaceAboveField));
  if (distance > 0) scrollView.scrollTo({ y: scrollView.scrollTop + distance });
}
