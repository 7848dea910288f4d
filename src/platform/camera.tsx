import { Camera, CameraView } from 'expo-camera';

export interface CodeCameraProps {
  torch?: boolean;
  /** Called for every frame that contains a QR code. */
  onCode: (text: string) => void;
}

export const isCameraAllowed = async (): Promise<boolean> => (await Camera.getCameraPermissionsAsync()).granted;

/** Asks for permission, unless the user has refused permanently. */
export const askForCamera = async (): Promise<boolean> => (await Camera.requestCameraPermissionsAsync()).granted;

/** The camera preview, which fills its container and scans for QR codes only. */
export const CodeCamera = ({ torch, onCode }: CodeCameraProps) => (
  <CameraView
    style={{ flex: 1 }}
    enableTorch={torch}
    barcodeScannerSettings={{ barcodeTypes: ['qr'] }}
    onBarcodeScanned={({ data }) => onCode(data)}
  />
);
