const { AndroidConfig, withAndroidManifest } = require('expo/config-plugins');

/**
 * Android 10 lets apps write into the shared Download folder only by the rules before it, and those have to be asked for.
 * Later versions take no notice.
 * @type {import('expo/config-plugins').ConfigPlugin}
 */
module.exports = (config) =>
  withAndroidManifest(config, (found) => {
    const { $: attributes } = AndroidConfig.Manifest.getMainApplicationOrThrow(found.modResults);
    attributes['android:requestLegacyExternalStorage'] = 'true';
    return found;
  });
