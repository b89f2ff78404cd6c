using System.Collections;
using Brevant.Net;
using Quorix;
using Quorix.FutureEx;
using Quorix.VisualScripting;
using Cover = Brevant.Fade;

namespace Brevant.EventOperations;

/// <summary>Another script inside of this one, with screens of its own. With a control bar it is what the server counts as a story.</summary>
[EventScriptOperation("Event/SubEvent")]
public class SubEvent : EventScriptOperation<EventContext>
{
    const string ScriptPath = "Tutorial/Scripts/";

    string m_EventName = "";
    bool m_IsControl;

    /// <summary>The script also ends when this is done.</summary>
    Quorix.VisualScripting.EventScriptOperationBase? m_FinishCondition;

    EventManager? m_Mgr;
    IFuture<object?>? m_Future;
    EventContext? m_Ctx;
    EventContext? m_SubEventCtx;

    /// <summary>True from the player's "next" until the following operation has started; other buttons do nothing meanwhile.</summary>
    bool m_IsProcessing;
    bool m_IsSkipped;

    /// <summary>Stops the story again at its next line.</summary>
    RunningTask? m_Stopping;

    public SubEvent() { }

    public SubEvent(string eventName, bool isControl)
    {
        m_EventName = eventName;
        m_IsControl = isControl;
    }

    protected bool IsEnd { get; private set; }

    /// <summary>True when the player sees the script now, or will in a moment.</summary>
    bool IsPlaying => m_IsControl && !IsEnd && m_Mgr.Exists();

    /// <summary>True while a line stands there: the script doesn't go on from it without time.</summary>
    bool IsAtLine => !Cover.IsOut() && m_SubEventCtx?.Current is Talk or TalkList;

    protected override void Do(IFuture<object?> future, EventContext ctx)
    {
        // Whoever sees an episode again and has enough of it doesn't want its next scene either.
        if (m_IsControl && ctx is { IsStorySkipped: true, Mgr.IsAlbum: true })
        {
            future.Success(null);
            return;
        }
        Begin(future, ctx);
        if (m_FinishCondition is EventScriptOperationBase condition)
            condition.Execute(ctx).ObserveComplete(End);
        if (!IsEnd)
            Run();
    }

    protected void Begin(IFuture<object?> future, EventContext ctx)
    {
        m_Future = future;
        m_Ctx = ctx;
        IsEnd = false;
        m_IsProcessing = false;
    }

    /// <summary>Runs the script from its beginning, with a manager of its own.</summary>
    protected void Run()
    {
        m_IsSkipped = false;
        var outer = m_Ctx!.Mgr!;
        var manager = m_Mgr = new SceneObject("SubEvent", outer.Object).Add<EventManager>();
        manager.SetParentManager(outer);
        manager.Init(outer.Dispatcher, null);
        if (m_IsControl)
            manager
                .UIStacker!.Push<UIEventControl>(
                    UIEventControl.AssetPath,
                    new UIEventControl.Param
                    {
                        OnSkip = OnSkip,
                        OnNext = OnNext,
                        OnBack = OnBack,
                        OnRestart = OnRestart,
                        OnPause = OnPause,
                        OnResume = OnResume,
                        canHideAnimation = false,
                    }
                )
                .ObserveComplete(() => Load(manager));
        else
            Load(manager);
    }

    void Load(EventManager manager)
    {
        if (!IsPresent(manager))
            return;
        var outer = m_Ctx!;
        Load(manager, outer.Mgr!)
            .Observe(
                (ctx, error) =>
                {
                    if (!IsPresent(manager))
                        return;
                    if (error is not null)
                    {
                        End();
                        return;
                    }
                    if (outer.CanExpire)
                        ctx.SetCheckExpire(outer.CheckExpire);
                    Run(ctx, 0);
                }
            );
    }

    protected virtual IFuture<EventContext> Load(EventManager manager, EventManager outer) =>
        manager.Load(ScriptPath + m_EventName, false, outer.Loading, outer.IsAlbum);

    /// <summary>False when the script has ended or restarted since this manager was made.</summary>
    bool IsPresent(EventManager manager) => !IsEnd && m_Mgr == manager && manager.Exists();

    void Run(EventContext ctx, int start)
    {
        m_SubEventCtx = ctx;
        m_Ctx!.SetChildEventCtx(ctx);
        ctx.Run(start).ObserveSuccess(_ => End());
    }

    /// <summary>Called when the surrounding event goes on or elsewhere.</summary>
    public override void OnFinish() => End();

    void End()
    {
        if (IsEnd)
            return;
        IsEnd = true;
        var outer = m_Ctx;
        if (m_SubEventCtx is not null)
            outer?.ResetChildEventCtx();
        m_SubEventCtx = null;
        if (m_Mgr.Exists())
        {
            EndPause(m_Mgr);
            m_Mgr.Object.Destroy();
        }
        if (outer?.Mgr.Exists() == true)
            outer.Mgr.UnloadAssets();
        outer?.IsStorySkipped |= m_IsSkipped;
        m_Ctx = null;
        var covers = Cover.Covers;
        m_Future?.Success(null);
        // When another story follows directly, the screen stays covered, so that the town doesn't flash up between them.
        if (m_IsControl && outer?.Current is not SubEvent { IsPlaying: true })
            // Covers that the script has left would keep the player before a black screen. What follows may have covered it again.
            for (; covers > 0 && Cover.IsOut(); covers--)
                Cover.In(0, Cover.GetColor());
        if (m_IsControl && NetworkManager.IsValid() && NetworkManager.I.IsAuthenticated)
            NetworkManager.I.Request(new StoryEndApi { Param = { StoryId = m_EventName, IsSkip = m_IsSkipped } });
    }

