/*
 * Shows the name of the visited room when the event `ShowName` arrives, and supplies the live game
 * with this screen's description, icon and root.
 */
using Brevant.Net;
using Quorix.SimpleEvent;

namespace Brevant.Live.Service;

/// <summary>Shows the name of the visited room.</summary>
public class VisitUI : LiveGameStackableUI<LiveGameStackableUI.DefaultParam>, IUILiveDescription, IUILiveBackButton
{
    public const string AssetPath = "UI/Visit/UIVisit";

    Box m_RootObject;
    SceneObject m_NameObject;
    Text m_NameText;

    public enum Event
    {
        ShowName = 0,
    }

    public LiveGameType GameType => LiveGameType.Visit;
    public MessageId.LiveData Description => MessageId.LiveData.VisitDescription;
    public bool ShowRuleSprite => false;
    public Transform GameUIRoot => m_RootObject;
    public Button CloseButton => null!;
    public string LogoIcon => "Icon_Visit";

    [EventHandler(Event.ShowName)]
    void ShowName(string room)
    {
        // An empty string hides the label, and any other text shows it.
        m_NameObject.ActiveSelf = room != "";
        m_NameText.Value = room;
    }
}
