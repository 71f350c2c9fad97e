package com.example.backgroundwork

import android.content.Intent
import com.facebook.react.bridge.Arguments
import com.facebook.react.bridge.ReactContext
import com.facebook.react.jstasks.HeadlessJsTaskConfig
import com.facebook.react.jstasks.HeadlessJsTaskContext
import expo.modules.kotlin.exception.Exceptions
import expo.modules.kotlin.functions.Queues
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition

/** Lets the app and its timers go on in the background. */
class BackgroundWorkModule : Module() {
  private val context: ReactContext
    get() = runtime.reactContext ?: throw Exceptions.ReactContextLost()

  /** React Native pauses the app's timers in the background unless a task is under way there. */
  private var task: Int? = null

  override fun definition() = ModuleDefinition {
    Name("BackgroundWork")

    AsyncFunction("start") { taskName: String, title: String, text: String ->
      // Not `startForegroundService`: Android would end the app if `stop` came before the notification.
      context.startService(WorkService.createIntent(context, title, text))
      if (task == null) {
        val config = HeadlessJsTaskConfig(taskName, Arguments.createMap(), isAllowedInForeground = true)
        task = HeadlessJsTaskContext.getInstance(context).startTask(config)
      }
    }.runOnQueue(Queues.MAIN)

    AsyncFunction("stop") {
      context.stopService(Intent(context, WorkService::class.java))
      task?.let { HeadlessJsTaskContext.getInstance(context).finishTask(it) }
      task = null
    }.runOnQueue(Queues.MAIN)

    OnDestroy {
      runtime.reactContext?.let { it.stopService(Intent(it, WorkService::class.java)) }
    }
  }
}
