import { useEffect, useState } from 'react';
import { useLang } from '#/foundation/services/useLang';

/** The text of an empty list: "loading", and after a second that there is nothing. */
export function useEmptyText(noDataText?: string): string {
  const { langText } = useLang();
  const [isLoading, setLoading] = useState(true);
  useEffect(() => {
    const timer = setTimeout(() => setLoading(false), 1000);
    return () => clearTimeout(timer);
  }, []);
  return isLoading ? `${langText.Loading}...` : noDataText || langText.no_data_found;
}
