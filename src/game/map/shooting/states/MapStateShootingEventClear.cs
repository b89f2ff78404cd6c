/*
 * Closes the battle with a limited boss by comparing the player's rank with the number of places.
 * A rank within them opens the ranking screen, and a later one only a message. Either way GoOn
 * follows when that is closed and passes the enemy and the unchanged MainParam to the finishing
 * state.
 */
using Brevant;
using Quorix;

public class MapStateShootingEventClearParam
{
    public MapEnemy Enemy;
    public MapStateMainParam MainParam;
    public IMapUIStacker UIStacker;
    public TimeLimitedBossClearParam TimeLimBossClearParam;
}

/// <summary>How early the player was among all who beat the same boss.</summary>
public class MapStateShootingEventClear : MapState, IRequireParameter<MapStateShootingEventClearParam>
{
    public MapStateShootingEventClearParam Parameter { get; set; }

    protected override void OnStart()
    {
        var clear = Parameter.TimeLimBossClearParam;
        // The enemy must carry limited battle data, or this throws.
        var places = Parameter.Enemy.TimeLimitedNamedAreaBattleParam!.LimitedEnemyLocation.RemainingNumber.Total;
        // The last place still counts: with 100 places, rank 100 gets the screen and rank 101 the
        // message.
        if (clear.MyRank > places)
        {
            UIManager.I.OpenOkDialog("", MessageId.MapData.TimeLimitedLateFailedMessage, GoOn);
            return;
        }
        // GoOn is handed to Pop, so the change of state is tied to the screen's removal.
        Parameter.UIStacker.Push<UIMapShootingEventClear>(
            UIMapShootingEventClear.AssetPath,
            new UIMapShootingEventClear.Param
            {
                EventName = clear.EventName,
                LocationName = clear.LocationName,
                MyRank = clear.MyRank,
                AllRank = places,
                DropItem = Parameter.MainParam.Drop?.DropItem ?? [],
                OnComplete = () => Parameter.UIStacker.Pop(GoOn),
            }
        );
    }

    void GoOn() =>
        Manager.Dispatch(
            Transition.ShootingFinish,
            new MapStateShootingFinishParam { Enemy = Parameter.Enemy, MainParam = Parameter.MainParam }
        );
}
