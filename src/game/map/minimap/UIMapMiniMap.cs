/*
 * Runs the buttons, switches and rate text around the folding map, and hands the real work on.
 * `OnOpen` takes the map's dispatcher and the player's place from `Param`, decides which buttons
 * show, connects the three switches and then sets up the icon manager. From then on, closing,
 * help, the quest list, the external button and the hex switch go out as `Event` messages on that
 * dispatcher, and `Block` comes in on it. City and quest icons, focusing and the jump button go
 * straight to the icon manager.
 */
using System.Collections;
using System.Globalization;
using Brevant;
using Brevant.Net;
using Brevant.UI;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

/// <summary>The screen around the folding map: its switches and buttons, and the explored share of the country.</summary>
public class UIMapMiniMap : AppStackableUI<UIMapMiniMap.Param>
{
    public const string AssetPath = "UI/UIMapMiniMap";

    public enum Event
    {
        OnClose = 0,

        /// <summary>With true to cover the unexplored land.</summary>
        OnHexChange = 1,
        OnExternal = 2,
        OnQuestList = 3,
        OnHelp = 4,
    }

    public enum ReceiveEvent
    {
        /// <summary>With true to block all touches.</summary>
        Block = 0,
    }

    public class Param : UIStacker.DefaultParam
    {
        public MapManager Map;
        public IGoogleMapServiceCoord Coord;
        public Camera WorldCamera;

        /// <summary>The place that the map shows first.</summary>
        public LatLng CharaLatLng;

        /// <summary>The reason for which the map was opened.</summary>
        public MapStateDestination.StartParam Start;

        /// <summary>The icons, if the server has sent them before the map opened.</summary>
        public MapPoiForMiniMapResponse? StartPoiResponse;

        /// <summary>True when the map is open only to show a jump or a flight.</summary>
        public bool IsWarpMap => Start.WarpParam is not null;
    }

    SceneObject m_HeaderRoot;
    SceneObject m_FooterRoot;
    SceneObject m_RealButton;
    SceneObject m_HelpButton;
    SceneObject m_QuestListButton;
    SceneObject m_QuestSwitchButton;
    Button m_ExternalButton;
    Text m_RateUpperText;
    Text m_RateLowerText;
    SwitchButton m_HexSwitch;
    SwitchButton m_CitySwitch;
    SwitchButton m_QuestSwitch;
    MiniMapIconManager m_IconManager;
    SceneObject m_UIBlocker;

    /// <summary>
    /// Null until `OnOpen`, so the click methods that dispatch may only run after it.
    /// </summary>
    IDispatcher? m_Dispatcher;
    LatLng m_CharaLatLng;

    public bool IsIconManagerActive => m_IconManager.Object.Active;

    /// <summary>Multi-touch stays on, since two fingers zoom the map.</summary>
    public override bool GetMultiTouchBlockSetting() => false;

    protected override IEnumerator OnOpen(Param? param)
    {
        var map = param!.Map;
        m_Dispatcher = map.Dispatcher;
        // Binding lets `BlockUI` receive `ReceiveEvent.Block` from the same dispatcher that
        // carries this screen's own events.
        m_Dispatcher.Bind(this);
        m_CharaLatLng = param.CharaLatLng;
        m_HeaderRoot.ActiveSelf = m_FooterRoot.ActiveSelf = !param.IsWarpMap;
        var hasQuests = IsUnlocked("QuestStartEpisodeNum");
        m_RealButton.ActiveSelf =
            IsUnlocked("RealJumpStartEpisodeNum") && HasDone(DividedTutorialFlag.IsOpenedLocalQuestTips);
        m_HelpButton.ActiveSelf = hasQuests && HasDone(DividedTutorialFlag.IsClearedQuest);
        m_QuestListButton.ActiveSelf = m_QuestSwitchButton.ActiveSelf = hasQuests;
        // Before it is grey, but it can be pressed and says why.
        if (!CanChooseGoal)
            m_ExternalButton.Colors = m_ExternalButton.Colors with { Normal = m_ExternalButton.Colors.Disabled };
        Listen(m_HexSwitch, isOn => m_Dispatcher.Dispatch(Event.OnHexChange, isOn));
        Listen(m_CitySwitch, isOn => m_IconManager.SetActiveIconRoot(MiniMapIconManager.IconType.City, isOn));
        Listen(m_QuestSwitch, ShowQuests);
        SetupIconManager(param);
        yield break;

        // The constant's name leads to an episode number in the master data, and the episode
        // manager checks that number.
        bool IsUnlocked(string constant) =>
            map.EpisodeManager.CheckUnlockEpisode(MasterDataManager.I.GetTmpDataFromKey(constant));
    }

