/** The dialog on top of the page. What lies behind it stays in the document, but takes no keys. */
export const openDialog = () => document.querySelector('[role=dialog][aria-modal=true]');
