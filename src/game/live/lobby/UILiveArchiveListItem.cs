/*
 * Fills one row of the archive list with picture, play time, age and remaining time, and animates
 * it in and out. UpdateData comes first: it stores the row's data and binds the cell to the
 * dispatcher found there. From then on UILiveArchiveMenu drives the animations by events on that
 * dispatcher, and a tap sends the row's data back the same way to be played.
 */
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

namespace Brevant.Live;

/// <summary>An archive in the list. A tap plays it.</summary>
public class UILiveArchiveListItem : ScrollViewItemBase<LiveArchiveInfo>
{
    const int FirstViewItemCount = 4,
        SeconsOfOneDay = 86400;
    const string InitializeAnimationName = "Initialize",
        OpenAnimationName = "Open",
        CloseAnimationName = "Close",
        OnAirTextFormat = "{0}前",
        LimitTextFormat = "終了まで{0}";

    Animator m_Animator;
    UILiveMenuItemBase m_MenuItemBase;
    SceneObject? m_CostItem;
    Button m_Button;
    UIArchiveInfo m_ArchiveInfo;
    Text m_DateText;
    Text m_CrackerCountText;
    Text m_LimitText;
    Color m_LimitColorDefault = Color.White,
        m_LimitColorWithinOneDay = Color.White;

    [NonSerialized]
    LiveArchiveInfo m_LiveArchiveInfo;
    /// <summary>
    /// Null until the first UpdateData. It is bound just once, since a cell that is bound again
    /// with new data could get its events twice.
    /// </summary>
    IDispatcher? m_Dispatcher;

    /// <summary>
    /// The fields are read at the tap, not here, so a cell that has been given other data sends the
    /// archive it shows now.
    /// </summary>
    protected override void OnCreated() =>
        m_Button.Clicked += () => m_Dispatcher!.Dispatch(UILivePlayConfirmDialog.Event.PlayArchive, m_LiveArchiveInfo);

    public override bool UpdateData(LiveArchiveInfo info)
    {
        m_LiveArchiveInfo = info;
        if (m_Dispatcher is null)
        {
            m_Dispatcher = info.Dispatcher;
            m_Dispatcher.Bind(this);
        }
        var param = new LiveMenuItemParam(info, UILiveMenuItemBase.TitleType.Nomal);
        m_MenuItemBase.Initialize(param, m_Dispatcher, false);
        if (m_CostItem.Exists())
            m_CostItem.ActiveSelf = !param.IsPurchased;
        m_ArchiveInfo.Initialize(UIArchiveInfo.Type.List, info);
        var (now, live) = (TimeManager.I.CurrentTime, info.LiveArchive.Live);
        m_CrackerCountText.Value = live.GetCrackerCount();
        // An archive needs both a scheduled start and an end time; reading Value of a missing one
        // throws.
        m_DateText.Value = string.Format(OnAirTextFormat, TimeSpanToTime(now - live.OnAirScheduleStartAt!.Value));
        var left = info.LiveArchive.EndAt!.Value - now;
        m_LimitText.Value = string.Format(LimitTextFormat, TimeSpanToTime(left));
        // The fraction of a second is cut off, and the bound itself counts as within a day: 86400
        // seconds left use m_LimitColorWithinOneDay, 86401 the default colour.
        m_LimitText.Color = (int)left.TotalSeconds > SeconsOfOneDay ? m_LimitColorDefault : m_LimitColorWithinOneDay;
        return false;
    }

    /// <summary>
    /// Gives the span in one unit, rounded down. The bounds belong to the smaller unit: 86400
    /// seconds give 24時間 and 90000 give 1日, while 3600 give 60分 and 7199 give 1時間.
    /// </summary>
    public static string TimeSpanToTime(TimeSpan span) =>
        (int)span.TotalSeconds switch
        {
            > SeconsOfOneDay => $"{span.Days}日",
            > 3600 => $"{(int)span.TotalHours}時間",
            > 60 => $"{(int)span.TotalMinutes}分",
            _ => $"{span.Seconds}秒",
        };

    [EventHandler(UILiveArchiveMenu.Event.InitListItem)]
    void OnInit() => m_Animator.Play(InitializeAnimationName);

    [EventHandler(UILiveArchiveMenu.Event.CloseListItem)]
    void OnCloseItem() => m_Animator.Play(CloseAnimationName);

    /// <summary>Cells below the first ones appear together with the last of those.</summary>
    [EventHandler(UILiveArchiveMenu.Event.OpenListItem)]
    void OnOpenItem(int index)
    {
        // Index counts from 1. Rows 1 to 3 wait for their own number, while row 4 and all later
        // ones open at number 4, as Math.Min(7, 4) is 4 for row 7.
        if (index == Math.Min(m_LiveArchiveInfo.Index, FirstViewItemCount))
            m_Animator.Play(OpenAnimationName);
    }
}
