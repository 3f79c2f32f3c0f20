import ExpoModulesCore

/// Reports each opened link to React Native's `Linking` module. By itself that one loses the links that
/// open a new window while JavaScript runs, after iOS has discarded the old window. Expo passes a link
/// on to `Linking` only if no subscriber has posted this notification, so each is reported once.
public class OpenedLinksSubscriber: ExpoAppDelegateSubscriber {
  public func application(
    _ app: UIApplication,
    open url: URL,
    options: [UIApplication.OpenURLOptionsKey: Any] = [:]
  ) -> Bool {
    report(url)
    return true
  }

  public func application(
    _ application: UIApplication,
    continue userActivity: NSUserActivity,
    restorationHandler: @escaping ([UIUserActivityRestoring]?) -> Void
  ) -> Bool {
    guard userActivity.activityType == NSUserActivityTypeBrowsingWeb, let url = userActivity.webpageURL else {
      return false
    }
    report(url)
    return true
  }

  private func report(_ url: URL) {
    let name = Notification.Name("RCTOpenURLNotification")
    NotificationCenter.default.post(name: name, object: nil, userInfo: ["url": url.absoluteString])
  }
}
