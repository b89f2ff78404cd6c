/*
 * Builds the panels of the live screen and keeps the list of back key handlers. `Initialize` has
 * to come first, since it stores the dispatcher and makes the root object that the panels hang
 * under; it then starts one coroutine for each step that `CreateMethods` yields for the type of
 * live. Panels send their handlers as events, `OnEscapeRegist` files them with a sort order, and
 * `Escape` works down the list. `Dispose` clears the handlers and destroys the root.
 */
using System.Collections;
using Brevant.Live.Service;
using Quorix;
using Quorix.FutureEx;
using Quorix.SimpleEvent;

namespace Brevant.Live;

/// <summary>Builds the screen for the type of live, and passes the back key to the topmost part.</summary>
public class LiveUIController : Component
{
    /// <summary>
    /// Fallback ranks for the back key, higher asked first: the stacker, then the live panels, then
    /// the app game service, whose rank can be changed by an event. A sender that sets
    /// `GetSortOrder` itself bypasses them.
    /// </summary>
    const int SortOrder_Stacker = 1700,
        SortOrder_LiveUI = 1600,
        SortOrder_AppGameService = 1000;

    public enum ReceiveEvent
    {
        EscapeRegist_AppGameService = 0,
        EscapeRegist_AppGameService_SortOrder = 1,
        EscapeRegist_AppGameService_SortOrder_Default = 2,
        EscapeRegist_LiveUI = 3,
    }

    public enum Event
    {
        PostInit = 0,
    }

    /// <summary>A handler of the back key. `func` returns true if it has handled the key; without `GetSortOrder` the sender's type decides the order.</summary>
    public class EscapeParam
    {
        public bool isRegist;
        /// <summary>
        /// Also the key by which a registration is found again: two delegates are equal if they
        /// have the same method and target, so a panel can sign off with a new `EscapeParam`.
        /// </summary>
        public required Func<bool> func;
        public Func<int>? GetSortOrder;
    }

    readonly List<EscapeParam> m_Escapes = [];

    /// <summary>Scroll positions of the gift tabs. They outlast a rebuild of the live screen.</summary>
    readonly Dictionary<int, float> m_GiftSelectTabScrollPositions = [];
    /// <summary>
    /// Current rank of the app game service's handlers. They read it through a lambda, so a change
    /// also moves those already registered.
    /// </summary>
    int m_sortorder_EscapeResist_AppGameService = SortOrder_AppGameService;
    SceneObject? m_UIRoot;
    IDispatcher m_Dispatcher;
    LiveTransition? m_transition;

    public static LiveUIController Create(SceneObject owner) => owner.Add<LiveUIController>();

    /// <summary>Completes when all panels are there; fails with the first that can't be built.</summary>
    public IFuture<bool> Initialize(LiveScene.LiveParam param, IDispatcher dispatcher, Transform parent)
    {
        m_Dispatcher = dispatcher;
        dispatcher.Bind(this);
        m_UIRoot = new SceneObject("UIRoot", parent.Object);
        m_transition = new LiveTransition(dispatcher);
        // All panels are built side by side.
        return FutureHelper
            .Combine(CreateMethods(param).Select(WaitCreate).ToArray())
            .ObserveFail(error => AppLog.Live.Error(error.Message + " \n " + error.StackTrace));
    }

    public void PostInitialize() => m_Dispatcher.Dispatch(Event.PostInit);

    public IFuture<UILiveTrouble> CreateTrouble(LiveInfo liveInfo, bool needTransition) =>
        UILiveTrouble.Create(Root, m_Dispatcher, liveInfo.LiveData.GetPellomaId(), needTransition);

    /// <summary>The screens of the opening lives aren't destroyed with it.</summary>
    public void Dispose()
    {
        m_Escapes.Clear();
        m_Dispatcher?.Unbind(this);
        // The effects must be signed off while the player still has its dispatcher and the effect
        // panel still exists: `Abort` drops the dispatcher, after which messages go nowhere.
        UIEffectPlayer.CommonEffectUnregister();
        UIEffectPlayer.Abort();
        m_UIRoot?.Destroy();
        m_transition?.Dispose();
        m_transition = null;
    }

