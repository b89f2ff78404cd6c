/// <summary>
/// Shows a splash object once the sink rate reaches a threshold, and keeps it at the given height
/// while it is visible. `Suspend` notes whether the splash was on before it hides it, and `Resume`
/// puts that state back, so the two are called as a pair. Without a template no splash is made and
/// the calls change nothing.
/// </summary>
public interface ISinkEffectController
{
    void Update(float sinkRate, float height);
    void ActivateSinkEffect(bool isActive);

    /// <summary>Hides the effect until `Resume`, whatever the water does.</summary>
    void Suspend();
    void Resume();
}

/// <summary>The splash around a robot that is nearly under water.</summary>
public class MapMoveEffectController(SceneObject? template, Transform root) : ISinkEffectController
{
    const float ShownFrom = 0.8f;

    readonly SceneObject? m_SinkEffect = MakeHidden(template, root);
    bool m_PrevActive;

    static SceneObject? MakeHidden(SceneObject? template, Transform root)
    {
        var effect = template?.Copy(root);
        effect?.ActiveSelf = false;
        return effect;
    }

    public void Update(float sinkRate, float height)
    {
        ActivateSinkEffect(sinkRate >= ShownFrom);
        // Comes after the switch, so that a splash that has just appeared is already placed in the
        // same call.
        if (m_SinkEffect is { Active: true })
            m_SinkEffect.Transform.Position = m_SinkEffect.Transform.Position with { Y = height };
    }

    public void ActivateSinkEffect(bool isActive)
    {
        if (m_SinkEffect.Exists() && m_SinkEffect.ActiveSelf != isActive)
            m_SinkEffect.ActiveSelf = isActive;
    }

    public void Suspend()
    {
        m_PrevActive = m_SinkEffect?.ActiveSelf == true;
        ActivateSinkEffect(false);
    }

    public void Resume() => ActivateSinkEffect(m_PrevActive);
}
