import { Directory, File, Paths } from 'expo-file-system';
import { PermissionsAndroid, Platform, type Rationale } from 'react-native';
import { isIOS } from './device';
import { fileNameOf } from './fileName';

/** A file created by the app, to save or share. Its URI is valid until the app ends. */
export interface LocalFile {
  uri: string;
  /** Including the extension. */
  name: string;
  type: 'application/pdf' | 'image/png';
}

/** Behind this path, each user of the phone and each work profile has its own folder. */
const downloads = 'file:///sdcard/Download';

/** Creates a PNG file from Base64 data. */
export function pictureFile(base64: string, fileName: string): LocalFile {
  const name = fileNameOf(fileName, 'png');
  const file = new File(Paths.cache, name);
  file.write(base64, { encoding: 'base64' });
  return { uri: file.uri, name, type: 'image/png' };
}

/** Asks for permission to write into the Download folder. Only Android before version 11 (API 30) needs it. */
export async function askToSave(texts: Rationale): Promise<boolean> {
  if (isIOS || Number(Platform.Version) >= 30) return true;
  const answer = await PermissionsAndroid.request('android.permission.WRITE_EXTERNAL_STORAGE', texts);
  return answer !== 'denied';
}

/**
 * Saves a copy in the Download folder (iOS: Documents) under the first free name: a.pdf, a_1.pdf, a_2.pdf … Returns its
 * full path.
 */
export async function saveFile({ uri, name }: LocalFile): Promise<string> {
  const folder = isIOS ? Paths.document : new Directory(downloads);
  const [, stem = name, extension = ''] = /^(.*)(\.\w+)$/.exec(name) ?? [];
  const work = new Directory(Paths.cache, 'save');
  work.create({ idempotent: true });
  for (let copies = 0; ; copies++) {
    const free = new File(work, copies ? `${stem}_${copies}${extension}` : name);
    if (free.exists) free.delete();
    try {
      // Other apps' files are invisible there, but copying fails instead of replacing one. The copy keeps its name, so
      // it is renamed first.
      await new File(uri).copy(free);
      await free.copy(folder);
      return decodeURI(new File(folder, free.name).uri.replace('file://', ''));
    } catch (error) {
      if (copies === 100) throw error;
    } finally {
      if (free.exists) free.delete();
    }
  }
}
