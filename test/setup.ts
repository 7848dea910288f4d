// Node has no IndexedDB; the browser forms of the platform layer keep everything there.
import 'fake-indexeddb/auto';
import { createRequire } from 'node:module';

// The bundler turns a picture into a source for <Image>; Node would run it as a script.
for (const format of ['.png', '.webp'])
  createRequire(import.meta.url).extensions[format] = (picture, path) => {
    picture.exports = path;
  };
