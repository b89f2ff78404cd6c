/*
 * Fills one page of the album from a main episode or from one that stands outside the numbered
 * story. Both Initialize overloads leave the drawing to Show, and afterwards turn an unread status
 * into New on the episode object itself.
 */
using Brevant;
using Brevant.Net;

/// <summary>A page of the book of stories.</summary>
public class UIMissionStoryMenuItem : Component
{
    Button m_Button;
    Text m_TitleText;
    Text m_NumberText;

    /// <summary>Shows on all pages but those of the numbered story.</summary>
    SceneObject m_FrameOther;
    SceneObject m_LockObject;
    SceneObject m_ClearObject;
    SceneObject m_PlayingObject;
    ImageBundleHelper m_ThumbnailHelper;

    public void Initialize(MainEpisode episode, Action onClick)
    {
        m_FrameOther.ActiveSelf = episode.IsAfterStory;
        Show(episode.Name, episode.EpisodeNum, episode.Status, onClick);
        // Changes the episode that was passed in, so its other holders see New as well. The page
        // is already drawn and is not drawn again.
        if (episode.IsUnreadStatus)
            episode.Status = MainEpisodeStatus.New;
    }

    /// <summary>
    /// Leaves m_FrameOther alone, so the frame keeps the state it has in the template.
    /// </summary>
    public void Initialize(OtherEpisode episode, Action onClick)
    {
        Show(episode.Name, episode.EpisodeNum, episode.Status, onClick);
        if (episode.IsUnreadStatus)
            episode.Status = MainEpisodeStatus.New;
    }

    void Show(string name, int number, MainEpisodeStatus status, Action onClick)
    {
        var messages = MessageDataManager.I;
        // A locked episode hides its name only; the number and the thumbnail are still shown.
        m_TitleText.Value =
            status == MainEpisodeStatus.Lock ? messages.GetMessage(MessageId.MapData.EpisodeLockedTitle) : name;
        m_NumberText.Value = string.Format(messages.GetMessage(MessageId.MapData.EpisodeNumFormat), number);
        m_LockObject.ActiveSelf = status == MainEpisodeStatus.Lock;
        m_ClearObject.ActiveSelf = status == MainEpisodeStatus.Cleared;
        m_PlayingObject.ActiveSelf = status == MainEpisodeStatus.Playing;
        m_ThumbnailHelper.Load(
            UIMapEpisodeDetail.MainEpisodeThumbPath,
            string.Format(UIMapEpisodeDetail.MainEpisodeFileNameFormat, number)
        );
        // Handlers add up, so a page is meant to be filled once. A second call would run both
        // actions on each press.
        m_Button.Clicked += onClick;
    }
}
