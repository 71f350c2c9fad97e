package com.example.backgroundwork

import android.app.Notification
import android.app.PendingIntent
import android.app.Service
import android.content.Context
import android.content.Intent
import android.content.pm.ServiceInfo
import android.os.IBinder
import androidx.core.app.NotificationChannelCompat
import androidx.core.app.NotificationCompat
import androidx.core.app.NotificationManagerCompat
import androidx.core.app.ServiceCompat

private const val CHANNEL = "background-work"
private const val NOTIFICATION = 4100
private const val TITLE = "title"
private const val TEXT = "text"

/** While it runs, Android doesn't freeze the app, and shows a notification. */
class WorkService : Service() {
  private var isRunning = false

  override fun onStartCommand(intent: Intent?, flags: Int, startId: Int): Int {
    if (!isRunning) {
      try {
        val notification = createNotification(intent)
        val type = ServiceInfo.FOREGROUND_SERVICE_TYPE_CONNECTED_DEVICE
        ServiceCompat.startForeground(this, NOTIFICATION, notification, type)
        isRunning = true
      } catch (refusal: RuntimeException) {
        // The app is in the background already, or has no permission for Bluetooth.
        stopSelf()
      }
    }
    // Without the app there is nothing to do.
    return START_NOT_STICKY
  }

  override fun onBind(intent: Intent?): IBinder? = null

  private fun createNotification(intent: Intent?): Notification {
    val title = intent?.getStringExtra(TITLE)
    val channel = NotificationChannelCompat.Builder(CHANNEL, NotificationManagerCompat.IMPORTANCE_LOW)
      .setName(title)
      .setShowBadge(false)
      .build()
    NotificationManagerCompat.from(this).createNotificationChannel(channel)
    val opening = packageManager.getLaunchIntentForPackage(packageName)?.let {
      PendingIntent.getActivity(this, 0, it, PendingIntent.FLAG_IMMUTABLE)
    }
    return NotificationCompat.Builder(this, CHANNEL)
      .setSmallIcon(findIcon())
      .setContentTitle(title)
      .setContentText(intent?.getStringExtra(TEXT))
      .setContentIntent(opening)
      .setOngoing(true)
      .build()
  }

  /** As the app's other notifications have it. */
  private fun findIcon(): Int =
    resources.getIdentifier("notification_icon", "drawable", packageName)
      .takeIf { it != 0 } ?: applicationInfo.icon

  companion object {
    fun createIntent(context: Context, title: String, text: String): Intent =
      Intent(context, WorkService::class.java).putExtra(TITLE, title).putExtra(TEXT, text)
  }
}
