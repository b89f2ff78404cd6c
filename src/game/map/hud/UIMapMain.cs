using System.Collections;
using Brevant;
using Brevant.Net;
using Map.Controller;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;
using Place = MapPlayerManager.Condition;

public class UIMapMainParam : UIStacker.DefaultParam
{
    public MapManager Map;
}

/// <summary>The main screen of the walk: the stick, the buttons, and the displays around them.</summary>
public partial class UIMapMain : AppStackableUI<UIMapMainParam>, IMapCharacterListener
{
    public const string AssetPath = "UI/UIMapMain";

    public enum Event
    {
        DungeonEscape = 0,
        FacilityExit = 1,
        GoStateDestination = 2,
        StorySelect = 3,

        /// <summary>This and `OnClickItem`: with a `MapStateMain.ItemParam`.</summary>
        OnClickPause = 4,
        OnClickItem = 5,
        OnBackMissionMenu = 6,
        UpdateFisshingButton = 7,
        OnClickHelp = 8,

        /// <summary>With a `MapEpisodeManager.OpenEpisodeDetailParam`.</summary>
        OnClickEpisodeInfo = 9,
        OnCloseEpisodeDetail = 10,
        GoToHome = 11,

        /// <summary>With the robot's place.</summary>
        OnClickContact = 12,
        OnClickFishing = 13,
        OnClickCharge = 14,

        /// <summary>With the callback for the end of the tutorial.</summary>
        OnClickQuickChargeTutorialBtn = 15,
    }

    public enum ReceiveEvent
    {
        ShowMainUI = 0,
        HideMainUI = 1,
        SetMessage = 2,
        ShowAnim = 3,
        ReceiveLimitedNamedAreaInfo = 4,
        BreakBoostItem = 5,
        ClickPause = 6,

        /// <summary>With true to block all touches on the screen.</summary>
        Block = 7,
    }

    /// <summary>The popup about a used item, and the item.</summary>
    public record UIRoboUsedItemParam(UIMapPopup.Param PopupParam, IRoboUsedItem RoboUsedItem);

    const float PlayerMoveUIAlpha = 0.3f;

    /// <summary>The look of buttons that wait, and the seconds in which they get it.</summary>
    const float HeldAlpha = 0.4f,
        HeldFade = 0.4f;

    /// <summary>Seconds for which the way home is disabled after the folding map has closed.</summary>
    const float HomePause = 1.2f;

    SceneObject m_TransitionRoot;
    SceneObject m_MainRoot;
    SceneObject m_MoveRoot;
    UIMapMoveButton m_MoveButton;
    UIMapSpeedMeter m_UISpeedMeter;
    UIMapElevation m_UIMapElevation;
    UIMapOverhead m_UIOverhead;
    UIMapPlayerStatus m_PlayerStatus;
    UIMapMainSliderButton m_UIFishingButton;
    UIMapMainSliderButton m_UIChargeButton;
    UIMapMoveAlert m_UIMoveAlert;
    UIMapMunicipality m_Municipality;
    UIUsedItemList m_UIUsedItemList;
    UIMapCollectYell m_CollectYell;
    MapObjectRaderController m_MapObjectRaderController;
    UIMapRadioButton m_RadioButton;
    UIMapMissionInfo m_MissionInfo;
    Button m_MiniMapButton;
    Button m_EscapeButton;
    Button m_FacilityExitButton;
    Button m_PauseButton;
    Button m_BackButton;
    Button m_HelpButton;
    Button m_CustomButton;

    /// <summary>Only testers have it.</summary>
    Button m_ContactButton;
    MiniMapBadgeController m_BagdeController;
    UIMapLensFlare m_LensFlare;

    /// <summary>Hidden until the story has explained it.</summary>
    SceneObject m_PauseRoot;
    SceneObject m_EventRoot;

    /// <summary>These become transparent while the robot runs.</summary>
    CanvasGroup m_CanvasGroup;
    CanvasGroup m_HelpCanvasGroup;
    Transform m_Compass;
    SceneObject m_MessageRoot;
    UIMapMessage m_UIMessage;
    SceneObject m_UIPopup;

    [NonSerialized]
    MapManager m_Map;
    IDispatcher? m_Dispatcher;
    readonly Queue<UIMapMessage.Param> m_MessageQueue = [];
    bool m_IsMessageShow;

