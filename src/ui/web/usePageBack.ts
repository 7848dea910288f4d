import { useRef, useState } from 'react';
import { useLang } from '#/foundation/services/useLang';
import { showToast } from '#/foundation/toast';
import type { WebPageControls } from '#/platform/webPage';
import { useBackControl } from '../inputs/useBackControl';

/** Lets the back key go back within a web page. Pass the result to its `ShowIframe`. */
export function usePageBack() {
  const { langText } = useLang();
  const refWeb = useRef<WebPageControls>(null);
  const [canGoBack, setBackAllowed] = useState(true);
  useBackControl({
    customBackNav: () => (canGoBack ? refWeb.current?.goBack() : showToast(langText.website_back_disabled_note)),
  });
  return { refWeb, setBackAllowed };
}