    /// <summary>Asks the handlers from the highest sort order down. Of several with the same order only the newest is asked.</summary>
    public bool Escape()
    {
        // Each round looks for the highest order below the last one asked. With handlers at 1700,
        // 1600, 1600 and 1000 that all return false, it asks 1700, the later 1600, then 1000, and
        // returns false.
        var below = int.MaxValue;
        while (true)
        {
            EscapeParam? next = null;
            var height = int.MinValue;
            foreach (var escape in m_Escapes)
                if (escape.GetSortOrder!() is var order && order < below && order >= height)
                {
                    // `>=` lets a later entry replace an earlier one of the same order, and the
                    // list is in order of registration.
                    next = escape;
                    height = order;
                }
            if (next is null)
                return false;
            // The handler runs outside the `foreach`, so it may add or remove registrations
            // without breaking the enumeration.
            if (next.func())
                return true;
            below = height;
        }
    }

    [EventHandler(ReceiveEvent.EscapeRegist_AppGameService)]
    public void OnEscapeRegist_AppGameService(EscapeParam param) =>
        OnEscapeRegist(param, () => m_sortorder_EscapeResist_AppGameService);

    [EventHandler(ReceiveEvent.EscapeRegist_AppGameService_SortOrder)]
    public void OnEscapeRegist_AppGameService_SortOrder(int sortOrder) =>
        m_sortorder_EscapeResist_AppGameService = sortOrder;

    [EventHandler(ReceiveEvent.EscapeRegist_AppGameService_SortOrder_Default)]
    public void OnEscapeRegist_AppGameService_SortOrder_Default() =>
        m_sortorder_EscapeResist_AppGameService = SortOrder_AppGameService;

    [EventHandler(ReceiveEvent.EscapeRegist_LiveUI)]
    public void OnEscapeRegist_LiveUI(EscapeParam param) => OnEscapeRegist(param, () => SortOrder_LiveUI);

    /// <summary>
    /// A handler that is already listed isn't added again, so the first registration keeps its
    /// place and its order function; removing one that isn't listed does nothing.
    /// </summary>
    void OnEscapeRegist(EscapeParam param, Func<int> getSortOrder)
    {
        param.GetSortOrder ??= getSortOrder;
        if (!param.isRegist)
            m_Escapes.RemoveAll(escape => escape.func == param.func);
        else if (!m_Escapes.Exists(escape => escape.func == param.func))
            m_Escapes.Add(param);
    }

    /// <summary>
    /// Valid only after `Initialize`; before it `m_UIRoot` is null and the access throws.
    /// `CreateTrouble` depends on this order too.
    /// </summary>
    Transform Root => m_UIRoot!.Transform;

    IFuture WaitCreate(IEnumerator step) => SafeCoroutine.Start(this, step).ToFuture();

    /// <summary>
    /// Yields one coroutine for each part, and the `ToArray` in `Initialize` starts them in turn
    /// without waiting, so no step may rely on a panel that an earlier one builds. Archive, gift
    /// and news lives get the playback bar; gift and news lives go without chat, gift selection and
    /// points.
    /// </summary>
    IEnumerable<IEnumerator> CreateMethods(LiveScene.LiveParam param)
    {
        var (info, data) = (param.LiveInfo, param.LiveInfo.DataSet);
        var (liveId, pellomaId) = (info.LiveData.GetLiveId(), info.LiveData.GetPellomaId());
        var type = info.LiveType;

        yield return Load<UILiveFooter>(UILiveFooter.AssetPath, ui => ui.Initialize(info, m_Dispatcher));
        yield return Load<UILiveHeader>(UILiveHeader.AssetPath, ui => ui.Initialize(param, m_Dispatcher));
        yield return Load<UILiveNotification>(UILiveNotification.AssetPath, ui =>
            ui.Initialize(m_Dispatcher, pellomaId)
        );
        if (type is LiveController.LiveType.Archive or LiveController.LiveType.Gift or LiveController.LiveType.News)
            yield return Load<UILiveArchiveController>(UILiveArchiveController.AssetPath, ui =>
                ui.Setup(m_Dispatcher, !info.IsAGiftWithPresent)
            );
        yield return Load<UILiveIndicator>(UILiveIndicator.AssetPath, ui => ui.Setup(m_Dispatcher));
        yield return Load<UILiveEffect>(UILiveEffect.AssetPath, SetUpEffects);
        yield return CreateStacker(info);
        if (type == LiveController.LiveType.Archive)
            yield return Succeed(UILiveCheerRanking.Create(Root, m_Dispatcher, liveId, pellomaId));

        if (type is not (LiveController.LiveType.Gift or LiveController.LiveType.News))
        {
            yield return Load<UILiveChat>(UILiveChat.AssetPath, ui => ui.Initialize(m_Dispatcher, liveId, false));
            yield return Load<UILiveActorName>(UILiveActorName.kAssetPath, ui => ui.Initialize(m_Dispatcher));
            yield return Load<UILiveGiftCutIn>(UILiveGiftCutIn.AssetPath, ui =>
                ui.Initialize(m_Dispatcher, liveId, data?.CutInBannerSetting)
            );
            yield return Load<UILiveGiftSelect>(UILiveGiftSelect.AssetPath, ui =>
                ui.Initialize(info, m_Dispatcher, m_GiftSelectTabScrollPositions)
            );
            yield return Load<UILivePractice>(UILivePractice.AssetPath, ui => ui.Initialize(m_Dispatcher));
            yield return Load<UILiveState>(UILiveState.AssetPath, ui =>
                ui.Initialize(pellomaId, m_Dispatcher, data?.LiveInitialize?.OpeningMovie is not null)
            );
            // An opening live has its own screens in place of the point effect; elsewhere missing
            // data counts as 0 points.
            yield return type == LiveController.LiveType.Opening
                ? CreateOpLive()
                : LivePointEffectController
                    .Create(m_UIRoot!)
                    .SetUp(m_Dispatcher, data?.LivePoint ?? 0)
                    .ObserveAndWait(_ => { });
        }
        if (info.IsAGiftWithPresent)
            yield return Load<UILiveAGiftSkip>(UILiveAGiftSkip.AssetPath, ui =>
                ui.Initialize(m_Dispatcher, data!.MessagePresentInfo.SkipTick)
            );
    }

