using System.Numerics;

namespace Engine;

/// <summary>
/// A value on its way from here to there, once a frame between the updates and the tasks. It dies with its target; a target that is only switched off doesn't stop it.
/// The default easing is `OutQuad`. The starting value is read when the tween really begins, after its delay or in its turn of a chain.
/// </summary>
public class Tween : IWait
{
    const double Rounding = 1e-5;

    /// <summary>The shortest length of a round: with none at all, an endless loop would never leave its frame.</summary>
    const double ShortestRound = 0.01;

    readonly object? target;
    readonly IDestroyable? mortal;
    readonly double seconds;
    double delay;

    /// <summary>The number of loops; negative loops for ever.</summary>
    int rounds = 1;
    bool isInRealTime;
    Action? started,
        completed,
        killed;

    readonly int birth = Clock.FrameCount;

    /// <summary>Seconds since the end of its delay.</summary>
    double place;
    bool hasBegun,
        isPaused,
        hasEnded;

    private protected Tween(float seconds, object? target)
    {
        this.seconds = Math.Max(0, seconds);
        this.target = target;
        mortal = target as IDestroyable;
        Tweens.Add(this);
    }

    public static Tween Value(float from, float to, float seconds, Action<float> set, object? target = null) =>
        new NumberTween(null, set, to, seconds, target).StartAt(new Vector4(from));

    public static Tween Value(Color from, Color to, float seconds, Action<Color> set, object? target = null) =>
        new ColorTween(null, set, to, seconds, target).StartAt(ColorTween.Numbers(from));

    public static Tween To(Func<float> get, Action<float> set, float to, float seconds, object? target = null) =>
        new NumberTween(get, set, to, seconds, target);

    public static Tween Call(float afterSeconds, Action action, object? target = null, bool inRealTime = false) =>
        new Tween(afterSeconds, target).InRealTime(inRealTime).OnComplete(action);

    public static void KillAll(object target, bool complete = false) => Tweens.KillAll(target, complete);

    public Tween Delay(float seconds)
    {
        delay = seconds;
        place = -seconds;
        return this;
    }

    /// <summary>Sets the number of loops. -1 loops for ever, which in a chain means once.</summary>
    public Tween Loops(int count, LoopKind kind = LoopKind.Restart)
    {
        rounds = count == 0 ? 1 : count;
        LoopKind = kind;
        return this;
    }

    public Tween Ease(Easing easing) => Ease(Easings.Of(easing));

    public Tween Ease(Curve curve) => Ease(curve.At);

    public Tween Ease(Func<float, float> curve)
    {
        Easing = curve;
        return this;
    }

    public Tween InRealTime(bool realTime = true)
    {
        isInRealTime = realTime;
        return this;
    }

    public Tween OnStart(Action action) => Add(ref started, action);

    /// <summary>The action runs only when the tween ran to its end.</summary>
    public Tween OnComplete(Action action) => Add(ref completed, action);

    /// <summary>The action runs when the tween is over, however it ended.</summary>
    public Tween OnKill(Action action) => Add(ref killed, action);

    Tween Add(ref Action? actions, Action action)
    {
        actions += action;
        return this;
    }

    public bool IsPlaying => !hasEnded && !isPaused;
    public bool KeepWaiting => !hasEnded;

    public void Pause() => isPaused = true;

    public void Resume() => isPaused = false;

    /// <summary>Ends it. With `complete` it jumps to its end values and `OnComplete` runs, inside this call.</summary>
    public void Kill(bool complete = false)
    {
        if (hasEnded)
            return;
        if (complete)
            Finish(rounds < 0 ? RoundAt(Math.Max(0, place)) : rounds - 1);
        else
            End();
    }

    /// <summary>Jumps to this many seconds after the delay and goes on from there. No actions run for what it skips.</summary>
    public void GoTo(float seconds)
    {
        Prepare();
        hasBegun = true;
        place = Math.Max(0, rounds < 0 ? seconds : Math.Min(seconds, Length * rounds));
        ShowPlace(rounds < 0 ? RoundAt(place) : Math.Min(RoundAt(place), rounds - 1));
    }

    internal bool HasEnded => hasEnded;
    internal bool HasLostTarget => mortal is { IsDestroyed: true };
    internal bool IsInChain { get; private set; }

    internal double DurationInChain => delay + Length * rounds;
    private protected LoopKind LoopKind { get; private set; }
    private protected Func<float, float> Easing { get; private set; } = Easings.Of(Engine.Easing.OutQuad);

    /// <summary>Seconds of one round.</summary>
    private protected virtual double Length => seconds;

    internal bool IsFor(object thing) => target == thing;

    internal void JoinChain()
    {
        IsInChain = true;
        rounds = Math.Max(1, rounds);
    }

    internal void Advance()
    {
        if (HasLostTarget)
            End();
        else if (!isPaused)
            // one that was made in this frame begins with it
            MoveTo(
                place
                    + (
                        birth == Clock.FrameCount ? 0
                        : isInRealTime ? Clock.RealDelta
                        : Clock.Delta
                    )
            );
    }

    /// <summary>Moves it on to this many seconds after its turn in the chain began.</summary>
    internal void MoveInChain(double seconds) => MoveTo(seconds - delay);

    internal void MoveBackInChain(double seconds)
    {
        if (!hasBegun)
            return;
        hasEnded = false;
        if (seconds > delay)
        {
            GoTo((float)(seconds - delay));
            return;
        }
        // The value is again what it was before the tween began.
        Show(0, 0);
        place = -delay;
        hasBegun = false;
    }

    void MoveTo(double to)
    {
        place = to;
        if (to < -Rounding)
            return;
        Begin();
        if (rounds > 0 && to >= Length * rounds - Rounding)
            Finish(rounds - 1);
        else
            ShowPlace(RoundAt(to));
    }

    double Round => rounds < 0 ? Math.Max(Length, ShortestRound) : Length;

    int RoundAt(double to) => Round == 0 ? 0 : (int)((to + Rounding) / Round);

    void ShowPlace(int round) => Show(round, Length == 0 ? 1 : (float)Math.Clamp(place / Round - round, 0, 1));

    void Begin()
    {
        if (hasBegun)
            return;
        hasBegun = true;
        Prepare();
        started?.Invoke();
    }

    void Finish(int lastRound)
    {
        Begin();
        if (hasEnded)
            return;
        Show(lastRound, 1);
        if (hasEnded)
            return;
        hasEnded = true;
        EndParts();
        completed?.Invoke();
        killed?.Invoke();
    }

    internal void End()
    {
        if (hasEnded)
            return;
        hasEnded = true;
        EndParts();
        killed?.Invoke();
    }

    /// <summary>Reads the starting value, once.</summary>
    private protected virtual void Prepare() { }

    /// <summary>`part` runs from 0 to 1 in each round.</summary>
    private protected virtual void Show(int round, float part) { }

    private protected virtual void EndParts() { }
}

public enum LoopKind
{
    Restart,
    BackAndForth,
    Continue,
}
