/*
 * Shows one live of the schedule with its date and start time, and leaves picture, title and price
 * to UILiveMenuItemBase.
 */
using Brevant.Net;
using Quorix.SimpleEvent;

namespace Brevant;

/// <summary>A future live in the list.</summary>
public class UILiveMenuListItem : UIListAnimationItemCommon<UILiveMenuListItem.Param>
{
    const int FirstViewItemCount = 7;

    public class Param : BaseParam
    {
        public IDispatcher Dispatcher;
        public LiveForUser Live;
    }

    UILiveMenuItemBase m_MenuItemBase;
    Text m_Date;
    Text m_Time;

    protected override int FirstViewCount => FirstViewItemCount;

    public override bool UpdateData(Param param)
    {
        base.UpdateData(param);
        var live = param.Live;
        // The title is cut to one line, and the main button is enabled so that a tap opens the
        // live's details.
        m_MenuItemBase.Initialize(
            new LiveMenuItemParam(live, UILiveMenuItemBase.TitleType.Trim),
            param.Dispatcher,
            true
        );
        // Each live in this list needs a scheduled start; without one Value throws.
        var start = live.OnAirScheduleStartAt!.Value;
        m_Date.Value =
            $"{start.Month}<size=24>月</size>{start.Day}<size=24>日({live.GetLiveScheduleDate("ddd")})</size>";
        m_Time.Value = live.GetLiveScheduleStartTime("HH:mm");
        return false;
    }
}
