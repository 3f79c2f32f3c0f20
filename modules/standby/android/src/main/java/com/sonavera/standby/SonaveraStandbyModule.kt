package com.sonavera.standby

import android.content.BroadcastReceiver
import android.content.Context
import android.content.Intent
import android.content.IntentFilter
import android.media.AudioManager
import android.os.PowerManager
import expo.modules.kotlin.exception.Exceptions
import expo.modules.kotlin.functions.Coroutine
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition
import kotlinx.coroutines.delay

/**
 * What the player needs while nothing sounds: the app keeps running on a locked phone, and learns that
 * the headphones are gone. src/platform/audio/standby.ts says when.
 */
class SonaveraStandbyModule : Module() {
  private val context
    get() = appContext.reactContext ?: throw Exceptions.ReactContextLost()

  private val wakeLock by lazy {
    val power = context.getSystemService(Context.POWER_SERVICE) as PowerManager
    // Without counting, each call replaces the time that was left.
    power.newWakeLock(PowerManager.PARTIAL_WAKE_LOCK, "Sonavera:loading").apply {
      setReferenceCounted(false)
    }
  }

  private val headphonesReceiver = object : BroadcastReceiver() {
    override fun onReceive(context: Context, intent: Intent) {
      sendEvent("headphonesGone")
    }
  }

  override fun definition() = ModuleDefinition {
    Name("SonaveraStandby")

    Events("headphonesGone")

    OnCreate {
      val filter = IntentFilter(AudioManager.ACTION_AUDIO_BECOMING_NOISY)
      context.registerReceiver(headphonesReceiver, filter)
    }

    // A reload of the script replaces this module. A receiver that is left behind would crash the app.
    OnDestroy {
      context.unregisterReceiver(headphonesReceiver)
    }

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
