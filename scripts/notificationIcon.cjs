const fs = require('node:fs');
const path = require('node:path');
const { withDangerousMod } = require('expo/config-plugins');

/**
 * Puts the icon of push messages among Android's resources. The plugin for these messages names it there, but doesn't bring
 * it. It is drawn for the finest screens; Android scales it for the others.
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
