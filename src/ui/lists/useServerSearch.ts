import { useRef, useState } from 'react';

/** What a list's search field asks the backend for, once the user pauses. */
export function useServerSearch(pauseMs = 100) {
  const [search, setSearch] = useState('');
  const typing = useRef<ReturnType<typeof setTimeout>>(undefined);
  return {
    search,
    /** For the list's property of this name. */
    serverSearch: (text: string): void => {
      clearTimeout(typing.current);
      typing.current = setTimeout(() => setSearch(text.trim()), pauseMs);
    },
  };
}
