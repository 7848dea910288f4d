import { useCallback, useSyncExternalStore, type Ref } from 'react';
import { StyleSheet, View, type DimensionValue, type StyleProp, type ViewStyle } from 'react-native';
import { platformOS } from '#/platform/device';
import { WebPage, type WebPageControls } from '#/platform/webPage';
import { useScrollWindow } from '../lists/scrollWindow';

export interface ShowIframeProps {
  url: string;
  /** Goes back in the page's history, and posts messages to the page. */
  refWeb?: Ref<WebPageControls>;
  setLoading?: (loading: boolean) => void;
  onFailure?: () => void;
  setBackAllowed?: (allowed: boolean) => void;
  /** Called with the address of the current page. */
  setURL?: (url: string) => void;
  /** Runs in each page once it has loaded. */
  script?: string;
  /** Called with a page's messages and its address, as it can be anyone's page. */
  handleWebViewMessage?: (message: string, from: string) => void;
  /** The page runs, but is invisible. */
  isHidden?: boolean;
  width?: DimensionValue;
  backgroundColor?: string;
  containerStyle?: StyleProp<ViewStyle>;
  mixedContent?: boolean;
  inlineMediaPlayback?: boolean;
  /** Media play without a tap. */
  autoplay?: boolean;
  /** The referrer that the page gets. */
  referrer?: string;
}

/** The part of the screen that a page leaves free, in points. */
const spaceToScroll = 16;

/**
 * The maximum height of a page. On Android, a touch on a page never scrolls the screen around it, so a page that fills
 * the viewport would keep the rest of the screen out of reach.
 */
function useMaxHeight(): number | undefined {
  const scroll = useScrollWindow();
  const listen = useCallback((change: () => void) => scroll?.listen(change) ?? (() => undefined), [scroll]);
  return useSyncExternalStore(listen, () => {
    const visible = platformOS === 'android' && scroll ? scroll.read().height : 0;
    return visible > spaceToScroll ? visible - spaceToScroll : undefined;
  });
}

/** Lowers the heights that a frame asks for. The minimum, too, as it would win over the maximum. */
function limited(style: StyleProp<ViewStyle>, limit: number): ViewStyle {
  const { minHeight, maxHeight } = StyleSheet.flatten(style) ?? {};
  const lower = (height: DimensionValue | undefined) => (typeof height === 'number' ? Math.min(height, limit) : height);
  return { minHeight: lower(minHeight), maxHeight: lower(maxHeight) ?? limit };
}

/** A web page in a frame. */
export function ShowIframe(props: ShowIframeProps) {
  const { width = '100%', backgroundColor = 'transparent', setBackAllowed, setURL } = props;
  const limit = useMaxHeight();
  return (
    <View
      style={[
        {
          flex: 1,
          width,
          minWidth: width,
          overflow: 'hidden',
          borderWidth: 1,
          borderRadius: 16,
          borderColor: 'black',
          backgroundColor,
          opacity: props.isHidden ? 0 : 1,
        },
        props.containerStyle,
        limit !== undefined && limited(props.containerStyle, limit),
      ]}
    >
      <WebPage
        ref={props.refWeb}
        url={props.url}
        script={props.script}
        mixedContent={props.mixedContent}
        inlineMedia={props.inlineMediaPlayback}
        autoplay={props.autoplay}
        referrer={props.referrer}
        onLoading={props.setLoading}
        onFailure={props.onFailure}
        onMessage={props.handleWebViewMessage}
        onNavigate={({ url, canGoBack }) => {
          setBackAllowed?.(canGoBack);
          setURL?.(url);
        }}
      />
    </View>
  );
}
