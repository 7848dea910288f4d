/** What `loadChains()` gives: the public functions of all chain families. Import this file nowhere else. */
export { isPhaseValid, verifiedKey, verifiedPhrase } from './secrets';
export { newPhrase, phraseSeed, phraseWords } from './seed';
