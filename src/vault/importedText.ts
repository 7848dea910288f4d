import { createHandOver } from '#/foundation/handOver';

/**
 * A phrase, key or backup code on its way to the import screen, which finds it by the ticket in its parameter
 * `importString`. For the scanner:
 *
 *     Navigation.goToImportWalletInput(navigation, { ...data, importString: importedText.put(text) });
 */
export const importedText = createHandOver<string>();
