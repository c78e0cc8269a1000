/** A text field shows its focus by its line, its border and the cursor. */
const rules = (color: string) => `
:focus-visible { outline: 2px solid ${color}; outline-offset: 2px }
input:focus-visible, textarea:focus-visible { outline: none }`;

/** Marks what the keyboard has reached, in the system's colour. */
export const FocusRing = ({ color }: { color: string }) => <style>{rules(color)}</style>;
