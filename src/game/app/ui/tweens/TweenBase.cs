namespace Brevant;

/// <summary>Moves one value of its object whenever that becomes active, as the template says. Each run begins where the value stood first.</summary>
public abstract class TweenBase : Component
{
    public string id = "";
    public float delayBefore;
    public float duration = 1;
    public float delayAfter;

    /// <summary>How often the tween runs, its delays included; -1 means for ever.</summary>
    public int loopNum = 1;
    public LoopKind loopType;
    public Curve curve = Curve.Line(0, 0, 1, 1);

    Tween? sequence;

    [NonSerialized]
    bool isInit;

    /// <summary>Number of sequences that control the tween: then it doesn't run by itself.</summary>
    [NonSerialized]
    int controlCount;

    /// <summary>Remembers where the value stands.</summary>
    protected virtual void OnAwake() { }

    /// <summary>Puts the value back to where `OnAwake` found it.</summary>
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

    /// <summary>Stops the tween at its current value.</summary>
    public void Stop()
    {
        sequence?.Kill();
        sequence = null;
    }

    /// <summary>Takes the place where the value stands now as its new beginning.</summary>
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
