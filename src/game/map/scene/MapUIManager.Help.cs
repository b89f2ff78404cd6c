/*
 * Opens the help menu, its topics and single tips, mostly in answer to events. A topic consists of
 * two screens, the pages and a UIMapHelpTitle over them, and both close through CloseTopic, which
 * returns to the menu. The texts are pictures, named in arrays here and joined with a folder by
 * Pages. Tips outside the menu go through UIManager instead, and tell MapStateMain when they open
 * and close.
 */
using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;

/// <summary>The help: a menu of topics, each with a few pages to turn.</summary>
public partial class MapUIManager
{
    /// <summary>
    /// Each ends with a slash, because Pages puts nothing between path and name:
    /// "Textures/Map/Quest/" and "tips_map_01QuestTutorial" simply become one asset path.
    /// </summary>
    const string MAIN_HELP_PATH_PREFIX = "Textures/Map/Map/",
        SHOOTING_HELP_PATH = "Textures/Map/Shooting/",
        QUEST_HELP_PATH = "Textures/Map/Quest/",
        FISHING_HELP_PATH = "Textures/Map/Fishing/";

    /// <summary>
    /// Pages keeps the order of these arrays. It doesn't follow the numbers in the names, so
    /// sorting them would shuffle the help.
    /// </summary>
    static readonly string[] MAIN_HELP_IMG_NAMES =
    [
        "tips_mapHELP_005",
        "tips_mapHELP_006",
        "tips_mapHELP_001",
        "tips_mapHELP_008",
        "tips_mapHELP_003",
        "tips_mapHELP_009",
        "tips_mapHELP_010",
        "tips_mapHELP_002",
        "tips_mapHELP_007",
    ];
    static readonly string[] STAMINA_HELP_IMG_NAMES =
    [
        "tips_map_01Stamina",
        "tips_map_02Stamina",
        "tips_map_03Stamina",
        "tips_map_04Stamina",
        "tips_map_05Stamina",
        "tips_map_06Stamina",
    ];
    static readonly string[] SHOOTING_HELP_IMG_NAMES =
    [
        "tips_Shooting_01",
        "tips_Shooting_02",
        "tips_Shooting_03",
        "tuto_headerIMG_nanido",
    ];
    static readonly string[] LEG_HELP_IMG_NAMES =
    [
        "tips_LegParts_01",
        "tips_LegParts_02",
        "tips_alert_mountain_1",
        "tips_alert_water_1",
        "tips_LegParts_03",
        "tips_LegParts_04",
        "tips_LegParts_05",
    ];
    static readonly string[] OTHERPARTS_HELP_IMG_NAMES =
    [
        "tips_OtherParts_01",
        "tips_OtherParts_02",
        "tips_OtherParts_03",
        "tips_OtherParts_04",
        "tips_OtherParts_05",
    ];
    /// <summary>
    /// These lie in QUEST_HELP_PATH, although their names begin like the stamina pictures under the
    /// main prefix.
    /// </summary>
    static readonly string[] QUEST_HELP_IMG_NAMES =
    [
        "tips_map_01QuestTutorial",
        "tips_map_02QuestTutorial",
        "tips_map_01QuestMystery",
        "tips_map_02QuestMystery",
        "tips_map_03QuestMystery",
    ];
    static readonly string[] FISHING_HELP_IMG_NAMES =
    [
        "tips_fishingIMG_001",
        "tips_fishingIMG_002",
        "tips_fishingIMG_003",
    ];
    static readonly string[] OTHER_HELP_IMG_NAMES =
    [
        "Tip_station_IMAG_001",
        "Tip_map_Jump_01",
        "Tip_map_City_01",
        "tips_map_talk_001",
        "tips_map_cardboard_01",
    ];

    [EventHandler(UIMapMain.Event.OnClickHelp)]
    void OpenHelpMenu()
    {
        // The picture comes before the menu, so that the menu lies over it. If there is a picture
        // already, this call does nothing.
        PushCapture();
        Push<UIMapHelpMenu>(
            UserManager.I.IsEndDividedTutorial(DividedTutorialFlag.IsClearedQuest)
                ? UIMapHelpMenu.AssetPathForClearedQuestTutorial
                : UIMapHelpMenu.AssetPath,
            new UIMapHelpMenuParam { Dispatcher = m_Dispatcher }
        );
    }

    [EventHandler(UIMapHelpMenu.Event.OnClickClose)]
    void CloseHelpMenu()
    {
        // Both go together, so that the town's buttons can soon be pressed again.
        PopCapture();
        Pop();
    }

    /// <summary>In the first chapter the help begins with what the story asks for.</summary>
    [EventHandler(MapEpisodeManager.Event.OpenMainHelp)]
    void OpenRuleHelp(UIMapMainHelp.Param param)
    {
        // With the chapter cleared, param isn't used at all and the general rule pages open.
        if (UserManager.I.IsEndDividedTutorial(DividedTutorialFlag.ClearEpisodeChapter1))
        {
            OpenHelpDialog(MAIN_HELP_PATH_PREFIX, MAIN_HELP_IMG_NAMES, HelpType.Rule);
            return;
        }
        // Replaces whatever action the caller had put there, so that OK closes the title together
        // with the page.
        param.OnOKAction = CloseTopic;
        Push<UIMapMainHelp>(UIMapMainHelp.AssetPath, param);
        PushTitle(HelpType.Rule);
    }