    /// <summary>
    /// Each switch starts on. `onChange` is attached after `Setup`, so it hears only later changes.
    /// </summary>
    static void Listen(SwitchButton toggle, Action<bool> onChange)
    {
        toggle.Setup(true);
        toggle.OnToggleStateChange = onChange;
    }

    static bool HasDone(DividedTutorialFlag flag) => UserManager.I.IsEndDividedTutorial(flag);

    void SetupIconManager(Param param)
    {
        var buttons = new[] { m_HeaderRoot, m_FooterRoot }.SelectMany(root => root.GetAllInChildren<Button>(true));
        // The icon manager gets the boxes of the header and footer buttons, so each of these
        // buttons needs a `Box` on its object.
        m_IconManager.Init(param, m_CharaLatLng, Stacker, [.. buttons.Select(button => button.Object.Get<Box>()!)]);
        // A limited area event takes precedence: if both are given, the focus quest is not set up.
        if (param.Start.TimeLimitedNamedAreaEventInfo is { } info)
            m_IconManager.SetupLimitedNamedArea(info);
        else if (param.Start.FocusQuest is { } quest)
            m_IconManager.SetupQuest(quest);
        // Without an early response the icons wait for a call to the public `ApplyIcon`, which
        // doesn't touch the rate texts.
        if (param.StartPoiResponse is not { } response)
            return;
        ShowRate(response.HexProgressRate);
        m_IconManager.SetupOpenQuestLocations(param.Start.OpenQuestLocations, param.Start.NearestQuestLocation);
        m_IconManager.ApplyIcon(response, true);
    }

    /// <summary>Shows the explored share, rounded down.</summary>
    void ShowRate(double percent)
    {
        // 12.3456 becomes 1234 hundredths, then "12.34", shown as "12" and "34". Rounding down
        // keeps 99.999 at 99.99, so 100 appears only when it is reached. The format keeps at least
        // one decimal (5 gives "5.0") and the invariant culture a point, so `parts[1]` exists.
        var parts = (Math.Floor(percent * 100) / 100).ToString("0.0#", CultureInfo.InvariantCulture).Split('.');
        m_RateUpperText.Value = parts[0];
        m_RateLowerText.Value = parts[1];
    }

    public void ApplyIcon(MapPoiForMiniMapResponse response, bool isInitial) =>
        m_IconManager.ApplyIcon(response, isInitial);

    public void CreateExternalIcon(ExternalMapSaveData place, bool isSave, Action? onComplete) =>
        m_IconManager.SetupExternalIcon(place, isSave, onComplete);

    public void RenameExternalIcon(ExternalMapSaveData place) => m_IconManager.RenameExternalIcon(place);

    [EventHandler(ReceiveEvent.Block)]
    void BlockUI(bool isBlock) => m_UIBlocker.ActiveSelf = isBlock;

    protected override void OnBackKey()
    {
        // The back key is not a touch, so the block has to be checked here too.
        if (!m_UIBlocker.ActiveSelf)
            OnClickClose();
    }

    /// <summary>
    /// Only sends the event; closing is left to whoever receives it.
    /// </summary>
    public void OnClickClose() => m_Dispatcher!.Dispatch(Event.OnClose);

    /// <summary>
    /// Read on each press, while the grey colour is decided once in `OnOpen`.
    /// </summary>
    static bool CanChooseGoal => HasDone(DividedTutorialFlag.IsClearedQuest);

    public void OnClickExternal()
    {
        if (CanChooseGoal)
            m_Dispatcher!.Dispatch(Event.OnExternal);
        else
            UIManager.I.OpenOkDialog("", "「わたしのしるし」は、はじめてのクエストのあとで、使えます。");
    }

    public void OnClickHelpIcon() => m_Dispatcher!.Dispatch(Event.OnHelp);

    public void OnClickQuestList() => m_Dispatcher!.Dispatch(Event.OnQuestList);

    void ShowQuests(bool isOn)
    {
        m_IconManager.SetActiveIconRoot(MiniMapIconManager.IconType.Quest, isOn);
        m_IconManager.OnChangeQuestIconFilter();
    }

    /// <summary>
    /// Goes to the place given at opening, which isn't updated afterwards.
    /// </summary>
    public void OnClickPlayerIcon() => m_IconManager.FocusIcon(m_CharaLatLng);

    public void OnClickRealIcon() => m_IconManager.OnClickWarp();
}
