/*
 * Joins the tweens of several objects into one chain with its own delays and loops. On creation it
 * takes control of its members, which stops them and keeps them from starting when they become
 * active; it gives control back when destroyed. `Play` puts the members back to their starts and
 * builds the chain anew.
 */
namespace Brevant;

/// <summary>Plays tweens of any objects one after another, or together. They no longer run by themselves.</summary>
public class TweenSequence : Component
{
    [Serializable]
    public class TweenParam
    {
        public TweenBase? tween;

        /// <summary>Plays together with the tween before.</summary>
        public bool isJoin;
    }

    public TweenParam[] tweeens = [];
    public float delayBefore;
    public float delayAfter;
    public int loopNum = 1;
    public LoopKind loopType;

    Tween? sequence;

    [NonSerialized]
    int controlCount;

    IEnumerable<TweenBase> Members => from member in tweeens where member.tween.Exists() select member.tween;

    protected override void OnCreated()
    {
        foreach (var tween in Members)
        {
            tween.SetControl(true);
            // `Play` restores the start value, so it must be noted by now, also for a member that
            // hasn't been created yet.
            tween.Init();
        }
    }

    protected override void OnDestroyed()
    {
        Stop();
        foreach (var tween in Members)
            tween.SetControl(false);
    }

    protected override void OnEnabled()
    {
        if (controlCount <= 0)
            Play();
    }

    protected override void OnDisabled()
    {
        if (controlCount <= 0)
            Stop();
    }

    public Tween Play()
    {
        Stop();
        // All members go back first, so that one late in the chain doesn't wait in its end
        // position from the last run.
        foreach (var tween in Members)
            tween.OnStart();
        var chain = new TweenChain(this).Wait(delayBefore);
        foreach (var member in tweeens)
        {
            if (!member.tween.Exists())
                continue;
            if (member.isJoin)
                chain.Join(member.tween.GetSequence());
            else
                chain.Append(member.tween.GetSequence());
        }
        return sequence = chain.Wait(delayAfter).Loops(loopNum, loopType);
    }

    public void Stop()
    {
        sequence?.Kill();
        sequence = null;
    }

    /// <summary>
    /// Counts the controllers: above 0, `OnEnabled` and `OnDisabled` leave the sequence alone. A
    /// call with true needs a later one with false.
    /// </summary>
    public void SetControl(bool isEnable)
    {
        controlCount += isEnable ? 1 : -1;
        if (isEnable)
            Stop();
    }
}