    void OnSkip()
    {
        if (m_IsProcessing)
        {
            // The bar has forgotten it with the press.
            BarOf(m_Mgr!)?.LetSkip(OnSkip);
            return;
        }
        m_IsSkipped = true;
        m_Stopping?.Stop();
        EndPause(m_Mgr!);
        if (m_SubEventCtx is { } ctx && ctx.GetSkipStop() is >= 0 and var stop)
        {
            Leave(ctx);
            Run(ctx, stop);
            // The bar disables skipping after each press, and another `SkipStop` may follow.
            BarOf(m_Mgr!)?.LetSkip(OnSkip);
        }
        else
            End();
    }

    /// <summary>Ends the line that stands there. The script doesn't go on from it by itself.</summary>
    void Leave(EventContext ctx)
    {
        ctx.CurrentFinish(true);
        m_Mgr!.UIStacker?.Get<UIEventTalk>()?.Close();
    }

    void OnNext()
    {
        if (m_IsProcessing || m_SubEventCtx is not { IsSeen: true })
            return;
        m_IsProcessing = true;
        LetTimeRun();
        m_SubEventCtx.CurrentFinish(false, () =>
        {
            m_IsProcessing = false;
            StopAgain();
        });
    }

    void OnBack()
    {
        if (m_IsProcessing || m_SubEventCtx is not { } ctx)
            return;
        LetTimeRun();
        ctx.CurrentFinish(true);
        if (!ctx.ExecBack(out var start))
        {
            OnRestart();
            return;
        }
        Run(ctx, start);
        StopAgain();
    }

    /// <summary>Between two lines time runs also in a story that the player has stopped: screens need it to come and go.</summary>
    void LetTimeRun()
    {
        m_Stopping?.Stop();
        if (Clock.Scale <= 0)
            TimeManager.I.TimeScale.Reset();
    }

    void StopAgain()
    {
        if (m_Mgr.Exists() && BarOf(m_Mgr) is { IsStopped: true } bar)
            m_Stopping = bar.Run(StopAtLine(m_Mgr, bar));
    }

    /// <summary>Pauses at the next line. If the player has to do something else before that, the story stays running.</summary>
    IEnumerator StopAtLine(EventManager manager, UIEventControl bar)
    {
        yield return WaitFor.While(() => bar.IsAtHand && !IsAtLine);
        if (bar.IsAtHand)
            Stop();
        else
            EndPause(manager);
    }

    protected virtual void OnRestart() => Restart(isMusicToo: true);

    protected void Restart(bool isMusicToo)
    {
        if (m_IsProcessing)
            return;
        GoOn(m_Mgr!);
        if (m_SubEventCtx is not { } ctx)
            return;
        ctx.InvokeAllOnBack();
        if (m_IsControl || !isMusicToo)
            Cover.InAll(0);
        if (isMusicToo)
            ctx.OnRestart();
        m_SubEventCtx = null;
        m_Mgr!.Object.Destroy();
        m_Ctx!.Mgr!.UnloadAssets();
        if (isMusicToo)
            Do(m_Future!, m_Ctx);
        else
            Run();
    }

    void OnPause()
    {
        if (m_IsProcessing)
            return;
        // While people load, the script goes on by itself, and the fade that follows would never end.
        if (IsAtLine)
            Stop();
        else
            StopAgain();
    }

    void Stop()
    {
        SoundManager.I.PauseBgm(0);
        TimeManager.I.TimeScale.Set(0);
        m_Mgr?.GetEventStage()?.PauseCharaVoice();
    }

    void OnResume()
    {
        if (m_IsProcessing)
            return;
        m_Stopping?.Stop();
        GoOn(m_Mgr!);
    }

    static void GoOn(EventManager mgr)
    {
        TimeManager.I.TimeScale.Reset();
        SoundManager.I.ResumeBgm(0);
        mgr.GetEventStage()?.ResumeCharaVoice();
    }

    static void EndPause(EventManager mgr)
    {
        // The restart button stops time too, while it moves.
        if (BarOf(mgr) is not { } bar || !bar.IsStopped && Clock.Scale > 0)
            return;
        GoOn(mgr);
        bar.SetResumeLook();
    }

    static UIEventControl? BarOf(EventManager mgr) =>
        mgr.UIStacker.Exists() ? mgr.UIStacker.Get<UIEventControl>() : null;

    /// <summary>True when the player can use the control bar.</summary>
    public static bool IsShow(EventManager mgr) => BarOf(mgr)?.IsShow == true;

    /// <summary>Hides the bar, and ends a pause with it, since nobody could end that without the bar.</summary>
    public static void SetShow(EventManager mgr, bool isShow)
    {
        BarOf(mgr)?.SetShow(isShow);
        if (!isShow)
            EndPause(mgr);
    }

    /// <summary>Hides the bar while something else waits for the player. Call what it returns when that is over.</summary>
    public static Action HideBar(EventManager mgr)
    {
        if (!IsShow(mgr))
            return () => { };
        SetShow(mgr, false);
        return () =>
        {
            if (mgr.Exists())
                SetShow(mgr, true);
        };
    }
}
