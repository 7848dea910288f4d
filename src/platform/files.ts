import { Directory, File, Paths } from 'expo-file-system';
import { PermissionsAndroid, Platform, type Rationale } from 'react-native';
import { isIOS } from './device';
import { fileNameOf } from './fileName';

/** A file that the app made, to save or to share. Its address is good until the app ends. */
export interface LocalFile {
  uri: string;
  /** With its extension. */
  name: string;
  type: 'application/pdf' | 'image/png';
}

const downloads = 'file:///storage/emulated/0/Download';

/** A PNG picture, given in Base64. */
export function pictureFile(base64: string, fileName: string): LocalFile {
  const name = fileNameOf(fileName, 'png');
  const file = new File(Paths.cache, name);
  file.write(base64, { encoding: 'base64' });
  return { uri: file.uri, name, type: 'image/png' };
}

/** Whether the app may write into the phone's shared folder. Only Android before version 11 (API 30) asks the user. */
export async function askToSave(texts: Rationale): Promise<boolean> {
  if (isIOS || Number(Platform.Version) >= 30) return true;
  const answer = await PermissionsAndroid.request('android.permission.WRITE_EXTERNAL_STORAGE', texts);
  return answer !== 'denied';
}

/** Puts a copy where the user finds it, under the first free name: a.pdf, a_1.pdf, a_2.pdf … Gives its full path. */
export async function saveFile({ uri, name }: LocalFile): Promise<string> {
  const folder = isIOS ? Paths.document : new Directory(downloads);
  const [, stem = name, extension = ''] = /^(.*)(\.\w+)$/.exec(name) ?? [];
  const work = new Directory(Paths.cache, 'save');
  work.create({ idempotent: true });
  for (let copies = 0; ; copies++) {
    const free = new File(work, copies ? `${stem}_${copies}${extension}` : name);
    if (free.exists) free.delete();
    try {
      // Other apps' files can't be seen there, but a copy never replaces one. And a copy takes its name along.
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
