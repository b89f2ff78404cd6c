/*
 * Hands a user's id to the native plugin unchanged.
 */
using QuorixNative;

namespace Brevant;

public static class AppAdid
{
    public static void SendIdfaOrAdidWithUid(string userId) => NativeAdid.SendIdfaOrAdidWithUid(userId);
}
