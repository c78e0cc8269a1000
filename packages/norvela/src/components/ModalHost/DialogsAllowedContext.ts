import { createContext } from 'react';

/** False for a screen that another screen covers, because its dialogs would lie above the other screen. */
export const DialogsAllowedContext = createContext(true);

/** Whether a component is part of a screen. False for what belongs to the whole application. */
export const IsInScreenContext = createContext(false);
