/*
 * Runs the letter game by turning each status of the live into a step with a start and, where
 * needed, a finish. The steps send events with the current info through the dispatcher to
 * LetterUI, which shows the matching part, and play the sound that goes with it. The type of the
 * theme selects the logo, the sounds and the screen's asset. What a step switches on, such as the
 * logo or the appeal of the cheer button, is switched off again when it finishes, and the appeal
 * once more on disposal.
 */
using Brevant.Net;
using Quorix;

namespace Brevant.Live.Service;

/// <summary>Letters of the viewers are read: a theme, then one letter after another, each with a gift for its writer. Nobody comes too late.</summary>
public class LetterService : LiveGameService<LetterService, LetterServiceInfo, LetterStatus>
{
    /// <summary>
    /// LetterUI binds its handlers to these values. Those sent through Tell carry the info as their
    /// argument, while HideUI is sent without one.
    /// </summary>
    public enum Event
    {
        ThemePresentation = 0,
        ShowName = 1,
        ShowLetter = 2,
        Result = 3,
        ShowGift = 4,
        ThemeResult = 5,
        HideUI = 6,
    }

    public override bool IsArchiveSeekable => true;
    protected override bool IsForLatecomers => true;
    /// <summary>
    /// The number is padded to two digits: a type with the value 3 gives "live_logo_letter_03".
    /// </summary>
    protected override string LogoAssetPath => $"Logo/live_logo_letter_{(int)ThemeType:D2}";
    protected override LetterStatus Status => Info.Status;

    /// <summary>The theme is a picture to write a line for, unless the live says otherwise.</summary>
    LetterSettingThemeType ThemeType =>
        Info.LetterType == 0 ? LetterSettingThemeType.Image : (LetterSettingThemeType)Info.LetterType;
    bool HasPicture => ThemeType == LetterSettingThemeType.Image;

    protected override SoundId.SE[] GetSE() =>
        [
            SoundId.SE.LetterShowGift,
            SoundId.SE.LetterGiftPresentation,
            SoundId.SE.LetterShowName,
            SoundId.SE.LetterShowMain,
            SoundId.SE.LetterNormalStart,
            SoundId.SE.LetterNormalTheme,
            SoundId.SE.LetterOtabokeStart,
            SoundId.SE.LetterOtabokeTheme,
        ];

    /// <summary>Themes of any other type have no screen.</summary>
    protected override void OnInitializeImpl(LetterServiceInfo info)
    {
        // For other types the whole initialisation of the base is left out, not only the screen. A
        // LetterType of 0 passes, because ThemeType has already turned it into Image.
        if (ThemeType is LetterSettingThemeType.LongText or LetterSettingThemeType.Image)
            base.OnInitializeImpl(info);
    }

    /// <summary>
    /// The screen shares this service's dispatcher, which is how the events of the steps reach its
    /// handlers. Only the asset for pictures is chosen by type; the class is LetterUI in both
    /// cases.
    /// </summary>
    protected override IFuture OpenScreen(LetterServiceInfo info) =>
        UIStacker.Push<LetterUI>(
            HasPicture ? LetterUI.ImageAssetPath : LetterUI.AssetPath,
            new LiveGameStackableUI.DefaultParam { Dispatcher = Dispatcher, IsEnterable = true }
        );

    protected override void RequestPrepare() => Prepare(new AppLiveGameLetterPrepareApi());

