/**
 * File names contain outside text, such as a token's symbol. Replaces all characters that could lead to another folder.
 */
export const fileNameOf = (text: string, extension: 'pdf' | 'png'): string =>
  `${text.replaceAll(/[^\p{L}\p{M}\p{N} ._-]/gu, '_')}.${extension}`;
