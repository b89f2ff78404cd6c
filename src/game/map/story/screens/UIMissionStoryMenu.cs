/*
 * Shows the main story as rows of pages and each performer's side episodes in a scrolling list,
 * with tabs to switch between them. OnOpen builds the tabs and the main rows once, and ChangeTab
 * then decides which of the two views is visible and refills the side list. Presses on pages and
 * side items end in OnClickOther or OnClickEpisodeItem, which either ask the dispatcher for the
 * detail view or explain the lock. While such an explanation is open, m_IsOpenedDialog holds back
 * further ones and the detail view.
 */
using System.Collections;
using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

/// <summary>The album of stories: the main one, two episodes side by side with a page of its own before and after them, and the small ones of each performer.</summary>
public class UIMissionStoryMenu : UIListAnimationCommon<UIMissionStoryMenu.Param>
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

    const int LayoutItemCount = 2,
        SideCells = 12;

    /// <summary>The page that is read just now opens so far below the top.</summary>
    const float ScrollFirstPositionOffset = -680;

    ScrollArea m_ScrollRect;
    Box m_Rows;

    /// <summary>The rows take turns, as the pages of a book do.</summary>
    UIMissionStoryMenuItemLayout m_ItemLayoutCellOdd;
    UIMissionStoryMenuItemLayout m_ItemLayoutCellEven;

    /// <summary>The small stories of a performer.</summary>
    ScrollView m_SideScrollView;
    UIMissionStoryMenuSideItem m_SideItemCell;
    SceneObject m_TabRoot;
    UIMissionStoryTab m_TabRef;
    Text m_ProgressClearText;
    Text m_ProgressMaxText;
    Button m_CloseButton;

    [NonSerialized]
    List<UIMissionStoryTab> m_Tabs = [];
    /// <summary>
    /// True from the opening of a lock explanation until its callback runs on closing. Show and
    /// Explain both do nothing in between.
    /// </summary>
    bool m_IsOpenedDialog;

    protected override IEnumerator OnOpen(Param? param)
    {
        m_CloseButton.Clicked += OnClickClose;
        // Number 0 stands for the main story, and this tab gets no badge. The others take the
        // performer's number and a badge if at least one episode is unread.
        AddTab(0, hasNews: false);
        foreach (var set in m_Param.SideEpisodes)
            AddTab(set.PellomaId, set.Episodes.Any(episode => episode.Status == SideEpisodeStatus.Unread));
        // Only the first set is shown. With no sets the page area stays empty and ChangeTab leaves
        // the progress texts blank.
        if (m_Param.MainEpisodes is [var story, ..])
            FillStory(story);
        ChangeTab(m_Param.StartTabId);
        yield return base.OnOpen(param);
    }

    void AddTab(int tabId, bool hasNews)
    {
        var tab = m_TabRef.Copy(m_TabRoot);
        tab.Setup(tabId, hasNews, ChangeTab);
        m_Tabs.Add(tab);
    }

    /// <summary>Shows the main story for 0, else what the performer with this number has lived through.</summary>
    void ChangeTab(int tabId)
    {
        // The chosen tab can't be pressed again and loses its badge. The badge does not come back
        // when another tab is chosen.
        foreach (var tab in m_Tabs)
            tab.ShowChosen(tabId);
        // No side set with this number gives null, which means the main story. An unknown start
        // number therefore also shows the main story, but with no tab marked as chosen.
        var side = Array.Find(m_Param.SideEpisodes, set => set.PellomaId == tabId)?.Episodes;
        m_ScrollRect.Object.ActiveSelf = side is null;
        m_SideScrollView.Object.ActiveSelf = side is not null;
        (m_ProgressClearText.Value, m_ProgressMaxText.Value) =
            side is not null ? ($"{side.Count(episode => episode.Status != SideEpisodeStatus.Lock)}", $"{side.Length}")
            : m_Param.MainEpisodes is [var story, ..] ? Progress(story)
            : ("", "");
        if (side is null)
            return;
        // The first side tab builds the list with its cells, and later ones only hand new data to
        // the list that exists.
        if (m_SideScrollView.IsInitialized)
            m_SideScrollView.Rebuild(side);
        else
            m_SideScrollView.Build(side, m_SideItemCell.Object, SideCells);
    }

    void FillStory(MainEpisodeSet set)
    {
        UIMissionStoryMenuItemLayout? current = null;
        // The first of the other episodes stands before the story and all the rest after it, so a
        // single one is a prologue and there is no epilogue.
        foreach (var prologue in set.OtherEpisodes.Take(1))
            AddRow([PageOf(prologue)]);
        // Five merged episodes give rows of two, two and one.
        foreach (var pair in Merge(set.Episodes).Chunk(LayoutItemCount))
        {
            var row = AddRow([
                .. pair.Select(episode =>
                    (Action<UIMissionStoryMenuItem>)(
                        page => page.Initialize(episode, () => OnClickEpisodeItem(episode))
                    )
                ),
            ]);
            // If several rows hold an episode being played, the last of them wins.
            if (pair.Any(episode => episode.IsPlayingStatus))
                current = row;
        }
        foreach (var epilogue in set.OtherEpisodes.Skip(1))
        {
            var row = AddRow([PageOf(epilogue)]);
            // Whoever has read it all finds the book open at its end.
            current ??= row;
        }
        if (current is null)
            return;
        // The position of the row is read next, so the layout has to be brought up to date first.
        m_Rows.LayOutNow();
        // A row 1500 below the top scrolls the list by 1500 - 680 = 820. One at 300 would give
        // -380, which Max turns into 0, so the list stays at its top.
        var fromTop = m_Rows.Rect.Top - current.Transform.LocalPosition.Y;
        m_Rows.Anchored = new Vector2(0, Math.Max(0, fromTop + ScrollFirstPositionOffset));
    }

    /// <summary>How many parts of the story can be read, and how many there are.</summary>
    public static (string Read, string All) Progress(MainEpisodeSet set)
    {
        // Merge leaves one part for each episode number, so an episode in three parts counts once.
        // Of parts that are cleared, playing and locked it picks the playing one. Of cleared,
        // cleared and locked it picks the second, the last one not locked. If the first part is
        // locked and none before it is open, it picks that one, which does not count as read.
        var episodes = Merge(set.Episodes);
        return (
            $"{episodes.Count(episode => episode.IsPlayingStatus || episode.IsClearedStatus)}",
            $"{episodes.Count}"
        );
    }

    /// <summary>
    /// The page does not exist yet when this is called. The returned action keeps the episode until
    /// the copied row supplies the page to fill.
    /// </summary>
    Action<UIMissionStoryMenuItem> PageOf(OtherEpisode other) =>
        page => page.Initialize(other, () => OnClickOther(other));

    /// <summary>
    /// Takes actions instead of episodes because main and other episodes are drawn by different
    /// overloads, and one row builder then serves both.
    /// </summary>
    UIMissionStoryMenuItemLayout AddRow(Action<UIMissionStoryMenuItem>[] pages)
    {
        // The rows already there decide: with none the even template is copied, with one the odd,
        // with two the even again.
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

    /// <summary>A small story is seen again under its own number.</summary>
    public void OnClickSideItem(UIMissionStoryMenuSideItem item) =>
        OnClickOther(
            new OtherEpisode
            {
                OtherEpisodeId = item.Episode.SideEpisodeId,
                EpisodeNum = item.Episode.SideEpisodeId,
                Name = item.Episode.Name,
                Description = item.Episode.Description,
                Status = (MainEpisodeStatus)item.Episode.Status,
            }
        );

    /// <summary>
    /// Side episodes arrive here too, copied into an OtherEpisode by OnClickSideItem. Their status
    /// is cast from one enum to the other, so the numbers of the two enums must keep matching for
    /// the lock check to hold.
    /// </summary>
    void OnClickOther(OtherEpisode episode)
    {
        if (episode.IsLockStatus)
            Explain(MessageDataManager.I.GetMessage(MessageId.MapData.LockOtherEpisode));
        else
            Show(new MapEpisodeManager.OpenEpisodeDetailParam { OtherEpisode = episode });
    }

    /// <summary>
    /// An open episode leads to its detail view. A locked after-story has a message of its own, and
    /// any other locked episode names the one before it: for episode 4 the text gets 3.
    /// </summary>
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
        // Set before the dialog opens, so a press that comes while it is up can't stack a second
        // one.
        m_IsOpenedDialog = true;
        UIManager.I.OpenOkDialog("", why, () => m_IsOpenedDialog = false);
    }

    void OnClickClose() => m_Param.Dispatcher.Dispatch(Event.Close);

    protected override void OnBackKey() => OnClickClose();
}
