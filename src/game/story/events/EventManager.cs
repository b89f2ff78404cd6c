using System.Collections;
using Brevant.EventOperations;
using Quorix;
using Quorix.SimpleEvent;
using Quorix.VisualScripting;

namespace Brevant;

/// <summary>Loads and runs the scripts of one event, with screens, a stage and a memory of its own. Scripts open others, each with a manager below this one.</summary>
public class EventManager : Component
{
    public const int TmpDataMax = 100;
    const string DataPath = "Tutorial/Data/";
    const string TimeZonePath = "Map/GoogleMap/MapTimeZoneData/MapTimeZoneData";

    /// <summary>Endings for the parts of a day, for things that look different in each.</summary>
    static readonly string[] TimeZoneEndings = ["_D", "_S", "_N"];

    readonly int[] m_TmpData = new int[TmpDataMax];
    EventManager? m_ChildMgr;
    IDisposable? m_Connecting;
    GCController m_GCController;
    MapTimeZoneData? m_TimeZone;
    bool m_IsOperationUICamera;

    public AppUIStacker? UIStacker { get; private set; }

    /// <summary>The dispatcher of the scene to which the event belongs.</summary>
    public IDispatcher? Dispatcher { get; private set; }

    /// <summary>The manager of the event inside which this one runs.</summary>
    public EventManager? ParentMgr { get; private set; }

    /// <summary>The busy sign that covers a long black screen.</summary>
    public IDisposable? Loading => m_Connecting;
    public ConstantData? ConstantData { get; private set; }
    public CharaPreData? CharaPreData { get; private set; }
    public AttachmentPreData? AttachmentPreData { get; private set; }
    public TalkData? TalkData { get; private set; }
    public bool IsPause { get; private set; }

    /// <summary>The stage as it was last captured.</summary>
    public RenderTexture? RenderTexture { get; private set; }

    /// <summary>True when the story is replayed from the album, where it must not change any progress.</summary>
    public bool IsAlbum { get; private set; }

    public static EventManager CreateInstance(IDispatcher? dispatcher)
    {
        var manager = new SceneObject("EventManager").Add<EventManager>();
        manager.Init(dispatcher, null);
        return manager;
    }

    /// <summary>Without a stack of screens the event makes one.</summary>
    public void Init(IDispatcher? dispatcher, AppUIStacker? uiStacker)
    {
        Dispatcher = dispatcher;
        UIStacker = uiStacker ?? new SceneObject("UIStacker", Object).Add<AppUIStacker>();
        m_GCController = Object.Add<GCController>();
    }

    /// <summary>
    /// The script at a path of the bundles, ready to run; fails when there is none. `connecting` is a busy sign that the owner shows already.
    /// With `isOperationUICamera` this manager also switches off the camera of events when it goes.
    /// </summary>
    public IFuture<EventContext> Load(
        string assetName,
        bool isOperationUICamera = false,
        IDisposable? connecting = null,
        bool isAlbum = false
    ) => Load(assetName, EventAssets.Load<EventScript>(assetName), isOperationUICamera, connecting, isAlbum);

    /// <summary>Prepares a script that is already loaded, like the overload above.</summary>
    public IFuture<EventContext> Load(
        EventScript script,
        IDisposable? connecting = null,
        bool isOperationUICamera = false
    ) => Load(script.AssetName, FutureHelper.Success<EventScript?>(script), isOperationUICamera, connecting, false);

    IFuture<EventContext> Load(
        string name,
        IFuture<EventScript?> script,
        bool isOperationUICamera,
        IDisposable? connecting,
        bool isAlbum
    )
    {
        m_IsOperationUICamera = isOperationUICamera;
        if (UIManager.IsValid())
            UIManager.I.EnableEventUICamera(true);
        m_Connecting = connecting;
        IsAlbum = isAlbum;
        return Future.StartCoroutine<EventContext>(this, future => LoadInner(name, script, future));
    }

    IEnumerator LoadInner(string name, IFuture<EventScript?> script, IFuture<EventContext> future)
    {
        var constants = EventAssets.Load<ConstantData>(DataPath + "ConstantData");
        var characters = EventAssets.Load<CharaPreData>(DataPath + "CharaPreData");
        var attachments = EventAssets.Load<AttachmentPreData>(DataPath + "AttachmentPreData");
        var talks = TalkData.Load();
        var timeZone = EventAssets.Load<MapTimeZoneData>(TimeZonePath);
        yield return Future.WaitForCompletion(constants, characters, attachments, talks, timeZone, script);
        ConstantData = constants.Value ?? ConstantData;
        CharaPreData = characters.Value ?? CharaPreData;
        AttachmentPreData = attachments.Value ?? AttachmentPreData;
        TalkData = talks.Value ?? TalkData;
        m_TimeZone = timeZone.Value ?? m_TimeZone;
        if (script.Value is null)
            future.Fail(script.Error ?? new FileNotFoundException($"script {name} is missing"));
        else
            future.Success(new EventContext(name, this, script.Value));
    }

