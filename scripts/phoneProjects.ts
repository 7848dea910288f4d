import { cpSync, mkdtempSync, rmSync, symlinkSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join, resolve } from 'node:path';
import { expo } from './expo.ts';

/** Firebase config files with made-up values, as only their format matters here. */
const firebaseFiles = {
  'google-services.json': JSON.stringify({
    project_info: { project_number: '1', project_id: 'made-up', storage_bucket: 'made-up' },
    client: [
      {
        client_info: { mobilesdk_app_id: '1:1:android:1', android_client_info: { package_name: 'com.zemra.wallet' } },
        api_key: [{ current_key: 'made-up' }],
        services: {},
      },
    ],
    configuration_version: '1',
  }),
  'GoogleService-Info.plist':
    '<plist version="1.0"><dict><key>GOOGLE_APP_ID</key><string>1:1:ios:1</string></dict></plist>',
};

/**
 * Generates the Android and iOS projects (Expo prebuild) in a temporary copy, to find settings or plugins that break
 * them. Needs neither the Android SDK nor a Mac.
 */
export async function layOutPhoneProjects(): Promise<number> {
  const copy = mkdtempSync(join(tmpdir(), 'phone-projects-'));
  try {
    for (const part of ['app.json', 'package.json', 'firebase.json', 'modules', 'scripts', 'src/assets'])
      cpSync(part, join(copy, part), { recursive: true });
    symlinkSync(resolve('node_modules'), join(copy, 'node_modules'), 'junction');
    for (const [name, text] of Object.entries(firebaseFiles)) writeFileSync(join(copy, name), text);
    return await expo(['prebuild', '--no-install'], { CI: '1' }, 'inherit', copy).ended;
  } finally {
    rmSync(copy, { recursive: true, force: true });
  }
}
