package com.example.pagedata

import android.content.Context
import android.graphics.Bitmap
import android.view.View
import android.view.ViewGroup
import android.webkit.PermissionRequest
import androidx.core.view.children
import com.facebook.react.views.view.ReactViewGroup
import com.reactnativecommunity.webview.RNCWebChromeClient
import com.reactnativecommunity.webview.RNCWebView
import expo.modules.core.interfaces.DoNotStrip

/**
 * Denies the camera and the microphone to the web page inside. Expo finds the constructor by reflection;
 * without the annotation, release builds would leave it out.
 */
class PageGuard @DoNotStrip constructor(context: Context) : ReactViewGroup(context) {
  /** By now the web view has its properties, some of which bring the library's own client along. */
  override fun onAttachedToWindow() {
    super.onAttachedToWindow()
    guard(this)
  }

  private fun guard(view: View) {
    when (view) {
      is RNCWebView -> view.webChromeClient = StrictClient(view)
      is ViewGroup -> view.children.forEach(::guard)
    }
  }
}

/** The library's client says yes to every page as soon as the app itself may use the camera. */
private class StrictClient(view: RNCWebView) : RNCWebChromeClient(view) {
  init {
    setHasOnOpenWindowEvent(true)
  }

  override fun onPermissionRequest(request: PermissionRequest) = request.deny()

  /** As the library does: without a picture, some systems crash on pages with a film. */
  override fun getDefaultVideoPoster(): Bitmap = Bitmap.createBitmap(50, 50, Bitmap.Config.ARGB_8888)
}
