/*
 * Drives one animated cover through its life: RequestOut loads it and closes it over the screen,
 * RequestIn opens it again and removes it. Both are coroutines that poll m_isFinish, which the
 * animation's callbacks set. Pass reports each phase to the main config and to those added later.
 * While the cover stands it can hold an input lock and show tips. If it can't be loaded, the same
 * phases are passed without it.
 */
using System.Collections;
using Brevant.Net;
using Quorix;
using Quorix.FutureEx;

namespace Brevant;

/// <summary>One visible cover, from its start to its end. Others who need it meanwhile add their configs, whose callbacks run at the same moments.</summary>
public class TransitionController
{
    /// <summary>Tips lie over the canvas that blocks input.</summary>
    const int TipsMinOrder = 2510;

    enum Phase
    {
        StartIn,
        CompleteIn,
        StartOut,
        CompleteOut,
    }

    readonly List<SceneTransitionConfig> m_StackConfig = [];
    readonly HashSet<Phase> m_Passed = [];
    LockHandle? m_lock;
    UISceneTransition? m_transition;
    /// <summary>
    /// Shared by both halves: each resets it before it waits, so the end of the Out animation can't
    /// be taken for the end of the In animation.
    /// </summary>
    bool m_isFinish;

    /// <summary>True when the transition couldn't be loaded: the game goes on without it, and all callbacks still run.</summary>
    bool m_isMissing;
    List<Tip>? m_TipsData;
    List<Tip>? m_PreferredTipsData;

    public SceneTransitionConfig Config { get; private set; }
    public LockHandle? UIBlock => m_lock;

    TransitionController(SceneTransitionConfig config) => Config = config;

    public static TransitionController Create(SceneTransitionConfig config) => new(config);

    public void Initialize(SceneTransitionConfig config) => Config = config;

    /// <summary>Callbacks of phases that have passed already are called at once.</summary>
    public void AddConfig(SceneTransitionConfig config)
    {
        // Catches up on the past only; once in the list, the config gets later phases from Pass.
        // If added after StartOut and before CompleteOut, its OnStartOut runs here and its
        // OnCompleteOut when the screen is covered.
        foreach (var phase in Enum.GetValues<Phase>())
            if (m_Passed.Contains(phase))
                CallbackOf(config, phase)?.Invoke();
        m_StackConfig.Add(config);
    }

    public IEnumerator RequestOutIn()
    {
        yield return RequestOut();
        yield return RequestIn();
    }

    /// <summary>Ends when the screen is covered.</summary>
    public IEnumerator RequestOut()
    {
        // Has to come before the creation, because Begin sets up the tips from these lists as soon
        // as the cover is loaded.
        RequestTips();
        m_isFinish = false;
        if (Config.IsBlockUI)
            Lock();
        var creation = UISceneTransition.Create(Config.AssetPath, Config.AssetName, Config.Parent);
        creation.ObserveSuccess(Begin);
        Pass(Phase.StartOut);
        // StartOut has passed without waiting for the load. The loop ends when the closing
        // animation is done or the load has failed.
        while (!m_isFinish && !creation.Failed)
            yield return null;
        if (m_isFinish)
            yield break;
        AppLog.Transition.Error("{0} can't be loaded: {1}", Config.AssetPath, creation.Error);
        // Begin never ran, so nothing else would release the input or report CompleteOut. The flag
        // also lets RequestIn go on without a cover.
        m_isMissing = true;
        Unlock();
        Pass(Phase.CompleteOut);
    }

    /// <summary>Ends when the screen is uncovered and the cover gone.</summary>
    public IEnumerator RequestIn()
    {
        // RequestIn may start while the cover is still loading; it needs either a cover to open or
        // the news that there is none.
        while (m_transition is null && !m_isMissing)
            yield return null;
        // Set before StartIn, whose callback turns it true. Without a cover it is true at once,
        // and the loop below doesn't wait.
        m_isFinish = m_isMissing;
        m_transition?.StartIn(() => m_isFinish = true);
        Pass(Phase.StartIn);
        while (!m_isFinish)
            yield return null;
        // With a cover, CompleteIn comes from the callback that Begin gave to Init; passing it
        // here too would call it twice.
        if (m_isMissing)
            Pass(Phase.CompleteIn);
        Abort();
        Config.OnDestroy?.Invoke();
    }

