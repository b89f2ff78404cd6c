/*
 * Shows one screen after the other, each moving on only from the event or callback that ends it:
 * the rank-up, then the clear screen or its AR ending, then the bond, then StoryResult. A step
 * with nothing to show is skipped. The steps share Parameter and hand it on at the end, so what is
 * changed in it here, such as the emptied Drop and IsNextStory, reaches the next state.
 */
using Brevant;
using Brevant.Net;
using Quorix;
using Quorix.SimpleEvent;

/// <summary>A part of the story is over: a new rank, what the boss left, and the bond that grew.</summary>
public class MapStateStoryClear : MapState, IRequireParameter<MapStateStoryResultParam>
{
    public enum Event
    {
        RequestStart = 0,
        StartRankUp = 1,
        FinishRankUp = 2,
    }

    const float BgmFadeSeconds = 1.8f;

    /// <summary>
    /// Not null only from ShowClear to EndAR, which is how CheckEscape knows that there is an
    /// ending to go back from.
    /// </summary>
    [NonSerialized]
    UIMapEffectAREnding? m_AREnding;

    public MapStateStoryResultParam Parameter { get; set; }
    public override bool CheckEscape => m_AREnding is not null;

    public override void OnEscape() => m_AREnding?.OnBack();

    protected override void OnStart()
    {
        // A part that isn't told here keeps its Drop, which travels on in MainParam. If the enemy
        // is no boss, a next episode with HasMovePart true skips to the bond, while no next
        // episode, or one without a walk, is told here.
        if (!IsToldHere)
            GoToNext();
        else if (Parameter.MainParam.Drop is { IsRankUp: true } drop)
            ShowRankUp(drop);
        else
            ShowClear();
    }

    /// <summary>The walk tells what other enemies than a BOSS brought, unless the story leads home from here or to the next battle.</summary>
    bool IsToldHere =>
        !Parameter.IsSideStory
        && (Parameter.Enemy?.IsBoss == true || Parameter.MainParam.MainEpisode is not { HasMovePart: true });

    void ShowRankUp(MapPlayerDropController.DropParam drop)
    {
        Blur(true);
        Parameter.UIStacker.Push<UIUserRankUp>(
            UIUserRankUp.AssetPath,
            new UIUserRankUp.Param
            {
                Dispatcher = m_Dispatcher,
                BeforeRank = drop.Level?.Before?.Level ?? 0,
                AfterRank = drop.Level?.After?.Level ?? 0,
                Reward = drop.RankUpItem ?? [],
                RankUpParameter = drop.RankUpParameter ?? [],
                BulletSpeedParameterInfo = MasterDataManager.I.FindUserParamter(UserParameterType.BulletSpeed),
                CoolTimeParameterInfo = MasterDataManager.I.FindUserParamter(UserParameterType.CoolTime),
            }
        );
    }

    /// <summary>
    /// The clear screen is pushed from the callback of Pop, not beside it, and the blur that
    /// ShowRankUp set is taken off first.
    /// </summary>
    [EventHandler(UIUserRankUp.Event.Finish)]
    void RankUpFinish() =>
        Parameter.UIStacker.Pop(() =>
        {
            Blur(false);
            ShowClear();
        });

    void ShowClear()
    {
        SoundManager.I.StopBgm(BgmFadeSeconds);
        SoundManager.I.PlaySe(SoundId.SE.BattleBossClearJingle);
        // AR without a drop falls through to the ordinary screen, which then lists TotalItems.
        if (Parameter is { IsAR: true, MainParam.Drop: { } drop })
        {
            m_AREnding = Parameter.UICreator.Create(UIMapEffectAREnding.AssetPath).Get<UIMapEffectAREnding>()!;
            m_AREnding.Setup(drop, EndAR, EndAR);
            return;
        }
        Parameter.UIStacker.Push<UIMapStoryClear>(
            UIMapStoryClear.AssetPath,
            new UIMapStoryClearParam
            {
                ActName = Parameter.ActName,
                EpisodeName = Parameter.EpisodeName,
                DropItem = Parameter.MainParam.Drop?.DropItem ?? Parameter.TotalItems,
                IsSpeedClear = Parameter.IsSpeedClear,
                ClearStampRef = Parameter.StoryBossClearRef,
                OnComplete = () => Parameter.UIStacker.Pop(OnRewardSeen),
            }
        );
    }

    void EndAR()
    {
        m_AREnding!.Object.Destroy();
        // Set to null before going on, so that CheckEscape is false again while the bond is shown.
        m_AREnding = null;
        OnRewardSeen();
    }

    /// <summary>Neither the walk nor the player's next visit shows again what the battle brought.</summary>
    void OnRewardSeen()
    {
        Parameter.MainParam.Drop = null;
        SaveData.I.Map.SetStoryReward(null);
        GoToNext();
    }

    void GoToNext()
    {
        // Set on every way out, also when nothing was told; MapStateStoryResult passes it on to
        // the finish.
        Parameter.IsNextStory = true;
        // No bond, or one that gained 0, goes straight on. A gain of 5 shows the screen, and
        // GoToResult waits for its closing.
        if (Parameter.KizunaPointUp is not { AddedPoint: > 0 } bond)
        {
            GoToResult();
            return;
        }
        Parameter.UIStacker.Push<UIStoryKizuna>(
            UIStoryKizuna.AssetPath,
            new UIStoryKizunaParam
            {
                KizunaPoint = bond.Before,
                NewKizunaPoint = bond.After,
                AddKizunaPoint = bond.AddedPoint,
                Dispatcher = m_Dispatcher,
                OnClose = () => Parameter.UIStacker.Pop(GoToResult),
            }
        );
    }

    void GoToResult() => Manager.Dispatch(Transition.StoryResult, Parameter);
}
