const fs = require('node:fs');
const path = require('node:path');
const { withDangerousMod } = require('expo/config-plugins');

/**
 * Copies the icon of push notifications into Android's resources, as their plugin refers to it but doesn't add it. It has
 * the highest density; Android scales it down for other screens.
 * @type {import('expo/config-plugins').ConfigPlugin}
 */
module.exports = (config) =>
  withDangerousMod(config, [
    'android',
    (found) => {
      const { projectRoot, platformProjectRoot } = found.modRequest;
      const folder = path.join(platformProjectRoot, 'app/src/main/res/drawable-xxxhdpi');
      fs.mkdirSync(folder, { recursive: true });
      fs.copyFileSync(
        path.join(projectRoot, 'src/assets/app/notification.png'),
        path.join(folder, 'notification_icon.png'),
      );
      return found;
    },
  ]);
