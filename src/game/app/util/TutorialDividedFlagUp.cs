using Brevant.Net;

namespace Brevant;

public class TutorialDividedFlagUpParam
{
    public DividedTutorialFlag Flag;
    public Action<TutorialDividedFlagUpResponse>? OnSuccess;
}

/// <summary>Tells the server that the user has done a step of the tutorial.</summary>
public static class TutorialDividedFlagUp
{
    public static void Request(TutorialDividedFlagUpParam param)
    {
        var api = new TutorialDividedFlagUpApi { Param = { Flag = param.Flag } };
        api.OnSuccess += param.OnSuccess;
        NetworkManager.I.Request(api);
    }
}