    /// <summary>The place for which the buttons stand there now, and whether the robot rests in it.</summary>
    (Place Place, bool IsResting) m_Place;

    /// <summary>The back key or the finger, whichever closed the folding map, can't lead home before this time.</summary>
    float m_HomeFrom;
    bool m_IsMapClosedByKey;
    int m_HomeStartEpisodeNum,
        m_MiniMapStartEpisodeNum,
        m_MapMenuStartEpisodeNum;

    Animator m_Animator => Object.Get<Animator>()!;
    public IUIMoveButton MoveButton => m_MoveButton;
    public IUIMapElevation Elevation => m_UIMapElevation;
    public IUISliderButton QuickCharge => m_UIChargeButton;
    public UIMapRadioButton RadioButton => m_RadioButton;
    public UIMapPlayerStatus PlayerStatus => m_PlayerStatus;

    /// <summary>True while the player looks at the town and has the stick. All names, signs and flags hang there only then.</summary>
    public bool IsSeen =>
        m_Map.PlayerManager.IsFree
        && m_MoveButton.Object.Active
        && Stacker.Peek() == this
        && Stacker.Object.Get<Canvas>()!.Enabled;

    /// <summary>True while a finger can steer the robot.</summary>
    public bool HasStick => IsSeen && !m_Map.IsHeld;

    /// <summary>Multi-touch stays on, since two fingers zoom the camera.</summary>
    public override bool GetMultiTouchBlockSetting() => false;

    protected override IEnumerator OnOpen(UIMapMainParam? param)
    {
        m_Map = param!.Map;
        m_Dispatcher = m_Map.Dispatcher;
        m_Dispatcher.Bind(this);
        m_MoveButton.Init(this, m_Map);
        m_UISpeedMeter.Init(m_Dispatcher);
        m_MiniMapButton.Clicked += OnClickMiniMap;
        m_CustomButton.Clicked += Touch;
        m_EscapeButton.Clicked += OnClickEscape;
        m_FacilityExitButton.Clicked += OnClickFacilityExit;
        m_PauseButton.Clicked += OnClickPause;
        m_BackButton.Clicked += OnClickBack;
        m_HelpButton.Clicked += OnClickHelp;
        m_ContactButton.Object.ActiveSelf = GameProgram.IsTested;
        m_ContactButton.Clicked += () => m_Dispatcher.Dispatch(Event.OnClickContact, m_Map.LatLng);
        m_MissionInfo.Button.Clicked += OnClickMissionInfo;
        m_MapObjectRaderController.Init(m_Dispatcher, m_Map.GoogleMapManager);
        m_UIMoveAlert.Init(UserManager.I.GetCurrentEquipment(EquipmentType.Leg));
        m_UIFishingButton.Init(OnClickFishing);
        m_UIChargeButton.Init(OnClickCharge);
        m_BagdeController.Init(m_Dispatcher);
        m_LensFlare.Init(m_Dispatcher, m_Map.GoogleMapManager.GroundData);
        m_Municipality.Init(m_Map);
        m_CollectYell.Initialize(m_Dispatcher);
        m_UIMessage.Init(() => m_MessageRoot.ActiveSelf = m_IsMessageShow = false);
        m_HomeStartEpisodeNum = Constant("HomeStartEpisodeNum");
        m_MiniMapStartEpisodeNum = Constant("MiniMapStartEpisodeNum");
        m_MapMenuStartEpisodeNum = Constant("MapMenuStartEpisodeNum");
        yield break;
    }

    static int Constant(string key) => (int)MasterDataManager.I.GetTmpDataFromKey(key);

    /// <summary>Call it once robot, camera and story are there.</summary>
    public void Setup()
    {
        var chara = m_Map.PlayerManager.Chara!.Transform;
        m_PlayerStatus.Init(m_Map.PlayerManager.PlayerStamina);
        m_PlayerStatus.OnChangeLegParts(UserManager.I.GetCurrentUserEquipment(EquipmentType.Leg));
        m_UIMapElevation.Setup(chara, GoogleMapManager.Metre.Y);
        m_UIOverhead.Setup(m_Map);
        m_MapObjectRaderController.SetListener(m_Map.PlayerManager, m_Map.DestinationManager);
        OnStoryWentOn();
        SetMission();
        m_UIUsedItemList.Initialize(m_Dispatcher!, m_Map.PlayerManager.UsedItems);
    }

