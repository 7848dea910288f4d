import { currentTexts } from '#/foundation/appState';
import { socialServiceName } from '#/foundation/rules/socialService';
import { isTxAuthRequired } from '#/foundation/services/useAppSettings';
import { passcodeValid } from '#/foundation/services/usePasscode';
import { inTurn } from '#/foundation/timing/inTurn';
import { fluent } from '#/i18n/fluent';
import type { PasscodeKind } from './core/passcode';
import { canUseBiometrics, checkBiometricSupport, openBiometric } from './useBioMetric';
import { socialState, type SocialState } from './useSocialLoginData';

/** A request for the user's passcode. There is one at a time. */
export interface AuthoriseRequest {
  /** "digits": a six-digit passcode. "social": the sign-in to `service`. */
  kind: PasscodeKind;
  service?: SocialState['service'];
  /** Checks the complete passcode, in plain text. Resolves true when it is right, which also ends the request. */
  enter: (passcode: string) => Promise<boolean>;
  cancel: () => void;
}

/** Shows a request; undefined removes it. */
type Host = (request: AuthoriseRequest | undefined) => void;

let host: Host | undefined;
let current: AuthoriseRequest | undefined;

/** Registers the component that shows the requests. Returns a function that unregisters it. */
export function onAuthoriseRequest(draw: Host): () => void {
  host = draw;
  return () => {
    if (host !== draw) return;
    current?.cancel();
    host = undefined;
  };
}

/**
 * Asks for finger, face, passcode or sign-in before money moves: `if (!(await authorise())) return;`. True at once when
 * the user has switched that off. The send screen uses its passcode screen instead. Two payments need no authorisation,
 * on purpose: the screening fee (`useRequestPayment.ts`) and NFTs (`wallet/nft/transfer.ts`).
 */
export const authorise = async (): Promise<boolean> => !isTxAuthRequired() || inTurn('authorise', askUser);

async function askUser(): Promise<boolean> {
  const { Or, Login, enter_passcode } = currentTexts();
  const { available, service } = await socialState();
  // On the first run no passcode screen has checked for a sensor yet.
  if (!canUseBiometrics()) await checkBiometricSupport();
  const otherWay = available ? [socialServiceName(service), Login].join(' ') : enter_passcode;
  if (await openBiometric(fluent(`${Or} ${otherWay}`))) return true;
  return askPasscode(available ? 'social' : 'digits', service);
}

const askPasscode = (kind: PasscodeKind, service: SocialState['service']): Promise<boolean> =>
  new Promise((resolve) => {
    const end = (isProved: boolean) => {
      current = undefined;
      host?.(undefined);
      resolve(isProved);
    };
    current = {
      kind,
      service,
      enter: async (passcode) => {
        const isRight = await passcodeValid(passcode);
        if (isRight) end(true);
        return isRight;
      },
      cancel: () => end(false),
    };
    if (host) host(current);
    else end(false);
  });
