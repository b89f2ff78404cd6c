namespace Engine;

/// <summary>Tweens one after another, or side by side. A tween given to a chain runs only there.</summary>
public sealed class TweenChain : Tween
{
    readonly List<(double Start, Tween Tween)> parts = [];
    double length,
        lastStart;
    int shownRound;
    double shown;

    /// <summary>The chain dies with its target. A tween in it that lost its own target is passed over.</summary>
    public TweenChain(object? target = null)
        : base(0, target) => Ease(Engine.Easing.Linear);

    /// <summary>Adds a tween after everything so far.</summary>
    public TweenChain Append(Tween tween) => Insert(lastStart = length, tween);

    /// <summary>Together with the last appended.</summary>
    public TweenChain Join(Tween tween) => Insert(lastStart, tween);

    public TweenChain Call(Action action) => Append(Tween.Call(0, action));

    TweenChain Insert(double at, Tween tween)
    {
        tween.JoinChain();
        var index = parts.Count;
        while (index > 0 && parts[index - 1].Start > at)
            index--;
        parts.Insert(index, (at, tween));
        length = Math.Max(length, at + tween.DurationInChain);
        return this;
    }

    public TweenChain Wait(float seconds)
    {
        length += seconds;
        return this;
    }

    private protected override double Length => length;

    private protected override void Show(int round, float part)
    {
        if (round < shownRound)
            MoveBack(0);
        for (; shownRound < round; shownRound++)
        {
            Move(IsBackwards(shownRound) ? 0 : length);
            if (LoopKind != LoopKind.BackAndForth)
                MoveBack(0);
        }
        shownRound = round;
        var amount = Easing(part);
        Move(length * (IsBackwards(round) ? 1 - amount : amount));
    }

    bool IsBackwards(int round) => LoopKind == LoopKind.BackAndForth && round % 2 != 0;

    void Move(double to)
    {
        if (to < shown)
            MoveBack(to);
        shown = to;
        foreach (var (start, tween) in parts)
            if (start <= to + 1e-5 && !tween.HasEnded && !tween.HasLostTarget)
                tween.MoveInChain(to - start);
    }

    /// <summary>The last ones first, so that each finds what it left.</summary>
    void MoveBack(double to)
    {
        shown = to;
        for (var i = parts.Count - 1; i >= 0; i--)
            if (!parts[i].Tween.HasLostTarget && parts[i].Start + parts[i].Tween.DurationInChain > to)
                parts[i].Tween.MoveBackInChain(to - parts[i].Start);
    }

    private protected override void EndParts()
    {
        foreach ((_, var tween) in parts)
            tween.End();
    }
}
