using System.Collections;
using Brevant;
using Brevant.UI;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

/// <summary>Asks whether the robot shall jump to where the player himself is, which works a few times a day.</summary>
public class UIMapWarpDialog : AppStackableUI<UIMapWarpDialog.Param>
{
    public const string AssetPath = "UI/UIMapWarpDialog";

    public enum Event
    {
        /// <summary>Sent when the player shows or hides his own place on the map.</summary>
        ApplyRealIcon = 0,
    }

    public class Param : UIStacker.DefaultParam
    {
        public IDispatcher Dispatcher;
        public string DestinationLocation = "";
        public int MaxNumOfWarps,
            NumOfWarpsRemainingToday;
        public Action OnClose,
            OnWarp,
            OnTellTown;
    }

    /// <summary>The hour of the day at which the number of jumps is reset.</summary>
    const int RecastHour = 15;

    Text m_DestinationText;
    Text m_CountText;
    Text m_RecastText;

    /// <summary>There until the player has said where he is: nothing else tells him that he can.</summary>
    Button m_TownButton;
    Button m_CloseButton;
    Button m_WarpButton;
    SwitchButton m_RealIconSwitch;

    /// <summary>The time at which the number of jumps is reset; null while some are left.</summary>
    DateTime? m_RecastTime;

    protected override IEnumerator OnOpen(Param? param)
    {
        m_DestinationText.Value = m_Param.DestinationLocation;
        m_CountText.Value = $"{m_Param.NumOfWarpsRemainingToday}/{m_Param.MaxNumOfWarps}";
        var isSpent = m_Param.NumOfWarpsRemainingToday < 1;
        m_RecastTime = isSpent ? NextRecast(TimeManager.I.CurrentTime) : null;
        m_RecastText.Object.ActiveSelf = isSpent;
        m_WarpButton.Object.ActiveSelf = !isSpent;
        m_TownButton.Object.ActiveSelf = Location.IsGuessed;
        m_TownButton.Clicked += () => m_Param.OnTellTown();
        m_WarpButton.Clicked += () => m_Param.OnWarp();
        m_CloseButton.Clicked += () => m_Param.OnClose();
        m_RealIconSwitch.Setup(!SaveData.I.Map.IsRealIconHide);
        m_RealIconSwitch.OnToggleStateChange = isShown =>
        {
            SaveData.I.Map.SetRealIconHide(!isShown);
            m_Param.Dispatcher.Dispatch(Event.ApplyRealIcon);
        };
        yield break;
    }

    public static DateTime NextRecast(DateTime now) =>
        now.Date.AddHours(now.Hour < RecastHour ? RecastHour : RecastHour + 24);

    protected override void OnFrame()
    {
        if (m_RecastTime is not { } end)
            return;
        var left = end - TimeManager.I.CurrentTime;
        m_RecastText.Value = RecastText(left);
        if (left <= TimeSpan.Zero)
            m_RecastTime = null;
    }

    /// <summary>The time left in its largest unit, rounded up.</summary>
    public static string RecastText(TimeSpan left) =>
        left.TotalHours >= 1 ? Text(MessageId.MapData.Warp_RecastTimeFormat_Hour, left.TotalHours)
        : left.TotalMinutes >= 1 ? Text(MessageId.MapData.Warp_RecastTimeFormat_Minute, left.TotalMinutes)
        : Text(MessageId.MapData.Warp_RecastTimeFormat_Second, Math.Max(left.TotalSeconds, 0));

    static string Text(MessageId.MapData id, double amount) =>
        MessageDataManager.I.GetMessage(id, (int)Math.Ceiling(amount));

    protected override void OnBackKey() => m_Param.OnClose();
}
