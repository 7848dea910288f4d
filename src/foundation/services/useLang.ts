import { useState } from 'react';
import { speak } from '#/i18n/fluent';
import { fluent } from '#/i18n/fluent';
import { AppLangObj, loadLanguage, type LangCode, type LangData } from '#/i18n/languages';
import { isIOS } from '#/platform/device';
import { writeRTL } from '#/platform/direction';
import { setPageLanguage } from '#/platform/pageLanguage';
import { restartSoon } from '../phone';
import { readData, saveData } from '../storage/cache';
import { dispatcher } from '../store/dispatcher';
import { useAppSelector } from '../store/hooks';
import { setLangDataRedux } from '../store/sections/lang';
import { stateStore } from '../store/stateStore';
import { showToast } from '../toast';

const setLangData = dispatcher(setLangDataRedux);
const currentLang = (): LangData => stateStore.getState().lang.langData;

/**
 * Saves a language and restarts the app, which then shows it. With `appStartup`, it only loads the texts. Returns false
 * if there is no such language, its texts can't be loaded, or the choice can't be saved.
 */
export async function langUpdate({
  newLang,
  appStartup = false,
}: {
  newLang: LangCode;
  appStartup?: boolean;
}): Promise<boolean> {
  if (!(newLang in AppLangObj)) return false;
  // A browser loads the texts from the network, and may be offline. The start must go on without them.
  const lang = await loadLanguage(newLang).catch(() => undefined);
  if (lang && appStartup) {
    speak(lang);
    setPageLanguage(newLang);
    setLangData(lang);
    return true;
  }
  if (!lang || !(await saveData('languageSelected', newLang))) {
    showToast(currentLang().langText.something_went_wrong_please);
    return false;
  }
  showToast(fluent(`${lang.langText.language_change_success} ${lang.langNameNative}`), 'long');
  writeRTL(lang.RTL);
  restartSoon();
  return true;
}

/** Applies the saved language at the start. */
export async function langStartupCheck(): Promise<void> {
  const saved = await readData('languageSelected');
  if (!saved) return;
  // Urdu is not offered on iOS.
  if (isIOS && saved === 'ur') await langUpdate({ newLang: 'en' });
  else await langUpdate({ newLang: saved, appStartup: true });
}

/** The current language's code. */
export const getLangSy = (): LangCode =>
  (Object.keys(AppLangObj) as LangCode[]).find((code) => AppLangObj[code].langName === currentLang().langName) ?? 'en';

export function useLang() {
  const langData = useAppSelector(({ lang }) => lang.langData);
  const [loading, setLoading] = useState(false);
  return {
    ...langData,
    /** True from the change of language until the restart. */
    loading,
    langUpdate: async (change: Parameters<typeof langUpdate>[0]): Promise<void> => {
      if (!change.appStartup) setLoading(true);
      const done = await langUpdate(change);
      if (!done) setLoading(false);
    },
    langStartupCheck,
    getLangSy,
  };
}
