import { useEffect, useRef, useState } from 'react';

/**
 * Debounces a list's search field: the backend gets the text once the user pauses. The search belongs to one subject,
 * such as a tab; for another one it is empty.
 */
export function useServerSearch(pauseMs = 100, subject = '') {
  const [asked, ask] = useState({ text: '', subject });
  const typing = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(typing.current), []);
  return {
    search: asked.subject === subject ? asked.text : '',
    /** For the list's prop with this name. */
    serverSearch: (text: string): void => {
      clearTimeout(typing.current);
      typing.current = setTimeout(() => ask({ text: text.trim(), subject }), pauseMs);
    },
  };
}
