/*
 * Shows the card in three stages. Opening writes the number and keeps the title hidden, the
 * Prepared event of TitleService makes it visible with a sound, and the "end" trigger of its
 * animation hides it again and asks for the description.
 */
using System.Collections;
using Brevant.Net;
using Quorix.SimpleEvent;

namespace Brevant.Live.Service;

/// <summary>A card with the number of what begins. When it has gone, the rules open.</summary>
public class TitleUI : LiveGameStackableUI<TitleUI.Param>, IUILiveDescription, IUILiveBackButton
{
    public const string AssetPath = "UI/Title/UITitle";

    AnimEventReceiver m_TitleAnimReceiver;
    Box m_RootObject;
    SceneObject m_TitleObject;
    Text m_ThunbnailNumber;

    public class Param : LiveGameStackableUI.DefaultParam
    {
        public int ThumbnailID;
    }

    public LiveGameType GameType => LiveGameType.Title;
    public Transform GameUIRoot => m_RootObject;
    public Button CloseButton => null!;
    public string LogoIcon => "Icon_Lpg";
    public MessageId.LiveData Description => MessageId.LiveData.LpgTitleMainInformation;
    public bool ShowRuleSprite => true;

    protected override IEnumerator OnOpenImpl(Param? param)
    {
        // Without a param the interpolated null gives an empty text.
        m_ThunbnailNumber.Value = $"{param?.ThumbnailID}";
        m_TitleObject.ActiveSelf = false;
        // Registered while the title is still hidden, so the handler is in place before
        // StartPrepared shows it. Triggers with other names are ignored.
        m_TitleAnimReceiver.SetTrigger(name =>
        {
            if (name != "end")
                return;
            m_TitleObject.ActiveSelf = false;
            Dispatcher?.Dispatch(UILiveDescription.ReceiveEvent.SetActive, true);
        });
        yield break;
    }

    [EventHandler(TitleService.Event.Prepared)]
    void StartPrepared()
    {
        m_TitleObject.ActiveSelf = true;
        SoundManager.I.PlaySe(SoundId.SE.LiveLogo);
    }
}
