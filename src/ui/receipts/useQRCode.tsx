/*
 * Draws a text as a QR code and keeps a PNG of that drawing for saving. The frame hands over its
 * SVG element, an effect turns it into a picture shortly afterwards, and the picture is stored
 * with the text it belongs to. Until both match, there is no picture to save.
 */
import { useEffect, useState } from 'react';
import type Svg from 'react-native-svg';
import { copyToClipboard } from '#/foundation/phone';
import { useLang } from '#/foundation/services/useLang';
import { useMoment } from '#/foundation/timing/useMoment';
import { showToast } from '#/foundation/toast';
import { fluent } from '#/i18n/fluent';
import { pictureFile } from '#/platform/files';
import { safeFileName } from './fileName';
import { QRCodeFrame, type QRCodeFrameProps } from './QRCodeFrame';
import { useFileShare } from './useFileShare';

export interface QRCodeOptions extends Omit<QRCodeFrameProps, 'colors' | 'onPress' | 'setRefQR'> {
  /** The end of the saved picture's name. */
  imgSaveFileName: string;
}

const pictureEdge = 760;

/** A text as a QR code, to show, copy and save. */
export function useQRCode({ imgSaveFileName, ...card }: QRCodeOptions) {
  const { text } = card;
  const { langText } = useLang();
  const { saveFile } = useFileShare();
  // A state instead of a ref, so that the effect below runs as soon as the drawing exists.
  const [drawing, setDrawing] = useState<Svg | null>(null);
  const [picture, setPicture] = useState({ of: '', png: '' });
  const [isCopied, tellCopied] = useMoment(1000);
  const copied = fluent(`✅ ${langText.Copied}!`);

  // Waits half a second after the last change of the text, so quick changes make one picture.
  // Clearing the timer isn't enough: a conversion that has already begun may answer late, and
  // isWanted drops that answer.
  useEffect(() => {
    if (!drawing || !text) return undefined;
    let isWanted = true;
    const timer = setTimeout(
      () =>
        drawing.toDataURL((png) => isWanted && setPicture({ of: text, png }), {
          width: pictureEdge,
          height: pictureEdge,
        }),
      500,
    );
    return () => {
      isWanted = false;
      clearTimeout(timer);
    };
  }, [drawing, text]);

  // Never the picture of an earlier text.
  const QRuri = picture.of === text ? picture.png : '';

  const QRCopyText = () => {
    tellCopied();
    copyToClipboard(text);
    showToast(copied);
  };

  return {
    QRcomponent: <QRCodeFrame {...card} onPress={QRCopyText} setRefQR={setDrawing} />,
    /** The code as a PNG picture in Base64. Empty until there is one. */
    QRuri,
    QRCopyText,
    // Does nothing while the picture is missing. The file is created inside saveFile, so a failure
    // there is shown to the user as well.
    QRSaveImg: async (): Promise<string | undefined> =>
      QRuri ? saveFile(() => pictureFile(QRuri, safeFileName(`Zemra_Wallet_${imgSaveFileName}`))) : undefined,
    isCopied,
    copyCTAText: isCopied ? copied : langText.copy_to_clipboard,
  };
}
