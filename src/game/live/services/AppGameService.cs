using System.Collections;
using Brevant.Live.Service;
using Brevant.Net;
using Quorix;
using Quorix.Pelloma.Media;
using Quorix.Pelloma.Service;
using Quorix.SimpleEvent;

namespace Brevant.Live;

/// <summary>Base of all games and segments inside a live. It has its own stack of screens; viewers who join a round late don't take part in it.</summary>
public abstract partial class AppGameService<T>
    : GameService<T>,
        IRequireDispatcher,
        IRequireLiveGamePrepares,
        IPrepareEffectPlayable<T>,
        IARObserver
    where T : GameServiceTrackInfo
{
    /// <summary>Seconds from the start of a round in which viewers can still join it.</summary>
    const float JoinTimeOut = 3;

    /// <summary>The shop's categories during a game of the first lives.</summary>
    static readonly int[] OpeningShopCategories = [5, 6];

    SecureInt m_IsPlayedGame;
    float PreStartTick;
    int m_TransitionCount;
    bool m_IsSetStateName,
        m_isUIStackerHidden,
        m_HasShop;
    CanvasGroup? m_UIStackerCanvasGroup;

    public IDispatcher Dispatcher { get; private set; }
    public LiveGamePrepare[]? LiveGamePrepares { get; private set; }

    /// <summary>The data that the server prepared for this game; null until the viewer has entered it.</summary>
    public LiveGamePrepare? CurrentLiveGamePrepare { get; private set; }
    public AppGameUIStacker UIStacker { get; private set; }

    /// <summary>Plays the effects that introduce the game.</summary>
    public PrepareEffectPlayer<T> EffectPlayer { get; private set; }

    /// <summary>True while the viewer takes part in the current round. Only then does the game receive changes.</summary>
    public bool IsJoined { get; private set; }
    public bool IsPlayedGame
    {
        get => m_IsPlayedGame.Value == 1;
        set => m_IsPlayedGame = new SecureInt(value ? 1 : 0);
    }
    public ARCalibrationState ArCalibrationState { get; private set; }

    /// <summary>Shown by the live's effects; empty for none.</summary>
    protected abstract string LogoAssetPath { get; }
    protected virtual bool IgnoreLoadLogo => false;

    /// <summary>In AR the floor hides what is below it, unless the game plays there.</summary>
    protected virtual bool IgnoreMaskFloor => false;
    bool HasLogo => LogoAssetPath != "" && !IgnoreLoadLogo;

    protected virtual SoundId.SE[] GetSE() => [];

    /// <summary>True where viewers only look on: nobody comes too late.</summary>
    protected virtual bool IsForLatecomers => false;

    protected virtual void OnSyncImpl(T info) { }

    public void SetDispatcher(IDispatcher? dispatcher)
    {
        Dispatcher = dispatcher!;
        Dispatcher.Bind(this);
    }

    public void SetLiveGamePrepares(LiveGamePrepare[]? liveGamePrepares) => LiveGamePrepares = liveGamePrepares;

    protected override void OnInitialize(T info)
    {
        if (HasLogo)
            Dispatcher.Dispatch(UILiveEffect.ReceivedEvent.Register, new UILiveEffect.RegisterParam(LogoAssetPath));
        CreateUIStacker();
        EffectPlayer = new PrepareEffectPlayer<T>(this, Timeline);
        foreach (var sound in GetSE())
            SoundManager.I.LoadSe(sound);
        if (IgnoreMaskFloor)
            Dispatcher.Dispatch(ARController.ReceiveEvent.IgnoreMaskFloor, true);
        Dispatcher.Dispatch<IARObserver>(ARHandler.ReceivedEvent.Register, this);
        base.OnInitialize(info);
    }

    protected override void OnSync(T info)
    {
        if (UpdateJointStatus(Timeline.Tick))
            OnSyncImpl(info);
    }

    /// <summary>Called when the viewer enters the game. The shop then shows the game's items.</summary>
    protected virtual void OnEntry(LiveController.LiveType liveType, int liveGameSettingId)
    {
        CurrentLiveGamePrepare = GetCurrentLiveGamePrepare(liveType, liveGameSettingId);
        OnEntry(CurrentLiveGamePrepare?.LiveShopCategoryList);
    }

    /// <summary>Songs and talks keep the live's shop.</summary>
    protected virtual void OnEntry(int[]? liveShopCategoryList)
    {
        m_HasShop = liveShopCategoryList is { Length: > 0 };
        if (m_HasShop)
        {
            Dispatcher.Dispatch(UILiveGiftSelect.RecieveEvent.ApplyShopList, liveShopCategoryList);
            Dispatcher.Dispatch(
                UILiveGiftSelect.RecieveEvent.Update,
                new UILiveGiftSelect.DisplayParam(null, null, liveShopCategoryList!)
            );
        }
        if (UpdateJointStatus(0))
            OnSyncImpl(Info);
    }

    protected LiveGamePrepare? GetCurrentLiveGamePrepare(LiveController.LiveType liveType, int liveGameSettingId) =>
        liveType == LiveController.LiveType.Opening
            ? new LiveGamePrepare { LiveShopCategoryList = OpeningShopCategories }
            : LiveGamePrepares?.SingleOrDefault(prepare => prepare.LiveGameSettingId == liveGameSettingId);

    /// <summary>Treats the viewer as if he had just joined.</summary>
    protected void ForgetRound() => PreStartTick = 0;

    bool UpdateJointStatus(long fromTick)
    {
        var start = Info.StartTick;
        if (start > 0 && PreStartTick != start && !IsForLatecomers)
        {
            var late = (fromTick - start) / 1000;
            IsJoined = late is > 0 and < JoinTimeOut;
            if (IsJoined)
                PreStartTick = start;
        }
        else
            IsJoined = true;
        if (start < 0)
            UIEffectPlayer.CommomEffectAllHide();
        else if (start > 0)
            UIEffectPlayer.HideLogo(LogoAssetPath);
        Dispatcher.Dispatch(UILiveWait.ReceiveEvent.SetActiveWait, !IsJoined);
        return IsJoined;
    }

    /// <summary>Registers points that the server gives for a game. They are added when their effect reaches the display.</summary>
    protected virtual LivePointUpEvent CreateAndRegistLivePtUpEvent(int addPoint, int totalPoint)
    {
        var pointUp = new LivePointUpEvent(addPoint, totalPoint, UILivePointUp.PointType.Game);
        Dispatcher.Dispatch(LivePointEffectController.RecieveEvent.ScheduleLivePointUp, pointUp);
        return pointUp;
    }

    public void OutTransition(LiveTransition.TransitionParam? param)
    {
        m_TransitionCount++;
        Dispatcher.Dispatch(LiveTransition.ReceivedEvent.Out, param ?? new LiveTransition.TransitionParam());
    }

    public void InTransition(LiveTransition.TransitionParam? param)
    {
        m_TransitionCount--;
        Dispatcher.Dispatch(LiveTransition.ReceivedEvent.In, param ?? new LiveTransition.TransitionParam());
    }

    public IEnumerator WaitOutTransition() => WaitTransition(OutTransition);

    public IEnumerator WaitInTransition() => WaitTransition(InTransition);

    static IEnumerator WaitTransition(Action<LiveTransition.TransitionParam> request)
    {
        yield return WaitFor.Callback(done => request(new LiveTransition.TransitionParam { OnComplete = done }));
    }

    /// <summary>Blocks touches until the handle is disposed, or the game ends.</summary>
    protected IDisposable? BlockUI() => InputManager.IsValid() ? Manage(InputManager.I.UIBlocker.HandledLock()) : null;

    protected LiveInfo? GetLiveInfo() => (Comm as PellomaCommunication)?.LiveInfo;

    protected LiveController.LiveType LiveType => GetLiveInfo()?.LiveType ?? LiveController.LiveType.Archive;

    /// <summary>Sets the state that crash reports contain.</summary>
    protected void SetStateName(string service, string status)
    {
        m_IsSetStateName = true;
        AppCrashlytics.SetCustomKey("LiveGameService", service == "" ? "" : $"{service}:{status}");
    }

    protected override void OnAutoDispose() => UIManager.I.OpenOkDialog("", MessageId.LiveData.DisablePlayMinigame);

    protected override void OnDispose()
    {
        SetActiveEscape(false);
        Dispatcher.Unbind(this);
        if (m_HasShop)
            Dispatcher.Dispatch(UILiveGiftSelect.RecieveEvent.UpdateDefault);
        if (HasLogo)
            Dispatcher.Dispatch(UILiveEffect.ReceivedEvent.Unregister, LogoAssetPath);
        // Who skips a game in the middle of its comic sees the live as it was before.
        if (EffectPlayer.IsPlaying)
            EffectPlayer.Abort();
        UIStacker.Dispose();
        if (IgnoreMaskFloor)
            Dispatcher.Dispatch(ARController.ReceiveEvent.IgnoreMaskFloor, false);
        Dispatcher.Dispatch<IARObserver>(ARHandler.ReceivedEvent.Unregister, this);
        while (m_TransitionCount > 0)
            InTransition(null);
        if (m_IsSetStateName)
            SetStateName(GetType().Name, "");
        base.OnDispose();
    }
}
