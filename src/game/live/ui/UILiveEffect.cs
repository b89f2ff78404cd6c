/*
 * Keeps a list of named effects and plays them over a live when events ask for it. Setup binds the
 * event handlers, then Register starts a load and stores a context for the name. When the load
 * ends, Instantiate puts a hidden copy into that context, which Play shows, Hide switches off and
 * Unregister destroys. A name must be registered before it is played, but its load needn't be
 * over. The layer also observes the AR state, and changes its canvas distance during calibration.
 */
using Brevant.UI;
using Quorix;
using Quorix.FutureEx;
using Quorix.Logging;
using Quorix.SimpleEvent;

namespace Brevant.Live;

/// <summary>The layer for short effects over a live. Each effect is loaded once by its name, and stays hidden until it is played.</summary>
public class UILiveEffect : Component, IARObserver
{
    public const string AssetPath = "UI/UILiveEffect";
    /// <summary>
    /// The effect's name fills the gap: "Clap" gives "Live/UI/Clap".
    /// </summary>
    const string LogoAssetPathFormat = "Live/UI/{0}";

    static readonly LogContext Log = AppLog.Live;

    public enum ReceivedEvent
    {
        Register = 0,
        Show = 1,
        Hide = 2,
        Unregister = 3,
    }

    public class Context
    {
        public required string AssetName;
        /// <summary>
        /// Kept after the load has ended, so that Play can observe it at any time, whether the
        /// effect is ready or not.
        /// </summary>
        public required IFuture<SceneObject> Loading;
        /// <summary>
        /// Null until Instantiate has made the copy, and for good when there was no template.
        /// Unregister destroys the object without clearing this field, so test it with Exists()
        /// before use.
        /// </summary>
        public SceneObject? Instance;
    }

    /// <summary>`Instantiating` completes with the hidden effect, or fails when it can't be loaded.</summary>
    public class RegisterParam(string assetName, IFuture<SceneObject>? instantiating = null)
    {
        public string AssetName => assetName;
        public IFuture<SceneObject>? Instantiating => instantiating;
    }

    /// <summary>`OnTrigger` is called with the name of each animation event of the effect.</summary>
    public class ShowParam(
        string assetName,
        Action<string, SceneObject>? onTrigger,
        SoundId.SE playSe,
        object? userParam
    )
    {
        public ShowParam(string assetName, SoundId.SE playSe, object? userParam)
            : this(assetName, null, playSe, userParam) { }

        public string AssetName => assetName;
        public Action<string, SceneObject>? OnTrigger => onTrigger;
        public SoundId.SE PlaySe => playSe;
        public object? UserParam => userParam;
    }

    Transform m_root;
    readonly List<Context> m_contexts = [];
    Canvas m_canvas;
    CanvasController m_canvasController;

    public IDispatcher? Dispatcher { get; private set; }

    /// <summary>
    /// Must run before events can reach the handlers. It also enters the layer as an AR observer,
    /// which OnDestroyed takes back.
    /// </summary>
    public void Setup(IDispatcher dispatcher)
    {
        Dispatcher = dispatcher;
        dispatcher.Bind(this);
        dispatcher.Dispatch(ARHandler.ReceivedEvent.Register, (IARObserver)this);
    }

    /// <summary>While the gate before the stage is closed, nobody sees its words: they would lie over the tips.</summary>
    protected override void OnFrame() =>
        m_canvas.Enabled = TransitionManager.I is not { IsTransitioning: true, IsFading: false };

    protected override void OnDestroyed()
    {
        // A context whose load hasn't ended has no instance yet, hence the null check.
        m_contexts.ForEach(context => context.Instance?.Destroy());
        m_contexts.Clear();
        Dispatcher?.Dispatch(ARHandler.ReceivedEvent.Unregister, (IARObserver)this);
    }

    [EventHandler(ReceivedEvent.Register)]
    public void Register(RegisterParam param)
    {
        // A name has at most one context, because Find returns the first match and Unregister
        // removes just one. A second registration starts no load.
        if (Find(param.AssetName) is not null)
            return;
        var path = string.Format(LogoAssetPathFormat, param.AssetName);
        var loading = Load(path);
        var context = new Context { AssetName = param.AssetName, Loading = loading };
        // The context must be in the list before the load is observed: Instantiate drops a context
        // that it can't find there, and the load may have ended already.
        m_contexts.Add(context);
        loading
            .ObserveSuccess(template => Instantiate(context, template, param.Instantiating))
            .ObserveFail(error => param.Instantiating?.Fail(error));
    }

