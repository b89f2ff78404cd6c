using Brevant.Net;
using QuorixNative;

namespace Brevant;

public static class UserRegistration
{
    /// <summary>
    /// Makes the user; his token comes with the answer. What is wrong with the name is told by the request layer, and the player may try again.
    /// `onAnswer` comes before that, whatever the answer is.
    /// </summary>
    public static void Register(string name, Action onSuccess, Action? onAnswer = null)
    {
        var api = new UserRegisterApi { Param = { Name = name, Ud = AppNativeUtil.GetDeviceId() } };
        api.OnResponse += _ => onAnswer?.Invoke();
        api.OnSuccess += response =>
        {
            RequestNativeAsset(response.Token);
            onSuccess();
        };
        NetworkManager.I.Request(api);
    }

    /// <summary>The in-house library fetches its own files as this user.</summary>
    public static void RequestNativeAsset(string? token)
    {
        if (string.IsNullOrEmpty(token))
            return;
        NativeAsset.Init(token, ServerSetting.ApiBaseUrl);
        NativeAsset.GetNativeAsset("Gravlax");
    }
}