    IEnumerator Load<T>(string path, Action<T> initialize)
        where T : Component => Load<T>(path, ui =>
        {
            initialize(ui);
            return null;
        });

    IEnumerator Load<T>(string path, Func<T, IEnumerator?> initialize)
        where T : Component
    {
        // panels that aren't drawn yet stay away
        if (BuiltIn.Load<SceneObject>(path) is null)
            yield break;
        var loading = UIManager.I.CreateUI<T>(path, Root);
        yield return Succeed(loading);
        if (initialize(loading.Value) is { } work)
            yield return work;
    }

    /// <summary>Passes an error of the future on to the step that waits for it.</summary>
    static IEnumerator Succeed(IFuture future)
    {
        yield return future.WaitForCompletion();
        if (future.Error is { } error)
            throw error;
    }

    IEnumerator SetUpEffects(UILiveEffect effects)
    {
        // The panel is set up first, since registering the effects sends it messages through the
        // dispatcher that the player gets here.
        effects.Setup(m_Dispatcher);
        UIEffectPlayer.Initialize(m_Dispatcher);
        yield return UIEffectPlayer.CommonEffectRegister().WaitForCompletion();
    }

    IEnumerator CreateStacker(LiveInfo info)
    {
        if (BuiltIn.Load<SceneObject>(UILiveStacker.AssetPath) is null)
            yield break;
        var creating = UILiveStacker.Create(Root, m_Dispatcher, info);
        yield return Succeed(creating);
        // Goes past the dispatcher, as no event stands for the stacker's rank. Nothing in this
        // class removes the entry before `Dispose` clears the list.
        OnEscapeRegist(new EscapeParam { isRegist = true, func = creating.Value.Escape }, () => SortOrder_Stacker);
    }

    /// <summary>The first lives' own screens lie with the common ones, since they stay from one of these lives to the next.</summary>
    IEnumerator CreateOpLive()
    {
        var common = UIManager.I.Transform;
        // A bar left by an earlier opening live, even an inactive one, only gets the dispatcher of
        // the new live; loading its effects and creating the begin screen are left out.
        if (common.Object.GetInChildren<UIOpeningLive>(inactiveToo: true) is { } left)
        {
            left.Setup(m_Dispatcher);
            yield break;
        }
        var bar = UIOpeningLive.Create(common);
        yield return Succeed(bar);
        yield return bar.Value.LoadEffect();
        var begin = UIOpeningLiveBegin.Create(common);
        yield return Succeed(begin);
        // Without its film it has a sign.
        yield return begin.Value.Setup(m_Dispatcher).WaitForCompletion();
        bar.Value.Setup(m_Dispatcher);
    }
}
