/*
 * Draws the title and obeys the events of TitleStateEntrance. OnOpen binds the page to the shared
 * dispatcher, hides the buttons behind a loading indicator and calls OnOpenEnd, which starts the
 * requests. EnableProcess later supplies the start button's action, and OnPushStart hides the
 * buttons and runs it. A notice in m_SubUI takes precedence: while it exists, SetActiveButtons
 * refuses to show the buttons. The splash and the title response may finish in either order, and
 * the music waits for both.
 */
using System.Collections;
using Brevant.Net;
using Brevant.UI;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

namespace Brevant;

public class UITitleMainParam : UIStacker.DefaultParam, IHasBuildInAtlasFlag
{
    public required IDispatcher Dispatcher;

    /// <summary>Called with whether the splash plays.</summary>
    public required Action<bool> OnOpenEnd;
    public required Action OnPushDataRepair;
    public required Action OnPushDataMenu;
    public required Action OnPushTwitter;
    public required Action OnPushMenu;
    /// <summary>
    /// Builds the notice under the given transform. It has to return the type that the matching
    /// ShowSubView call names, since that type tells whether the notice is already up.
    /// </summary>
    public required Func<Transform, UITitleMainSubView> OnShowBeforeStartingService;
    public required Func<Transform, UITitleMainSubView> OnShowStopUserRegister;
    public string version = "";
    public bool BuildInOnly => true;
}

/// <summary>The title: logo, start button and menus. While the game can't start, a notice stands in the place of the buttons.</summary>
public class UITitleMain : AppStackableUI<UITitleMainParam>, IQuitting
{
    public const string AssetPath = "UI/UITitleMain";
    const string VERSION_LABEL = "ver ";

    /// <summary>The splash is shown once in a process.</summary>
    static bool s_IsSkipTitleSplash;

    Button m_buttonStart;
    Button m_buttonDataRepair;
    Button m_buttonDataMenu;
    Button m_buttonTwitter;
    Button m_buttonMene;
    Text m_textVersion;
    Text m_textRights;
    SceneObject m_TitleLogoRoot;
    SceneObject m_Splash;
    AnimEventReceiver m_SplashAnimationReceiver;
    Transform m_SubUIRoot;

    /// <summary>Turns while the game loads, in the buttons' place.</summary>
    UIImageLoadingIndicator? m_LoadingIndicator;
    UITitleMainSubView? m_SubUI;
    /// <summary>
    /// Set by EnableProcess and kept after a press, so a failed second request can be tried again
    /// with it.
    /// </summary>
    Action? m_OnPushStart;
    /// <summary>
    /// Holds the start of the music if the response comes while the splash still plays.
    /// </summary>
    Action? m_OnEndSplashWithApiResponce;

    protected override void OnBackKey() => UrlUtil.DoAction("AppQuit:");

    /// <summary>
    /// Lets the splash play again if the title opens once more after quitting.
    /// </summary>
    void IQuitting.OnQuitting() => s_IsSkipTitleSplash = false;

    protected override IEnumerator OnOpen(UITitleMainParam? param)
    {
        // Must come before OnOpenEnd, whose requests answer through this dispatcher.
        m_Param.Dispatcher.Bind(this);
        m_textVersion.Value = VERSION_LABEL + m_Param.version;
        SetActiveButtons(false);
        // Hung on the start button's parent, since the button's own object is inactive while
        // loading.
        m_LoadingIndicator = UIImageLoadingIndicator.Create(
            m_buttonStart.Object.Parent!.Transform,
            new() { IndicatorColorEnable = true, IndicatorColor = Color.Black }
        );
        m_LoadingIndicator!.Transform.LocalPosition = new Vector3(0, -100, 0);
        m_buttonStart.Clicked += OnPushStart;
        m_buttonDataRepair.Clicked += m_Param.OnPushDataRepair;
        m_buttonDataMenu.Clicked += m_Param.OnPushDataMenu;
        m_buttonTwitter.Clicked += m_Param.OnPushTwitter;
        m_buttonMene.Clicked += m_Param.OnPushMenu;
        m_SplashAnimationReceiver.SetTrigger(SplashOnAnimationEvent);

        // With the splash, the logo stays hidden and the fade is short (0.1); without it, the logo
        // stands there at once and the fade takes 1.2.
        m_Splash.ActiveSelf = !s_IsSkipTitleSplash;
        m_TitleLogoRoot.ActiveSelf = s_IsSkipTitleSplash;
        Fade.In(s_IsSkipTitleSplash ? 1.2f : 0.1f, Color.White);
        // Last, when the page is ready for the events that follow; true means that the splash
        // plays.
        m_Param.OnOpenEnd(!s_IsSkipTitleSplash);
        yield break;
    }

