using Brevant;

/// <summary>How many frames a second the map draws: few while the robot walks, as many as the player chose while he reads.</summary>
static class FrameRates
{
    const int OnTheWalk = 30;

    public static void Walk() => Clock.TargetFrameRate = OnTheWalk;

    public static void Read() => Clock.TargetFrameRate = SaveData.I.Option.GetFrameRate();
}
