import ExpoModulesCore
import UIKit

/// Keeps the app running on a locked phone while nothing sounds. src/platform/audio/standby.ts says when.
public class SonaveraStandbyModule: Module {
  private var task = UIBackgroundTaskIdentifier.invalid

  public func definition() -> ModuleDefinition {
    Name("SonaveraStandby")

    // iOS itself decides for how long: about half a minute.
    Function("hold") { (_: Double) in
      DispatchQueue.main.async {
        self.hold()
      }
    }

    Function("release") {
      DispatchQueue.main.async {
        self.release()
      }
    }
  }

  private func hold() {
    guard task == .invalid else {
      return
    }
    // iOS ends an app that doesn't give the time back when it runs out.
    task = UIApplication.shared.beginBackgroundTask { [weak self] in
      self?.release()
    }
  }

  private func release() {
    guard task != .invalid else {
      return
    }
    UIApplication.shared.endBackgroundTask(task)
    task = .invalid
  }
}
