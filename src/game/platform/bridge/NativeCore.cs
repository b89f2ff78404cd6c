/*
 * Passes questions about the start links to a single object on the phone's side. NativeCore is the
 * public face, and NativeCoreAndroid makes the calls inside NativeLog.Try, so a failure is logged
 * and the caller gets an empty text or an unchanged state.
 */
namespace QuorixNative;

/// <summary>What the game was started with: the links that opened it, by their scheme. Empty without one.</summary>
public static class NativeCore
{
    public static string GetStartParam() => NativeCoreAndroid.GetStartParam();

    public static string GetStartParam(string scheme) => NativeCoreAndroid.GetStartParam(scheme);

    public static void ResetStartParam(string scheme) => NativeCoreAndroid.ResetStartParam(scheme);

    public static void ResetStartParams() => NativeCoreAndroid.ResetStartParams();
}

static class NativeCoreAndroid
{
    /// <summary>
    /// Use it only inside Try, because the first use calls the phone and may throw. After a failure
    /// the field is still null, so the next call searches again.
    /// </summary>
    static PhoneObject StartParam => field ??= FindStartParam();

    public static string GetStartParam() => NativeLog.Try(() => StartParam.Call<string>("getDefaultSchemeParam"), "");

    public static string GetStartParam(string scheme) =>
        NativeLog.Try(() => StartParam.Call<string>("getStartParam", scheme), "");

    public static void ResetStartParam(string scheme) => NativeLog.Try(() => StartParam.Call("remove", scheme));

    public static void ResetStartParams() => NativeLog.Try(() => StartParam.Call("clear"));

    static PhoneObject FindStartParam()
    {
        // Only the class handle is disposed; the instance it returned is kept by StartParam.
        using var parameters = new PhoneClass("jp.quorix.app.activity.StartParameter");
        return parameters.Call<PhoneObject>("getInstance");
    }
}
