/*
 * Announces the gains with `DropAppear` when the sub-state starts and sends `Finish` when it ends.
 * If the drop controller reports a rank-up, `RankUp` asks `MapStateMain` to change to its rank-up
 * sub-state and hands the same parameter on. `Parameter` and its `Drop` must be set before the
 * start, since both the start and the end read them.
 */
using Brevant;
using Quorix;
using Quorix.SimpleEvent;

public class MapStateMainDropParam
{
    public MapPlayerDropController.DropParam Drop;

    /// <summary>True if the result of a finished quest is shown afterwards.</summary>
    public bool ExistsClearedQuest;
    public bool IsClearedNamedAreaBoss;
}

/// <summary>Shows what a battle, a story or a dungeon brought.</summary>
public class MapStateMainDrop : MapSubState<MapStateMain>, IRequireParameter<MapStateMainDropParam>
{
    public enum Event
    {
        /// <summary>With a `DropAppearParam`.</summary>
        DropAppear = 0,
        EscapeDungeon = 1,
        Finish = 2,
    }

    public MapStateMainDropParam Parameter { get; set; }

    protected override void OnStart()
    {
        SaveData.I.Map.SetStoryReward(null);
        // One of the three conditions is enough for `IsFollowed`: a beaten area boss sets it even
        // with no rank-up and no finished quest.
        m_Dispatcher.Dispatch(
            Event.DropAppear,
            new DropAppearParam
            {
                DropParam = Parameter.Drop,
                ExistsClearedQuest = Parameter.ExistsClearedQuest,
                IsFollowed =
                    Parameter.Drop.IsRankUp || Parameter.ExistsClearedQuest || Parameter.IsClearedNamedAreaBoss,
            }
        );
    }

    protected override void OnFinish()
    {
        m_Dispatcher.Dispatch(Event.Finish);
        // After a rank-up the event is held back here, and `MapStateMainRankUp` decides in its own
        // `OnFinish` whether to send its own `EscapeDungeon`.
        if (!Parameter.Drop.IsRankUp)
            m_Dispatcher.Dispatch(Event.EscapeDungeon);
    }

    [EventHandler(MapPlayerDropController.Event.RankUp)]
    void RankUp(MapStateMainRankUpParam param) =>
        m_Dispatcher.Dispatch(
            MapStateMain.ReceiveEvent.ChangeSubState,
            new MapStateMain.GoSubTransitionParam { SubTransition = MapStateMain.SubTransition.RankUp, Param = param }
        );
}
