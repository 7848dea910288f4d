/** Steps to install an eSIM. They use the words of the phones' own settings, in English for all languages. */
import type { KestroESIMProfile } from '#/foundation/records/store';

/**
 * The variants have no common tag, so they are told apart by the property they have: `heading`,
 * `lines` or `before`. Step numbers are part of the texts, so a step added in the middle means
 * renumbering the later ones by hand.
 */
type Step =
  /** "using_qr" is a language key, any other heading is English text. */
  | { heading: string; isNew?: boolean }
  | { lines: readonly string[] }
  /** A code to copy, with its label. */
  | { before: string; code: string | undefined };

const manually = 'Using Manual Details';

/**
 * The QR section and the manual section are alternatives that continue from the same common steps,
 * so both start with the same number: 6 for Samsung, 4 for Pixel. Both phone makes get the same
 * single code.
 */
const android = (code: string | undefined): readonly Step[] => [
  { heading: 'Samsung Phones' },
  {
    lines: [
      '1- Go to Settings > Connections',
      '2- Tap on SIM card manager',
      '3- Select Add mobile plan',
      '4- Navigate to Other ways to add plans',
      '5- Choose Add using QR code',
    ],
  },
  { heading: 'using_qr' },
  { lines: ['6- Scan the provided QR code', '7- Follow on-screen prompts'] },
  { heading: manually },
  { lines: ['6- Tap on Enter Code Instead'] },
  { before: '7- Enter these details', code },
  { lines: ['8- Tap on Connect and Follow on screen instructions'] },
  { heading: 'Pixel Phones', isNew: true },
  { lines: ['1- Go to Settings > Network & Internet', '2- Select Mobile Network', '3- Click on Add carrier'] },
  { heading: 'using_qr' },
  { lines: ['4- Scan your QR code', '5- Tap on Start'] },
  { heading: manually },
  { lines: ['4- Tap on "Need Help"', '5- Tap on "Enter It Manually"'] },
  { before: '7- Enter these details', code },
  { lines: ['8- Tap on Continue and follow onscreen instructions'] },
];

/**
 * Unlike Android, which gets one code, the iPhone steps offer the address and the activation code
 * as two separate texts to copy.
 */
const iPhone = ({ smdpAddress, activationId }: Partial<KestroESIMProfile>): readonly Step[] => [
  { heading: 'iPhone' },
  { lines: ['1- Go to Settings > Cellular', '2- Tap on Add eSIM', '3- Choose Use QR Code'] },
  { heading: 'using_qr' },
  { lines: ['4- Scan the provided QR code', '5- Follow on-screen prompts'] },
  { heading: manually },
  { lines: ['4- Tap on Enter Details Manually'] },
  { before: '5- SM-DP+ Address', code: smdpAddress },
  { before: '6- Activation Code', code: activationId },
  { lines: ['7- Tap on Next and follow on-screen prompts'] },
];

/**
 * The profile may be incomplete. A missing field doesn't remove its step: the label stays and its
 * `code` is undefined. Android reads only `qrCode`, iPhone only `smdpAddress` and `activationId`.
 */
export const installation = (profile: Partial<KestroESIMProfile>, isIOS: boolean): readonly Step[] =>
  isIOS ? iPhone(profile) : android(profile.qrCode);
