import { createHandOver } from '#/foundation/handOver';

/**
 * Hands a phrase, key or backup code over to the import screen in memory, so that the route parameter is only a ticket.
 * For the scanner:
 *
 *     Navigation.goToImportWalletInput(navigation, { ...data, importString: importedText.put(text) });
 */
export const importedText = createHandOver<string>();
