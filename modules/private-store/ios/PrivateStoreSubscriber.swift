import ExpoModulesCore

/// Keeps the app's store out of the phone's backups: on another machine its wallets would stand behind six digits only.
public final class PrivateStoreSubscriber: ExpoAppDelegateSubscriber {
  public func application(
    _ application: UIApplication,
    didFinishLaunchingWithOptions launchOptions: [UIApplication.LaunchOptionsKey: Any]? = nil
  ) -> Bool {
    // Where expo-sqlite keeps its databases. What comes into the folder later is left out as well.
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
