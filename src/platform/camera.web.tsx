/*
 * Shows the browser's camera in a video element and reads codes from it. One effect owns the
 * stream and puts it into state; the others wait for that stream, to read frames and to switch the
 * torch. Unmounting ends the reading loop and stops the camera.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import type { CodeCameraProps } from './camera';
import { readCode } from './web/readCode';

declare global {
  interface MediaTrackConstraintSet {
    torch?: boolean;
  }
}

const pause = (milliseconds: number) => new Promise((resolve) => setTimeout(resolve, milliseconds));
const stop = (stream: MediaStream) => stream.getTracks().forEach((track) => track.stop());
const openCamera = () => navigator.mediaDevices.getUserMedia({ video: { facingMode: 'environment' } });

/**
 * False also when the browser has yet to ask the user.
 */
export const isCameraAllowed = async (): Promise<boolean> =>
  (await navigator.permissions.query({ name: 'camera' })).state === 'granted';

/**
 * A browser asks for permission by opening the camera, so the stream is stopped at once. Only a
 * refusal gives false; other errors, such as a missing camera, are thrown.
 */
export async function askForCamera(): Promise<boolean> {
  try {
    stop(await openCamera());
    return true;
  } catch (error) {
    if (error instanceof DOMException && error.name === 'NotAllowedError') return false;
    throw error;
  }
}

export function CodeCamera({ torch = false, onCode }: CodeCameraProps) {
  const video = useRef<HTMLVideoElement>(null);
  const [stream, setStream] = useState<MediaStream>();
  // Calls the latest onCode without restarting the reading loop when the parent passes a new
  // function.
  const tell = useEffectEvent(onCode);

  useEffect(() => {
    let closed = false;
    const opening = openCamera();
    opening.then((opened) => (closed ? stop(opened) : setStream(opened)), console.debug);
    return () => {
      closed = true;
      // Also stops a camera that opens only after unmounting. The failure was already logged
      // above, so it is ignored here.
      opening.then(stop, () => {});
    };
  }, []);

  useEffect(() => {
    const picture = video.current;
    if (!picture || !stream) return;
    let closed = false;
    picture.srcObject = stream;
    async function read(from: HTMLVideoElement) {
      while (!closed) {
        // The width is 0 until the video's metadata has loaded, and there is no frame to read
        // before that.
        const text = from.videoWidth > 0 ? await readCode(from, from.videoWidth, from.videoHeight) : null;
        // Checked again, as the component may have closed while the frame was being read.
        if (text !== null && !closed) tell(text);
        // Limits reading to fewer than seven frames a second.
        await pause(150);
      }
    }
    void read(picture);
    return () => {
      closed = true;
    };
  }, [stream]);

  useEffect(() => {
    // Only some mobile browsers can switch the torch.
    for (const track of stream?.getVideoTracks() ?? [])
      track.applyConstraints({ advanced: [{ torch }] }).catch(() => {});
  }, [stream, torch]);

  return (
    <video
      ref={video}
      autoPlay
      muted
      playsInline
      style={{ flex: 1, width: '100%', height: '100%', objectFit: 'cover' }}
    />
  );
}
