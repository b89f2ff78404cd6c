/// <summary>Asks for new enemies again and again while the player looks for some and there are none.</summary>
public class MapEnemyCounter(MapEnemyManager owner)
{
    public enum Event
    {
        /// <summary>With the robot's place.</summary>
        RequestEntity = 0,
    }

    /// <summary>Seconds without enemies before new ones are requested, and world units that the robot must walk before the request is repeated.</summary>
    const float TimerLimit = 10,
        PollingDistance = 50;

    float m_Timer;
    bool m_IsRequesting;
    Vector3 m_RequestPos;

    public bool IsMainState { get; set; }

    /// <summary>Any enemy can be the player's destination.</summary>
    public bool IsEnemyDestination { get; set; }

    public void OnUpdate()
    {
        if (!IsEnemyDestination || owner.Map.Player is not { IsTerrainMap: true } player)
            return;
        m_Timer -= Clock.Delta;
        var isDue = m_IsRequesting
            ? Vector3.Distance(player.PlayerPos, m_RequestPos) > PollingDistance
            : IsMainState && m_Timer < 0 && owner.AllEnemies.Count == 0;
        if (!isDue)
            return;
        m_Timer = TimerLimit;
        m_RequestPos = player.PlayerPos;
        m_IsRequesting = true;
        owner.Dispatcher.Dispatch(Event.RequestEntity, player.PlayerPosToLatLng);
    }

    public void OnEntityResponse(int count)
    {
        if (!m_IsRequesting || count == 0)
            return;
        m_IsRequesting = false;
        m_Timer = TimerLimit;
    }
}
