import { useEffect, useEffectEvent, useImperativeHandle, useRef } from 'react';
import type { WebPageProps } from './webPage';

/** What a page may do: all but lead the app itself to another address. */
const sandbox = 'allow-scripts allow-same-origin allow-forms allow-popups allow-modals allow-downloads';

/**
 * A page of the app's own origin works as on a phone. Others can't be scripted: they carry the script themselves and
 * send their messages with `parent.postMessage(text, '*')`.
 */
export function WebPage({ ref, url, script, onLoading, onNavigate, onMessage }: WebPageProps) {
  const frame = useRef<HTMLIFrameElement>(null);
  const history = useRef({ pagesBehind: -1, goingBack: false });

  useImperativeHandle(ref, () => ({
    goBack: () => {
      if (history.current.pagesBehind < 1) return;
      history.current = { pagesBehind: history.current.pagesBehind - 1, goingBack: true };
      // The app's own address never changes, so the browser's last step was one of this page.
      window.history.back();
    },
    post: (text, origin) => frame.current?.contentWindow?.postMessage(text, origin),
  }));

  const startLoading = useEffectEvent(() => onLoading?.(true));
  useEffect(() => {
    startLoading();
  }, [url]);

  const receive = useEffectEvent((event: MessageEvent<unknown>) => {
    if (event.source === frame.current?.contentWindow && typeof event.data === 'string')
      onMessage?.(event.data, event.origin);
  });
  useEffect(() => {
    const listen = (event: MessageEvent) => receive(event);
    window.addEventListener('message', listen);
    return () => window.removeEventListener('message', listen);
  }, []);

  function loaded() {
    const page = frame.current?.contentDocument;
    if (page && script) run(page, script);
    if (!history.current.goingBack) history.current.pagesBehind += 1;
    history.current.goingBack = false;
    onLoading?.(false);
    onNavigate?.({ url: page?.location.href ?? '', canGoBack: history.current.pagesBehind > 0 });
  }

  return (
    <iframe
      ref={frame}
      src={url}
      title={url}
      sandbox={sandbox}
      allow="camera; payment; autoplay"
      onLoad={loaded}
      style={{ border: 0, flex: 1, width: '100%', height: '100%' }}
    />
  );
}

/** Gives the page the message channel that it has on phones, then runs the script in it. */
function run(page: Document, script: string): void {
  const tag = page.createElement('script');
  tag.text = `window.ReactNativeWebView ??= { postMessage: (text) => parent.postMessage(text, '*') };\n${script}`;
  page.documentElement.append(tag);
  tag.remove();
}
