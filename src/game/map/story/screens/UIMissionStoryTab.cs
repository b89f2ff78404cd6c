using Brevant;

/// <summary>A book of the album: the main story, or what one performer has lived through.</summary>
public class UIMissionStoryTab : Component
{
    const string MainStory = "本編",
        NameFormat = "{0}編",
        Nobody = "-";

    Text m_Label;
    Button m_Button;
    SceneObject m_BadgeRoot;

    /// <summary>0 is the main story, all others are performers.</summary>
    public int TabId { get; private set; }

    public void Setup(int tabId, bool hasNews, Action<int> onClick)
    {
        SetupTab(tabId);
        m_BadgeRoot.ActiveSelf = hasNews;
        m_Button.Clicked += () => onClick(tabId);
    }

    public void ShowChosen(int tabId)
    {
        m_Button.Interactable = tabId != TabId;
        m_BadgeRoot.ActiveSelf &= tabId != TabId;
    }

    public void SetupTab(int tabId)
    {
        TabId = tabId;
        m_Label.Value =
            tabId == 0 ? MainStory
            : MasterDataManager.I.FindPelloma(tabId) is { } performer ? string.Format(NameFormat, performer.ShortName)
            : Nobody;
    }
}
