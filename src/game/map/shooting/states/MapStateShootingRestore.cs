/*
 * Shows the reward screen after a battle and then picks the next map state. OnStart skips the
 * screen when the drop holds no progress; otherwise ShowResult puts it up, either directly or
 * through FirstWholeGift when one of the gifts is due for it. GoOn then dispatches a single
 * transition, to a story state, the limited boss's state or the plain finish. The parameter must
 * be set before the state starts, since every step reads from it.
 */
using Brevant.Net;
using Quorix;

/// <summary>
/// Filled by GoToRestore of the result states; GoOn hands its fields on to whichever state follows.
/// </summary>
public class MapStateShootingRestoreParam
{
    public MapEnemy Enemy;
    public MapStateMainParam MainParam;
    public IMapUICreator UICreator;
    public IMapUIStacker UIStacker;
    public bool IsSpeedClear;

    /// <summary>Whether a part of the story ends with this battle, or still needs more of them.</summary>
    public bool IsStoryClear,
        IsStoryResult;
    public MainEpisode? Episode;
    public MapPelloma? Pelloma;
    /// <summary>
    /// GoOn chooses ShootingEventClear only if this is set.
    /// </summary>
    public TimeLimitedBossClearParam? TimeLimBossClearParam;
    public MapShootingManager.ResultPattern ResultPattern;
    public SceneObject? StoryBossClearRef;
    public Sprite? ShootingResultBG;
    public bool IsAR;
}

/// <summary>Shows how much of the freed gift has been put together.</summary>
public class MapStateShootingRestore : MapState, IRequireParameter<MapStateShootingRestoreParam>
{
    /// <summary>
    /// Set only while the result screen is shown, so that OnEscape does nothing before it opens and
    /// after it closes.
    /// </summary>
    [NonSerialized]
    SceneObject? m_UIResult;

    public MapStateShootingRestoreParam Parameter { get; set; }
    public override bool CheckEscape => true;

    public override void OnEscape() => m_UIResult?.Get<IUIMapShootingResult>()!.OnEscape();

    protected override void OnStart()
    {
        // The pattern fails for a missing drop, a null list and an empty list alike, so all three
        // skip the screen.
        if (Parameter.MainParam.Drop is not { ProgressInfo.Length: > 0 } drop)
        {
            GoOn();
            return;
        }
        // One due gift in the list is enough. Play receives the result screen as a callback, and
        // so supplies what happens when that screen is closed.
        if (Array.Exists(drop.ProgressInfo, gift => FirstWholeGift.IsDue(Parameter.Episode?.MainEpisodeId, gift)))
            FirstWholeGift.Play(onClose => ShowResult(drop, onClose), GoOn);
        else
            ShowResult(drop, GoOn);
    }

    void ShowResult(MapPlayerDropController.DropParam drop, Action onClose)
    {
        // Two or more entries come from a run and get the continuous screen; a single one gets the
        // ordinary screen.
        var isRun = drop.ProgressInfo is { Length: > 1 };
        m_UIResult = Parameter.UICreator.Create(
            isRun ? UIMapShootingResultContinuous.AssetPath : UIMapShootingResult.AssetPath
        );
        Blur(true);
        m_UIResult
            .Get<IUIMapShootingResult>()!
            .Initialize(
                new UIMapShootingResultParam
                {
                    BonusItem = drop.BonusItem ?? [],
                    ProgressInfo = drop.ProgressInfo ?? [],
                    IsSpeed = Parameter.IsSpeedClear,
                    ResultBG = Parameter.ShootingResultBG,
                    IsFirstNormalEnemy = Enemy.ContainNewEnemy(Parameter.Enemy.Enemies) && !Parameter.Enemy.IsBoss,
                    IsLocalEnemy = Parameter.Enemy.IsLocalEnemy,
                    OnClose = () =>
                    {
                        // The screen and the blur are cleared away before onClose, because onClose
                        // may dispatch the next state.
                        m_UIResult?.Destroy();
                        m_UIResult = null;
                        Blur(false);
                        onClose();
                    },
                }
            );
    }

    /// <summary>
    /// The story comes first: with either story flag set, even a limited boss leads to a story
    /// state, and StoryClear wins if both flags are set. A limited boss without clear data falls
    /// through to the plain finish.
    /// </summary>
    void GoOn()
    {
        var param = Parameter;
        if (param.IsStoryClear || param.IsStoryResult)
            Manager.Dispatch(
                param.IsStoryClear ? Transition.StoryClear : Transition.StoryResult,
                new MapStateStoryResultParam
                {
                    MainParam = param.MainParam,
                    Enemy = param.Enemy,
                    UIStacker = param.UIStacker,
                    UICreator = param.UICreator,
                    IsSpeedClear = param.IsSpeedClear,
                    TotalItems = param.MainParam.Drop?.DropItem ?? [],
                    ActName = param.Episode?.Description ?? "",
                    EpisodeName = param.Episode?.Name ?? "",
                    Pelloma = param.Pelloma,
                    IsPlayStory = true,
                    IsNotClearResult = param.IsStoryResult,
                    StoryBossClearRef = param.StoryBossClearRef,
                    IsAR = param.IsAR,
                }
            );
        else if (param.Enemy.IsLimitedNamedAreaBoss && param.TimeLimBossClearParam is not null)
            Manager.Dispatch(
                Transition.ShootingEventClear,
                new MapStateShootingEventClearParam
                {
                    Enemy = param.Enemy,
                    MainParam = param.MainParam,
                    UIStacker = param.UIStacker,
                    TimeLimBossClearParam = param.TimeLimBossClearParam,
                }
            );
        else
            Manager.Dispatch(
                Transition.ShootingFinish,
                new MapStateShootingFinishParam
                {
                    Enemy = param.Enemy,
                    MainParam = param.MainParam,
                    ResultPattern = param.ResultPattern,
                }
            );
    }
}
