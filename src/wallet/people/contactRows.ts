/*
 * Turns a contact into the list rows of its details. The address comes first and is the only row
 * with an action, which starts a payment; the others just show text. Details that the contact
 * lacks get no row.
 */
import type { ImageSourcePropType } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { pictureSource, twoLines } from '#/foundation/display';
import type { ContactEntry, SupportedChain } from '#/foundation/types';
import type { LangText } from '#/i18n/keys';
import type { ThemeColors } from '#/ui/atoms/themes';
import { forwardArrow } from '#/ui/lists/forwardArrow';
import type { listButtonObj } from '#/ui/lists/listButtonObj';

interface ContactView {
  chain: SupportedChain | undefined;
  colors: ThemeColors;
  langText: LangText;
  /** Starts a payment to the contact. */
  pay: () => void;
}

/** The details of a contact as list rows. */
export function contactRows(contact: ContactEntry, { chain, colors, langText, pay }: ContactView): listButtonObj[] {
  const { a, o, e, p, t } = contact;
  // Returns a list of one row or none, so that spreading it below drops a detail that is undefined
  // or ''.
  const row = (image: ImageSourcePropType, text: string | undefined, label: string): listButtonObj[] =>
    text
      ? [{ img: image, imgNotRound: true, tintMainImg: colors.primaryText, t1: text, t2: label, heightFlexible: true }]
      : [];
  // Built in any case, but added below only if there is an address, so `pay` cannot be started
  // without one.
  const address: listButtonObj = {
    img: pictureSource(chain?.icon),
    t1: a && twoLines(a),
    t2: langText.Address,
    heightFlexible: true,
    ...forwardArrow(colors),
    action: pay,
    testId: 'contact_pay',
  };
  return [
    ...(a ? [address] : []),
    ...row(ImageUri.corporateFare, o, langText.Organisation),
    ...row(ImageUri.mailIcon, e, langText.Email),
    ...row(ImageUri.callIcon, p, langText.Phone),
    ...row(ImageUri.docsIcon, t, langText.Note),
  ];
}
