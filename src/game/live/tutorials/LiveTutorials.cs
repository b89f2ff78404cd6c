using Brevant.Net;
using Quorix.Pelloma;

namespace Brevant.Live;

/// Knows which lessons the player still needs in a live.
public static class LiveTutorials
{
    /// The player still has to learn how to give something.
    public static bool IsYellTutorial => IsOpen(DividedTutorialFlag.HowToUseGiftItem);

    /// Only lives that go on right now teach anything.
    public static bool IsOpen(DividedTutorialFlag flag) =>
        PellomaCommBase.IsValid()
        && PellomaCommBase.I.IsRealtimeLive
        && UserManager.IsValid()
        && !UserManager.I.IsEndDividedTutorial(flag);
}
