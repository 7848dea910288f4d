import { Asset } from 'expo-asset';
import { File, Paths } from 'expo-file-system';
import { printToFileAsync } from 'expo-print';
import { fileNameOf } from './fileName';
import type { LocalFile } from './files';

/** One of the app's PNG pictures as a data URL, as a printed page can't load the app's files. */
export async function pictureData(picture: number): Promise<string> {
  // On Android pictures are inside the installed package. The existing asset counts as downloaded but has no file, so a
  // new one is created.
  const { name, type, hash, uri } = Asset.fromModule(picture);
  const { localUri } = await new Asset({ name, type, hash, uri }).downloadAsync();
  return `data:image/png;base64,${await new File(localUri ?? uri).base64()}`;
}

/** Prints an HTML page to a PDF file. Its pictures must be data URLs. The file name has no extension. */
export async function htmlToPdf(html: string, fileName: string): Promise<LocalFile> {
  const printed = new File((await printToFileAsync({ html })).uri);
  const named = new File(Paths.cache, fileNameOf(fileName, 'pdf'));
  await printed.move(named, { overwrite: true });
  return { uri: named.uri, name: named.name, type: 'application/pdf' };
}
