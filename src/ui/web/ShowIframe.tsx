import type { Ref } from 'react';
import { View, type DimensionValue, type StyleProp, type ViewStyle } from 'react-native';
import { WebPage, type WebPageControls } from '#/platform/webPage';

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

/** A web page in a frame. */
export function ShowIframe(props: ShowIframeProps) {
  const { width = '100%', backgroundColor = 'transparent', setBackAllowed, setURL } = props;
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
