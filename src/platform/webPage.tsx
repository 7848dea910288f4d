import { type Ref, useImperativeHandle, useRef } from 'react';
import { WebView } from 'react-native-webview';
import { isIOS } from './device';
import { openLink } from './links';

export interface WebPageControls {
  /** Goes back in the page's history. */
  goBack(): void;
  /** Posts a text to the page's `message` listeners, only if the page has this origin. */
  post(text: string, origin: string): void;
}

export interface WebPageProps {
  ref?: Ref<WebPageControls>;
  url: string;
  /** Sent to the page as its referrer. Browsers send their own URL instead. */
  referrer?: string;
  /** A script that runs in each page once it has loaded. */
  script?: string;
  mixedContent?: boolean;
  /** Plays media in the page instead of full screen. */
  inlineMedia?: boolean;
  /** Plays media without a tap. */
  autoplay?: boolean;
  /** True when a page starts to load, false when it has loaded or failed. */
  onLoading?: (loading: boolean) => void;
  /** Called when a page could not be loaded. Browsers don't report it. */
  onFailure?: () => void;
  /** Browsers hide the URL of pages from another origin: it is empty then. */
  onNavigate?: (page: { url: string; canGoBack: boolean }) => void;
  /** Gets a text from the page, and the URL of the sending page; in browsers only its origin. */
  onMessage?: (text: string, from: string) => void;
}

const everywhere = ['*'];

/**
 * Keeps web links in this view and opens all others outside, if their scheme is allowed. By default the view would pass
 * them to any app that accepts them.
 */
function staysHere({ url, isTopFrame }: { url: string; isTopFrame?: boolean }): boolean {
  if (isTopFrame === false || /^(https?:|about:blank)/i.test(url)) return true;
  openLink(url).catch(console.debug);
  return false;
}

/** A web view that fills its container. */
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
      // With Apple Pay a page can neither run our script nor send messages.
      enableApplePay={!script && !onMessage}
      injectedJavaScript={script}
      // Android also reports URL changes within the same page, which load nothing.
      onLoadStart={({ nativeEvent }) => nativeEvent.loading && onLoading?.(true)}
      // iOS reports a tapped link before `loading` is true, and no end if it leads to a place in the same page, to a file
      // or to another app. Its progress tells whether a page loads. It is 0 after a crash of the page.
      onLoadProgress={({ nativeEvent: { progress } }) => isIOS && onLoading?.(progress > 0 && progress < 1)}
      onLoadEnd={() => onLoading?.(false)}
      onError={props.onFailure}
      onNavigationStateChange={(page) => onNavigate?.({ url: page.url, canGoBack: page.canGoBack })}
      onMessage={onMessage && (({ nativeEvent }) => onMessage(nativeEvent.data, nativeEvent.url))}
    />
  );
}
