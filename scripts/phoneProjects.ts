import { cpSync, mkdtempSync, rmSync, symlinkSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join, resolve } from 'node:path';
import { expo } from './expo.ts';

/** What Firebase gives to each app. Only its form counts here. */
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
 * Lets Expo lay out the Android and iOS projects in a copy of this one, which goes again. That needs neither Android's tools
 * nor a Mac, and a setting or plugin that breaks the projects shows.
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
