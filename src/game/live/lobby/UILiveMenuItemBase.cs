/*
 * Fills the common view of a live or archive, for list rows, the top item and dialogs alike.
 * Initialize stores the param and the dispatcher, hides the cell, and lets Fill set each part
 * before it fades in. Many parts are optional and are tested with Exists, so one class serves
 * different layouts. Initialize may run again on the same cell with other data, so each step has
 * to undo what the last data left behind.
 */
using Quorix.SimpleEvent;

namespace Brevant;

/// <summary>Base of a live's cells in the lobby, with picture, title, price, performers and topics.</summary>
public class UILiveMenuItemBase : Component
{
    const float AutoScrollDelayTime = 5,
        ScrollTimePerWord = 0.6f,
        ScrollTimeBackToInitPosition = 0.5f,
        FadeSeconds = 0.3f;

    /// <summary>How titles are shown: with line breaks, in one line that ends in dots, or in one line that scrolls.</summary>
    public enum TitleType
    {
        Nomal = 0,
        Trim = 1,
        AutoScroll = 2,
    }

    protected Button? m_MainButton;
    Image m_Thumbnail;
    SceneObject m_LoadingThumbnail;
    UILiveMenuNotice? m_LiveMenuNotice;
    Box? m_TagRoot;
    Box? m_TitleMaskRectTransform;
    Text m_TitleName;
    UILiveMenuCost? m_Cost;

    /// <summary>How many tags show at most; -1 for all.</summary>
    int m_TagCountMax = -1;
    CanvasGroupHelper? m_CanvasHelper;

    [NonSerialized]
    LiveMenuItemParam m_ItemParam;

    /// <summary>
    /// Created by the first Fill and then used for each later picture; OnDestroyed disposes it.
    /// </summary>
    [NonSerialized]
    LiveThumbnail? m_Picture;
    /// <summary>
    /// Runs without end while a long title scrolls, so it must be killed before a new title is set
    /// in motion and when the cell is destroyed.
    /// </summary>
    Tween? m_TitleTween;

    protected IDispatcher Dispatcher { get; private set; }
    public CanvasGroupHelper? CanvasHelper => m_CanvasHelper;
    public LiveMenuItemParam ItemParam => m_ItemParam;

    protected override void OnCreated()
    {
        if (m_MainButton.Exists())
            m_MainButton.Clicked += ClickMainButton;
    }

    protected override void OnDestroyed()
    {
        m_Picture?.Dispose();
        m_TitleTween?.Kill();
    }

    /// <summary>
    /// The param and dispatcher must be set before Fill, which reads both. The cell is transparent
    /// until Fill fades it in. With isInteractableMainButton false the cell only displays, as in
    /// the dialogs.
    /// </summary>
    public virtual void Initialize(LiveMenuItemParam param, IDispatcher dispatcher, bool isInteractableMainButton)
    {
        m_ItemParam = param;
        Dispatcher = dispatcher;
        Object.ActiveSelf = true;
        if (m_CanvasHelper.Exists())
            m_CanvasHelper.SetAlpha(0);
        if (m_MainButton.Exists())
            m_MainButton.Interactable = isInteractableMainButton;
        Fill();
    }

    /// <summary>
    /// Opens the details of the live. A subclass can make a tap do something else.
    /// </summary>
    protected virtual void ClickMainButton() =>
        UILiveDetailDialog.Open(OutGameUIManager.I.UIStacker, Dispatcher, ItemParam.LiveForUser);

