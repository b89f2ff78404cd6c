namespace Brevant;

/// <summary>Requests the folding map's icons again every few seconds while nobody moves the map.</summary>
public class MapMiniMapIconLoadObserver
{
    const float m_LoadInterval = 10;

    Action m_OnRequest;
    float m_Timer;

    public void Initialize(Action onRequest)
    {
        m_OnRequest = onRequest;
        ResetTimer();
    }

    public void ResetTimer() => m_Timer = 0;

    public void OnUpdate()
    {
        m_Timer += Clock.Delta;
        if (m_Timer <= m_LoadInterval)
            return;
        m_Timer = 0;
        m_OnRequest();
    }
}
