import { Camera, CameraView } from 'expo-camera';

export interface CodeCameraProps {
  torch?: boolean;
  /** Called for each frame with a QR code in it. */
  onCode: (text: string) => void;
}

export const isCameraAllowed = async (): Promise<boolean> => (await Camera.getCameraPermissionsAsync()).granted;

/** Asks the user, as long as he has not decided for good. */
export const askForCamera = async (): Promise<boolean> => (await Camera.requestCameraPermissionsAsync()).granted;

/** The live picture, which fills its container, read for QR codes only. */
export const CodeCamera = ({ torch, onCode }: CodeCameraProps) => (
  <CameraView
    style={{ flex: 1 }}
    enableTorch={torch}
    barcodeScannerSettings={{ barcodeTypes: ['qr'] }}
    onBarcodeScanned={({ data }) => onCode(data)}
  />
);
