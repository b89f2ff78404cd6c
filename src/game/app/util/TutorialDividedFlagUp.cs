using Brevant.Net;

namespace Brevant;

public class TutorialDividedFlagUpParam
{
    public DividedTutorialFlag Flag;
    public Action<TutorialDividedFlagUpResponse>? OnSuccess;

    /// <summary>Runs after a refusal too, for whoever waits to go on.</summary>
    public Action? OnOver;
}

/// <summary>Tells the server that the user has had a lesson, or done a step of one. Call it at the lesson's end: who closes the game in the middle gets it again.</summary>
public static class TutorialDividedFlagUp
{
    public static void Request(TutorialDividedFlagUpParam param, bool isBlockUI = true)
    {
        var api = new TutorialDividedFlagUpApi { Param = { Flag = param.Flag } };
        api.OnSuccess += response =>
        {
            UserManager.I.ApplyUser(response.User);
            param.OnSuccess?.Invoke(response);
        };
        api.WhenOver(() => param.OnOver?.Invoke());
        NetworkManager.I.Request(api, isBlockUI);
    }
}
