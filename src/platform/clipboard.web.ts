/**
 * Copies and pastes text through the browser's clipboard, which may refuse.
 */
export const copyText = (text: string): Promise<void> => navigator.clipboard.writeText(text);

export const pasteText = (): Promise<string> => navigator.clipboard.readText();
