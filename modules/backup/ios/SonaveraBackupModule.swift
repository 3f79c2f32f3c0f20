import ExpoModulesCore

/// Keeps folders out of iCloud and computer backups. src/platform/files says which.
public class SonaveraBackupModule: Module {
  public func definition() -> ModuleDefinition {
    Name("SonaveraBackup")

    // Fails silently: a larger backup is no reason to lose what the folder is for.
    Function("exclude") { (folder: URL) in
      var folder = folder
      var values = URLResourceValues()
      values.isExcludedFromBackup = true
      try? folder.setResourceValues(values)
    }
  }
}