    /// <summary>Removes the cover at once, and frees the input.</summary>
    public void Abort()
    {
        // The object may already have been destroyed elsewhere, hence the check for existence and
        // not just for null.
        if (m_transition.Exists())
            m_transition.Object.Destroy();
        m_transition = null;
        Unlock();
    }

    public void SetOrder(CanvasSortingOrder order, int offset)
    {
        m_transition?.SetOrder(order, offset);
        // Stored even when the cover isn't loaded yet, so that Begin starts it with the new order.
        Config.Order = order;
        Config.OrderOffset = offset;
        SetOrderTips();
    }

    public void SetBlockUI(bool isLock)
    {
        if (isLock)
            Lock();
        else
            Unlock();
        // TipsOrder depends on the lock, so the tips have to be sorted again after it changes.
        SetOrderTips();
    }

    void Begin(UISceneTransition transition)
    {
        m_transition = transition;
        transition.Init(
            () => Pass(Phase.CompleteOut),
            () => Pass(Phase.CompleteIn),
            Config.OnStartSE,
            Config.Order,
            Config.OrderOffset
        );
        transition.StartOut(() => m_isFinish = true);
        InitTips();
        Config.OnCreate?.Invoke(transition);
    }

    /// <summary>
    /// Holds at most one lock however often it is called, so a single Unlock frees it.
    /// </summary>
    void Lock() => m_lock ??= InputManager.I.UIBlocker.HandledLock();

    void Unlock()
    {
        m_lock?.Dispose();
        m_lock = null;
    }

    void Pass(Phase phase)
    {
        CallbackOf(Config, phase)?.Invoke();
        foreach (var config in m_StackConfig)
            CallbackOf(config, phase)?.Invoke();
        // Noted only after the callbacks: a config that the main config's callback adds is called
        // by the loop above, and not by AddConfig as well.
        m_Passed.Add(phase);
    }

    static Action? CallbackOf(SceneTransitionConfig config, Phase phase) =>
        phase switch
        {
            Phase.StartIn => config.OnStartIn,
            Phase.CompleteIn => config.OnCompleteIn,
            Phase.StartOut => config.OnStartOut,
            _ => config.OnCompleteOut,
        };

    void RequestTips()
    {
        m_TipsData = null;
        m_PreferredTipsData = null;
        if (!Config.IsShowTips)
            return;
        m_TipsData = MasterDataManager.I.GetTipsList(Config.TipTransitionCategory);
        m_PreferredTipsData = UserManager.I.GetPreferredTipsList(Config.TipTransitionCategory);
    }

    /// <summary>
    /// Null while no cover is loaded or when both lists are empty; then the tips are neither
    /// ordered nor initialized.
    /// </summary>
    TipsController? Tips =>
        m_TipsData?.Count > 0 || m_PreferredTipsData?.Count > 0
            ? m_transition?.Object.GetInChildren<TipsController>(true)
            : null;
    /// <summary>
    /// If the config's order and offset add up to 2000, the result is 2510 while input is locked
    /// and 2000 otherwise; a sum of 3000 stays 3000 either way.
    /// </summary>
    int TipsOrder => Math.Max((int)Config.Order + Config.OrderOffset, m_lock is not null ? TipsMinOrder : 0);

    void SetOrderTips() => Tips?.SetOrder(TipsOrder);

    void InitTips()
    {
        if (Tips is not { } tips)
            return;
        // Tips keep their size on the screen, whatever the cover's.
        if (tips.Object.Parent is { } parent && parent.GetInParents<Canvas>(true) is { } canvas)
            parent.Transform.LocalScale = canvas.Root.Transform.WorldScale / m_transition!.Transform.WorldScale;
        tips.Init(m_TipsData ?? [], m_PreferredTipsData, TipsOrder);
    }
}
