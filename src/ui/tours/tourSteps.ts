/*
 * Defines the guided tours as data and turns one of them into steps for the store. A definition
 * holds text keys and actions that expect a host. buildSteps looks up the texts, binds the actions
 * to the host of the starting screen and marks the last step. An action belongs to the step being
 * left: it runs before the next step is shown, and so opens the screen or section which that one
 * needs.
 */
import type { TutorialStep } from '#/foundation/store/sections/tutorial';
import type { LangText, TextKey } from '#/i18n/keys';
import { Navigation } from '../navigation/Navigation';
import type { RouteParams, StackNavigation } from '../navigation/screens';

/**
 * These names are also the keys under which finished tours are remembered, so a renamed tour
 * counts as new for everyone.
 */
export type TourId =
  | 'dashboard'
  | 'parvanta'
  | 'halal_screener'
  | 'kova_store'
  | 'fendox'
  | 'zakat_calculator'
  | 'vexa_rewards'
  | 'aerivo'
  | 'zemra_ramp';

/** Data for the steps' actions, from the screen that starts the tour. */
export interface TourHost {
  /**
   * Can be undefined, and is passed on to Navigation as it is.
   */
  navigation: StackNavigation | undefined;
  /**
   * Read when the action runs, not when the tour starts, as the coin set is chosen in between.
   */
  pvCoinsetNav?: RouteParams['PV_ADD_KEYS'];
  setSelectedSection?: (section: 'SESSION' | 'VOTING' | 'DOCS') => void;
}

type Placement = TutorialStep['placement'];
/**
 * The id must be the one under which a screen registers the element, or the overlay finds nothing
 * to point at. The text is a key, translated when the tour starts, so a running tour keeps its
 * language.
 */
interface Step {
  id: string;
  text: TextKey;
  placement?: Placement;
  routeTo?: (host: TourHost) => void;
}

/**
 * For steps whose id is also their text key. Where the two differ, as in 'halal_token' with
 * 'halal_tokens', the step is written out.
 */
const at = (placement: Placement, ...ids: TextKey[]): Step[] => ids.map((id) => ({ id, text: id, placement }));
/**
 * The opening step of a tour. It is centred and needs no registered element.
 */
const start = (id: string, text: TextKey): Step => ({ id, text, placement: 'center' });

/**
 * The order of the steps is the order of the tour. As a Record over TourId, it fails to compile if
 * a tour is missing.
 */
const tours: Record<TourId, readonly Step[]> = {
  dashboard: [
    start('tour_start', 'dashboard_start_tour'),
    ...at(undefined, 'dashboard_send', 'dashboard_receive', 'dashboard_swap'),
    { id: 'halal_view_all', text: 'dashboard_halal_view_all' },
    ...at('bottom', 'footer_nav_wallet', 'footer_nav_apps', 'footer_nav_settings'),
    ...at('top', 'top_notifications', 'top_transaction_history'),
  ],
  parvanta: [
    start('parvanta_start', 'parvanta_start_tour'),
    {
      id: 'parvanta_build_portfolio',
      text: 'parvanta_build_portfolio',
      // Opens the list of coin sets, where the next step has its element.
      routeTo: ({ navigation }) => Navigation.goToPVCoinsets(navigation, {}),
    },
    {
      id: 'parvanta_select_coinset',
      text: 'parvanta_select_coinset',
      // Falls back to empty parameters if no coin set is known by now.
      routeTo: ({ navigation, pvCoinsetNav = {} }) => Navigation.goToPVAddKeys(navigation, pvCoinsetNav),
    },
    {
      id: 'parvanta_api_keys',
      text: 'parvanta_api_keys',
      // The tour's last step has an action too: it leaves the key screen again when the user
      // presses Done.
      routeTo: ({ navigation }) => Navigation.goToBack(navigation),
    },
  ],
  halal_screener: [
    start('halal_start', 'halal_screener_intro'),
    { id: 'halal_request_history', text: 'halal_request_history_step' },
    { id: 'halal_list_search', text: 'halal_search_step' },
    { id: 'halal_token', text: 'halal_tokens' },
  ],
  kova_store: [
    start('kova_store_start', 'kova_store_start_tour'),
    ...at(
      undefined,
      'kova_store_gift_cards',
      'kova_store_gaming_cards',
      'kova_store_mobile_services',
      'kova_store_esim',
      'kova_store_prepaid_cards',
    ),
    ...at('top', 'kova_store_region_selector', 'kova_store_order_history'),
  ],
  fendox: [
    start('fendox_start', 'fendox_start_tour'),
    ...at(undefined, 'fendox_wallet_selector'),
    {
      id: 'fendox_standard_selector',
      text: 'fendox_standard_selector',
      // The steps for buying, selling, sending and receiving follow on the details screen, opened
      // here.
      routeTo: ({ navigation }) => Navigation.goToFendoxDetails(navigation),
    },
    { id: 'buy_fendox', text: 'fendox_buy_action' },
    { id: 'sell_fendox', text: 'fendox_sell_action' },
    { id: 'send_fendox', text: 'fendox_send_action' },
    { id: 'receive_fendox', text: 'fendox_receive_action' },
  ],
  zakat_calculator: [],
  vexa_rewards: [
    start('vexa_start', 'vexa_start_tour'),
    {
      id: 'vexa_stake_button',
      text: 'vexa_stake_kova',
      // Shows the section of the next step, the session overview. The two steps after this one
      // prepare 'VOTING' and 'DOCS' in the same way. A host without sections ignores it.
      routeTo: ({ setSelectedSection }) => setSelectedSection?.('SESSION'),
    },
    {
      id: 'vexa_session_overview',
      text: 'vexa_current_session',
      routeTo: ({ setSelectedSection }) => setSelectedSection?.('VOTING'),
    },
    { id: 'vexa_proposal', text: 'vexa_proposal', routeTo: ({ setSelectedSection }) => setSelectedSection?.('DOCS') },
    { id: 'vexa_docs', text: 'vexa_docs' },
  ],
  aerivo: [
    start('av_start', 'av_start_tour'),
    ...at(
      undefined,
      'av_airports_departure',
      'av_airports_arrival',
      'av_datetime',
      'av_flight_details',
      'av_continue',
      'av_history',
    ),
  ],
  zemra_ramp: [
    start('zemra_ramp_start', 'zemra_ramp_start_tour'),
    ...at(undefined, 'zemra_ramp_mode_selector', 'zemra_ramp_select_provider'),
  ],
};

/** A tour's steps in one language, with actions for the screen that starts it. */
export const buildSteps = (id: TourId, langText: LangText, host: TourHost): TutorialStep[] =>
  tours[id].map(({ text, routeTo, ...step }, index, { length }) => ({
    ...step,
    text: langText[text],
    routeTo: routeTo && (() => routeTo(host)),
    isLast: index === length - 1,
  }));
