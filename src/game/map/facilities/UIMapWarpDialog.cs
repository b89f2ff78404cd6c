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
        public MiniMapManager.JumpType JumpType;

        /// <summary>These two only for a flight to a heliport.</summary>
        public string Description = "",
            SubDescription = "";
        public string DestinationLocation = "";
        public int MaxNumOfWarps,
            NumOfWarpsRemainingToday;
        public Action OnClose,
            OnWarp,
            OnTellTown;
    }

    /// <summary>The hour of the day at which the number of jumps is reset.</summary>
    const int RecastHour = 15;

    SceneObject m_RealIcon;
    SceneObject m_HeliportIcon;

    /// <summary>All that is only for jumps to where the player is.</summary>
    SceneObject[] m_RealRoots = [];
    Text m_DescriptionText;
    Text m_SubDescriptionText;
    Text m_DestinationText;
    Text m_CountTitle;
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
        var isReal = m_Param.JumpType == MiniMapManager.JumpType.Real;
        m_RealIcon.ActiveSelf = isReal;
        m_HeliportIcon.ActiveSelf = m_SubDescriptionText.Object.ActiveSelf = !isReal;
        foreach (var root in m_RealRoots)
            root.ActiveSelf = isReal;
        m_DescriptionText.Value = isReal
            ? MessageDataManager.I.GetMessage(MessageId.MapData.Warp_Real_Confilm)
            : m_Param.Description;
        m_SubDescriptionText.Value = m_Param.SubDescription;
        m_DestinationText.Value = m_Param.DestinationLocation;
        m_CountTitle.Value = MessageDataManager.I.GetMessage(MessageId.MapData.Warps_Remaining_Today_Count_Title);
        m_CountText.Value = $"{m_Param.NumOfWarpsRemainingToday}/{m_Param.MaxNumOfWarps}";
        var isSpent = isReal && m_Param.NumOfWarpsRemainingToday < 1;
        m_RecastTime = isSpent ? NextRecast(TimeManager.I.CurrentTime) : null;
        m_RecastText.Object.ActiveSelf = isSpent;
        m_WarpButton.Object.ActiveSelf = !isSpent;
        m_TownButton.Object.ActiveSelf = isReal && Location.IsGuessed;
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

    /// <summary>The time left in its largest unit, with one more for what the next unit still holds.</summary>
    public static string RecastText(TimeSpan left) =>
        left.TotalHours >= 1 ? Text(MessageId.MapData.Warp_RecastTimeFormat_Hour, (int)left.TotalHours, left.Minutes)
        : left.Minutes >= 1 ? Text(MessageId.MapData.Warp_RecastTimeFormat_Minute, left.Minutes, left.Seconds)
        : left.Seconds >= 1 ? Text(MessageId.MapData.Warp_RecastTimeFormat_Second, left.Seconds, left.Milliseconds)
        : Text(MessageId.MapData.Warp_RecastTimeFormat_Second, 0, 0);

    static string Text(MessageId.MapData id, int amount, int rest) =>
        MessageDataManager.I.GetMessage(id, amount + (rest > 0 ? 1 : 0));

    protected override void OnBackKey() => m_Param.OnClose();
}
