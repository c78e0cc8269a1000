import { createContext } from 'react';

/** False around a screen that another one covers: its dialogs would lie over that one. */
export const DialogsAllowed = createContext(true);

/** False for what belongs to no screen, but to the application as a whole. */
export const IsInScreen = createContext(false);
