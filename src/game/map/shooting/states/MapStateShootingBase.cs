using Brevant.Net;
using Quorix;
using Quorix.SimpleEvent;

/// <summary>The battle that has been opened.</summary>
public class MapStateShootingParam
{
    public MapEnemy Enemy;
    public MapPelloma? Pelloma;
    public UserConsumableItem? UsedItem;

    /// <summary>Bonuses that the battle may bring on top.</summary>
    public BattleBonus[]? BattleBonuses;
}

public record ShootingGyroEndParam(MapEnemy? Enemy, MapShootingManager.ResultPattern ResultPattern);

/// <summary>The state of a battle. The shooting manager runs it; this state chooses the next one when it ends.</summary>
public abstract class MapStateShootingBase : MapState, IRequireParameter<MapStateShootingParam>
{
    public enum Event
    {
        Start = 0,

        /// <summary>With a `ShootingGyroEndParam`.</summary>
        End = 1,
    }

    MapShootingManager.ResultPattern m_ResultPattern;

    /// <summary>The server knows already that time was up.</summary>
    bool m_IsExpired;

    public MapStateShootingParam Parameter { get; set; }

    protected override void OnStart()
    {
        m_ResultPattern = MapShootingManager.ResultPattern.Cancel;
        m_IsExpired = false;
        m_Dispatcher.Dispatch(Event.Start);
    }

    protected override void OnFinish() =>
        m_Dispatcher.Dispatch(Event.End, new ShootingGyroEndParam(Parameter.Enemy, m_ResultPattern));

    [EventHandler(MapShootingManager.Event.ShootingResult)]
    protected void OnShootingResult(MapStateShootingResultParam result)
    {
        m_ResultPattern = result.ResultPattern;
        result.BattleBonuses = Parameter.BattleBonuses;
        result.Pelloma = Parameter.Pelloma;
        Manager.Dispatch(
            Parameter.Enemy.IsLimitedNamedAreaBoss ? Transition.ShootingResultLimBoss : Transition.ShootingResult,
            result
        );
    }

    /// <summary>Tells the server that time was up. A cancel always follows.</summary>
    [EventHandler(MapShootingManager.Event.BossExpire)]
    void OnExpire(BattleEndLog log)
    {
        MapShootingRequests.Expire(Parameter.Enemy, log);
        m_IsExpired = true;
    }

    [EventHandler(MapShootingManager.Event.Cancel)]
    [EventHandler(MapShootingManager.Event.OnEscapeBoss)]
    void OnCancel(BattleEndLog log)
    {
        m_ResultPattern = MapShootingManager.ResultPattern.Cancel;
        if (!m_IsExpired)
            MapShootingRequests.Escape(Parameter.Enemy, log);
        m_Dispatcher.Dispatch(MapEnemyManager.ReceiveEvent.OnCancel);
        UnFocus(Parameter.Enemy);
        Manager.Dispatch(Transition.Main, new MapStateMainParam { UserConsumableItem = Parameter.UsedItem });
        OnCancelled();
    }

    protected virtual void OnCancelled() { }
}
