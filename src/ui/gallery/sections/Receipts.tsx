/*
 * Tries out the hooks for QR codes, PDF receipts and sharing with sample data. `useQRCode` turns
 * the current text into a component, picture data and the actions behind the buttons. The same
 * picture data goes into the receipt that `createPDF` makes, so the receipt follows the text
 * chosen above it.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { GenericText } from '../../atoms/GenericText';
import { MainButton } from '../../atoms/MainButton';
import { useFileShare } from '../../receipts/useFileShare';
import { usePDF } from '../../receipts/usePDF';
import { useQRCode } from '../../receipts/useQRCode';
import { Shown } from '../Shown';

const address = '0x9A3eB70c51D8f42E6b1C7d05a8F392cE4d6071Ba';

export function Receipts() {
  // 'Another text' switches between the address and six copies of it, 42 against 252 characters,
  // so the code can be seen with far more to encode.
  const [text, setText] = useState(address);
  const { QRcomponent, QRuri, QRSaveImg, copyCTAText, QRCopyText } = useQRCode({
    text,
    description: '*Only send compatible assets to avoid asset loss. This address is for ETH',
    imgSaveFileName: 'ETH_Address_0x9A3...071Ba',
  });
  const { createPDF, isGenerating } = usePDF();
  const { shareText } = useFileShare();
  // `QRuri` is bare base64 and needs the prefix to be a usable picture address. While it is empty,
  // `&&` passes on the empty string instead of a prefix with no data behind it. The button doesn't
  // wait for the QR picture; it is disabled only while a receipt is being generated.
  const share = () =>
    createPDF({
      fileName: 'transaction',
      data: {
        headingText: 'Transaction Receipt',
        qrCodeUri: QRuri && `data:image/png;base64,${QRuri}`,
        blockchain: 'Polygon',
        orderTimeStamp: '22-12-2026, 19:42',
        infoTxt: [{ t1: 'Hash', t2: '0x7d4e1b...c92fa036', t2Link: 'https://polygonscan.com/tx/0x7d4e1b' }],
        contentTxts: [
          { t1: 'Amount', t2: 'USDC 50' },
          { t1: 'Fees', t2: '$0.00189' },
        ],
      },
    });
  return (
    <>
      <Shown as="useQRCode">
        <View style={{ width: '90%' }}>{QRcomponent}</View>
        <MainButton text={copyCTAText} onPress={QRCopyText} testID="qr_copy" />
        <MainButton solid text="Save QR" onPress={() => void QRSaveImg()} isNotClickAble={!QRuri} />
        <MainButton text="Another text" onPress={() => setText(text === address ? address.repeat(6) : address)} />
        <GenericText text={String(QRuri.length)} testId="qr_picture_size" />
      </Shown>
      <Shown as="usePDF, useFileShare">
        <MainButton solid text="Share Receipt" onPress={() => void share()} isNotClickAble={isGenerating} />
        <MainButton text="Share a text" onPress={() => void shareText(address)} />
      </Shown>
    </>
  );
}
