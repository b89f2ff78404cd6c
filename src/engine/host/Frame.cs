namespace Engine;

/// <summary>The moments of a frame, in the order in which the host runs them. Within one, steps run in the order in which they joined.</summary>
internal enum FrameMoment
{
    Events,
    Posted,
    Physics,
    Triggers,
    Updates,
    Tweens,
    Tasks,
    Animators,
    Constraints,
    LateUpdates,
    Layout,
    Drawing,
    EndOfFrame,
    Destructions,
}

internal static class Frame
{
    static readonly List<Action<float>>[] Steps =
    [
        .. Enum.GetValues<FrameMoment>().Select(_ => new List<Action<float>>()),
    ];

    /// <summary>Calls the step in each frame until this host ends. It gets the game time that passed, in `Physics` and `Triggers` that of the fixed step, in `Events` and `Posted` the real one.</summary>
    public static void Join(FrameMoment moment, Action<float> step) => Steps[(int)moment].Add(step);

    public static void Clear()
    {
        foreach (var steps in Steps)
            steps.Clear();
    }

    public static void Run(float seconds)
    {
        Clock.Begin(seconds);
        Run(FrameMoment.Events, Clock.RealDelta);
        Run(FrameMoment.Posted, Clock.RealDelta);
        while (Clock.BeginFixedStep())
        {
            Run(FrameMoment.Physics, Clock.FixedDelta);
            Run(FrameMoment.Triggers, Clock.FixedDelta);
        }
        for (var moment = FrameMoment.Updates; moment <= FrameMoment.Destructions; moment++)
            Run(moment, Clock.Delta);
    }

    static void Run(FrameMoment moment, float seconds)
    {
        foreach (var step in Steps[(int)moment])
            try
            {
                step(seconds);
            }
            catch (Exception error)
            {
                EngineLog.Write(LogKind.Exception, $"{moment} of the frame", error);
            }
    }
}
