// Node has no IndexedDB; the browser forms of the platform layer keep everything there.
import 'fake-indexeddb/auto';
import { createRequire } from 'node:module';

// Makes `require` return a picture's path, as the bundler does. Node would run it as a script.
for (const format of ['.png', '.webp'])
  createRequire(import.meta.url).extensions[format] = (picture, path) => {
    picture.exports = path;
  };
