/*
 * Turns `Out`, `In` and `OutIn` events into requests to `TransitionManager`, which draws the
 * cover. `m_outCount` holds how many covers are still to be lifted: the first switches interaction
 * off, and lifting the last switches it on. The object also registers as an observer for archives,
 * which can't skip or seek while a fade runs. `Dispose` must be called to lift remaining covers
 * and undo the registration and binding.
 */
using Quorix.FutureEx;
using Quorix.Pelloma;
using Quorix.SimpleEvent;

namespace Brevant.Live;

/// <summary>Covers the stage and uncovers it for whoever asks. Meanwhile the screen can't be used, and an archive goes on without jumps.</summary>
public sealed class LiveTransition : ISkipableObserver, IDisposable
{
    /// <summary>
    /// Indexed by the value of `TransitionType`, so the order must match: 0 is the map battle, 1
    /// the pink gate.
    /// </summary>
    static readonly string[] EffectPaths =
    [
        TransitionManager.Trainsition_Path + TransitionManager.Transition_Name_MapBattle,
        TransitionManager.Trainsition_Path + TransitionManager.Transition_Name_PellGatePink,
    ];

    readonly IDispatcher Dispatcher;
    int m_outCount;

    public enum TransitionType
    {
        Normal = 0,
        PellGate = 1,
    }

    public enum ReceivedEvent
    {
        In = 0,
        Out = 1,
        OutIn = 2,
    }

    public enum Event
    {
        SetInteractive = 0,
    }

    public class TransitionParam(
        TransitionType type,
        Action? onComplete,
        bool isHideTips = false,
        Action? onCompleteIn = null,
        Action? onStartIn = null
    )
    {
        public TransitionType Type = type;

        /// <summary>Called when the stage is covered, or uncovered.</summary>
        public Action? OnComplete = onComplete;
        public bool IsHideTips = isHideTips;
        /// <summary>
        /// This and `OnStartIn` are read by `Out`, which hands them over in advance for the later
        /// uncovering. Setting them on the parameter of `In` has no effect.
        /// </summary>
        public Action? OnCompleteIn = onCompleteIn;
        public Action? OnStartIn = onStartIn;

        public TransitionParam()
            : this(TransitionType.Normal, null) { }
    }

    /// <summary>`OnOutComplete` changes what is on the stage, which then stays covered for `DelayTime` seconds.</summary>
    public class TransitionOutInParam(TransitionType type, Action? onOutComplete) : TransitionParam(type, null)
    {
        /// <summary>
        /// At 0 the uncovering follows at once; otherwise the wait runs in real time.
        /// </summary>
        public float DelayTime;
        public Action? OnOutComplete = onOutComplete;
    }

    public LiveTransition(IDispatcher dispatcher)
    {
        Dispatcher = dispatcher;
        dispatcher.Bind(this);
    }

    /// <summary>
    /// Also true when there is no transition manager, since the pattern matches only one that is
    /// fading.
    /// </summary>
    public bool IsSkipable => TransitionManager.I is not { IsFading: true };
    public bool IsSeekable => IsSkipable;

    [EventHandler(LiveUIController.Event.PostInit)]
    void OnPostInit() => Dispatcher.Dispatch<ISkipableObserver>(ArchiveSkipableHandler.ReceivedEvent.Register, this);

    [EventHandler(ReceivedEvent.Out)]
    public void Out(TransitionParam param)
    {
        // Without a valid manager nothing happens and `OnComplete` isn't called, so callers can't
        // count on it.
        if (!TransitionManager.IsValid())
            return;
        var path = EffectPaths[(int)param.Type];
        TransitionManager
            .I.RequestOut(
                new SceneTransitionConfig
                {
                    AssetPath = path,
                    AssetName = Path.GetFileName(path),
                    Parent = UIManager.I.Transform,
                    IsBlockUI = false,
                    Order = CanvasSortingOrder.SceneTop,
                    OrderOffset = 10,
                    TipTransitionCategory = Net.TipTransitionCategory.Live,
                    IsShowTips = !param.IsHideTips,
                    OnCompleteIn = param.OnCompleteIn,
                    OnStartIn = param.OnStartIn,
                    // The other gate has sounds of its own.
                    OnStartSE =
                        param.Type == TransitionType.Normal
                            ? () => SoundManager.I.PlaySe(SoundId.SE.PellGateClose)
                            : null,
                },
                overwriteOrderAndBlock: true
            )
            .ObserveSuccess(_ => param.OnComplete?.Invoke());
        // Two calls of `Out` raise the count from 0 to 2, and the first alone sends false. Two of
        // `In` bring it back, and the second sends true.
        if (m_outCount++ == 0)
            Dispatcher.Dispatch(Event.SetInteractive, false);
    }

    [EventHandler(ReceivedEvent.In)]
    public void In(TransitionParam param)
    {
        if (!TransitionManager.IsValid())
            return;
        TransitionManager.I.RequestIn().ObserveSuccess(_ => param.OnComplete?.Invoke());
        // An `In` without an `Out` stays at 0 instead of going negative, which would upset the
        // next pair.
        m_outCount = Math.Max(0, m_outCount - 1);
        if (m_outCount == 0)
            Dispatcher.Dispatch(Event.SetInteractive, true);
    }

    [EventHandler(ReceivedEvent.OutIn)]
    public void OutIn(TransitionOutInParam param) => Out(new TransitionParam(param.Type, () =>
            {
                // Runs while the stage is covered, so the change isn't seen; `OnComplete` waits
                // for the uncovering. The tween is tied to this object so that `Dispose` can kill
                // it.
                param.OnOutComplete?.Invoke();
                var uncover = new TransitionParam { OnComplete = param.OnComplete };
                if (param.DelayTime == 0)
                    In(uncover);
                else
                    Tween.Call(param.DelayTime, () => In(uncover), this, inRealTime: true);
            }));

    public void Dispose()
    {
        // Delayed uncoverings are killed first, because the loop below lifts each outstanding
        // cover itself.
        Tween.KillAll(this);
        for (; m_outCount > 0; m_outCount--)
            TransitionManager.I?.RequestIn();
        Dispatcher.Dispatch<ISkipableObserver>(ArchiveSkipableHandler.ReceivedEvent.Unregister, this);
        Dispatcher.Unbind(this);
    }
}
