import { useEffect, useState, useSyncExternalStore, type RefObject } from 'react';
import type { View } from 'react-native';
import { createListeners } from '#/foundation/listeners';
import { onToast, onWithdrawal, type Toast } from '#/foundation/toast';
import { say } from '#/platform/say';
import { change } from '../atoms/motion';

interface ShownToast {
  text: string;
  /** It is fading out. */
  isLeaving: boolean;
}

const shownMs: Record<Toast['duration'], number> = { short: 2000, long: 3500 };

const changes = createListeners<void>();
/** A queue. Its first toast is the one on the screen. */
let waiting: readonly Toast[] = [];
let shown: ShownToast | undefined;
let end: ReturnType<typeof setTimeout> | undefined;

/** From then on, the same text means that something has happened again, such as a wrong passcode. */
const newsMs = 1000;
let said = { at: 0, takeBack: () => {} };

/** Announces a toast here, not where it is rendered: a window that opens or closes renders it once more. */
function speak(text: string): void {
  said = { at: Date.now(), takeBack: say(text) };
}

function show(next: ShownToast | undefined): void {
  shown = next;
  changes.tell();
}

function showFirst(): void {
  clearTimeout(end);
  const [toast] = waiting;
  if (!toast) return show(undefined);
  const { text, duration } = toast;
  show({ text, isLeaving: false });
  speak(text);
  end = setTimeout(leave, shownMs[duration]);
}

function leave(): void {
  if (!shown || shown.isLeaving) return;
  clearTimeout(end);
  said.takeBack();
  show({ ...shown, isLeaving: true });
  setTimeout(() => {
    waiting = waiting.slice(1);
    showFirst();
  }, change);
}

// An error and its consequence are often reported together: both should be readable, but neither twice.
onToast((next) => {
  const isLeaving = waiting.length === 1 && shown?.isLeaving;
  if (waiting.at(-1)?.text === next.text && !isLeaving) {
    if (waiting.length === 1 && Date.now() - said.at >= newsMs) showFirst();
    return;
  }
  waiting = [...waiting, next];
  if (waiting.length === 1) showFirst();
});

onWithdrawal(() => {
  waiting = waiting.slice(0, 1);
  leave();
});

/** All places that could render the toast, the topmost last: the app itself, and each window above it. */
let layers: readonly object[] = [];

function setLayers(next: readonly object[]): void {
  layers = next;
  changes.tell();
}

/** The toast to render. Undefined while there is none, or if a window above renders it. */
export function useToast(): ShownToast | undefined {
  const [layer] = useState(() => ({}));
  useEffect(() => {
    setLayers([...layers, layer]);
    return () => setLayers(layers.filter((other) => other !== layer));
  }, [layer]);
  return useSyncExternalStore(changes.add, () => (layers.at(-1) === layer ? shown : undefined));
}

let buttonsInFront: RefObject<View | null> | undefined;

/** Sets the buttons at the bottom of the current screen, which toasts must not cover. */
export function keepClearOf(buttons: RefObject<View | null>): void {
  buttonsInFront = buttons;
  changes.tell();
}

/** The buttons that toasts must not cover. A toast that outlasts its screen moves above those of the next one. */
export const useButtonsInFront = () => useSyncExternalStore(changes.add, () => buttonsInFront);

/** Measures how much of a layer's bottom is taken by those buttons and what is below them. */
export function measureFoot(layer: View | null, answer: (height: number) => void): void {
  const buttons = buttonsInFront?.current;
  if (!layer || !buttons) return answer(0);
  layer.measureInWindow((_left, top, _width, height) =>
    buttons.measureInWindow((_, buttonsTop) => answer(top + height - buttonsTop)),
  );
}
