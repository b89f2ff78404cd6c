/*
 * Blurs the map and pushes the rank-up screen onto the stack that comes with the parameter. The
 * screen is given this state's dispatcher, and on its `Finish` event `RankUpFinish` pops it and
 * lifts the blur. That handler doesn't change the state itself; `OnFinish` runs when the sub-state
 * ends.
 */
using Brevant;
using Brevant.Net;
using Quorix;
using Quorix.SimpleEvent;

public class MapStateMainRankUpParam
{
    public int BeforeRank,
        AfterRank;
    public CommonItem[] Reward = [];
    public UserRankUpParameter[] RankUpParameter = [];
    /// <summary>
    /// Has no default, unlike the two arrays above, and must be set: the screen is pushed onto it
    /// at the start and popped from it at the end.
    /// </summary>
    public IMapUIStacker Stacker;

    /// <summary>True if the result of a finished quest is shown afterwards.</summary>
    public bool ExistsClearedQuest;
}

/// <summary>The player's rank rises.</summary>
public class MapStateMainRankUp : MapSubState<MapStateMain>, IRequireParameter<MapStateMainRankUpParam>
{
    public enum Event
    {
        Start = 0,
        Finish = 1,
        EscapeDungeon = 2,
    }

    public MapStateMainRankUpParam Parameter { get; set; }

    protected override void OnStart()
    {
        Blur(true);
        Parameter.Stacker.Push<UIUserRankUp>(
            UIUserRankUp.AssetPath,
            new UIUserRankUp.Param
            {
                Dispatcher = m_Dispatcher,
                BeforeRank = Parameter.BeforeRank,
                AfterRank = Parameter.AfterRank,
                Reward = Parameter.Reward,
                RankUpParameter = Parameter.RankUpParameter,
                BulletSpeedParameterInfo = MasterDataManager.I.FindUserParamter(UserParameterType.BulletSpeed),
                CoolTimeParameterInfo = MasterDataManager.I.FindUserParamter(UserParameterType.CoolTime),
            }
        );
    }

    protected override void OnFinish()
    {
        m_Dispatcher.Dispatch(Event.Finish);
        // When a finished quest's result is still to come, `EscapeDungeon` isn't sent from here.
        if (!Parameter.ExistsClearedQuest)
            m_Dispatcher.Dispatch(Event.EscapeDungeon);
    }

    [EventHandler(UIUserRankUp.Event.Finish)]
    void RankUpFinish()
    {
        Parameter.Stacker.Pop();
        Blur(false);
    }
}
