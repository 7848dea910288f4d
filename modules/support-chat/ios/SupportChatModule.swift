import ChatProvidersSDK
import ChatSDK
import ExpoModulesCore
import MessagingSDK
import UIKit

struct ChatOptions: Record {
  @Field var department: String = ""
  @Field var localizedDismissButtonTitle: String = ""
}

/// The native support chat. It gets no data about the user.
public final class SupportChatModule: Module {
  public func definition() -> ModuleDefinition {
    Name("SupportChat")

    AsyncFunction("init") { (accountKey: String, appId: String?) in
      if let appId {
        Chat.initialize(accountKey: accountKey, appId: appId)
      } else {
        Chat.initialize(accountKey: accountKey)
      }
    }
    .runOnQueue(.main)

    AsyncFunction("startChat") { (options: ChatOptions) in
      guard let screen = self.appContext?.utilities?.currentViewController() else {
        throw Exceptions.AppContextLost()
      }
      let visit = ChatAPIConfiguration()
      visit.department = options.department
      Chat.instance?.configuration = visit

      let chat = try Messaging.instance.buildUI(
        engines: [ChatEngine.engine()],
        configs: [ChatConfiguration(), MessagingConfiguration()]
      )
      let dismiss = UIAction(title: options.localizedDismissButtonTitle) { [weak chat] _ in chat?.dismiss(animated: true) }
      chat.navigationItem.leftBarButtonItem = UIBarButtonItem(primaryAction: dismiss)
      screen.present(UINavigationController(rootViewController: chat), animated: true)
    }
    .runOnQueue(.main)
  }
}
