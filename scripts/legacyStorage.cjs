const { AndroidConfig, withAndroidManifest } = require('expo/config-plugins');

/**
 * Requests legacy storage access, without which Android 10 apps can't write into the shared Download folder.
 * Later versions ignore it.
 * @type {import('expo/config-plugins').ConfigPlugin}
 */
module.exports = (config) =>
  withAndroidManifest(config, (found) => {
    const { $: attributes } = AndroidConfig.Manifest.getMainApplicationOrThrow(found.modResults);
    attributes['android:requestLegacyExternalStorage'] = 'true';
    return found;
  });
