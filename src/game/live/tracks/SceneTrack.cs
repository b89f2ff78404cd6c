/*
 * Queues each info in a SceneHandler, which changes the engine scenes, and covers the stage
 * meanwhile. Before an unload the handler runs OnPreUnload, which sends Out and waits for the
 * cover; at the end of a load it calls OnLoad, which announces the path and sends In.
 * m_transitionCount holds the covers that still need their In.
 */
using System.Collections;
using Quorix.Pelloma;
using Quorix.Pelloma.Media;
using Quorix.SimpleEvent;

namespace Brevant.Live;

/// <summary>The engine scenes that the stage is made of. While they change, the stage is covered.</summary>
public class SceneTrack : TrackBase<SceneTrackInfo>, IRequireDispatcher
{
    SceneHandler m_Handler;
    int m_transitionCount;
    bool m_isEnableTransition;

    public IDispatcher? Dispatcher { get; private set; }
    /// <summary>
    /// The pattern also gives false before OnInitialize, when there is no handler yet.
    /// </summary>
    public override bool IsLoading => m_Handler is { IsLoading: true };

    public enum Event
    {
        OnLoadScene = 0,
    }

    public enum ReceivedEvent
    {
        SetEnableTransition = 0,
    }

    public void SetDispatcher(IDispatcher? dispatcher)
    {
        Dispatcher = dispatcher;
        dispatcher?.Bind(this);
    }

    protected override void OnInitialize(SceneTrackInfo info)
    {
        m_Handler = SceneHandler.LoadOrCreate();
        m_Handler.OnLoadEnd += OnLoad;
        m_Handler.OnPreUnload += OnPreUnload;
        m_Handler.Enqueue(info);
        m_isEnableTransition = true;
    }

    protected override void OnSync(SceneTrackInfo info) => m_Handler.Enqueue(info);

    protected override void OnDispose()
    {
        Dispatcher?.Unbind(this);
        m_Handler.OnLoadEnd -= OnLoad;
        m_Handler.OnPreUnload -= OnPreUnload;
        m_Handler.Dispose();
        // Uncover itself doesn't count, so the loop does, and sends one In for each cover left.
        for (; m_transitionCount > 0; m_transitionCount--)
            Uncover();
    }

    [EventHandler(ReceivedEvent.SetEnableTransition)]
    void SetEnableTransition(bool isEnable) => m_isEnableTransition = isEnable;

    IEnumerator OnPreUnload()
    {
        if (!m_isEnableTransition)
            yield break;
        // Counted before the wait, so that a dispose while the cover closes still opens it.
        m_transitionCount++;
        Dispatcher?.Dispatch(TransitionTrack.Event.CancelGift, true);
        yield return WaitFor.Callback(done =>
            Dispatcher?.Dispatch(
                LiveTransition.ReceivedEvent.Out,
                new LiveTransition.TransitionParam(LiveTransition.TransitionType.PellGate, done)
            )
        );
    }

    void OnLoad(string path)
    {
        Dispatcher?.Dispatch(Event.OnLoadScene, path);
        // A load may end without a cover, for example with transitions switched off; an In would
        // then answer no Out.
        if (m_transitionCount == 0)
            return;
        m_transitionCount--;
        Uncover();
    }

    void Uncover() => Dispatcher?.Dispatch(LiveTransition.ReceivedEvent.In, new LiveTransition.TransitionParam());
}