    /// <summary>
    /// Ties each status to its actions. None, ThemeCall, WaitLetter, RankUp and AppearLetterNormal
    /// get no step here, so a new action for one of them needs its own Add.
    /// </summary>
    protected override void AddSteps(GameServiceSteps<LetterService, LetterStatus> steps)
    {
        void Add(LetterStatus status, Action<LetterService> start, Action<LetterService>? finish = null) =>
            steps.Add(status, new GameStep<LetterService>(start, finish));

        Add(
            LetterStatus.Prepared,
            game =>
            {
                game.EffectPlayer.IsFakeTransition = true;
                game.EffectPlayer.Play();
            },
            game => game.EffectPlayer.Abort()
        );
        Add(
            LetterStatus.Rule,
            game =>
            {
                game.ShowLogo(game.HasPicture ? SoundId.SE.LetterOtabokeStart : SoundId.SE.LetterNormalStart);
                // Clears theme, letter and gift from the screen, so that the logo doesn't share it
                // with a part left from before.
                game.Dispatcher.Dispatch(Event.HideUI);
            },
            game => game.HideLogo()
        );
        Add(LetterStatus.ThemePresentation, game =>
        {
            game.Tell(
                Event.ThemePresentation,
                game.HasPicture ? SoundId.SE.LetterOtabokeTheme : SoundId.SE.LetterNormalTheme
            );
            // The back button goes away while the theme is presented; the close buttons in
            // LetterUI bring it back by sending true.
            game.Dispatcher.Dispatch(UILiveBackButton.ReceiveEvent.SetActive, false);
        });
        // The name comes before the letter: LetterUI opens the window with an empty text, which
        // ShowLetter then fills.
        Add(
            LetterStatus.ShowName,
            game =>
            {
                game.Tell(Event.ShowName, SoundId.SE.LetterShowName);
                game.SetAppeal(true);
                // Sent as soon as the name shows, so it doesn't wait for the letter to be read to
                // its end.
                game.SendRead();
            },
            game => game.SetAppeal(false)
        );
        Add(
            LetterStatus.ShowLetter,
            game =>
            {
                game.Tell(Event.ShowLetter, SoundId.SE.LetterShowMain);
                game.SetAppeal(true);
            },
            game => game.SetAppeal(false)
        );
        // Passes no sound, so Tell falls back to SoundId.SE.None.
        Add(LetterStatus.Result, game => game.Tell(Event.Result));
        Add(LetterStatus.ShowGift, game => game.Tell(Event.ShowGift, SoundId.SE.LetterShowGift));
        Add(LetterStatus.ThemeResult, game => game.Tell(Event.ThemeResult));
        // Only hides the parts of LetterUI; the card of the gift belongs to ShowGift.
        Add(LetterStatus.GiftPresentation, game => game.Dispatcher.Dispatch(Event.HideUI));
        steps.EndsWith(LetterStatus.End);
    }

    protected override void OnForceSync(long tick, LetterServiceInfo info)
    {
        // Has to come before the base syncs to the new tick, so that the running step is left
        // first and its logo or appeal doesn't linger in the step that follows.
        LeaveStep();
        base.OnForceSync(tick, info);
    }

    protected override void OnEnd()
    {
        Dispatcher.Dispatch(UILiveTapCheer.ReceivedEvent.Load, UILiveTapCheer.LoadParam.Default(new Future<bool>()));
        End(new AppLiveGameLetterEndApi());
    }

    /// <summary>A jump may lead out of the middle of a letter.</summary>
    protected override void OnDispose()
    {
        SetAppeal(false);
        base.OnDispose();
    }

    /// <summary>
    /// Hands the current Info to the handlers, so a handler sees the values of the status that
    /// started the step.
    /// </summary>
    void Tell(Event name, SoundId.SE sound = SoundId.SE.None)
    {
        Dispatcher.Dispatch(name, Info);
        SoundManager.I.PlaySe(sound);
    }

    /// <summary>The button for cheers asks to be tapped.</summary>
    void SetAppeal(bool isAppealing) => Dispatcher.Dispatch(UILiveTapCheer.ReceivedEvent.SetAppeal, isAppealing);

    /// <summary>Tells the server that the writer has heard his own letter.</summary>
    void SendRead()
    {
        // Sends nothing in a recording, without a connection object, or for the letter of another
        // viewer. The response is ignored, so the game goes on without waiting for it.
        if (Comm is { IsRealtimeLive: true } && Info.UserID == UserManager.I.UserData.Id)
            Send(new AppLiveGameLetterReadApi(), (AppLiveGameLetterReadResponse _) => { });
    }
}
