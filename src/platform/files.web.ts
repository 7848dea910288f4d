/*
 * Wraps bytes in object URLs and saves them by clicking a link that never joins the page. An
 * object URL carries no file name, so `name` travels beside it until `download` needs it.
 */
import type { Rationale } from 'react-native';
import { fileNameOf } from './fileName';
import type { LocalFile } from './files';

export function pictureFile(base64: string, fileName: string): LocalFile {
  const bytes = Uint8Array.from(atob(base64), (letter) => letter.charCodeAt(0));
  return localFile(bytes, fileNameOf(fileName, 'png'), 'image/png');
}

export const localFile = (bytes: Uint8Array<ArrayBuffer>, name: string, type: LocalFile['type']): LocalFile => ({
  uri: URL.createObjectURL(new Blob([bytes], { type })),
  name,
  type,
});

/**
 * A download needs no permission here, so the answer is yes without showing the texts.
 */
export const askToSave = async (_texts: Rationale): Promise<boolean> => true;

/** Starts a download. The browser picks a free name itself. */
export async function saveFile({ uri, name }: LocalFile): Promise<string> {
  const link = document.createElement('a');
  link.href = uri;
  link.download = name;
  link.click();
  return name;
}
