using Brevant.Net;
using Quorix.Pelloma;

namespace Brevant.Live;

/// <summary>Knows which lessons the player still needs in a live.</summary>
public static class LiveTutorials
{
    /// <summary>The player still has to learn how to give something.</summary>
    public static bool IsYellTutorial => IsOpen(DividedTutorialFlag.HowToUseGiftItem);

    /// <summary>Only lives that go on right now teach anything.</summary>
    public static bool IsOpen(DividedTutorialFlag flag) =>
        PellomaCommBase.IsValid()
        && PellomaCommBase.I.IsRealtimeLive
        && UserManager.IsValid()
        && !UserManager.I.IsEndDividedTutorial(flag);
}
