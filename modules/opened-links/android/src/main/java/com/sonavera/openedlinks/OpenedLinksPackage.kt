package com.sonavera.openedlinks

import android.app.Activity
import android.content.Context
import android.content.Intent
import android.os.Bundle
import expo.modules.core.interfaces.Package
import expo.modules.core.interfaces.ReactActivityLifecycleListener
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition
import java.util.concurrent.atomic.AtomicReference

/** The link that the app was last opened with, until JavaScript takes it. */
private val openedLink = AtomicReference<String?>()

private fun noteLinkOf(intent: Intent?) {
  intent?.dataString?.let { openedLink.set(it) }
}

/**
 * Notes each link that opens the app. React Native's own `Linking` module loses those that come
 * while JavaScript starts, and can't tell whether JavaScript has handled a link already. The intent
 * of a restored activity has no link: app.plugin.ts removes it.
 */
class OpenedLinksPackage : Package {
  override fun createReactActivityLifecycleListeners(
    activityContext: Context
  ): List<ReactActivityLifecycleListener> = listOf(LinkListener())
}

private class LinkListener : ReactActivityLifecycleListener {
  override fun onCreate(activity: Activity, savedInstanceState: Bundle?) {
    noteLinkOf(activity.intent)
  }

  override fun onNewIntent(intent: Intent?): Boolean {
    noteLinkOf(intent)
    return false
  }
}

class OpenedLinksModule : Module() {
  override fun definition() = ModuleDefinition {
    Name("SonaveraOpenedLinks")

    Function("take") {
      openedLink.getAndSet(null)
    }
  }
}
