namespace Engine;

/// <summary>A state on its way through its motion.</summary>
internal struct PlayedState(AnimatorController controller, ControllerState? state)
{
    const double Rounding = 1e-5;

    /// <summary>The number of the next event, counted through all loops.</summary>
    int nextEvent;

    public readonly ControllerState? State => state;
    public double Time { get; private set; }
    public readonly Motion? Motion => state is null ? null : controller.MotionOf(state);
    public readonly AnimatorState Snapshot => new(state, Motion, Time, Loops);
    readonly bool Loops => state?.Loops ?? Motion?.Loops ?? false;
    public readonly float Place => Motion?.Place(Time, Loops) ?? 0;
    public readonly float Way => (Motion?.Speed ?? 0) * (state?.Speed ?? 0);

    /// <summary>Seconds since the end of the first loop; negative before it.</summary>
    public readonly double SinceEnd => Time - (Motion?.Length ?? 0) + Rounding;

    public void GoTo(double seconds)
    {
        Time = Math.Max(0, seconds);
        nextEvent = 0;
        while (EventTime(nextEvent) < Time - Rounding)
            nextEvent++;
    }

    /// <summary>Tells each event that it reaches.</summary>
    public void Advance(double seconds, List<MotionEvent> events)
    {
        seconds *= state?.Speed ?? 1;
        if (seconds < 0)
        {
            GoTo(Time + seconds);
            return;
        }
        Time += seconds;
        for (; EventTime(nextEvent) <= Time + Rounding; nextEvent++)
            events.Add(Motion!.Events[nextEvent % Motion.Events.Count].Event);
    }

    /// <summary>The time of an event, counted through all loops; infinity when there is no such event.</summary>
    readonly double EventTime(int index)
    {
        if (Motion is not { Events.Count: > 0 and var count } motion)
            return double.PositiveInfinity;
        if (index < count)
            return motion.Events[index].Time;
        return Loops && motion.Length > 0
            ? index / count * (double)motion.Length + motion.Events[index % count].Time
            : double.PositiveInfinity;
    }
}
