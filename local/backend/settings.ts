/*
 * Serves one open route, GET /zemrainfo, which hands the app its settings: store links, fees,
 * charities, screening wallets and legal texts. The answer is built anew at each request from the
 * deployment, the constants below and addresses derived from a name and the staging flag. Nothing
 * is stored here, so a changed value shows in the next answer.
 */
import type { ServerSettings } from '../../src/foundation/types.ts';
import { solanaFees } from '../solana/parties.ts';
import type { Deployment } from './deployment.ts';
import { madeUpAddresses } from './madeUp.ts';
import type { Topic } from './topic.ts';

/**
 * A name is more than a label: it also goes into the charity's link and is the input for its
 * wallet addresses. Renaming an entry therefore moves its page too.
 */
const organisations: readonly [name: string, description: string][] = [
  ['Crescent Relief', 'Food, shelter and clean water for families in need, in 31 countries.'],
  ['Orphans of the Ummah', 'Schooling and a monthly allowance for children who lost their parents.'],
];

/**
 * This and the privacy policy are HTML fragments without a surrounding document, sent as plain
 * strings inside the JSON answer.
 */
const terms = `
  <h2>Terms of Service</h2>
  <p>Zemra Wallet keeps your keys on your phone and nowhere else. You alone can move what they hold.</p>
  <h3>1. Your recovery phrase</h3>
  <p>Write it down and keep it safe. Nobody, including us, can restore a wallet without it.</p>
  <h3>2. Payments</h3>
  <p>A payment that its chain has confirmed is final. Check the address and the amount before you send.</p>
  <h3>3. Screening</h3>
  <p>The halal status of a coin is the opinion of our reviewers, not a fatwa.</p>`;

const privacy = `
  <h2>Privacy Policy</h2>
  <p>We know your wallets by their public addresses. We never see your recovery phrase, keys or passcode.</p>
  <h3>What we store</h3>
  <ul><li>your public addresses</li><li>your country</li><li>a token to notify your phone</li></ul>
  <p>Error reports are sent only while you allow them in the settings.</p>`;

export function settingsTopic({ isStaging, settings, world }: Deployment): Topic {
  const pages = `${world.url}/pages`;
  // The charities and the zakat fees take the made-up addresses as an object keyed by chain type,
  // while the screening settings need a list of pairs, hence the Object.entries step. Its cast
  // isn't checked at run time, so the keys must stay evm, btc and svm.
  const zemraInfo = (): ServerSettings => ({
    androidVersion: '0.1.0',
    androidStoreUrl: `${pages}/store/android`,
    iosStoreUrl: `${pages}/store/ios`,
    appsStatus: { kestro: true, fendox: true, vexa: true, ombrelo: true },
    solConfig: {
      platformFee: 0.02,
      gasRelayerFee: 0.02,
      feePayer: solanaFees.payer,
      feeReceiver: solanaFees.receiver,
    },
    zakatCalc: {
      zakatOrgs: organisations.map(([name, description]) => ({
        name,
        description,
        logoUrl: `${settings.COIN_LOGOS_URL}/static/img/coins/64x64/9001.png`,
        link: `${pages}/charity/${encodeURIComponent(name)}`,
        walletAddresses: madeUpAddresses(name, isStaging),
      })),
      feeReceiverWallets: madeUpAddresses('zakat fees', isStaging),
    },
    screeningConfig: {
      walletAddresses: Object.entries(madeUpAddresses('screening fees', isStaging)).map(
        ([chainType, walletAddress]) => ({ chainType: chainType as 'evm' | 'btc' | 'svm', walletAddress }),
      ),
    },
    parvantaConfig: { ipv4: '203.0.113.24', ipv6: '2001:db8::24', apiPass: 'zemra-automation' },
    termsAndConditions: terms,
    privacyPolicy: privacy,
  });

  return { open: { 'GET /zemrainfo': () => ({ zemraInfo: zemraInfo() }) } };
}
