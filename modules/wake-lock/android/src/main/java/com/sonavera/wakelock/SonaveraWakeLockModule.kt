package com.sonavera.wakelock

import android.content.Context
import android.os.PowerManager
import expo.modules.kotlin.exception.Exceptions
import expo.modules.kotlin.functions.Coroutine
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition
import kotlinx.coroutines.delay

/** Keeps the app running on a locked phone while no sound does. src/platform/audio says when. */
class SonaveraWakeLockModule : Module() {
  private val wakeLock by lazy {
    val context = appContext.reactContext ?: throw Exceptions.ReactContextLost()
    val power = context.getSystemService(Context.POWER_SERVICE) as PowerManager
    // Without counting, each call replaces the time that was left.
    power.newWakeLock(PowerManager.PARTIAL_WAKE_LOCK, "Sonavera:loading").apply {
      setReferenceCounted(false)
    }
  }

  override fun definition() = ModuleDefinition {
    Name("SonaveraWakeLock")

    Function("hold") { milliseconds: Double ->
      wakeLock.acquire(milliseconds.toLong())
    }

    Function("release") {
      if (wakeLock.isHeld) wakeLock.release()
    }

    // JavaScript's own timers pause in the background.
    AsyncFunction("wait") Coroutine { milliseconds: Double ->
      delay(milliseconds.toLong())
    }
  }
}
