using System.Collections;
using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

/// <summary>The book of the main story: two episodes side by side, and a page of its own before and after them.</summary>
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

    const int LayoutItemCount = 2;

    /// <summary>Room above the page that is read just now.</summary>
    const float ScrollFirstPositionOffset = 300;

#pragma warning disable CS0169 // content fills it, and the code needs it nowhere
    ScrollArea m_ScrollRect;
#pragma warning restore CS0169
    Box m_Rows;

    /// <summary>The rows take turns, as the pages of a book do.</summary>
    UIMissionStoryMenuItemLayout m_ItemLayoutCellOdd;
    UIMissionStoryMenuItemLayout m_ItemLayoutCellEven;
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
        // A book of small stories has nothing before and after them.
        var prologues = episodes.Count > 0 ? 1 : 0;
        foreach (var prologue in set.OtherEpisodes.Take(prologues))
            AddRow([PageOf(prologue)]);
        UIMissionStoryMenuItemLayout? current = null;
        foreach (var pair in episodes.Chunk(LayoutItemCount))
        {
            var row = AddRow([
                .. pair.Select(episode =>
                    (Action<UIMissionStoryMenuItem>)(
                        page => page.Initialize(episode, () => OnClickEpisodeItem(episode))
                    )
                ),
            ]);
            if (pair.Any(episode => episode.IsPlayingStatus))
                current = row;
        }
        foreach (var pair in set.OtherEpisodes.Skip(prologues).Chunk(LayoutItemCount))
        {
            var row = AddRow([.. pair.Select(PageOf)]);
            // Whoever has read it all finds the book open at its end.
            if (prologues > 0)
                current ??= row;
        }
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

    Action<UIMissionStoryMenuItem> PageOf(OtherEpisode other) =>
        page => page.Initialize(other, () => OnClickOther(other));

    UIMissionStoryMenuItemLayout AddRow(Action<UIMissionStoryMenuItem>[] pages)
    {
        var isOdd = m_Rows.Object.Children.Count() % 2 == 1;
        var row = (isOdd ? m_ItemLayoutCellOdd : m_ItemLayoutCellEven).Copy(m_Rows.Object);
        row.Initialize(pages);
        return row;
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
