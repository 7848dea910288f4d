import { useEffect, useRef, useState } from 'react';

/**
 * What a list's search field asks the backend for, once the user pauses. It is asked about one subject, such as a tab: for
 * another one nothing is searched yet.
 */
export function useServerSearch(pauseMs = 100, subject = '') {
  const [asked, ask] = useState({ text: '', subject });
  const typing = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(typing.current), []);
  return {
    search: asked.subject === subject ? asked.text : '',
    /** For the list's property of this name. */
    serverSearch: (text: string): void => {
      clearTimeout(typing.current);
      typing.current = setTimeout(() => ask({ text: text.trim(), subject }), pauseMs);
    },
  };
}
