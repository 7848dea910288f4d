import { combineReducers, configureStore } from '@reduxjs/toolkit';
import { applist } from './sections/applist';
import { biometric } from './sections/biometric';
import { chain } from './sections/chain';
import { contactsCache } from './sections/contactsCache';
import { fendox } from './sections/fendox';
import { flightTimes } from './sections/flightTimes';
import { isonline } from './sections/isonline';
import { kestro } from './sections/kestro';
import { lang } from './sections/lang';
import { links } from './sections/links';
import { nft } from './sections/nft';
import { notifications } from './sections/notifications';
import { ombrelo } from './sections/ombrelo';
import { passcode } from './sections/passcode';
import { portfolioContext } from './sections/portfolioContext';
import { provider } from './sections/provider';
import { pvData } from './sections/pvData';
import { referral } from './sections/referral';
import { setting } from './sections/setting';
import { staging } from './sections/staging';
import { swapService } from './sections/swapService';
import { tutorial } from './sections/tutorial';
import { userToken } from './sections/userToken';
import { userWallet } from './sections/userWallet';
import { vexa } from './sections/vexa';
import { wallet } from './sections/wallet';
import { walletConnect } from './sections/walletConnect';

/**
 * All state that several screens share while the app runs. Nothing here is saved: services store what must survive a
 * restart.
 *
 * The toolkit's checks are off: they walk through every stored value, and one value is a live object. Its link to
 * developer tools is off too, as it would show the passcode.
 */
export const stateStore = configureStore({
  reducer: combineReducers({
    swapService,
    userToken,
    provider,
    applist,
    notifications,
    isonline,
    passcode,
    userWallet,
    staging,
    setting,
    walletConnect,
    links,
    referral,
    biometric,
    chain,
    lang,
    vexa,
    pvData,
    contactsCache,
    wallet,
    portfolioContext,
    nft,
    ombrelo,
    fendox,
    kestro,
    flightTimes,
    tutorial,
  }),
  middleware: (defaults) => defaults({ serializableCheck: false, immutableCheck: false, actionCreatorCheck: false }),
  devTools: false,
});

export type RootState = ReturnType<typeof stateStore.getState>;
export type AppDispatch = typeof stateStore.dispatch;
