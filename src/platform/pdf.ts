import { Asset } from 'expo-asset';
import { File, Paths } from 'expo-file-system';
import { printToFileAsync } from 'expo-print';
import { fileNameOf } from './fileName';
import type { LocalFile } from './files';

/** One of the app's own PNG pictures as a data address: a page that is printed can't reach the app's files. */
export async function pictureData(picture: number): Promise<string> {
  // Android keeps pictures inside the installed package. The asset at hand counts them as downloaded, but has no file.
  const { name, type, hash, uri } = Asset.fromModule(picture);
  const { localUri } = await new Asset({ name, type, hash, uri }).downloadAsync();
  return `data:image/png;base64,${await new File(localUri ?? uri).base64()}`;
}

/** Prints a page to a PDF file. Its pictures must be data addresses; the file name comes without extension. */
export async function htmlToPdf(html: string, fileName: string): Promise<LocalFile> {
  const printed = new File((await printToFileAsync({ html })).uri);
  const named = new File(Paths.cache, fileNameOf(fileName, 'pdf'));
  await printed.move(named, { overwrite: true });
  return { uri: named.uri, name: named.name, type: 'application/pdf' };
}