    /// <summary>Succeeds at the script's end. `start` is the first operation to run.</summary>
    public IFuture<bool> Run(EventContext ctx, int start = 0) => ctx.Run(start);

    public void Pause() => IsPause = true;

    public void Resume() => IsPause = false;

    // Small numbers that a script remembers: what was chosen in a dialog.
    public int GetTmpData(int idx) => m_TmpData[idx];

    public void SetTmpData(int idx, int value) => m_TmpData[idx] = value;

    public void SetParentManager(EventManager mgr)
    {
        ParentMgr = mgr;
        mgr.m_ChildMgr = this;
    }

    /// <summary>The event's own, else the one of the event around it.</summary>
    public EventStage? GetEventStage() =>
        Object.GetInChildren<EventStage>()
        ?? (ParentMgr.Exists() ? ParentMgr.Object.GetInChildren<EventStage>() : null);

    /// <summary>The event's own, else the next one further out.</summary>
    public UIEventBg? GetEventBg() =>
        (UIStacker.Exists() ? UIStacker.Get<UIEventBg>() : null)
        ?? (ParentMgr.Exists() ? ParentMgr.GetEventBg() : null);

    /// <summary>The stage and its picture are drawn by cameras of their own, over everything else.</summary>
    public void ShowStage(bool isShown)
    {
        if (GetEventStage() is { } stage)
            stage.StageCamera.Enabled = isShown;
        if (GetEventBg() is { } picture)
            picture.Camera.Enabled = isShown;
    }

    public void StartLoading()
    {
        if (m_Connecting is null && UIManager.IsValid() && UIManager.I.Indicator.Exists())
            m_Connecting = UIManager.I.Indicator.ShowConnecting(true);
    }

    public void EndLoading()
    {
        m_Connecting?.Dispose();
        m_Connecting = null;
    }

    /// <summary>Frees what nobody uses any more.</summary>
    public void UnloadAssets() => m_GCController.UnloadAssets();

    /// <summary>The asset name's ending for the current part of the day; night when no part is defined for this time.</summary>
    public string GetTimeZoneAddPath()
    {
        var now = TimeManager.IsValid() ? TimeManager.I.CurrentTime : DateTime.Now;
        var second = (int)now.TimeOfDay.TotalSeconds;
        var found = Array.FindLastIndex((m_TimeZone?.TimeZone ?? []).Take(TimeZoneEndings.Length).ToArray(), zone =>
            zone.Start.GetTotalSecond() <= second && second <= zone.End.GetTotalSecond()
        );
        return found < 0 ? TimeZoneEndings[^1] : TimeZoneEndings[found];
    }

    /// <summary>Replaces the last capture by an empty texture of the screen's size.</summary>
    public RenderTexture CreateCapture()
    {
        RenderTexture?.Free();
        return RenderTexture = new RenderTexture(Screen.WindowWidth, Screen.WindowHeight);
    }

    /// <summary>True when the innermost event has a screen that can handle the back key.</summary>
    public bool CheckEscapeKey()
    {
        if (!m_ChildMgr.Exists())
            return HasScreen;
        return m_ChildMgr.HasScreen || m_ChildMgr.CheckEscapeKey();
    }

    /// <summary>Call it when `CheckEscapeKey` was true. The control bar takes the key first, wherever it lies.</summary>
    public void OnEscape()
    {
        if (ControlUIEscape())
            return;
        if (m_ChildMgr.Exists() && !m_ChildMgr.HasScreen)
            m_ChildMgr.OnEscape();
        else
            (m_ChildMgr.Exists() ? m_ChildMgr : this).UIStacker?.Peek()?.OnEscape(() => { });
    }

    public bool ControlUIEscape()
    {
        if (m_ChildMgr.Exists() && m_ChildMgr.ControlUIEscape())
            return true;
        if (!HasScreen || UIStacker!.Get<UIEventControl>() is not { } control)
            return false;
        control.OnEscape(() => { });
        return true;
    }

    bool HasScreen => UIStacker.Exists() && !UIStacker.IsEmpty;

    protected override void OnDestroyed()
    {
        EndLoading();
        RenderTexture?.Free();
        // The script that has come in its place may need the camera already.
        if (
            m_IsOperationUICamera
            && UIManager.IsValid()
            && !SceneObject.FindAll<EventManager>().Exists(other => other != this && other.m_IsOperationUICamera)
        )
            UIManager.I.EnableEventUICamera(false);
    }
}
