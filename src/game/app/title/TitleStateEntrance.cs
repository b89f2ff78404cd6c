/*
 * Runs the title state. Start either logs a known user in at once or pushes the background and
 * UITitleMain, which share one dispatcher; UITitleMain then calls FirstRun once it has opened.
 * FirstRun and RequestSecond run the start requests and send the outcome back as events, and
 * _Start leaves for the terms or the login. What may be shown or started depends on
 * m_responseProvision, which the start requests fill and UpdateCanStart renews while the game
 * can't start. Requests go through RunBlocked, so input is locked while they run.
 */
using Brevant.Net;
using Quorix;
using Quorix.FutureEx;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

namespace Brevant;

/// <summary>
/// The title screen: it starts the game up, shows whether the service runs, and leads a new user to the terms, all others to the login.
/// A user who is known goes past it at the first start of the program.
/// </summary>
public partial class TitleStateEntrance : TitleState
{
    /// <summary>Dispatched to the title screen.</summary>
    public enum Event
    {
        /// <summary>
        /// Carries the GameTitleResponse. EnableProcess carries the Action for the start button,
        /// and the other events carry nothing; a handler's parameters have to match.
        /// </summary>
        ReceiveGameTitleApi = 0,
        EnableProcess = 1,
        RequestSecondFail = 2,
        ChnageTitleDefault = 3,
        ChnageTitleBeforStartingService = 4,
        ChnageTitleStopUserRegister = 5,
    }

    /// <summary>
    /// Measured on Clock.RealTime from the last provision or the last try: after a stamp of 1000
    /// the next check is due at 1300.
    /// </summary>
    const float SendIntervalUpdateCanStart = 300;

    /// <summary>
    /// Static, so it outlives this state: a later return to the title shows the screen even to a
    /// known user.
    /// </summary>
    static bool s_CanSkip = true;

    /// <summary>
    /// This and m_uiStacker stay null when Start skips the title, which is why ChangeTitleUI and
    /// UpdateCanStart allow for null.
    /// </summary>
    IDispatcher? m_dispatcher;
    UIStacker? m_uiStacker;
    GameProvisionResponse? m_responseProvision;
    double m_LatestUpdateCanStartTime;

    /// <summary>
    /// A provision with TwitterContent, even an empty one, means that the service doesn't run yet.
    /// </summary>
    bool IsBeforStartingService => m_responseProvision?.TwitterContent is not null;
    /// <summary>
    /// Stops new users only; an authenticated player passes while registration is closed.
    /// </summary>
    bool IsStopUserRegister => m_responseProvision?.IsStopUserRegister == true && !NetworkManager.I.IsAuthenticated;
    /// <summary>
    /// Without a provision both properties above are false, so the null check is what keeps the
    /// game from starting before an answer.
    /// </summary>
    bool CanStart => m_responseProvision is not null && !IsBeforStartingService && !IsStopUserRegister;

    protected override void Start()
    {
        // Read before s_CanSkip is cleared on the next line, else no start could skip.
        var skips = s_CanSkip && NetworkManager.I.IsAuthenticated && !TrackingConsentUtil.CanOpenDialog();
        s_CanSkip = false;
        if (skips)
        {
            UserRegistration.RequestNativeAsset(NetworkManager.I.UserAuth.AuthToken);
            TrackingConsentUtil.OpenDialog(LoginAtOnce);
            return;
        }
        m_dispatcher = new EventDispatcher<EventHandlerAttribute>();
        m_uiStacker = ((TitleScene)Owner).UIStacker;
        // White at once; UITitleMain fades in from it when it opens.
        Fade.Out(0, Color.White);
        // Pushed first, since BeginOpening later pops back to this page.
        m_uiStacker.Push<UITitleMainBg>(UITitleMainBg.AssetPath, new UITitleMainBgParam { Dispatcher = m_dispatcher });
        m_uiStacker.Push<UITitleMain>(
            UITitleMain.AssetPath,
            new UITitleMainParam
            {
                Dispatcher = m_dispatcher,
                version = AppNativeUtil.GetNativeVersionName(),
                canHideAnimation = false,
                OnOpenEnd = FirstRun,
                OnPushDataRepair = OnPushDataRepair,
                OnPushDataMenu = OnPushDataMenu,
                OnPushTwitter = OnPushTwitter,
                OnPushMenu = OnPushInformationMenu,
                OnShowBeforeStartingService = OnShowBeforeStartingService,
                OnShowStopUserRegister = OnShowStopUserRegister,
            }
        );
    }

    protected override void Update() => UpdateCanStart();

    void LoginAtOnce() =>
        RunBlocked(StartRequest(false))
            .Observe(
                (_, error) =>
                {
                    // On this path no title page is there to show a notice or offer a retry, so a
                    // failure and a closed service both end in the alert.
                    if (error is not null || !CanStart)
                        Reboot();
                    else
                        Manager.Dispatch(StateEvent.UserTop, false);
                }
            );

