/**
 * Lets tests simulate phone events, in developer builds only:
 * `dispatchEvent(new CustomEvent('phone:link', { detail: 'zemrawallet://swap' }))`.
 */
export const isDeveloper = (): boolean => process.env.EXPO_PUBLIC_DEVELOPER === '1';

export function onDeveloperEvent<Detail>(name: string, listener: (detail: Detail) => void): () => void {
  if (!isDeveloper()) return () => {};
  const hear = (event: Event) => listener((event as CustomEvent<Detail>).detail);
  window.addEventListener(`phone:${name}`, hear);
  return () => window.removeEventListener(`phone:${name}`, hear);
}
