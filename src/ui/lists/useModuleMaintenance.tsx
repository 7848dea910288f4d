/*
 * Turns the server's status of a mini-app into a banner, or into nothing while the app is
 * available.
 */
import type { ReactNode } from 'react';
import { useLang } from '#/foundation/services/useLang';
import { useAppSelector } from '#/foundation/store/hooks';
import { TopBanner } from './TopBanner';

const names = { kestro: 'KOVA Store', fendox: 'Fendox', vexa: 'VEXA', ombrelo: 'Ombrelo' } as const;

/** A warning at the top of a mini-app under maintenance. It can still be used. */
export function useModuleMaintenance(app: keyof typeof names): { maintenanceBanner: ReactNode } {
  const { langText } = useLang();
  const appsStatus = useAppSelector(({ setting }) => setting.serverSettings.appsStatus);
  // Until the server's statuses are there, no banner is shown. After that, an app without an entry
  // counts as under maintenance, like one whose entry is false.
  if (!appsStatus || appsStatus[app]) return { maintenanceBanner: undefined };
  const banner = {
    t1: `${names[app]} ${langText.under_maintenance}`,
    t2: langText.module_maintenance_note,
    backgroundColor: '#c0c079',
  };
  return { maintenanceBanner: <TopBanner banners={[banner]} /> };
}