    bool IsUnlocked(int episode) => m_Map.EpisodeManager.CheckUnlockEpisode(episode);

    /// <summary>While a sign names a new region, the menu and the folding map's button are gone.</summary>
    [EventHandler(MapStateMainRegionChange.Event.Start)]
    void OnRegionChange() => m_EventRoot.ActiveSelf = m_PauseRoot.ActiveSelf = false;

    [EventHandler(MapStateMainRegionChange.Event.Finish)]
    [EventHandler(MapEpisodeManager.Event.OnStartMainEpisode)]
    void OnStoryWentOn()
    {
        ShowPlace();
        m_EventRoot.ActiveSelf = IsUnlocked(m_MapMenuStartEpisodeNum);
        m_PauseRoot.ActiveSelf = IsUnlocked(m_MiniMapStartEpisodeNum);
    }

    (Place, bool) Now => (m_Map.PlayerManager.GetCondition(), m_Map.PlayerManager.Rest is { IsResting: true });

    /// <summary>Shows the buttons that the robot's place allows. One leads out of it: from the town home, from a dungeon or a building back to the town. The map unfolds outdoors only, and a robot that rests in its tent can't walk.</summary>
    void ShowPlace()
    {
        m_Place = Now;
        var (place, isResting) = m_Place;
        var (isOutdoors, isInFacility) = (place == Place.MAP, place == Place.FACILITY);
        m_BackButton.Object.ActiveSelf = isOutdoors && IsUnlocked(m_HomeStartEpisodeNum);
        m_EscapeButton.Object.ActiveSelf = place == Place.DUNGEON;
        m_FacilityExitButton.Object.ActiveSelf = isInFacility;
        m_LensFlare.Object.ActiveSelf = isOutdoors;
        m_MoveRoot.ActiveSelf = !isResting;
        m_MiniMapButton.Object.ActiveSelf = isOutdoors && !isResting;
        m_PauseButton.Object.ActiveSelf = !isInFacility && !isResting;
        m_CustomButton.Object.ActiveSelf = !isInFacility;
        m_MissionInfo.SetIsFacility(isInFacility);
        SetMission();
        if (isOutdoors && !isResting)
            return;
        m_UIOverhead.CloseAll();
        m_UIChargeButton.Hide();
        m_UIMoveAlert.HideAll();
    }

    protected override void OnFrame()
    {
        ComeAndGo(m_Map.PlayerManager.IsFree);
        if (m_Place != Now)
            ShowPlace();
        if (m_IsMessageShow || !m_MessageQueue.TryDequeue(out var message))
            return;
        m_MessageRoot.ActiveSelf = m_IsMessageShow = true;
        m_UIMessage.Setup(message);
    }

    /// <summary>The screen is there while the robot is the player's. Behind a page it waits until the stack shows it again.</summary>
    void ComeAndGo(bool isFree)
    {
        var (transition, canMove) = (GetTransition()!, !Stacker.IsBusy && Stacker.Peek() == this);
        // No button may be pressed on its way out, nor beside the tent's question. While somebody speaks they wait, and are faint.
        var buttons = Object.Get<CanvasGroup>()!;
        buttons.Interactable =
            isFree && !m_Map.IsHeld && m_Map.PlayerManager.Rest.Panel is not { CheckEscapeKey: true };
        var change = m_Map.IsHeld && !UIEventBg.IsOpen ? -1 : 1;
        buttons.Alpha = Math.Clamp(buttons.Alpha + change * Clock.Delta / HeldFade, HeldAlpha, 1);
        if (isFree)
        {
            if (canMove && (transition.CanShow || !m_TransitionRoot.ActiveSelf))
                transition.Show(null);
            m_TransitionRoot.ActiveSelf = true;
        }
        else if (canMove && m_TransitionRoot.ActiveSelf && transition.CanHide)
            transition.Hide(null);
        else if (transition.CurrentState == UITransitionState.Hide)
            m_TransitionRoot.ActiveSelf = false;
    }

    /// <summary>The animator begins anew when the stack is shown again.</summary>
    protected override void OnDisabled() => m_TransitionRoot.ActiveSelf = false;

    /// <summary>The key presses the button that leads out, if it is there.</summary>
    protected override void OnBackKey()
    {
        if (!Object.Get<CanvasGroup>()!.Interactable)
            return;
        if (m_FacilityExitButton.Object.Active)
            OnClickFacilityExit();
        else if (m_EscapeButton.Object.Active)
            OnClickEscape();
        else if (m_BackButton.Object.Active)
            OnClickBack();
    }

