using Brevant;

/// <summary>A book of the album: the main story, or what one performer has lived through.</summary>
public class UIMissionStoryTab : Component
{
    const string MainStory = "本編",
        NameFormat = "{0}編",
        Nobody = "-";

    Text m_Label;

    /// <summary>0 is the main story, all others are performers.</summary>
    public void SetupTab(int tabId) =>
        m_Label.Value =
            tabId == 0 ? MainStory
            : MasterDataManager.I.FindPelloma(tabId) is { } performer ? string.Format(NameFormat, performer.ShortName)
            : Nobody;
}
