namespace Engine;

/// <summary>The engine's clocks. They come from outside, so a test steps them by hand. All stay the same within a frame.</summary>
public static class Clock
{
    static double gameTime,
        stepTime;
    static bool inFixedStep;

    public static int FrameCount { get; private set; }

    /// <summary>Game time: it follows `Scale`, and stands still at 0. In fixed steps it is that of the step.</summary>
    public static float Time => (float)ExactTime;
    internal static double ExactTime => inFixedStep ? stepTime : gameTime;
    public static float Delta { get; private set; }

    /// <summary>Real seconds since the start, also those for which the game was minimised or the machine slept.</summary>
    public static double RealTime { get; private set; }

    /// <summary>Real seconds of the frame, without the time for which nobody saw the game.</summary>
    public static float RealDelta { get; private set; }
    public static float Scale { get; set; } = 1;
    public static float FixedDelta { get; set; } = 0.02f;

    /// <summary>Longer frames count as this long for game time.</summary>
    public static float MaximumDelta { get; set; } = 1 / 3f;
    public static int TargetFrameRate { get; set; } = 60;

    /// <summary>How much of the next fixed step has passed, 0 to 1.</summary>
    internal static float StepPart => (float)Math.Clamp((gameTime - stepTime) / FixedDelta, 0, 1);

    internal static void Reset()
    {
        gameTime = stepTime = RealTime = 0;
        FrameCount = 0;
        Delta = RealDelta = 0;
        Scale = 1;
        FixedDelta = 0.02f;
        MaximumDelta = 1 / 3f;
        TargetFrameRate = 60;
    }

    /// <summary>Lets so many seconds pass in which nobody saw the game, and no frame came.</summary>
    internal static void StayAway(double seconds) => RealTime += seconds;

    /// <summary>A new frame, this many seconds after the last one.</summary>
    internal static void Begin(float seconds)
    {
        FrameCount++;
        RealDelta = seconds;
        RealTime += seconds;
        Delta = MathF.Min(seconds, MaximumDelta) * Scale;
        gameTime += Delta;
    }

    /// <summary>True as long as another fixed step fits into the game's time; it has begun then.</summary>
    internal static bool BeginFixedStep()
    {
        inFixedStep = stepTime + FixedDelta <= gameTime + 1e-6;
        if (inFixedStep)
            stepTime += FixedDelta;
        return inFixedStep;
    }
}