    protected override IEnumerator OnShow()
    {
        if (m_SubUI.Exists())
            m_SubUI.ComeBack();
        yield break;
    }

    protected override IEnumerator OnClose()
    {
        m_Param.Dispatcher.Unbind(this);
        yield break;
    }

    void SplashOnAnimationEvent(string key)
    {
        // Reacts to the first end of the splash; the flag set below turns later events away.
        if (key != "OnEnd" || s_IsSkipTitleSplash)
            return;
        // The splash and the logo change places under full white, so the swap isn't seen.
        Fade.Out(0, Color.White, () =>
        {
            m_Splash.ActiveSelf = false;
            m_TitleLogoRoot.ActiveSelf = true;
            Fade.In(0.5f, Color.White);
        });
        // From here on a response that arrives starts the music itself instead of storing it.
        s_IsSkipTitleSplash = true;
        m_OnEndSplashWithApiResponce?.Invoke();
        m_OnEndSplashWithApiResponce = null;
    }

    /// <summary>The music begins after the splash.</summary>
    [EventHandler(TitleStateEntrance.Event.ReceiveGameTitleApi)]
    public void OnReceiveGameTitleApi(GameTitleResponse? title)
    {
        if (title is null)
            return;
        if (!string.IsNullOrEmpty(title.Copyright))
            m_textRights.Value = title.Copyright;
        void Begin()
        {
            SoundManager.I.PlayBgm((SoundId.BGM)title.BgmId);
            if (NetworkManager.I.IsAuthenticated)
                TrackingConsentUtil.OpenDialog(null);
        }
        // If the splash is over, the music starts now; if the response is the earlier one,
        // SplashOnAnimationEvent starts it.
        if (s_IsSkipTitleSplash)
            Begin();
        else
            m_OnEndSplashWithApiResponce = Begin;
    }

    [EventHandler(TitleStateEntrance.Event.EnableProcess)]
    public void EnableProcess(Action onPress)
    {
        // Stored even while a notice hides the buttons, so it is ready when ShowTitleDefault
        // brings them back.
        m_OnPushStart = onPress;
        SetActiveButtons(true);
    }

    [EventHandler(TitleStateEntrance.Event.RequestSecondFail)]
    public void OnRequestSecondFail() => SetActiveButtons(true);

    void OnPushStart()
    {
        // Hidden before the action runs, so a second press can't start it twice. EnableProcess,
        // RequestSecondFail or the removal of a notice shows them again.
        SetActiveButtons(false);
        m_OnPushStart?.Invoke();
    }

    void SetActiveButtons(bool active)
    {
        // Hiding is carried out in any case; showing is refused while a notice stands in the
        // buttons' place.
        if (active && m_SubUI.Exists())
            return;
        foreach (
            var button in (ReadOnlySpan<Button>)
                [m_buttonStart, m_buttonDataRepair, m_buttonDataMenu, m_buttonTwitter, m_buttonMene]
        )
            button.Object.ActiveSelf = active;
        if (active)
            RemoveLoadingIndicator();
    }

    void RemoveLoadingIndicator()
    {
        m_LoadingIndicator?.Object.Destroy();
        // Cleared so that a further call does nothing.
        m_LoadingIndicator = null;
    }

    [EventHandler(TitleStateEntrance.Event.ChnageTitleDefault)]
    public void ShowTitleDefault()
    {
        // Without a notice nothing changes, so the default event during loading doesn't bring the
        // buttons out before EnableProcess.
        if (!m_SubUI.Exists())
            return;
        m_SubUI.Object.Destroy();
        // Cleared before the next call, which would refuse to show the buttons if the notice still
        // counted as existing.
        m_SubUI = null;
        SetActiveButtons(true);
    }

    [EventHandler(TitleStateEntrance.Event.ChnageTitleBeforStartingService)]
    public void ShowBeforeStartingService() =>
        ShowSubView<UITitleMainBeforeStartingService>(m_Param.OnShowBeforeStartingService);

    [EventHandler(TitleStateEntrance.Event.ChnageTitleStopUserRegister)]
    public void ShowStopUserRegister() => ShowSubView<UITitleMainStopUserRegister>(m_Param.OnShowStopUserRegister);

    void ShowSubView<T>(Func<Transform, UITitleMainSubView> create)
        where T : UITitleMainSubView
    {
        SetActiveButtons(false);
        RemoveLoadingIndicator();
        if (m_SubUI.Exists())
        {
            // The periodic check sends the same event again; a notice of the same type stays as it
            // is and isn't rebuilt. One of the other type is destroyed and replaced.
            if (m_SubUI is T)
                return;
            m_SubUI.Object.Destroy();
        }
        m_SubUI = create(m_SubUIRoot);
    }
}