    void OnClickMiniMap() =>
        m_Dispatcher!.Dispatch<Event, IGoogleMapLoadListener?>(Event.GoStateDestination, m_Map.GoogleMapManager);

    void OnClickEscape() => m_Dispatcher!.Dispatch(Event.DungeonEscape);

    [EventHandler(UIMapOverhead.Event.OnClickFacilityExit)]
    void OnClickFacilityExit() => m_Dispatcher!.Dispatch(Event.FacilityExit);

    [EventHandler(ReceiveEvent.ClickPause)]
    void OnClickPause()
    {
        m_Dispatcher!.Dispatch(
            Event.OnClickPause,
            new MapStateMain.ItemParam
            {
                PlayerListener = m_Map.PlayerManager,
                CanFishing = m_Map.FishingManager.CanFishing,
            }
        );
    }

    [EventHandler(UIMapMiniMap.Event.OnClose)]
    void OnMiniMapClosing() => m_IsMapClosedByKey = Input.BackPressed;

    /// <summary>The folding map's × lies over the button for the way home, and both hear the back key: a second press of either must do nothing.</summary>
    [EventHandler(MapStateDestination.Event.EndMiniMap)]
    void OnMiniMapClosed() => m_HomeFrom = Clock.Time + HomePause;

    void OnClickBack()
    {
        if (Clock.Time < m_HomeFrom && Input.BackPressed == m_IsMapClosedByKey)
            return;
        m_Dispatcher!.Dispatch(Event.GoToHome);
    }

    void OnClickHelp() => m_Dispatcher!.Dispatch(Event.OnClickHelp);

    void OnClickFishing() => m_Dispatcher!.Dispatch(Event.OnClickFishing);

    void OnClickCharge() => m_Dispatcher!.Dispatch(Event.OnClickCharge);

    void OnClickMissionInfo() =>
        m_Dispatcher!.Dispatch(
            Event.OnClickEpisodeInfo,
            new MapEpisodeManager.OpenEpisodeDetailParam
            {
                MainEpisode = m_Map.EpisodeManager.MainEpisode,
                OnCloseComplete = () => m_Dispatcher.Dispatch(Event.OnCloseEpisodeDetail),
            }
        );

    // `IMapCharacterListener`: a touch on the robot opens its wardrobe.

    public void Idle() { }

    public void Move() { }

    public void Touch()
    {
        if (m_Map.PlayerManager is { IsWalking: false, Rest.IsResting: false })
            return;
        m_Dispatcher!.Dispatch(
            MapPlayerManager.ReceiveEvent.OnClickCustom,
            new MapStateMainCustom.Param { MapUIStacker = m_Map.UIManager, MapUICreator = m_Map.UIManager }
        );
    }

    /// <summary>Lets the edges of the screen fade while the robot runs.</summary>
    [EventHandler(CharacterMoveInput.Event.MoveStart)]
    public void ToClear(bool isClear)
    {
        var alpha = isClear ? PlayerMoveUIAlpha : 1;
        m_CanvasGroup.FadeTo(alpha, PlayerMoveUIAlpha);
        m_HelpCanvasGroup.FadeTo(alpha, PlayerMoveUIAlpha);
        if (!isClear)
            m_UIOverhead.CloseOneline(UIMapOverhead.OnelinePartsType.SlipArea);
    }

    [EventHandler(MapEpisodeManager.Event.SetMainEpisode)]
    [EventHandler(MapDestinationManager.Event.SetDestination)]
    [EventHandler(MapDestinationManager.Event.ResetDestination)]
    [EventHandler(MapDungeonManager.Event.GoDungeon)]
    [EventHandler(MapDungeonManager.Event.EscapeDungeon)]
    void SetMission() =>
        m_MissionInfo.SetMission(
            m_Map.EpisodeManager.MainEpisode,
            m_Map.EpisodeManager.UserMainEpisode,
            m_Map.DestinationManager.MapDestination,
            m_Map.EpisodeManager.Way,
            m_Map.PoiManager.DungeonListener?.InsideDungeon
        );

    [EventHandler(MapPelloma.Event.Met)]
    void OnMet((int Met, int All) people) => m_MissionInfo.ShowMet(people.Met, people.All);
}
