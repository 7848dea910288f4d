import { useEffect, useEffectEvent, useImperativeHandle, useRef } from 'react';
import type { WebPageProps } from './webPage';

/** What a page may do: all but lead the app itself to another address. */
const sandbox = 'allow-scripts allow-same-origin allow-forms allow-popups allow-modals allow-downloads';

/**
 * A page of the app's own origin works as on a phone. Others can't be scripted: they carry the script themselves and
 * send their messages with `parent.postMessage(text, '*')`. Only the browser's own "back" steps back in a page: the app
 * can't tell which of the browser's steps were the page's.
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

/** Gives the page the message channel that it has on phones, then runs the script in it. */
function run(page: Document, script: string): void {
  const tag = page.createElement('script');
  tag.text = `window.ReactNativeWebView ??= { postMessage: (text) => parent.postMessage(text, '*') };\n${script}`;
  page.documentElement.append(tag);
  tag.remove();
}