    /// <summary>Ignores missing effects instead of interrupting the live with a dialog.</summary>
    IFuture<SceneObject> Load(string path)
    {
        // A path that isn't listed counts as a successful load of null. Instantiate then logs it
        // and fails `Instantiating`, and a later Play finds no instance and does nothing.
        if (!ResourceManager.I.IsListed(path))
            return FutureHelper.Success<SceneObject>(null!);
        var loading = ResourceManager.I.Load<SceneObject>(path).AddOwner(this);
        loading.DisableRetry();
        return loading.ManualHandling();
    }

    void Instantiate(Context context, SceneObject? template, IFuture<SceneObject>? instantiating)
    {
        if (!template.Exists())
        {
            Log.Error("obj is null. " + context.AssetName);
            instantiating?.Fail(new Exception($"{context.AssetName} is nul."));
            return;
        }
        // The layer, or only this effect, may be gone by now.
        if (!this.Exists() || !m_contexts.Contains(context))
            return;
        // Copied under the root and hidden before `Instantiating` succeeds, so whoever waits for
        // it receives an effect that isn't showing yet.
        context.Instance = template.Copy(m_root);
        m_canvasController.Refresh();
        context.Instance.ActiveSelf = false;
        instantiating?.Success(context.Instance);
    }

    /// <summary>
    /// Waits for the load instead of dropping an early call: an effect asked for while it still
    /// loads is played when the load succeeds. Register has observed the same future before, to
    /// fill the instance which the inner Play needs. An unknown name is only logged.
    /// </summary>
    [EventHandler(ReceivedEvent.Show)]
    public void Play(ShowParam param)
    {
        if (Find(param.AssetName) is not { } context)
            Log.Error("Call Register()" + param.AssetName);
        else
            context.Loading.ObserveSuccess(_ => Play(context, param));
    }

    static void Play(Context context, ShowParam param)
    {
        // Leaves quietly when the template was missing, or when Unregister destroyed the copy
        // while this call was waiting.
        if (context.Instance is not { } instance || !instance.Exists())
            return;
        // The effect is still switched off here on its first play, so the search must include
        // inactive objects. The parts get the user parameter before the effect becomes visible.
        foreach (var part in instance.GetAllInChildren<IEffectUIPlayable>(inactiveToo: true))
            part.OnPlay(param.UserParam);
        SoundManager.I.PlaySe(param.PlaySe);
        instance.ActiveSelf = true;
        if (param.OnTrigger is not { } onTrigger)
            return;
        foreach (var receiver in instance.GetAllInChildren<AnimEventReceiver>(inactiveToo: true))
            receiver.UpdateTrigger(name => onTrigger(name, instance));
    }

    /// <summary>
    /// Only switches the copy off, so it can be played again without another load. A name without a
    /// copy is ignored.
    /// </summary>
    [EventHandler(ReceivedEvent.Hide)]
    public void Hide(string assetName)
    {
        if (Find(assetName)?.Instance is { } instance)
            instance.ActiveSelf = false;
    }

    /// <summary>
    /// Taking the context off the list also cancels a copy that is still to come, since Instantiate
    /// looks for it there. Afterwards the name can be registered anew.
    /// </summary>
    [EventHandler(ReceivedEvent.Unregister)]
    public void Unregister(string assetName)
    {
        if (Find(assetName) is not { } context)
            return;
        context.Instance?.Destroy();
        m_contexts.Remove(context);
    }

    /// <summary>
    /// Compares names exactly, with upper and lower case distinct, and gives null when none
    /// matches.
    /// </summary>
    Context? Find(string assetName) => m_contexts.Find(context => context.AssetName == assetName);

    /// <summary>Moves the effects behind the camera while the player looks for a place for the stage.</summary>
    public void OnChangeARCaliblate(ARCalibrationState state)
    {
        // The absolute value makes repeated calls harmless: 100 becomes -100 while calibrating,
        // stays -100 on a second such call, and returns to 100 in another state.
        var distance = Math.Abs(m_canvas.Distance);
        m_canvas.Distance = state == ARCalibrationState.Calibrating ? -distance : distance;
    }

    public void OnChangeARActive(bool active) { }

    public void OnChangeScale(float scale) { }
}
