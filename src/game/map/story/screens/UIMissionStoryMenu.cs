using System.Collections;
using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

/// <summary>The book of the main story: a page for each episode, and one before and after them.</summary>
public class UIMissionStoryMenu : AppStackableUI<UIMissionStoryMenu.Param>
{
    public const string AssetPath = "UI/UIAlbumList";

    public enum Event
    {
        Story = 0,
        Close = 1,
    }

    public class Param : UIStacker.DefaultParam
    {
        public IDispatcher Dispatcher;
        public MainEpisodeSet[] MainEpisodes = [];
        public SideEpisodeSet[] SideEpisodes = [];
        public MainEpisode? OpenMainEpisode;
        public SideEpisode[]? OpenSideEpisode;
        public int StartTabId;
    }

    /// <summary>Room above the page that is read just now.</summary>
    const float ScrollFirstPositionOffset = 300;

#pragma warning disable CS0169 // content fills it, and nobody reads it yet
    ScrollArea m_ScrollRect;
#pragma warning restore CS0169
    Box m_Rows;
    UIMissionStoryMenuItem m_Cell;
    Text m_ProgressClearText;
    Text m_ProgressMaxText;
    Button m_CloseButton;

    bool m_IsOpenedDialog;

    protected override IEnumerator OnOpen(Param? param)
    {
        m_CloseButton.Clicked += Close;
        var set = m_Param.MainEpisodes.ElementAtOrDefault(m_Param.StartTabId);
        if (set is null)
            yield break;
        var episodes = Merge(set.Episodes);
        Add(set.OtherEpisodes.FirstOrDefault());
        UIMissionStoryMenuItem? current = null;
        foreach (var episode in episodes)
        {
            var cell = m_Cell.Copy(m_Rows.Object);
            cell.Initialize(episode, () => OnClickEpisodeItem(episode));
            if (episode.IsPlayingStatus)
                current = cell;
        }
        foreach (var other in set.OtherEpisodes.Skip(1))
            Add(other);
        (m_ProgressClearText.Value, m_ProgressMaxText.Value) = Progress(set);
        yield return null;
        if (current is null)
            yield break;
        var fromTop = m_Rows.Rect.Top - current.Transform.LocalPosition.Y;
        m_Rows.Anchored = new Vector2(0, Math.Max(0, fromTop - ScrollFirstPositionOffset));
    }

    /// <summary>How many pages of the book can be read, and how many there are.</summary>
    public static (string Read, string All) Progress(MainEpisodeSet set)
    {
        var episodes = Merge(set.Episodes);
        var read =
            episodes.Count(episode => episode.IsPlayingStatus || episode.IsClearedStatus)
            + set.OtherEpisodes.Count(other => !other.IsLockStatus);
        return ($"{read}", $"{episodes.Count + set.OtherEpisodes.Length}");
    }

    void Add(OtherEpisode? other)
    {
        if (other is not null)
            m_Cell.Copy(m_Rows.Object).Initialize(other, () => OnClickOther(other));
    }

    /// <summary>One page an episode: it shows how far the player is in the last of its parts that has begun.</summary>
    static List<MainEpisode> Merge(MainEpisode[] parts) =>
        [
            .. from part in parts
            group part by part.EpisodeNum into episode
            orderby episode.Key
            let ordered = episode.OrderBy(part => part.Order)
            select ordered.FirstOrDefault(part => !part.IsClearedStatus) is { IsLockStatus: false } current ? current
            : ordered.First() is { IsLockStatus: true } locked ? locked
            : ordered.Last(part => !part.IsLockStatus),
        ];

    void OnClickOther(OtherEpisode episode)
    {
        if (episode.IsLockStatus)
            Explain(MessageDataManager.I.GetMessage(MessageId.MapData.LockOtherEpisode));
        else
            Show(new MapEpisodeManager.OpenEpisodeDetailParam { OtherEpisode = episode });
    }

    void OnClickEpisodeItem(MainEpisode episode)
    {
        if (!episode.IsLockStatus)
            Show(new MapEpisodeManager.OpenEpisodeDetailParam { MainEpisode = episode });
        else if (episode.IsAfterStory)
            Explain(MessageDataManager.I.GetMessage(MessageId.MapData.LockWorldAfterClearEpisodeDialogMessage));
        else
            Explain(
                string.Format(
                    MessageDataManager.I.GetMessage(MessageId.MapData.LockEpisodeDialogMessage),
                    episode.EpisodeNum - 1
                )
            );
    }

    void Show(MapEpisodeManager.OpenEpisodeDetailParam param)
    {
        if (!m_IsOpenedDialog)
            m_Param.Dispatcher.Dispatch(MapEpisodeManager.ReceiveEvent.ShowEpisodeDetail, param);
    }

    void Explain(string why)
    {
        if (m_IsOpenedDialog)
            return;
        m_IsOpenedDialog = true;
        UIManager.I.OpenOkDialog("", why, () => m_IsOpenedDialog = false);
    }

    void Close() => m_Param.Dispatcher.Dispatch(Event.Close);

    protected override void OnBackKey() => Close();
}
