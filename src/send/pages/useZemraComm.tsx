import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { loadChains } from '#/chains/load';
import { useLang } from '#/foundation/services/useLang';
import { ZEMRA_COMMUNICATION_JS, type MiniAppReply } from '#/foundation/pageScript';
import { stateStore } from '#/foundation/store/stateStore';
import { showToast } from '#/foundation/toast';
import type { WebPageControls } from '#/platform/webPage';
import { useTheme } from '#/ui/atoms/useTheme';
import { useBackControl } from '#/ui/inputs/useBackControl';
import { ShowIframe } from '#/ui/web/ShowIframe';
import { useWalletBanner } from '#/wallet/useWalletBanner';
import { originOf } from '../lib/origin';
import { arrive, emptyLine, proceed, readAsk, type Ask } from './lib/asks';
import { hasMoved, mayAsk, moveTo, type Place } from './lib/place';

interface Opened {
  /** The address to load; empty in the test browser until one is typed. */
  appURL: string;
  /** What every message of the page has to carry. */
  serviceId: string;
  serviceName: string;
  /** The test browser takes requests of whatever page it shows. */
  isTestBrowser: boolean;
}
