import { type Ref, useImperativeHandle, useRef } from 'react';
import { WebView } from 'react-native-webview';
import { openLink } from './links';

export interface WebPageControls {
  /** One step back in the page's own history. */
  goBack(): void;
  /** Posts a text to the page's window, where its `message` listeners get it; a page of another origin doesn't. */
  post(text: string, origin: string): void;
}

export interface WebPageProps {
  ref?: Ref<WebPageControls>;
  url: string;
  /** What the page is told about where the user comes from; a browser tells its own address. */
  referrer?: string;
  /** Runs in each page once it has loaded. */
  script?: string;
  mixedContent?: boolean;
  /** Media play in the page instead of full screen. */
  inlineMedia?: boolean;
  /** Media play without a tap. */
  autoplay?: boolean;
  /** True when a page starts to load, false when it has loaded or failed. */
  onLoading?: (loading: boolean) => void;
  /** A page could not be loaded. A browser doesn't tell. */
  onFailure?: () => void;
  /** The address is empty where a browser hides it: on pages of another origin. */
  onNavigate?: (page: { url: string; canGoBack: boolean }) => void;
  /** A text from the page, and the address (in a browser at least the origin) of the page that sent it. */
  onMessage?: (text: string, from: string) => void;
}

const everywhere = ['*'];

/** The web stays in here. Left alone, the view would hand a page's other links to any app that takes them. */
function staysHere({ url, isTopFrame }: { url: string; isTopFrame?: boolean }): boolean {
  if (isTopFrame === false || /^(https?:|about:blank)/i.test(url)) return true;
  openLink(url).catch(console.debug);
  return false;
}

/** A web page that fills its container. */
export function WebPage(props: WebPageProps) {
  const { ref, url, referrer, script, mixedContent, inlineMedia, autoplay, onLoading, onNavigate, onMessage } = props;
  const view = useRef<WebView>(null);
  useImperativeHandle(ref, () => ({
    goBack: () => view.current?.goBack(),
    post: (...message) =>
      view.current?.injectJavaScript(
        `window.postMessage(${message.map((part) => JSON.stringify(part)).join()}); true;`,
      ),
  }));
  return (
    <WebView
      ref={view}
      source={{ uri: url, headers: referrer ? { Referer: referrer } : undefined }}
      originWhitelist={everywhere}
      onShouldStartLoadWithRequest={staysHere}
      style={{ backgroundColor: 'transparent' }}
      nestedScrollEnabled
      allowsBackForwardNavigationGestures
      mixedContentMode={mixedContent ? 'always' : 'never'}
      allowsInlineMediaPlayback={inlineMedia}
      mediaPlaybackRequiresUserAction={!autoplay}
      // A page with Apple's payment sheet can neither be scripted nor send messages.
      enableApplePay={!script && !onMessage}
      injectedJavaScript={script}
      // Android also tells of a new address within the same page, which loads nothing.
      onLoadStart={({ nativeEvent }) => nativeEvent.loading && onLoading?.(true)}
      onLoadEnd={() => onLoading?.(false)}
      onError={props.onFailure}
      onNavigationStateChange={(page) => onNavigate?.({ url: page.url, canGoBack: page.canGoBack })}
      onMessage={onMessage && (({ nativeEvent }) => onMessage(nativeEvent.data, nativeEvent.url))}
    />
  );
}
