import { use } from 'react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';

const none = { top: 0, bottom: 0, left: 0, right: 0 };

/** What the phone keeps for itself at the edges of the screen. */
export const useEdges = () => use(SafeAreaInsetsContext) ?? none;
