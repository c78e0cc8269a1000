export function onReconnect(tell: () => void): () => void {
  addEventListener('online', tell);
  return () => removeEventListener('online', tell);
}
