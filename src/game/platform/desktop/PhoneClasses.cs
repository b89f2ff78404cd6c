/*
 * Ties the names of phone classes to the desktop types that stand in for them, and hands each pair
 * to Phone.Register. Game code then asks for a class by its phone name:
 * NativeLocalNotificationAndroid opens "engine.NotificationCenter" and so reaches
 * NotificationCenter. Callers name the methods as text too, such as "cancelAllShown" for
 * CancelAllShown, so the compiler doesn't notice when a renamed public method no longer fits its
 * callers.
 */
namespace Brevant.DesktopPhone;

/// <summary>The classes that a phone would bring, written for a desktop: they do the real thing where there is one, and a believable thing where there is none.</summary>
public static class PhoneClasses
{
    /// <summary>
    /// A key must match the caller's text exactly, with a $ before a nested class, while the C#
    /// type may be called otherwise: "java.lang.System" leads to JavaSystem. A key written twice
    /// raises no error; the later type wins. Types that the game only receives as results, such as
    /// PhoneList from PackageManager, need no entry.
    /// </summary>
    static readonly Dictionary<string, Type> Classes = new()
    {
        ["engine.PlayerActivity"] = typeof(PlayerActivity),
        ["engine.NotificationCenter"] = typeof(NotificationCenter),
        ["java.lang.System"] = typeof(JavaSystem),
        ["android.util.Log"] = typeof(Log),
        ["android.os.Build"] = typeof(Build),
        ["android.os.Build$VERSION"] = typeof(BuildVersion),
        ["android.os.Build$VERSION_CODES"] = typeof(BuildVersionCodes),
        ["android.os.BatteryManager"] = typeof(BatteryManager),
        ["android.net.Uri"] = typeof(PhoneUri),
        ["android.content.Context"] = typeof(Context),
        ["android.content.Intent"] = typeof(Intent),
        ["android.content.IntentFilter"] = typeof(IntentFilter),
        ["android.content.ClipData"] = typeof(ClipData),
        ["android.content.pm.PackageManager"] = typeof(PackageManager),
        ["android.content.pm.ApplicationInfo"] = typeof(ApplicationInfo),
        ["com.google.android.play.core.review.ReviewManagerFactory"] = typeof(ReviewManagerFactory),
        ["jp.quorix.brevant.BuildConfig"] = typeof(BuildConfig),
        ["jp.quorix.app.activity.StartParameter"] = typeof(StartParameter),
        ["jp.quorix.libs.logger.Logger"] = typeof(Logger),
        ["jp.quorix.libs.adid.AdidHelper"] = typeof(AdidHelper),
        ["jp.quorix.libs.adid.AdidHelper$BuildMode"] = typeof(AdidHelper.BuildMode),
        ["jp.quorix.libs.network.NetworkHelper"] = typeof(NetworkHelper),
        ["jp.quorix.libs.Cookie"] = typeof(Cookie),
        ["jp.quorix.libs.AssetServiceManager"] = typeof(AssetServiceManager),
        ["jp.quorix.location.LocationController"] = typeof(LocationController),
        ["jp.quorix.common.RuntimePermissionManager"] = typeof(RuntimePermissionManager),
        ["jp.quorix.common.RuntimePermissionRequest"] = typeof(RuntimePermissionRequest),
        ["jp.quorix.imagepicker.ImagePicker"] = typeof(ImagePicker),
        ["jp.quorix.imagepicker.BitmapLoader"] = typeof(BitmapLoader),
        ["jp.quorix.imageutility.ImageUtility"] = typeof(ImageUtility),
        ["jp.quorix.share.ShareHelper"] = typeof(ShareHelper),
        ["jp.quorix.jov.line.LineClient"] = typeof(LineClient),
        ["jp.quorix.jov.facebook.FacebookClient"] = typeof(FacebookClient),
        ["jp.quorix.jov.twitter.TwitterClient"] = typeof(TwitterClient),
        ["jp.quorix.siwa.SiwaClient"] = typeof(SiwaClient),
        ["jp.quorix.tamiro.ProxyGetter"] = typeof(ProxyGetter),
        ["com.parlo.quorixextension.AndroidAudioManagerHelper"] = typeof(AudioManagerHelper),
        ["jp.quorix.statusbar.StatusBarUtility"] = typeof(StatusBarUtility),
    };

    /// <summary>Call it before anything of the platform is used.</summary>
    public static void Register()
    {
        // Only the types are handed over; no instance is made here.
        foreach (var (name, type) in Classes)
            Phone.Register(name, type);
    }
}
