/*
 * Embeds a small page and shows below it, as text, what the frame reports about loading and going
 * back.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { GenericText } from '../../atoms/GenericText';
import { useTheme } from '../../atoms/useTheme';
import { ExitButton } from '../../web/ExitButton';
import { ShowIframe } from '../../web/ShowIframe';
import { Shown } from '../Shown';

/**
 * The page is contained in its address, so no network is needed. Its link leads to a second such
 * page, which gives the frame somewhere to navigate to.
 */
const page = `data:text/html,<body style="font:16px sans-serif"><h2>A page</h2><a href="data:text/html,Next">Next page</a>`;

export function WebPages() {
  const { colors } = useTheme();
  // Starts as true because the page has yet to load at the first render. From then on `ShowIframe`
  // has the setter.
  const [isLoading, setLoading] = useState(true);
  const [canGoBack, setBackAllowed] = useState(false);
  return (
    <Shown as="ShowIframe, ExitButton">
      <View style={{ width: '90%', height: 300 }}>
        <ShowIframe
          url={page}
          setLoading={setLoading}
          setBackAllowed={setBackAllowed}
          backgroundColor="white"
          containerStyle={{ borderColor: colors.listBorder }}
        />
        <ExitButton colors={colors} onPress={() => undefined} />
      </View>
      <GenericText
        text={`${isLoading ? 'Loading' : 'Loaded'}, ${canGoBack ? 'can' : 'can’t'} go back`}
        testId="page_state"
      />
    </Shown>
  );
}
