/*
 * Handles the player's taps on the cracker button and the bursts shown for him and for others.
 * Initialize loads the default button and effects one after the other and only then listens for
 * clicks. A tap plays a burst, is announced to the total counter and is added to m_StackCount,
 * which OnFrame sends in batches and OnDisabled empties at the end. The counter answers through
 * the same dispatcher with OtherTap and Counter, which play the others' bursts and the counter
 * animation. Load can replace the player's button during the live, while the others' effect is
 * loaded once.
 */
using System.Collections;
using Brevant.Net;
using Quorix;
using Quorix.SimpleEvent;

namespace Brevant.Live;

/// <summary>The cracker button, which the player can tap without limit. His taps are sent together every ten seconds.</summary>
public class UILiveTapCheer : Component
{
    const string AssetPath = "Live/Effect/Cracker/";
    static readonly NameId AppealParameter = "isAppeal",
        CounterAnimTrigger = "In";

    /// <summary>Payload: the number of the player's own new taps.</summary>
    public enum Event
    {
        LocalAddTapCheer = 0,
    }

    public enum ReceivedEvent
    {
        Load = 0,
        LoadOther = 1,
        SetAppeal = 2,
        OtherTap = 3,
        Counter = 4,
    }

    public class Param
    {
        public required IDispatcher Dispatcher;
        public int LiveID;
        public CrackerSetting? Setting;
        public bool IsArchive;
    }

    /// <summary>A custom button and its tap effect. Times are in seconds.</summary>
    public record LoadParam(
        string EffectName,
        string ButtonName,
        float LifeTime,
        float Interval,
        SoundId.SE TapSoundId,
        IFuture<bool> Loading
    )
    {
        /// <summary>
        /// The burst lasts 0.5 seconds, and 10 is the time between two sendings, not between two
        /// taps.
        /// </summary>
        public static LoadParam Default(IFuture<bool> loading) =>
            new("UICrackerEffect", "UICrackerButton", 0.5f, 10, SoundId.SE.LiveCracker, loading);
    }

    /// <summary>The effect for other viewers' taps.</summary>
    public record LoadOtherParam(string EffectName, float LifeTime, float Interval, IFuture<bool> Loading)
    {
        /// <summary>
        /// Each burst lasts 2.5 seconds, and a new one may start 0.2 seconds after the last.
        /// </summary>
        public static LoadOtherParam Default(IFuture<bool> loading) =>
            new("UICrackerEffectOthers", 2.5f, 0.2f, loading);
    }

    UILiveTotalTapCheer m_TotalCheer;
    Box m_ButtonRoot;
    Box m_EffectRoot;
    Box m_OtherEffectRoot;
    Button m_Button;
    Animator m_CounterAnimator;

    /// <summary>
    /// The player's bursts and the others' have separate pools, so exchanging his button leaves
    /// theirs alone.
    /// </summary>
    readonly Bursts m_Effects = new(),
        m_OtherEffects = new();
    IDispatcher? m_Dispatcher;
    LoadParam? m_LoadParam;
    LoadOtherParam? m_LoadOtherParam;
    RunningTask? m_Loading,
        m_LoadingOther;
    Animator? m_ButtonAnim;
    /// <summary>
    /// m_StackCount holds the taps not yet passed to a request.
    /// </summary>
    int m_LiveID,
        m_StackCount;
    float m_BeforeSendTime,
        m_OtherEffectIntervalCount;

    public IEnumerator Initialize(Param param)
    {
        m_LiveID = param.LiveID;
        m_Dispatcher = param.Dispatcher;
        m_Dispatcher.Bind(this);
        m_BeforeSendTime = Clock.Time;
        m_TotalCheer.Initialize(param.Dispatcher, param.Setting, param.IsArchive);
        var (own, others) = (new Future<bool>(), new Future<bool>());
        Load(LoadParam.Default(own));
        // Waits on the future that LoadOwn completes, so each LoadParam must have its Loading
        // completed or its caller would wait on.
        yield return own;
        LoadOther(LoadOtherParam.Default(others));
        yield return others;
        m_Button.Clicked += OnClick;
    }

    /// <summary>Sends the remaining taps when the live ends or the player leaves it.</summary>
    protected override void OnDisabled()
    {
        // The network manager may already be gone when the object is disabled, for instance as the
        // application shuts down.
        if (NetworkManager.IsValid())
            Send();
    }

    protected override void OnDestroyed()
    {
        m_Effects.Clear();
        m_OtherEffects.Clear();
    }

    void OnClick()
    {
        // The pool is missing while a new effect loads. A tap in that time gives no burst or sound
        // and isn't counted.
        if (!m_Effects.IsReady)
            return;
        m_Effects.Play(m_LoadParam!.LifeTime);
        SoundManager.I.PlaySe(m_LoadParam.TapSoundId);
        m_StackCount++;
        // Tells the total counter at once, so the player sees his tap without waiting for the next
        // total from the server.
        m_Dispatcher!.Dispatch(Event.LocalAddTapCheer, 1);
    }

    protected override void OnFrame()
    {
        m_OtherEffectIntervalCount += Clock.Delta;
        // Nothing is sent before a LoadParam is set. With an interval of 10 and a last sending at
        // second 100, the first frame after second 110 goes on. The time restarts even if there
        // were no taps to send.
        if (m_LoadParam is null || Clock.Time - m_BeforeSendTime <= m_LoadParam.Interval)
            return;
        m_BeforeSendTime = Clock.Time;
        Send();
    }