    [EventHandler(UIMapHelpMenu.Event.OnClickStamina)]
    void OpenStaminaHelp() => OpenHelpDialog(MAIN_HELP_PATH_PREFIX, STAMINA_HELP_IMG_NAMES, HelpType.Stamina);

    [EventHandler(UIMapHelpMenu.Event.OnClickShooting)]
    void OpenShootingHelp() => OpenHelpDialog(SHOOTING_HELP_PATH, SHOOTING_HELP_IMG_NAMES, HelpType.Shooting);

    [EventHandler(UIMapHelpMenu.Event.OnClickLeg)]
    void OpenLegHelp() => OpenHelpDialog(MAIN_HELP_PATH_PREFIX, LEG_HELP_IMG_NAMES, HelpType.Leg);

    [EventHandler(UIMapHelpMenu.Event.OnClickOtherParts)]
    void OpenOtherPartsHelp() => OpenHelpDialog(MAIN_HELP_PATH_PREFIX, OTHERPARTS_HELP_IMG_NAMES, HelpType.OtherParts);

    /// <summary>
    /// These pages come ready from MiniMapManager, so they go straight to the overload that takes
    /// pages.
    /// </summary>
    [EventHandler(UIMapHelpMenu.Event.OnClickMinimap)]
    void OpenMinimapHelp() => OpenHelpDialog(MiniMapManager.HelpPages, HelpType.Minimap);

    [EventHandler(UIMapHelpMenu.Event.OnClickQuest)]
    void OpenQuestHelp() => OpenHelpDialog(QUEST_HELP_PATH, QUEST_HELP_IMG_NAMES, HelpType.Quest);

    [EventHandler(UIMapHelpMenu.Event.OnClickFishing)]
    void OpenFishingHelp() => OpenHelpDialog(FISHING_HELP_PATH, FISHING_HELP_IMG_NAMES, HelpType.Fishing);

    [EventHandler(UIMapHelpMenu.Event.OnClickOther)]
    void OpenOtherHelp() => OpenHelpDialog(MAIN_HELP_PATH_PREFIX, OTHER_HELP_IMG_NAMES, HelpType.Other);

    void OpenHelpDialog(string path, string[] names, HelpType type) => OpenHelpDialog(Pages(path, names), type);

    void OpenHelpDialog(UIScrollDialog.ImageInfo[] pages, HelpType type)
    {
        // CloseTopic goes to the pages here and to the title in PushTitle, so closing either one
        // ends the topic.
        Push<UIScrollDialog>(UIScrollDialog.AssetPath, ScrollDialogParam.CreateParam("", pages, CloseTopic, true));
        PushTitle(type);
    }

    void PushTitle(HelpType type) =>
        Push<UIMapHelpTitle>(UIMapHelpTitle.AssetPath, new UIMapHelpTitleParam { Type = type, OnClose = CloseTopic });

    /// <summary>
    /// Goes down to the menu instead of popping once, since a topic has put two screens over it.
    /// </summary>
    void CloseTopic() => PopTo<UIMapHelpMenu>();

    /// <summary>Pages that explain something when it happens for the first time.</summary>
    [EventHandler(ReceiveEvent.OpenScrollDialog)]
    void OpenScrollDialog(UIScrollDialog.Param param)
    {
        // Paired with ClosePopUpUI below, which is sent before the caller's action, so that the
        // action already finds the popup reported as closed. ImagePaths must be full asset paths,
        // as the folder given to Pages is empty.
        m_Dispatcher.Dispatch(MapStateMain.ReceiveEvent.OpenPopUpUI);
        UIManager.I.OpenScrollDialog("", Pages("", param.ImagePaths), () =>
        {
            m_Dispatcher.Dispatch(MapStateMain.ReceiveEvent.ClosePopUpUI);
            param.OnOkAction?.Invoke();
        });
    }

    /// <summary>Explains something with one picture, in a dialog of that template.</summary>
    public void ShowTip(string dialog, string picture)
    {
        // Sent at once and not when the picture arrives, so MapStateMain knows of the popup while
        // the load is still running. The dialog itself opens only when the sprite has loaded.
        m_Dispatcher.Dispatch(MapStateMain.ReceiveEvent.OpenPopUpUI);
        ResourceManager
            .I.Load<Sprite>(picture)
            .AddOwner(this)
            .ObserveSuccess(sprite =>
                UIManager.I.OpenImageDialog(
                    dialog,
                    sprite,
                    "",
                    onOKAction: () => m_Dispatcher.Dispatch(MapStateMain.ReceiveEvent.ClosePopUpUI),
                    setNativeSize: false
                )
            );
    }

    static UIScrollDialog.ImageInfo[] Pages(string path, string[] names) =>
        [.. names.Select(name => new UIScrollDialog.ImageInfo { AssetPath = path + name })];
}