    // The first try is a quiet one: what fails waits for the start button.
    void FirstRun(bool isShowSplash) =>
        RunBlocked(StartRequest(true))
            .Observe(
                (title, error) =>
                {
                    if (error is not null)
                    {
                        // Comes before EnableProcess: the provision may have arrived before the
                        // failure, and a notice made from it keeps the buttons hidden.
                        ChangeTitleUI();
                        m_dispatcher!.Dispatch(UITitleMainBg.RecieveEvent.ShowImage, isShowSplash);
                        m_dispatcher.Dispatch<Action>(Event.EnableProcess, RequestSecond);
                        return;
                    }
                    ShowTitle(title, () =>
                    {
                        m_dispatcher!.Dispatch(
                            title.IsPlayMovie
                                ? UITitleMainBg.RecieveEvent.PlayMovie
                                : UITitleMainBg.RecieveEvent.ShowImage,
                            isShowSplash
                        );
                        EnableProcess();
                    });
                }
            );

    /// <summary>
    /// Waits for the music bundle because the receiver of ReceiveGameTitleApi plays from it.
    /// ObserveComplete goes on after a failed load too, so missing music doesn't hold up the title.
    /// </summary>
    void ShowTitle(GameTitleResponse title, Action onShown) =>
        SoundManager
            .I.LoadBgmBundle((SoundId.BGM)title.BgmId)
            .ObserveComplete(() =>
            {
                ChangeTitleUI();
                m_dispatcher!.Dispatch(Event.ReceiveGameTitleApi, title);
                onShown();
            });

    /// <summary>
    /// Makes _Start the button's action and brings the buttons back. The terms use it as well when
    /// the user returns from them.
    /// </summary>
    void EnableProcess() => m_dispatcher!.Dispatch<Action>(Event.EnableProcess, _Start);

    /// <summary>Runs on the start button after a failed first try. If it succeeds, the game goes on at once.</summary>
    void RequestSecond() =>
        RunBlocked(StartRequest(false))
            .Observe(
                (title, error) =>
                {
                    if (error is not null)
                    {
                        // The buttons return with their action unchanged, so the next press runs
                        // RequestSecond again.
                        m_dispatcher!.Dispatch(Event.RequestSecondFail);
                        return;
                    }
                    ShowTitle(title, () =>
                    {
                        // The player has already pressed start, so no second press is asked for.
                        // If the game can't start, ChangeTitleUI has put up the notice and the
                        // title stays.
                        if (CanStart)
                            _Start();
                        else if (title.IsPlayMovie)
                            m_dispatcher!.Dispatch(UITitleMainBg.RecieveEvent.PlayMovie, false);
                    });
                }
            );

    /// <summary>True when the game can't start now, and the title says why.</summary>
    bool ChangeTitleUI()
    {
        if (m_dispatcher is null)
            return false;
        // Tested first, so a service that doesn't run yet outranks closed registration when both
        // hold.
        if (IsBeforStartingService)
            m_dispatcher.Dispatch(Event.ChnageTitleBeforStartingService);
        else if (IsStopUserRegister)
            m_dispatcher.Dispatch(Event.ChnageTitleStopUserRegister);
        else
            m_dispatcher.Dispatch(Event.ChnageTitleDefault);
        return IsBeforStartingService || IsStopUserRegister;
    }

    void _Start()
    {
        // FirstRun hands out _Start even when CanStart is false and relies on the notice to hide
        // the button; this check catches a call that comes through all the same.
        if (!CanStart)
        {
            AppLog.UI.Error("ゲームスタートできない状況のため、リブートします");
            Reboot();
            return;
        }
        UserRegistration.RequestNativeAsset(NetworkManager.I.UserAuth.AuthToken);
        if (!NetworkManager.I.IsAuthenticated)
            OpenRegisterTerm();
        else
            TrackingConsentUtil.OpenDialog(() =>
            {
                // Takes UITitleMain off the stacker before the login state begins; the background
                // stays.
                m_uiStacker!.Pop();
                Manager.Dispatch(StateEvent.UserTop, false);
            });
    }

    // While the service doesn't run, the title checks its state from time to time.
    void UpdateCanStart()
    {
        // The title still runs while the game begins anew.
        if (
            CanStart
            || !InputManager.IsValid()
            || InputManager.I.UIBlocker.IsLocked
            || m_uiStacker?.Peek() is not UITitleMain
            || !ResourceManager.I.Initialized
        )
            return;
        if (Clock.RealTime - m_LatestUpdateCanStartTime < SendIntervalUpdateCanStart)
            return;
        // Stamped before sending, so a failed check is retried after a full interval and not in
        // the next Update. A success stamps it again on arrival.
        m_LatestUpdateCanStartTime = Clock.RealTime;
        RequestCanStartProvision();
    }

    /// <summary>
    /// Renews the provision alone. ChangeTitleUI then swaps the notice or gives the buttons back;
    /// after a failure the old provision stays in force.
    /// </summary>
    void RequestCanStartProvision() =>
        RunBlocked(RequestProvision(false))
            .ObserveSuccess(provision =>
            {
                m_responseProvision = provision;
                m_LatestUpdateCanStartTime = Clock.RealTime;
                ChangeTitleUI();
            });

    static void Reboot() => AppGameScene.Alert(ErrorCode.TITLE_INITIALIZE_FAIL);

    /// <summary>Blocks input until the future completes.</summary>
    static IFuture<T> RunBlocked<T>(IFuture<T> future)
    {
        var block = InputManager.I.UIBlocker.HandledLock();
        // Runs on failure as well, otherwise a failed request would leave input locked. A future
        // that doesn't complete keeps the lock.
        future.ObserveComplete(block.Dispose);
        return future;
    }
}
