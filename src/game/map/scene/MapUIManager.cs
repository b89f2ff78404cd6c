/*
 * Loads the map's screen stack and its loose canvas from prefabs, and shows or hides the two
 * together. `Init` must run before the rest, since it binds the event handlers and creates
 * `m_Stacker` and `m_Root`, on which most of the methods rely. Screens are pushed on and popped
 * from the stacker, while other objects are made under the root. Backgrounds have a stack of their
 * own, and changes of camera and mode reach its top one.
 */
using Brevant;
using Quorix;
using Quorix.FutureEx;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

/// <summary>All screens of the map, and the canvas for what isn't one.</summary>
public partial class MapUIManager : Component, IMapUIStacker, IMapUICreator
{
    public enum ReceiveEvent
    {
        ShowRoot = 0,
        ShowStacker = 1,
        OpenPauseMenu = 2,
        OpenMenu = 3,
        OpenLiveMenu = 4,
        OpenOption = 5,
        OpenYellBook = 6,
        OpenReOpenUI = 7,
        OpenScrollDialog = 8,
    }

    /// <summary>
    /// `ShowStacker` has the value 1 here and in `ReceiveEvent`, so the enum's type tells them
    /// apart. The handler below is bound to the member of `ReceiveEvent`, not to this one.
    /// </summary>
    public enum Event
    {
        CloseContact = 0,
        ShowStacker = 1,
        OnPauseMenuActive = 2,
        OnPauseMenuCompleteClose = 3,
    }

    const string StackerPath = "Prefabs/MapUIStacker";
    const string RootPath = "Prefabs/MapUIRoot";

    readonly Stack<UIBackGround> m_UIBackStack = [];
    IDispatcher m_Dispatcher;
    MapManager m_Map;
    AppUIStacker m_Stacker;
    Transform m_Root;
    /// <summary>
    /// False until the first event reaches `ShowStacker`, so until then `CheckEscapeKey` is false
    /// even when screens are stacked.
    /// </summary>
    bool m_IsShowStacker;

    public AppUIStacker Stacker => m_Stacker;
    public Transform UIRoot => m_Root;

    /// <summary>True when the map's top screen takes the back key.</summary>
    public bool CheckEscapeKey => m_IsShowStacker && m_Stacker is { IsEmpty: false };

    /// <summary>
    /// `CreateBackGround` takes its camera from `m_Map`, which the other overload leaves unset, so
    /// it needs this one.
    /// </summary>
    public void Init(MapManager map)
    {
        m_Map = map;
        Init(map.Dispatcher);
    }

    /// <summary>Prepares the screens of a battle without a map: there are no menus.</summary>
    public void Init(IDispatcher dispatcher)
    {
        m_Dispatcher = dispatcher;
        m_Dispatcher.Bind(this);
        m_Stacker = BuiltIn.Load<AppUIStacker>(StackerPath)!.Copy(Object);
        m_Root = BuiltIn.Load<SceneObject>(RootPath)!.Copy(Object).Transform;
    }

    public void Push<T>(string path, UIStacker.DefaultParam? param = null, Action<T?>? onComplete = null)
        where T : class, IStackableUI =>
        m_Stacker.Push<T>(path, param).Observe((screen, _) => onComplete?.Invoke(screen));

    public void Pop(Action? onComplete = null) => m_Stacker.Pop().ObserveComplete(() => onComplete?.Invoke());

    public void PopTo<T>(Action? onComplete = null, UIStacker.PopToParam param = default)
        where T : class, IStackableUI => m_Stacker.PopTo<T>(param).ObserveSuccess(_ => onComplete?.Invoke());

    public IStackableUI? Peak => m_Stacker.Peek();

    public SceneObject Create(string path) => Create(BuiltIn.Load<SceneObject>(path)!);

    public SceneObject Create(SceneObject template) => template.Copy(m_Root);

    /// <summary>
    /// Unlike the overloads above, this hands the result over through a future, so the component
    /// may not be there yet when the call returns.
    /// </summary>
    public IFuture<T> Create<T>(string path)
        where T : Component => UIManager.I.CreateUI<T>(path, m_Root);

    public void CreateBackGround(string path, string name, float planeDistance, Action<SceneObject>? onComplete) =>
        UIManager
            .I.CreateUI<UIBackGround>(UIBackGround.AssetPath, Transform)
            .ObserveSuccess(background =>
            {
                // Pushed when the background has been created, not when it was asked for. Until
                // then the former one stays on top, and `ChangeBackGroundMode` and
                // `ClearBackGround` act on that.
                m_UIBackStack.Push(background);
                background.Initialize(m_Map.MainCamera, planeDistance, path, name, onComplete);
            });

    public void ChangeBackGroundMode(CanvasKind mode) => TopBackGround?.ChangeRendererMode(mode);

    /// <summary>
    /// Removes one background, and the one below it becomes the top. With an empty stack nothing
    /// happens.
    /// </summary>
    public void ClearBackGround()
    {
        if (TopBackGround is not { } top)
            return;
        m_UIBackStack.Pop();
        top.Object.Destroy();
    }

    UIBackGround? TopBackGround => m_UIBackStack.TryPeek(out var top) && top.Exists() ? top : null;

    [EventHandler(MapCameraManager.Event.ChangeBackGroundBGCamera)]
    void ChangeBackGroundCamera(Camera camera) => TopBackGround?.ChangeCamera(camera);

    /// <summary>Shows or hides all that the map has on the screen.</summary>
    [EventHandler(ReceiveEvent.ShowStacker)]
    [EventHandler(MapCameraManager.Event.CameraEnable)]
    void ShowStacker(bool isShow)
    {
        m_IsShowStacker = isShow;
        m_Stacker.Object.ActiveSelf = m_Root.Object.ActiveSelf = isShow;
    }

    [EventHandler(UIMapMain.Event.OnClickContact)]
    void OpenContact(LatLng place) =>
        Push<UIMilestoneContact>(
            UIMilestoneContact.AssetPath,
            new UIMilestoneContactParam
            {
                Lat = place.Lat,
                Lng = place.Lng,
                OnComplete = () => m_Dispatcher.Dispatch(Event.CloseContact),
            }
        );

    /// <summary>Hides the screens while characters speak, without closing them. The folding map stays, since they speak of its marks, but no finger reaches it.</summary>
    [EventHandler(EventStage.Event.ShowCharas)]
    void OnTalk(bool isPeopled)
    {
        // The canvas is switched rather than `ActiveSelf`, so what `ShowStacker` has set outlasts
        // the talk.
        if (m_Root.Exists())
            m_Root.Object.Get<Canvas>()!.Enabled = !isPeopled;
        if (!m_Stacker.Exists())
            return;
        // While characters speak with the folding map stacked, this gives `false || true`, so the
        // whole stacker stays drawn, and the next line alone keeps pointers off it.
        m_Stacker.Object.Get<Canvas>()!.Enabled = !isPeopled || m_Stacker.IsStacked<UIMapMiniMap>();
        m_Stacker.Object.Get<CanvasGroup>()!.BlocksPointers = !isPeopled;
    }

    public class PauseUIParam
    {
        public Action? OnClose;

        /// <summary>The robot rests in its tent.</summary>
        public bool IsCharging;
        public MapStateMain.ItemParam ItemParam;
    }
}
