/*
 * Shows one of three parts at a time, theme, letter window or gift card, or none of them.
 * LetterService sends an event with the current info for each step; the handler passes its part to
 * Show, which hides the others and fills in writer, theme and picture. The handlers for the letter
 * then set its text, and the one for the gift fills the card and starts a timer that hides it.
 */
using System.Collections;
using Brevant.Net;
using Quorix;
using Quorix.SimpleEvent;

namespace Brevant.Live.Service;

/// <summary>The theme, a letter, and the gift for its writer; one of them shows.</summary>
public class LetterUI : LiveGameStackableUI<LiveGameStackableUI.DefaultParam>, IUILiveDescription, IUILiveBackButton
{
    public const string AssetPath = "UI/Letter/UILetter_normal",
        ImageAssetPath = "UI/Letter/UILetter";
    const float GiftSeconds = 5;

    public string m_LogoIcon;
    Box m_root;
    Button m_closeButtonTheme,
        m_closeButtonWindow;
    SceneObject m_themeObject,
        m_windowObject;
    LetterGiftUI m_giftUI;
    UITextTypeWriter m_letterWriter;
    Text m_nameText,
        m_themeText;
    MultiIcon m_userImage;

    /// <summary>The picture of a theme; themes in words have none.</summary>
    MultiIcon? m_themeImage;

    /// <summary>
    /// Kept so that a change of part can stop the timer before it fires.
    /// </summary>
    [NonSerialized]
    Tween? m_giftHideTween;

    public LiveGameType GameType => LiveGameType.Letter;
    public MessageId.LiveData Description => MessageId.LiveData.LetterWorryDescription;
    public bool ShowRuleSprite => true;
    public Transform GameUIRoot => m_root;
    public Button CloseButton => null!;
    public string LogoIcon => m_LogoIcon;

    protected override IEnumerator OnOpenImpl(LiveGameStackableUI.DefaultParam? param)
    {
        // Closing the theme or the window also gives back the button that LetterService hides when
        // it presents a theme.
        foreach (var button in new[] { m_closeButtonTheme, m_closeButtonWindow })
            button.Clicked += () => Dispatcher?.Dispatch(UILiveBackButton.ReceiveEvent.SetActive, true);
        m_giftUI.Setup();
        // Starts with no part visible; the first event decides what appears.
        Hide();
        yield break;
    }

    [EventHandler(LetterService.Event.HideUI)]
    void Hide() => SetActiveExclusive(null);

    [EventHandler(LetterService.Event.ThemePresentation)]
    [EventHandler(LetterService.Event.ThemeResult)]
    void OnThemePresentation(LetterServiceInfo info) => Show(m_themeObject, info);

    [EventHandler(LetterService.Event.ShowName)]
    void OnShowName(LetterServiceInfo info)
    {
        Show(m_windowObject, info);
        // Empties the window, or the previous letter would stand under the new writer's name.
        m_letterWriter.Text.Value = "";
    }

    [EventHandler(LetterService.Event.ShowLetter)]
    void OnShowLetter(LetterServiceInfo info)
    {
        Show(m_windowObject, info);
        m_letterWriter.StartMessage(info.LetterMain);
    }

    [EventHandler(LetterService.Event.Result)]
    void OnResult(LetterServiceInfo info)
    {
        Show(m_windowObject, info);
        // Puts the whole letter in place at once and stops the typing, so the text is complete
        // even if ShowLetter was cut short or skipped.
        m_letterWriter.Text.Value = info.LetterMain;
        m_letterWriter.StopMessage();
    }

    [EventHandler(LetterService.Event.ShowGift)]
    void OnShowGift(LetterServiceInfo info)
    {
        Show(m_giftUI.Object, info);
        // The lack of a theme picture marks the asset for themes in words. There, index 0 gives
        // the corner "Hagaki_panelicon_futsuota_1". A gift missing from the master data gets an
        // empty name.
        m_giftUI.Set(
            m_themeImage is null ? "futsuota" : "otaboke",
            info.SelectedGiftIndex,
            info.SelectedGift,
            MasterDataManager.I.FindMyRoomObject((uint)info.SelectedGift)?.Name ?? ""
        );
        // Set after Show, which kills the timer of an earlier gift; started before it, this one
        // would be killed at once.
        m_giftHideTween = Tween.Call(GiftSeconds, Hide, this);
    }

    /// <summary>
    /// Fills the common fields whichever part is shown, so each event refreshes them all. Missing
    /// texts become empty ones.
    /// </summary>
    void Show(SceneObject part, LetterServiceInfo info)
    {
        SetActiveExclusive(part);
        m_userImage.Set(WebRequestImage.RestoreUserIconUrl(info.UserIcon ?? ""));
        m_nameText.Value = info.User ?? "";
        m_themeText.Value = info.Theme ?? "";
        if (m_themeImage.Exists())
            m_themeImage.Set(WebRequestImage.RestoreWebImageUrl(info.ImageURL ?? "", ""));
    }

    void SetActiveExclusive(SceneObject? shown)
    {
        // Without this, the timer of a gift could hide a part that was opened within its five
        // seconds.
        m_giftHideTween?.Kill();
        // With null, no part matches and all three are hidden.
        foreach (var part in new[] { m_themeObject, m_windowObject, m_giftUI.Object })
            part.ActiveSelf = part == shown;
    }
}
