namespace Engine;

/// The engine's clocks. They come from outside, so a test steps them by hand. All stay the same within a frame.
public static class Clock
{
    static double gameTime,
        stepTime;
    static bool inFixedStep;

    public static int FrameCount { get; private set; }

    /// Game time: it follows `Scale`, and stands still at 0. In fixed steps it is that of the step.
    public static float Time => (float)ExactTime;
    internal static double ExactTime => inFixedStep ? stepTime : gameTime;
    public static float Delta { get; private set; }

    /// Real seconds since the start, while minimised too.
    public static double RealTime { get; private set; }

    /// Real seconds of the frame, without the time spent minimised.
    public static float RealDelta { get; private set; }
    public static float Scale { get; set; } = 1;
    public static float FixedDelta { get; set; } = 0.02f;

    /// Longer frames count as this long for game time.
    public static float MaximumDelta { get; set; } = 1 / 3f;
    public static int TargetFrameRate { get; set; } = 60;

    /// How much of the next fixed step has passed, 0 to 1.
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

    /// A new frame, this many seconds after the last one; `away` is the time spent minimised before it.
    internal static void Begin(float seconds, double away = 0)
    {
        FrameCount++;
        RealDelta = seconds;
        RealTime += seconds + away;
        Delta = MathF.Min(seconds, MaximumDelta) * Scale;
        gameTime += Delta;
    }

    /// True as long as another fixed step fits into the game's time; it has begun then.
    internal static bool BeginFixedStep()
    {
        inFixedStep = stepTime + FixedDelta <= gameTime + 1e-6;
        if (inFixedStep)
            stepTime += FixedDelta;
        return inFixedStep;
    }
}