    void Send()
    {
        if (m_StackCount == 0)
            return;
        var api = new LiveTapCrackerApi
        {
            IgnoreError = true,
            Param = { LiveId = m_LiveID, Count = (uint)m_StackCount },
        };
        NetworkManager.I.Request(api, isBlockUI: false);
        // The count restarts as soon as the request is handed over, without waiting for its
        // answer. Taps made meanwhile go into the next batch and aren't sent twice.
        m_StackCount = 0;
    }

    [EventHandler(ReceivedEvent.Load)]
    void Load(LoadParam param)
    {
        // This button is already there or being loaded. The future still has to be completed, and
        // false tells the waiting caller that nothing new was loaded.
        if (m_LoadParam?.ButtonName == param.ButtonName)
        {
            param.Loading.Success(false);
            return;
        }
        // A load still under way is stopped, or two buttons could end up under the same root.
        m_Loading?.Stop();
        m_LoadParam = param;
        m_Loading = Run(LoadOwn(param));
    }

    IEnumerator LoadOwn(LoadParam param)
    {
        // Clearing first makes IsReady false, which holds back taps until Setup has run with the
        // new effect.
        m_Effects.Clear();
        m_ButtonAnim?.Object.Destroy();
        var button = ResourceManager.I.Instantiate<SceneObject>(AssetPath + param.ButtonName, m_ButtonRoot);
        yield return button;
        m_ButtonAnim = button.Value.Get<Animator>();
        var effect = ResourceManager.I.Load<SceneObject>(AssetPath + param.EffectName).AddOwner(this);
        yield return effect;
        m_Effects.Setup(effect.Value, m_EffectRoot);
        param.Loading.Success(true);
    }

    [EventHandler(ReceivedEvent.LoadOther)]
    void LoadOther(LoadOtherParam param)
    {
        // The first request wins; later ones are answered with false and change nothing.
        if (m_LoadOtherParam is not null)
        {
            param.Loading.Success(false);
            return;
        }
        m_LoadingOther?.Stop();
        m_LoadOtherParam = param;
        m_LoadingOther = Run(LoadOthers(param));
    }

    IEnumerator LoadOthers(LoadOtherParam param)
    {
        m_OtherEffects.Clear();
        var effect = ResourceManager.I.Load<SceneObject>(AssetPath + param.EffectName).AddOwner(this);
        yield return effect;
        m_OtherEffects.Setup(effect.Value, m_OtherEffectRoot);
        param.Loading.Success(true);
    }

    [EventHandler(ReceivedEvent.OtherTap)]
    void OnOtherTap()
    {
        // The counter sends this event in each frame in which its number changes, far more often
        // than bursts should appear. Events within the interval are dropped, not queued: at 0.2
        // seconds there are at most about five bursts a second.
        if (!m_OtherEffects.IsReady || m_OtherEffectIntervalCount < m_LoadOtherParam!.Interval)
            return;
        m_OtherEffectIntervalCount = 0;
        m_OtherEffects.Play(m_LoadOtherParam.LifeTime);
    }

    /// <summary>
    /// Without a button yet, the appeal is ignored and not remembered.
    /// </summary>
    [EventHandler(ReceivedEvent.SetAppeal)]
    void SetAppeal(bool isAppeal) => m_ButtonAnim?.SetBool(AppealParameter, isAppeal);

    [EventHandler(ReceivedEvent.Counter)]
    void OnCounter() => m_CounterAnimator.SetTrigger(CounterAnimTrigger);

    /// <summary>A pool of copies of one effect.</summary>
    sealed class Bursts
    {
        readonly List<Transform> m_Shown = [];
        ObjectPool<Transform>? m_Pool;

        public bool IsReady => m_Pool is not null;

        public void Setup(SceneObject template, Transform root) =>
            m_Pool = new ObjectPool<Transform>(template.Transform, root, 0);

        /// <summary>Shows a copy for a moment, with a random rotation and size.</summary>
        public void Play(float seconds)
        {
            const float MostTurn = 24,
                Smallest = .8f,
                Largest = 1.25f;
            // Get takes a copy from the pool, so the previous rotation and size may still be on
            // it; both are set anew here.
            var effect = m_Pool!.Get()!;
            effect.LocalAngles = new Vector3(0, 0, Dice.Range(-MostTurn, MostTurn));
            effect.LocalScale = new Vector3(Dice.Range(Smallest, Largest));
            // Copies in use are listed because Clear has to destroy them itself, apart from the
            // pool.
            m_Shown.Add(effect);
            Tween.Call(seconds, () => End(effect), effect, inRealTime: true);
        }

        public void Clear()
        {
            foreach (var effect in m_Shown.Where(effect => effect.Exists()))
                effect.Object.Destroy();
            m_Shown.Clear();
            m_Pool?.Destroy();
            // Null is what IsReady tests, so Play must not be called again before the next Setup.
            m_Pool = null;
        }

        /// <summary>
        /// Takes the copy off the list and returns it for reuse. The pool is null if Clear ran
        /// before the time was up.
        /// </summary>
        void End(Transform effect)
        {
            m_Shown.Remove(effect);
            m_Pool?.Release(effect);
        }
    }
}
