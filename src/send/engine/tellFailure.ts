import { loadChains } from '#/chains/load';
import { currentTexts } from '#/foundation/appState';
import { showToast } from '#/foundation/toast';

/** Tells the user why a payment could not be prepared: mostly because no node answers. */
export async function tellFailure(error: unknown): Promise<void> {
  console.debug('A payment could not be prepared', error);
  const words = await loadChains().then(
    ({ ownWords }) => ownWords(error),
    () => undefined,
  );
  showToast(words ?? currentTexts().something_went_wrong_please, 'long');
}
