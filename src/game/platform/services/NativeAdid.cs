/*
 * Sends the user's id, the Android application object and a build mode to a Java helper, inside
 * NativeLog.Try; the public entry fixes the mode to RELEASE.
 */
namespace QuorixNative;

/// <summary>Tells the in-house library who plays on this device.</summary>
public static class NativeAdid
{
    public static void SendIdfaOrAdidWithUid(string userId) =>
        NativeAdidAndroid.SendIdfaOrAdidWithUid(userId, debugFlg: false);
}

static class NativeAdidAndroid
{
    public static void SendIdfaOrAdidWithUid(string userId, bool debugFlg) =>
        NativeLog.Try(() =>
        {
            // The dollar sign is how Java names a class nested in another, here within AdidHelper.
            using var modes = new PhoneClass("jp.quorix.libs.adid.AdidHelper$BuildMode");
            using var mode = modes.Get<PhoneObject>(debugFlg ? "DEBUG" : "RELEASE");
            using var application = NativeBridge.CurrentActivity.Call<PhoneObject>("getApplication");
            NativeBridge.GetQuorixLibClass("adid.AdidHelper").Call("sendAdidWithUid", application, userId, mode);
        });
}
