import ExpoModulesCore
import WebKit

/// Deletes what the web pages inside the app have left on the phone.
public class PageDataModule: Module {
  public func definition() -> ModuleDefinition {
    Name("PageData")

    AsyncFunction("clear") { (promise: Promise) in
      WKWebsiteDataStore.default().removeData(
        ofTypes: WKWebsiteDataStore.allWebsiteDataTypes(),
        modifiedSince: .distantPast
      ) {
        promise.resolve()
      }
    }
    .runOnQueue(.main)
  }
}
