/*
 * Shows the beginning, the running sign and the end of a practice game, driven by events on an
 * `IDispatcher`. `Create` loads the template and initializes a copy, which binds itself to the
 * dispatcher; from then on callers need no reference to it. Beginning and end are motions that
 * report their last frame by name, and only then is the part hidden and the caller's callback run.
 */
using Quorix;
using Quorix.FutureEx;
using Quorix.SimpleEvent;

namespace Brevant.Live.Service;

/// <summary>Says that a game is for practice, with a beginning and an end of its own.</summary>
public class LiveGameTutorialUI : Component
{
    const string AssetPath = "UI/Common/UILiveGameTutorial",
        EndOfMotion = "end";

    GameStartUI m_StartCount;
    SceneObject m_Start,
        m_InTutorial,
        m_End;
    AnimEventReceiver m_StartRecv,
        m_EndRecv;
    Action? m_OnStart;

    public enum ReceiveEvent
    {
        ChangeActive = 0,
        TutorialStart = 1,
        TutorialEnd = 2,
    }

    public record TutorialParam(bool UseCountDown, Action? OnComplete);

    /// <summary>
    /// The parent may be destroyed while the asset loads, so it is checked again before a copy is
    /// made.
    /// </summary>
    public static IFuture<LiveGameTutorialUI> Create(Transform parent, IDispatcher dispatcher) =>
        ResourcesUtility
            .LoadAsync<LiveGameTutorialUI>(AssetPath)
            .ObserveSuccess(template =>
            {
                if (parent.Exists())
                    template.Copy(parent).Initialize(dispatcher);
            });

    public static void ChangeActivate(IDispatcher dispatcher, bool active) =>
        dispatcher.Dispatch(ReceiveEvent.ChangeActive, active);

    /// <summary>`onComplete` comes when the beginning has been shown.</summary>
    public static void TutorialStart(IDispatcher dispatcher, bool useCountDown, Action? onComplete) =>
        dispatcher.Dispatch(ReceiveEvent.TutorialStart, new TutorialParam(useCountDown, onComplete));

    void Initialize(IDispatcher dispatcher)
    {
        dispatcher.Bind(this);
        foreach (var part in new[] { m_Start, m_StartCount.Object, m_InTutorial, m_End })
            part.ActiveSelf = false;
        m_StartRecv.SetTrigger(name =>
        {
            if (name != EndOfMotion)
                return;
            // The callback is taken out and cleared before it runs: a second end of motion can't
            // call it twice, and one that it sets itself by starting again isn't wiped.
            var onStart = m_OnStart;
            m_OnStart = null;
            m_Start.ActiveSelf = false;
            onStart?.Invoke();
        });
    }

    [EventHandler(ReceiveEvent.ChangeActive)]
    void ChangeActive(bool active) => m_InTutorial.ActiveSelf = active;

    [EventHandler(ReceiveEvent.TutorialStart)]
    void Play(TutorialParam param)
    {
        if (param.UseCountDown)
        {
            m_StartCount.Play(null, param.OnComplete);
            return;
        }
        m_OnStart = param.OnComplete;
        m_Start.ActiveSelf = true;
    }

    [EventHandler(ReceiveEvent.TutorialEnd)]
    void End(Action? onComplete)
    {
        // The trigger is set anew for each end, since it holds this call's `onComplete`, and
        // before `m_End` is shown, so that its motion can't finish unheard.
        m_EndRecv.UpdateTrigger(name =>
        {
            if (name != EndOfMotion)
                return;
            m_End.ActiveSelf = false;
            onComplete?.Invoke();
        });
        m_End.ActiveSelf = true;
    }
}
