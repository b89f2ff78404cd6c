using Quorix.SimpleEvent;

/// <summary>A part of `MapPlayerManager` with a state and event handlers of its own. What several parts need stays in the manager.</summary>
abstract class MapPlayerAspect : IDisposable
{
    protected readonly MapPlayerManager m_Player;
    protected readonly MapPlayerParam m_Map;

    protected MapPlayerAspect(MapPlayerManager player, MapPlayerParam map)
    {
        m_Player = player;
        m_Map = map;
        Dispatcher.Bind(this);
    }

    protected IDispatcher Dispatcher => m_Map.Dispatcher;
    protected MapCharacter Chara => m_Player.Chara!;
    protected Vector3 PlayerPos => m_Player.PlayerPos;
    protected MapPlayerStaminaManager Strength => m_Player.Strength;

    public virtual void Dispose() => Dispatcher.Unbind(this);
}
