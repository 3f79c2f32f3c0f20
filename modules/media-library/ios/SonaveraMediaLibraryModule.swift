import ExpoModulesCore
import MediaPlayer

/// The iOS implementation of src/platform/mediaLibrary. Its types.ts documents these functions.
public class SonaveraMediaLibraryModule: Module {
  public func definition() -> ModuleDefinition {
    Name("SonaveraMediaLibrary")

    AsyncFunction("checkPermission") { () -> String in
      permissionName(MPMediaLibrary.authorizationStatus())
    }

    AsyncFunction("requestPermission") { (promise: Promise) in
      MPMediaLibrary.requestAuthorization { status in
        promise.resolve(permissionName(status))
      }
    }

    AsyncFunction("podcastTracks") { () -> [[String: String]] in
      guard MPMediaLibrary.authorizationStatus() == .authorized else {
        return []
      }
      return (MPMediaQuery.podcasts().items ?? []).map { track in
        [
          "albumTitle": track.albumTitle ?? track.podcastTitle ?? "",
          "albumArtist": track.albumArtist ?? track.artist ?? ""
        ]
      }
    }
  }
}

private func permissionName(_ status: MPMediaLibraryAuthorizationStatus) -> String {
  switch status {
  case .authorized:
    return "authorized"
  case .notDetermined:
    return "undetermined"
  default:
    return "denied"
  }
}
