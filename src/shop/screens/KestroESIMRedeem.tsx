/*
 * Shows the QR code of the selected eSIM and below it the installation steps for the platform in
 * use. The steps come as data of three sorts, namely headings, plain lines and codes to copy, and
 * each sort gets its own kind of row. Codes that the profile doesn't have yet appear as pending.
 */
import { View } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { copyToClipboard } from '#/foundation/phone';
import type { KestroESIMProfile } from '#/foundation/records/store';
import { useKestro } from '#/foundation/services/useKestro';
import { useLang } from '#/foundation/services/useLang';
import { showToast } from '#/foundation/toast';
import { fluent } from '#/i18n/fluent';
import { isIOS } from '#/platform/device';
import { useTheme } from '#/ui/atoms/useTheme';
import { MainContainer } from '#/ui/frame/MainContainer';
import type { listButtonObj } from '#/ui/lists/listButtonObj';
import { MainList } from '#/ui/lists/MainList';
import { useQRCode } from '#/ui/receipts/useQRCode';
import { useStoreFrame } from '../entry/useStoreFrame';
import { installation } from '../lib/installation';

/** QR code of an eSIM, with the steps to install it. */
export default function KestroESIMRedeem() {
  const { colors } = useTheme();
  const { langText } = useLang();
  const { selectedESIMOrderDetail: detail } = useKestro();
  // The profile sits in a different place depending on how the order was read. If neither has one,
  // the empty object lets the page open with its pending texts.
  const profile: Partial<KestroESIMProfile> = detail?.order?.esimId ?? detail?.baseOrder?.esimOrderId?.esimId ?? {};
  const { qrCode = '' } = profile;
  // Without a code the description explains the wait. The screen shows its loading state only if
  // there is a code whose picture isn't drawn yet, so a pending eSIM doesn't load forever.
  const { QRcomponent, QRuri } = useQRCode({
    text: qrCode,
    description: qrCode ? undefined : langText.esim_qr_code_pending_note,
    imgSaveFileName: 'eSIM',
  });
  const pending = langText.provided_after_completion_note;
  const copied = fluent(`✅ ${langText.Copied}!`);

  const list = installation(profile, isIOS).map((step): listButtonObj => {
    if ('heading' in step) {
      // The value 'using_qr' is a marker to be translated; other headings are shown as they come.
      const t1 = step.heading === 'using_qr' ? langText.using_qr : step.heading;
      return { t1, t1Large: true, heightFlexible: true, borderTop: step.isNew };
    }
    if ('lines' in step) return { t2: step.lines.join('\n'), heightFlexible: true };
    // What is left after the two checks above is a step with a code. If the code is empty, the row
    // is faded and shows the pending text in its place.
    const { before, code } = step;
    return {
      t2: `${before} ${code || pending}`,
      heightFlexible: true,
      fade: !code,
      icon: ImageUri.copyIcon,
      iconNotRound: true,
      tintRightIcon: colors.primaryText,
      action: () => {
        // An empty code must not overwrite the clipboard, so the tap only explains that it is
        // still to come.
        if (code) copyToClipboard(code);
        showToast(code ? copied : `${langText.Code} ${pending}`);
      },
    };
  });
  return (
    <MainContainer
      {...useStoreFrame({
        isESIM: true,
        mainHeading: langText.Redeem,
        subHeading: fluent(`${langText.Redeem} ${langText.Instructions}`),
      })}
      loadingSoft={Boolean(qrCode) && !QRuri}
      content={
        <>
          <View style={{ width: '90%', marginBottom: 16 }}>{QRcomponent}</View>
          <MainList testId="store_install" showSearch={false} list={list} />
        </>
      }
    />
  );
}
