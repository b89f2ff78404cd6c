namespace Brevant;

/// Moves one value of its object whenever that becomes active, as the template says. Each run begins where the value stood first.
public abstract class TweenBase : Component
{
    public string id = "";
    public float delayBefore;
    public float duration = 1;
    public float delayAfter;

    /// How often the tween runs, its delays included; -1 means for ever.
    public int loopNum = 1;
    public LoopKind loopType;
    public Curve curve = Curve.Line(0, 0, 1, 1);

    Tween? sequence;

    [NonSerialized]
    bool isInit;

    /// Number of sequences that control the tween: then it doesn't run by itself.
    [NonSerialized]
    int controlCount;

    /// Remembers where the value stands.
    protected virtual void OnAwake() { }

    /// Puts the value back to where `OnAwake` found it.
    protected virtual void OnStartTween() { }

    protected abstract Tween GetTween();

    protected override void OnCreated() => Init();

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

    protected override void OnDestroyed() => Stop();

    public void Init()
    {
        if (isInit)
            return;
        isInit = true;
        OnAwake();
    }

    public void OnStart() => OnStartTween();

    public Tween GetSequence() =>
        new TweenChain(this).Wait(delayBefore).Append(GetTween().Ease(curve)).Wait(delayAfter).Loops(loopNum, loopType);

    /// Stops the tween at its current value.
    public void Stop()
    {
        sequence?.Kill();
        sequence = null;
    }

    /// Takes the place where the value stands now as its new beginning.
    public void Reset()
    {
        isInit = true;
        OnAwake();
        if (Active)
            OnEnabled();
    }

    public void SetControl(bool isEnable)
    {
        controlCount += isEnable ? 1 : -1;
        if (isEnable)
            Stop();
    }

    void Play()
    {
        Stop();
        OnStartTween();
        sequence = GetSequence();
    }
}
