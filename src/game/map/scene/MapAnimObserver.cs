/// <summary>Tells when its object's animator has played a state, or a share of it.</summary>
public class MapAnimObserver : Component
{
    NameId m_State;
    int m_Layer;
    float m_Threshold;
    Animator? m_Animator;
    Action? m_OnComplete,
        m_OnProcessing,
        m_OnUpdate;

    /// <summary>The observer of the object, which gets one if it has none.</summary>
    public static MapAnimObserver Setup(SceneObject thing)
    {
        var observer = thing.Get<MapAnimObserver>() ?? thing.Add<MapAnimObserver>();
        observer.Initialize();
        return observer;
    }

    protected override void OnCreated() => Initialize();

    public void Initialize()
    {
        if (m_Animator is not null)
            return;
        m_Animator = Object.Get<Animator>();
        Enabled = false;
    }

    /// <summary>Observes a state, in place of an earlier one. `onProcessing` is called in each frame in which it plays; a threshold of 1 is its end.</summary>
    public void Observe(NameId state, int layer, Action? onComplete, Action? onProcessing, float threshold)
    {
        m_State = state;
        m_Layer = layer;
        m_Threshold = threshold;
        m_OnComplete = onComplete;
        m_OnProcessing = onProcessing;
        m_OnUpdate = null;
        Enabled = true;
        // what was just asked of the animator counts at once
        m_Animator?.Advance(0);
    }

    /// <summary>`onUpdate` runs in each frame of the present observation, whatever plays.</summary>
    public void RegisterUpdate(Action onUpdate) => m_OnUpdate = onUpdate;

    public void Clear()
    {
        m_OnComplete = m_OnProcessing = m_OnUpdate = null;
        Enabled = false;
    }

    protected override void OnFrame()
    {
        if (m_Animator is null)
            return;
        var now = m_Animator.Current(m_Layer);
        m_OnUpdate?.Invoke();
        if (!now.Is(m_State))
            return;
        m_OnProcessing?.Invoke();
        if (now.NormalisedTime < m_Threshold)
            return;
        m_OnProcessing = m_OnUpdate = null;
        Enabled = false;
        m_OnComplete?.Invoke();
    }
}
