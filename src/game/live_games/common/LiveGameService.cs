using System.Collections;
using Brevant.Net;
using Quorix;
using Quorix.Pelloma.Media;
using Quorix.Pelloma.Service;

namespace Brevant.Live.Service;

/// <summary>Base of the live games. Each has its own screen, and a step for each status of the live. Viewers who joined a round late get no events from it.</summary>
public abstract class LiveGameService<TService, TInfo, TStatus> : AppGameService<TInfo>
    where TService : LiveGameService<TService, TInfo, TStatus>
    where TInfo : GameServiceTrackInfo
    where TStatus : struct, Enum
{
    GameServiceSteps<TService, TStatus>? m_Steps;
    bool m_HoldsNotifications;

    /// <summary>The tick at which the live began the round that is shown.</summary>
    float m_Round;

    public override bool IsArchiveSkipable => true;

    protected abstract TStatus Status { get; }

    /// <summary>Defines a step for each status of the live.</summary>
    protected abstract void AddSteps(GameServiceSteps<TService, TStatus> steps);

    /// <summary>Opens the game's screen. The steps begin once it is there, or can't be loaded.</summary>
    protected abstract IFuture OpenScreen(TInfo info);

    protected abstract void RequestPrepare();

    protected override void OnInitializeImpl(TInfo info) =>
        OpenScreen(info)
            .Observe(_ =>
            {
                if (IsLessonOpen)
                    Run(BeginAfterLesson());
                else
                    Begin();
            });

    protected static bool IsLessonOpen => SceneObject.FindAny<LiveTutorialController>() is { IsTeaching: true };

    /// <summary>Waits until the player has read the tutorial, then joins the game like a late viewer.</summary>
    IEnumerator BeginAfterLesson()
    {
        yield return WaitFor.While(() => IsLessonOpen);
        ForgetRound();
        Begin();
    }

    protected override void OnEntry(LiveController.LiveType liveType, int liveGameSettingId)
    {
        m_Steps!.Enter(EntryStatus.Entry);
        base.OnEntry(liveType, liveGameSettingId);
    }

    protected override void OnSyncImpl(TInfo info)
    {
        SetStateName(typeof(TService).Name, $"{Status}");
        // Whoever was away for a moment may find the step that he left, but of another round.
        if (m_Steps is not null && info.StartTick > 0 && info.StartTick != m_Round)
        {
            m_Round = info.StartTick;
            LeaveStep();
        }
        m_Steps?.Follow(Status, info);
    }

    /// <summary>Lets the live's current step begin anew with the next news: a jump in a recording may lead to the same step of another round.</summary>
    protected void LeaveStep() => m_Steps?.Enter(EntryStatus.Entry);

    protected override void OnUpdate() => m_Steps?.Update();

    /// <summary>Called when the live ends the game.</summary>
    protected virtual void OnEnd() => UIEffectPlayer.PlayEnd(SoundId.SE.LiveEnd);

    /// <summary>Shows the game's logo and rules. It closes the shelf of gifts, which would cover them, except during the gift tutorial. Who has chosen one gives it in peace.</summary>
    protected void ShowLogo(SoundId.SE jingle, bool hasDescription = true)
    {
        if (!LiveTutorials.IsYellTutorial)
            Dispatcher.Dispatch(UILiveGiftSelect.RecieveEvent.Close);
        UIEffectPlayer.ShowLogo(LogoAssetPath, jingle, hasDescription);
    }

    public void HideLogo() => UIEffectPlayer.HideLogo(LogoAssetPath);

    public static void HidePractice() => UIEffectPlayer.SetCommonUI(CommonEffect.Practice_Text, false);

    protected void Prepare<TReq, TRes>(LiveGameApi<TReq, TRes> api)
        where TReq : LiveGameRequestBase, new()
        where TRes : ResponseBase => LiveNetWorkRequest.RequestPrepare(Address(api), LiveType, false, null);

    protected void End<TReq, TRes>(LiveGameApi<TReq, TRes> api)
        where TReq : LiveGameRequestBase, new()
        where TRes : ResponseBase => LiveNetWorkRequest.RequestEnd(Address(api), LiveType);

    /// <summary>Tells the server what the player did in a round.</summary>
    protected void Complete<TReq, TRes>(
        LiveGameApi<TReq, TRes> api,
        int roundSettingId,
        string result,
        Action<TRes> onAnswer,
        ShowConnectingOption option = ShowConnectingOption.BlockAndShow
    )
        where TReq : LiveGameScoredRequest, new()
        where TRes : ResponseBase
    {
        api.Param.RoundSettingId = roundSettingId;
        api.Param.Result = result;
        api.Param.PlayedGame = IsPlayedGame;
        Send(api, onAnswer, option);
    }

    /// <summary>An answer that comes after the game has gone is dropped. After a failure the notifications that waited for the result go on.</summary>
    protected void Send<TReq, TRes>(
        LiveGameApi<TReq, TRes> api,
        Action<TRes> onAnswer,
        ShowConnectingOption option = ShowConnectingOption.BlockAndShow
    )
        where TReq : LiveGameRequestBase, new()
        where TRes : ResponseBase
    {
        var isAnswered = false;
        api.OnSuccess += answer =>
        {
            isAnswered = this.Exists();
            if (isAnswered)
                onAnswer(answer);
        };
        api.WhenOver(() =>
        {
            if (!isAnswered)
                ResumeNotifications();
        });
        NetworkManager.I.Request(Address(api), option);
    }

    /// <summary>Runs the action later, unless the game has gone by then.</summary>
    protected void After(float seconds, Action action) => Tween.Call(seconds, action, this);

    protected void PauseNotifications()
    {
        m_HoldsNotifications = true;
        Dispatcher.Dispatch(UILiveNotification.ReceiveEvent.Pause);
    }

    protected void ResumeNotifications()
    {
        m_HoldsNotifications = false;
        Dispatcher.Dispatch(UILiveNotification.ReceiveEvent.Resume);
    }

    /// <summary>The live may go on, or be skipped, before the result has been shown to its end.</summary>
    protected override void OnDispose()
    {
        if (m_HoldsNotifications)
            ResumeNotifications();
        base.OnDispose();
    }

    LiveGameApi<TReq, TRes> Address<TReq, TRes>(LiveGameApi<TReq, TRes> api)
        where TReq : LiveGameRequestBase, new()
        where TRes : ResponseBase
    {
        Address(api.Param);
        return api;
    }

    /// <summary>Tells the server which game of which live a request is about.</summary>
    protected void Address(LiveGameRequestBase request) =>
        (request.LiveId, request.LiveGameSettingId) = (Comm!.LiveID, Info.LiveGameSettingID);

    void Begin()
    {
        if (!this.Exists())
            return;
        m_Steps = Manage(
            new GameServiceSteps<TService, TStatus>(
                (TService)this,
                new GameStep<TService>(game => game.Enter()),
                new GameStep<TService>(game => game.OnEnd())
            )
        );
        AddSteps(m_Steps);
        m_Steps.Start();
    }

    void Enter()
    {
        RequestPrepare();
        OnEntry(LiveType, Info.LiveGameSettingID);
    }
}

/// <summary>A step of a game: what happens when the live comes to it, and when it leaves it.</summary>
public class GameStep<TService>(Action<TService>? start = null, Action<TService>? finish = null)
    : ServiceState<TService>
{
    protected sealed override void Start() => start?.Invoke(Owner);

    protected sealed override void Finish() => finish?.Invoke(Owner);
}
