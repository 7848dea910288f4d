// Node has no IndexedDB; the browser forms of the platform layer keep everything there.
import 'fake-indexeddb/auto';
