import { cpSync, mkdtempSync, rmSync, symlinkSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join, resolve } from 'node:path';
import { expo } from './expo.ts';

/** Firebase's settings of each app, with made-up values: only their form counts here. */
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
 * Has Expo generate the Android and iOS projects in a temporary copy of this one, so that a setting or plugin that breaks them
 * is found. That needs neither Android's tools nor a Mac.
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
