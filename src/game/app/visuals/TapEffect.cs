namespace Brevant;

/// <summary>Lets stars follow the finger on the UI camera of its object, and stay a moment when it leaves.</summary>
public class TapEffect : Component
{
    sealed class EffectInfo(SceneObject effect)
    {
        public readonly SceneObject Effect = effect;
        public readonly List<Particles> Particles = effect.GetAllInChildren<Particles>(inactiveToo: true);

        /// <summary>The time at which the star may go.</summary>
        public double Timer;

        /// <summary>True while the star is under the finger.</summary>
        public bool IsDisp;

        public void Emit(bool emits)
        {
            foreach (var particles in Particles)
                particles.Emits = emits;
        }
    }

    const int PoolSize = 3;

    /// <summary>How far before the camera the stars are.</summary>
    const float Depth = 10;

    /// <summary>Real seconds.</summary>
    public float kEndDuration = 1;
    SceneObject m_EffectPrefab;

    [NonSerialized]
    Camera? m_Camera;
    EffectInfo? m_CurrentEffectInfo;
    readonly Queue<EffectInfo> m_EffectPool = new(2);
    readonly Queue<EffectInfo> m_PlayingEffect = new(2);

    protected override void OnCreated() => m_Camera = Object.Get<Camera>();

    /// <summary>Switches the effect on, or off with all its stars.</summary>
    public void SetEnable(bool isEnable)
    {
        while (!isEnable && m_PlayingEffect.TryDequeue(out var effect))
            Release(effect);
        if (!isEnable)
            m_CurrentEffectInfo = null;
        Enabled = isEnable;
    }

    protected override void OnFrame()
    {
        while (m_PlayingEffect.TryPeek(out var first) && !first.IsDisp && first.Timer <= Clock.RealTime)
            Release(m_PlayingEffect.Dequeue());
        if (!m_Camera.Exists())
            return;
        if (m_CurrentEffectInfo is not null)
            Follow(m_CurrentEffectInfo);
        else if (Input.MousePressed(0))
            Begin();
    }

    void Begin()
    {
        if (!m_EffectPool.TryDequeue(out var effect))
            effect = Create();
        m_CurrentEffectInfo = effect;
        effect.IsDisp = true;
        // The star is at its place before its particles begin.
        MoveToFinger(effect);
        effect.Emit(true);
        effect.Effect.ActiveSelf = true;
        m_PlayingEffect.Enqueue(effect);
    }

    EffectInfo Create()
    {
        var copy = m_EffectPrefab.Copy(Object);
        copy.SetLayer(Object.Layer, true);
        return new EffectInfo(copy);
    }

    void Follow(EffectInfo effect)
    {
        if (Input.MouseHeld(0))
        {
            MoveToFinger(effect);
            return;
        }
        effect.Timer = Clock.RealTime + kEndDuration;
        effect.IsDisp = false;
        effect.Emit(false);
        m_CurrentEffectInfo = null;
    }

    void MoveToFinger(EffectInfo effect)
    {
        var place = m_Camera!.ScreenToWorld(new Vector3(Input.MousePosition, m_Camera.Near));
        effect.Effect.Transform.Position = place with { Z = Depth };
    }

    void Release(EffectInfo effect)
    {
        if (m_EffectPool.Count >= PoolSize)
        {
            effect.Effect.Destroy();
            return;
        }
        effect.Effect.ActiveSelf = false;
        m_EffectPool.Enqueue(effect);
    }
}
