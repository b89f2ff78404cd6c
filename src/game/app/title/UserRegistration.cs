using Brevant.Net;

namespace Brevant;

public static class UserRegistration
{
    /// Makes the user; his token comes with the answer. What is wrong with the name is told by the request layer, and the player may try again.
    public static void Register(string name, Action onSuccess)
    {
        var api = new UserRegisterApi { Param = { Name = name, Ud = AppNativeUtil.GetDeviceId() } };
        api.OnSuccess += _ => onSuccess();
        NetworkManager.I.Request(api);
    }
}
