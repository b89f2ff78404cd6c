namespace Engine;

public readonly struct AnimatorState
{
    readonly ControllerState? state;
    readonly double time;

    internal AnimatorState(ControllerState? state, Motion? motion, double time, bool loops)
    {
        this.state = state;
        this.time = time;
        Motion = motion;
        Loops = loops;
    }

    /// <summary>The `NameId` of its name; 0 when there is no state.</summary>
    public int Id => NameId.Count(Name);
    public string Name => state?.Name ?? "";

    /// <summary>The whole part is the number of loops played, the fraction the place in the motion. It goes on after the end, and an empty state begins at 1.</summary>
    public float NormalisedTime => (float)(Length > 0 ? time / Length : 1 + time);
    public float Length => Motion?.Length ?? 0;
    public bool Loops { get; }

    /// <summary>The motion with the most weight; null for an empty state.</summary>
    public Motion? Motion { get; }

    public bool Is(NameId name) => state?.Is(name) == true;
}
