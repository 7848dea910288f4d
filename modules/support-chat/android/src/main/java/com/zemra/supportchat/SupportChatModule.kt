package com.zemra.supportchat

import expo.modules.kotlin.exception.Exceptions
import expo.modules.kotlin.functions.Queues
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition
import expo.modules.kotlin.records.Field
import expo.modules.kotlin.records.Record
import zendesk.chat.Chat
import zendesk.chat.ChatConfiguration
import zendesk.chat.ChatEngine
import zendesk.classic.messaging.MessagingActivity

class ChatOptions : Record {
  @Field val department: String = ""
}

/** The native support chat. It gets no data about the user. */
class SupportChatModule : Module() {
  override fun definition() = ModuleDefinition {
    Name("SupportChat")

    AsyncFunction("init") { accountKey: String, appId: String? ->
      val context = appContext.reactContext ?: throw Exceptions.ReactContextLost()
      if (appId == null) Chat.INSTANCE.init(context, accountKey) else Chat.INSTANCE.init(context, accountKey, appId)
    }.runOnQueue(Queues.MAIN)

    AsyncFunction("startChat") { options: ChatOptions ->
      Chat.INSTANCE.providers()?.chatProvider()?.setDepartment(options.department, null)
      MessagingActivity.builder()
        .withEngines(ChatEngine.engine())
        .show(appContext.throwingActivity, ChatConfiguration.builder().build())
    }.runOnQueue(Queues.MAIN)
  }
}
