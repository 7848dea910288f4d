import ExpoModulesCore

/// Excludes the app's database from the phone's backups: in a backup only the six-digit passcode would protect the wallets.
public final class PrivateStoreSubscriber: ExpoAppDelegateSubscriber {
  public func application(
    _ application: UIApplication,
    didFinishLaunchingWithOptions launchOptions: [UIApplication.LaunchOptionsKey: Any]? = nil
  ) -> Bool {
    // The folder of expo-sqlite's databases. Files added later are excluded as well.
    var folder = URL.documentsDirectory.appending(path: "SQLite", directoryHint: .isDirectory)
    var exclusion = URLResourceValues()
    exclusion.isExcludedFromBackup = true
    do {
      try FileManager.default.createDirectory(at: folder, withIntermediateDirectories: true)
      try folder.setResourceValues(exclusion)
    } catch {
      NSLog("The store could not be left out of backups: %@", error.localizedDescription)
    }
    return true
  }
}
