import { useEffect, useEffectEvent, useImperativeHandle, useRef } from 'react';
import type { WebPageProps } from './webPage';

/** The page may do everything except navigate the app itself away. */
const sandbox = 'allow-scripts allow-same-origin allow-forms allow-popups allow-modals allow-downloads';

/**
 * An iframe. Pages of the app's own origin work as on phones. Others can't be scripted: they include the script
 * themselves and send messages with `parent.postMessage(text, '*')`. Only the browser's back button goes back in a
 * page, as the app can't tell which history entries belong to it.
 */
export function WebPage({ ref, url, script, onLoading, onNavigate, onMessage }: WebPageProps) {
  const frame = useRef<HTMLIFrameElement>(null);

  useImperativeHandle(ref, () => ({
    goBack: () => undefined,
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
    onLoading?.(false);
    onNavigate?.({ url: page?.location.href ?? '', canGoBack: false });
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

/** Provides the message channel that pages have on phones, then runs the script. */
function run(page: Document, script: string): void {
  const tag = page.createElement('script');
  tag.text = `window.ReactNativeWebView ??= { postMessage: (text) => parent.postMessage(text, '*') };\n${script}`;
  page.documentElement.append(tag);
  tag.remove();
}