    void Fill()
    {
        var live = ItemParam.LiveForUser;
        if (m_LiveMenuNotice.Exists())
        {
            m_LiveMenuNotice.Init(live, Dispatcher);
            m_LiveMenuNotice.Object.ActiveSelf = !live.IsOnAired;
        }
        // Inactive children are searched too, because the line below may have switched the object
        // off for an earlier live that had been on air; it has to be found again for the next.
        if (Object.GetInChildren<UILiveMenuShare>(inactiveToo: true) is { } share)
        {
            share.Init(live, Dispatcher);
            share.Object.ActiveSelf = !live.IsOnAired;
        }
        SetTitle();
        if (m_Cost.Exists() && ItemParam.CostItem is not null)
            m_Cost.Set(ItemParam.CostItem, ItemParam.IsPurchased);
        // ShowLoading is passed as a callback, so the thumbnail swaps the loading sign and the
        // picture by itself.
        m_Picture ??= new LiveThumbnail(m_Thumbnail, ShowLoading);
        m_Picture.Load(ItemParam.ThumbnailPath, ItemParam.ThumbnailId);
        if (m_TagRoot.Exists())
        {
            UILiveMenuTagItem.Create(
                m_TagRoot,
                MasterDataManager.I.FindPellomas(ItemParam.PellomaIds),
                live.TagInfos,
                m_TagCountMax
            );
            // Runs after Create, since the tags must be there before any can be hidden.
            UILiveMenuTagItem.HideCut(m_TagRoot);
        }
        if (m_CanvasHelper.Exists())
            m_CanvasHelper.ShowFade(FadeSeconds);
    }

    void ShowLoading(bool isLoading)
    {
        m_LoadingThumbnail.ActiveSelf = isLoading;
        m_Thumbnail.Enabled = !isLoading;
    }

    void SetTitle()
    {
        var title = ItemParam.Title;
        // Only Nomal keeps line breaks. Trim and AutoScroll measure the width of a single line and
        // need them gone.
        m_TitleName.Value =
            ItemParam.TitleType == TitleType.Nomal ? title.ReplaceLineBreak() : title.ReplaceNoLineBreak();
        if (ItemParam.TitleType == TitleType.Trim)
            TrimTitle();
        if (ItemParam.TitleType == TitleType.AutoScroll)
            AutoScrollTitle();
    }

    void TrimTitle()
    {
        var (title, width) = (m_TitleName.Value, m_TitleName.Box.Size.X);
        if (m_TitleName.SizeOf(title).X < width)
            return;
        // Lengthens the beginning of the title until it is too wide, then drops the last two
        // characters of it to make room for the dots. If 10 characters are the first to overflow,
        // 8 and the dots remain; if the first one already does, only the dots. A title exactly as
        // wide as the box is left whole.
        for (var length = 1; length <= title.Length; length++)
            if (m_TitleName.SizeOf(title[..length]).X > width)
            {
                m_TitleName.Value = title[..Math.Max(length - 2, 0)] + "...";
                return;
            }
    }

    void AutoScrollTitle()
    {
        // Killed before the position is reset, or the old tween would go on moving the box under
        // the new title.
        m_TitleTween?.Kill();
        if (!m_TitleMaskRectTransform.Exists())
            return;
        var box = m_TitleName.Box;
        // An earlier title may have stopped halfway, so each one starts at the left, even if it is
        // short enough not to scroll.
        box.Anchored = box.Anchored with { X = 0 };
        var overflow = m_TitleName.SizeOf(m_TitleName.Value).X - m_TitleMaskRectTransform.Size.X;
        if (overflow <= 0)
            return;
        // Longer titles scroll for longer, at an even pace. The two factors make 0.36: an overflow
        // of 240 at Size 24 gives 10 × 0.36 = 3.6 seconds.
        var there = overflow / m_TitleName.Size * ScrollTimePerWord * ScrollTimePerWord;
        // Waits 5 seconds, scrolls to the end, waits again, returns in half a second and repeats.
        // Both targets are worked out now, while X is 0, so the way back leads to the start.
        m_TitleTween = new TweenChain(box)
            .Wait(AutoScrollDelayTime)
            .Append(box.AnchorTo(box.Anchored with { X = -overflow }, there).Ease(Easing.Linear))
            .Wait(AutoScrollDelayTime)
            .Append(box.AnchorTo(box.Anchored, ScrollTimeBackToInitPosition))
            .Loops(-1);
    }
}
