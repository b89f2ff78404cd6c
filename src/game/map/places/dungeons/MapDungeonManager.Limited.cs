/*
 * Handles what is special about dungeons that exist only for a time: a balloon for the entrance,
 * removal on expiry, and a closing talk. Events raise two boss counters while the robot is inside.
 * After a regular exit, `Leave` passes the area as it was and as the server now reports it to
 * `OnLeftLimited`, which refreshes the entrance, compares the counters and clears them.
 */
using Brevant.Net;
using Quorix.SimpleEvent;

// Time-limited dungeons: their balloons, their end, and the talks after their bosses are beaten.
public partial class MapDungeonManager
{
    public enum MoveTalkAssetNameType
    {
        Open = 0,
        EscapeDungeon = 1,
    }

    /// <summary>How many bosses the player has met and beaten on this visit.</summary>
    int m_CreatedCountLimitedBoss,
        m_DefeatedCountLimitedBoss;

    MapPlaceBalloons Balloons => Map.PoiManager.Balloons;

    void CreateLimitedBalloon(MapDungeon entrance, TimeLimitedNamedAreaEventInfo? info) =>
        Balloons.Create<UI3DMapLimitedNamedAreaBalloon>(UI3DMapLimitedNamedAreaBalloon.AssetPath, balloon =>
            balloon.Setup(entrance, info)
        );

    [EventHandler(MapDungeon.Event.ExpireTimeLimitedNameArea)]
    void OnExpireTimeLimitedNameArea(NamedAreaCommon area) => Destroy(area.NamedAreaCommonId, isImmediate: false);

    /// <summary>
    /// Here the robot is inside the expired dungeon, so its entrance goes at once, while the
    /// handler above asks for a removal that isn't immediate.
    /// </summary>
    [EventHandler(MapDungeonInside.Event.ExpireTimeLimitedNameArea)]
    void OnInsideExpireTimeLimitedNameArea(NamedAreaCommon area) => Destroy(area.NamedAreaCommonId);

    /// <summary>A dungeon that closes leads the robot out only during the walk, not while a menu is open.</summary>
    [EventHandler(MapStateMain.Event.ChangeSubTransition)]
    void OnChangeTransition(MapStateMain.SubTransition sub) =>
        InsideDungeon?.EnableIgnoreEscapeForExpire(sub != MapStateMain.SubTransition.Default);

    /// <summary>
    /// Expiry stays ignored after the walk ends, until a change to the default sub-transition
    /// allows it again.
    /// </summary>
    [EventHandler(MapStateMain.Event.EndMain)]
    void OnEndMain() => InsideDungeon?.EnableIgnoreEscapeForExpire(true);

    [EventHandler(MapEnemyManager.Event.CreateLimitedNamedAreaBossEnemy)]
    void OnCreateLimitedNamedAreaBossEnemy(MapEnemy boss)
    {
        m_CreatedCountLimitedBoss++;
        Map.UI3DManager.Create(UI3DMapTimeLimitedNamedAreaBossIcon.AssetPath)
            .Get<UI3DMapTimeLimitedNamedAreaBossIcon>()!
            .Initialize(Map, boss);
    }

    [EventHandler(MapStateShootingResultBase.ResultEvent.DefeatedLimitedBoss)]
    void OnDefeatedLimitedBoss() => m_DefeatedCountLimitedBoss++;

    void OnLeftLimited(NamedAreaCommon left, NamedAreaCommon now)
    {
        // the entrance must tell which bosses are left on the next visit
        if (m_DungeonList.TryGetValue(now.NamedAreaCommonId, out var entrance))
            Renew(entrance, now);
        foreach (
            var balloon in Balloons.Find<UI3DMapLimitedNamedAreaBalloon>(balloon =>
                balloon.ID.Equals(now.NamedAreaCommonId)
            )
        )
            balloon.ApplyDefeatInfo(now.TimeLimitedNamedArea);
        var area = left.TimeLimitedNamedArea;
        // Without the check for more than zero, a visit that met no boss would pass as 0 >= 0.
        // With two met, one beaten gives no talk and two do. The event must still be open, and the
        // talk must have a name.
        if (
            area.IsOpen(TimeManager.I.CurrentTime)
            && m_CreatedCountLimitedBoss > 0
            && m_DefeatedCountLimitedBoss >= m_CreatedCountLimitedBoss
            && area.GetMoveTalkAssetName((int)MoveTalkAssetNameType.EscapeDungeon) is { } talk
        )
            Dispatcher.Dispatch(
                MapCommonEventManager.ReceiveEvent.PlayEvent,
                new MapCommonEventManager.EventParam(talk)
            );
        m_CreatedCountLimitedBoss = m_DefeatedCountLimitedBoss = 0;
    }
}
