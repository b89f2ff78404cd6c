using System.Collections;
using System.Globalization;
using Quorix;
using Quorix.FutureEx;
using Quorix.Pelloma.Media;
using Quorix.SimpleEvent;

namespace Brevant.Live.Service;

/// <summary>A service that plays effects before its game.</summary>
public interface IPrepareEffectPlayable<out T>
    where T : GameServiceTrackInfo
{
    T Info { get; }
    IDispatcher Dispatcher { get; }
    AppGameUIStacker UIStacker { get; }
    void OutTransition(LiveTransition.TransitionParam? param);
    void InTransition(LiveTransition.TransitionParam? param);
    IEnumerator WaitOutTransition();
    IEnumerator WaitInTransition();
}

/// <summary>Plays what a game's information lists before it: covers of the stage, and comics. After a comic the stage stays covered until `Abort`.</summary>
public sealed class PrepareEffectPlayer<T>(IPrepareEffectPlayable<T>? owner, MediaTimeline timeline)
    where T : GameServiceTrackInfo
{
    const float TransitionDelay = 1;

    readonly Queue<PreparedEffectInfo> m_requestQueue = [];
    readonly Stack<UILiveCommicEffect> m_uiStacker = [];

    /// <summary>The comic that is still opening, and the future that tells it to end.</summary>
    IFuture<UILiveCommicEffect>? m_opening;
    Future<bool>? m_ending;
    int m_TransitionOut;
    RunningTask? m_coroutine;

    /// <summary>True when covers are left out.</summary>
    public bool IsFakeTransition { get; set; }

    internal bool IsPlaying => m_coroutine is { IsRunning: true };

    /// <summary>Succeeds when all have been played.</summary>
    public IFuture<bool> Play()
    {
        var played = new Future<bool>();
        if (owner?.Info.PreparedEffects is null)
            played.Fail(new Exception("PreparedEffects is Null"));
        else if (!owner.UIStacker.Exists())
            played.Fail(new Exception("UIStacker is Null"));
        if (played.Completed)
            return played;
        foreach (var effect in owner!.Info.PreparedEffects)
            m_requestQueue.Enqueue(effect);
        m_coroutine = owner.UIStacker.Run(PlayAll(owner, played));
        return played;
    }

    public void Abort()
    {
        if (owner is null)
            return;
        m_coroutine?.Stop();
        m_coroutine = null;
        m_requestQueue.Clear();
        // A comic that is still on its way comes too late: the game has begun.
        m_opening?.ObserveSuccess(_ => CloseTop(owner));
        if (m_opening is not null)
            m_ending!.Success(true);
        m_opening = null;
        while (m_uiStacker.Count > 0)
            Close(owner);
        SetChatFront(owner, false);
        owner.Dispatcher.Dispatch(SceneTrack.ReceivedEvent.SetEnableTransition, true);
        // Otherwise a lesson would stay transparent, as it was during the comic.
        owner.Dispatcher.Dispatch(LiveTutorialController.ReceiveEvent.Commic, false);
        for (; m_TransitionOut > 0; m_TransitionOut--)
            owner.InTransition(null);
    }

    IEnumerator PlayAll(IPrepareEffectPlayable<T> owner, Future<bool> played)
    {
        while (m_requestQueue.TryDequeue(out var effect))
            if (effect.EffectType == PreparedEffectType.Comic)
                yield return PlayComic(owner, effect.Param);
            else if (effect.EffectType == PreparedEffectType.Transition && !IsFakeTransition)
                yield return PlayTransition(owner);
        played.Success(true);
    }

    static IEnumerator PlayTransition(IPrepareEffectPlayable<T> owner)
    {
        yield return WaitFor.Callback(done =>
            owner.Dispatcher.Dispatch(
                LiveTransition.ReceivedEvent.OutIn,
                new LiveTransition.TransitionOutInParam(LiveTransition.TransitionType.Normal, null)
                {
                    DelayTime = TransitionDelay,
                    OnComplete = done,
                }
            )
        );
    }

    IEnumerator PlayComic(IPrepareEffectPlayable<T> owner, string param)
    {
        owner.Dispatcher.Dispatch(LiveTutorialController.ReceiveEvent.Commic, true);
        owner.Dispatcher.Dispatch(SceneTrack.ReceivedEvent.SetEnableTransition, false);
        m_TransitionOut++;
        yield return owner.WaitOutTransition();

        var words = param.Split(',');
        m_ending = new Future<bool>();
        var opening = owner.UIStacker.Push<UILiveCommicEffect>(
            UILiveCommicEffect.AssetPath,
            new UILiveCommicEffect.Param
            {
                Dispatcher = owner.Dispatcher,
                AssetName = words[0],
                OnEndFuture = m_ending,
                StepCount = int.Parse(words[1], CultureInfo.InvariantCulture),
                Interval = float.Parse(words[2], CultureInfo.InvariantCulture),
                ProcessSe = (owner as IComicService)?.ComicSe,
            }
        );
        m_opening = opening;
        yield return WaitFor.Until(() => opening.Completed);
        m_opening = null;
        if (opening.Succeeded)
        {
            var comic = opening.Value;
            m_uiStacker.Push(comic);
            // The live's time doesn't run yet for a viewer who has just joined.
            yield return WaitFor.Until(() => timeline.Tick >= owner.Info.Tick);
            var playing = comic.Run(comic.Play((timeline.Tick - owner.Info.Tick) / 1000));
            (owner as IComicService)?.OnPlayComic();
            m_TransitionOut--;
            yield return owner.WaitInTransition();
            SetChatFront(owner, true);
            yield return playing;
            SetChatFront(owner, false);
            m_TransitionOut++;
            yield return owner.WaitOutTransition();
            Close(owner);
        }
        owner.Dispatcher.Dispatch(SceneTrack.ReceivedEvent.SetEnableTransition, true);
        owner.Dispatcher.Dispatch(LiveTutorialController.ReceiveEvent.Commic, false);
    }

    /// <summary>Closes the comic that was opened last, if it is still on top.</summary>
    void Close(IPrepareEffectPlayable<T> owner)
    {
        m_uiStacker.Pop();
        CloseTop(owner);
    }

    static void CloseTop(IPrepareEffectPlayable<T> owner)
    {
        if (owner.UIStacker.Exists() && owner.UIStacker.Peek() is UILiveCommicEffect)
            owner.UIStacker.Pop();
    }

    /// <summary>Comments lie before the comic, but not before the gate that covers and uncovers it.</summary>
    static void SetChatFront(IPrepareEffectPlayable<T> owner, bool isFront) =>
        owner.Dispatcher.Dispatch(UILiveChat.ReceiveEvent.SetOrderFront, isFront);
}
