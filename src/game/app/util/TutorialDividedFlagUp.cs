using Brevant.Net;

namespace Brevant;

/// Tells the server that the user has done a step of the tutorial.
public static class TutorialDividedFlagUp
{
    public static void Request(DividedTutorialFlag flag, Action<TutorialDividedFlagUpResponse>? onSuccess = null)
    {
        var api = new TutorialDividedFlagUpApi { Param = { Flag = flag } };
        api.OnSuccess += onSuccess;
        NetworkManager.I.Request(api);
    }
}
