using Brevant;
using Sub = MapStateMain.SubTransition;

/// <summary>How many frames a second the map draws: few while the robot is on its way, as many as the player chose while he reads.</summary>
static class FrameRates
{
    const int OnTheWalk = 30;

    public static void Set(Sub sub)
    {
        if (
            sub
            is Sub.Default
                or Sub.Drop
                or Sub.Tent
                or Sub.Facility
                or Sub.MiniGame
                or Sub.Fishing
                or Sub.RegionChange
                or Sub.StaminaTutorial
        )
            Clock.TargetFrameRate = OnTheWalk;
        else
            Read();
    }

    public static void Read() => Clock.TargetFrameRate = SaveData.I.Option.GetFrameRate();
}
