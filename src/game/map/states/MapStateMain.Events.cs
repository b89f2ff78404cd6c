/*
 * Turns events from the map's screens and managers into changes of the walk's state. Some handlers
 * enter or leave sub-states through ChangeSubTransition, PushSubTransition, BackSubState and
 * Return; others call Manager.Dispatch with a Transition, which touches neither m_CurrentSub nor
 * the stack; the rest only send further events through m_Dispatcher, for instance to open the mini
 * map. The shared state is m_SubStateStacker: a sub-state that was pushed must close through
 * BackSubState, which pops, and one that was only changed to must close through Return, which
 * doesn't. Mixing the two leaves a stale entry or removes one that belongs to another screen.
 */
using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;

/// <summary>Changes the state, or the sub-state, when something happens on the map.</summary>
public partial class MapStateMain
{
    /// <summary>
    /// Leaves the stack alone, so a later Return leads to the entry on top and not to this
    /// sub-state.
    /// </summary>
    [EventHandler(ReceiveEvent.ChangeSubState)]
    void OnChangeSubState(GoSubTransitionParam param) => ChangeSubTransition(param.SubTransition, param.Param);

    /// <summary>
    /// Whoever sends this owes a matching BackSubState event; otherwise the entry stays and a later
    /// Return leads back to it.
    /// </summary>
    [EventHandler(ReceiveEvent.PushSubState)]
    void OnPushSubState(GoSubTransitionParam param) => PushSubTransition(param.SubTransition, param.Param);

    /// <summary>
    /// A popup needs an opening event here and its closing event at ClosePopUpUI. With Pause on the
    /// stack, opening makes it Pause, UIPopUp, and closing pops back to Pause.
    /// </summary>
    [EventHandler(ReceiveEvent.OpenPopUpUI)]
    [EventHandler(MenuController.ReceiveEvent.ShowMessageList)]
    [EventHandler(NoticeController.Event.Show)]
    [EventHandler(MapQuestManager.Event.OpenTimeoutDialog)]
    [EventHandler(MapQuestManager.Event.OpenCheckNearestQuestDialog)]
    [EventHandler(UIHeader.Event.Shop)]
    [EventHandler(MapBoostCampaignManager.Event.OpenNews)]
    [EventHandler(UIMapMain.Event.OnClickContact)]
    [EventHandler(UIUsedItem.Event.OnClick)]
    [EventHandler(MapPlayerEventCheck.Event.OpenDirtyTips)]
    [EventHandler(Map.Controller.CharacterMoveInput.Event.OpenTips)]
    [EventHandler(MapControllerSlipController.Event.OpenTips)]
    void OpenPopUpUI() => PushPopUp();

    /// <summary>
    /// Pops whatever is on top without checking that it is UIPopUp, so a closing event must come
    /// once per opening. On an empty stack BackSubState logs an error and still changes to Default.
    /// </summary>
    [EventHandler(ReceiveEvent.ClosePopUpUI)]
    [EventHandler(MenuController.Event.OnBackMessageList)]
    [EventHandler(NoticeController.Event.Hide)]
    [EventHandler(MapQuestManager.Event.CloseTimeoutDialog)]
    [EventHandler(MapQuestManager.Event.CloseCheckNearestQuestDialog)]
    [EventHandler(HeaderController.Event.CloseShop)]
    [EventHandler(MapBoostCampaignManager.Event.CloseNews)]
    [EventHandler(MapUIManager.Event.CloseContact)]
    [EventHandler(MapRoboUsedItemManager.Event.CloseDetail)]
    [EventHandler(MapPlayerEventCheck.Event.CloseDirtyTips)]
    [EventHandler(Map.Controller.CharacterMoveInput.Event.CloseTips)]
    [EventHandler(MapControllerSlipController.Event.CloseTips)]
    void ClosePopUpUI() => BackSubState();

    [EventHandler(ReceiveEvent.OpenReOpenUI)]
    void OpenReOpenUI()
    {
        Blur(true);
        PushPopUp();
        m_Dispatcher.Dispatch(MapUIManager.ReceiveEvent.OpenReOpenUI);
    }

    [EventHandler(ReceiveEvent.CloseReOpenUI)]
    void CloseReOpenUI(bool opensPause)
    {
        // The popup's entry goes first, so that the pause menu, if it follows, is pushed onto the
        // sub-state that lay below. The blur is lifted only when no pause menu follows.
        ClosePopUpUI();
        if (opensPause)
            m_Dispatcher.Dispatch(UIMapMain.ReceiveEvent.ClickPause);
        else
            Blur(false);
    }

    [EventHandler(UIMapMain.Event.OnClickPause)]
    void OnClickPause(ItemParam param)
    {
        // Built before the push, because BackSubTransition reads the top of the stack: afterwards
        // it would be Pause, and IsCharging would be false even in the tent.
        var pause = new MapUIManager.PauseUIParam
        {
            ItemParam = param,
            IsCharging = BackSubTransition == SubTransition.Tent,
            OnClose = OnCloseEpisodeDetail,
        };
        PushSubTransition(SubTransition.Pause);
        m_Dispatcher.Dispatch(MapUIManager.ReceiveEvent.OpenPauseMenu, pause);
    }

    /// <summary>
    /// Borrows the Pause sub-state for the episode's detail without opening the pause menu.
    /// OnCloseEpisodeDetail pops it again.
    /// </summary>
    [EventHandler(UIMapMain.Event.OnClickEpisodeInfo)]
    void OnClickEpisodeInfo(MapEpisodeManager.OpenEpisodeDetailParam detail)
    {
        PushSubTransition(SubTransition.Pause);
        m_Dispatcher.Dispatch(MapEpisodeManager.ReceiveEvent.ShowEpisodeDetail, detail);
    }

    /// <summary>
    /// Serves the pause menu as its OnClose callback too, since both ways in push exactly one Pause
    /// entry.
    /// </summary>
    [EventHandler(UIMapMain.Event.OnCloseEpisodeDetail)]
    void OnCloseEpisodeDetail() => BackSubState();

    /// <summary>
    /// Not pushed, so Return closes the help and leads to whatever is on top: Pause if that is
    /// there, Default if the stack is empty.
    /// </summary>
    [EventHandler(UIMapMain.Event.OnClickHelp)]
    void OnClickHelp() => ChangeSubTransition(SubTransition.Help);

    /// <summary>Returns to the sub-state on top of the stack, after one that wasn't pushed.</summary>
    [EventHandler(UIMapHelpMenu.Event.OnClickClose)]
    [EventHandler(MapStateMainAlterDirection.Event.Close)]
    [EventHandler(MapStateMainOpenTreasure.Event.Close)]
    [EventHandler(MapTreasureBoxManager.Event.OnOpenTreasureNotificationError)]
    [EventHandler(MapTransportationManager.Event.OnCloseStationDialog)]
    [EventHandler(MapTransportationManager.Event.OnVisitStationNotificationError)]
    [EventHandler(MapQuestManager.Event.CloseQuestResult)]
    [EventHandler(MapPlayerStaminaController.Event.BackState)]
    [EventHandler(MapStateMainRegionChange.Event.Complete)]
    void Return() => ChangeSubTransition(BackSubTransition);

    [EventHandler(MapDungeonInside.Event.StartAlterDirection)]
    void StartAlterDirection() => ChangeSubTransition(SubTransition.AlterDirection);

    [EventHandler(UIMapOverhead.Event.OnClickTreasureOpen)]
    void OnClickTreasureOpen() => ChangeSubTransition(SubTransition.OpenTreasure);

    /// <summary>
    /// Enters UIPopUp without a push, unlike PushPopUp. It therefore has to end through Return, as
    /// with OnCloseStationDialog; ClosePopUpUI would pop an entry that was never made.
    /// </summary>
    [EventHandler(UIMapOverhead.Event.OnClickStationRelease)]
    void OnClickStationRelease() => ChangeSubTransition(SubTransition.UIPopUp);

    /// <summary>
    /// The facility's data goes along on this first entry only. When something above it closes,
    /// Return enters Facility again with a null param.
    /// </summary>
    [EventHandler(MapFacilityManager.Event.GoToFacility)]
    void GoToFacility(MapFacilityBehavior.FacilityInfo facility) => PushSubTransition(SubTransition.Facility, facility);

    [EventHandler(MapQuestManager.Event.Complete)]
    void OnQuestComplete() => ChangeSubTransition(SubTransition.QuestResult);

    /// <summary>
    /// Runs the checks due when the walk begins, in order of precedence: fishing on with the same
    /// rod, a catch still in progress, then the event check and the radio tutorial. AfterFishing
    /// clears the rod in Parameter once it has taken it up, so the next start of the walk doesn't
    /// cast it again.
    /// </summary>
    [EventHandler(MapStateMainDefault.Event.Start)]
    void OnDefaultStart()
    {
        if (Parameter?.UserConsumableItem is { } rod && AfterFishing(rod, isEnd: false))
            return;
        // The catch must be fought or opened first: quest results and tutorials wait.
        if (Fishing?.DuringFishing == true)
            return;
        m_Dispatcher.Dispatch(Event.DefaultStartEventCheck);
        // Handlers of the event check may have changed the sub-state by now, so m_CurrentSub is
        // read afresh; the tutorial must not start over another screen.
        if (IsDefault(m_CurrentSub) && MapRadioManager.IsTutorialPlayTiming)
            m_Dispatcher.Dispatch(MapRadioManager.ReceiveEvent.StartTutorial);
    }

    /// <summary>
    /// Stays within the walk: a sub-state that isn't pushed and ends through Return on Complete.
    /// GoToRegionChange uses the Transition of the same name instead.
    /// </summary>
    [EventHandler(MapStateMainDefault.Event.RequestRegionChangeSubTransition)]
    void OnRegionChange(MapStateMainRegionChangeParam param) => ChangeSubTransition(SubTransition.RegionChange, param);

    [EventHandler(MapPlayerManager.Event.GoStateTent)]
    void GoStateTent()
    {
        // The request can come again while the robot rests, and a second Tent entry would have to
        // be popped as well.
        if (BackSubTransition == SubTransition.Tent)
            return;
        // Set before the push, because the push dispatches ChangeSubTransition and its handlers
        // may already ask for the flag.
        IsTentTutorial = !UserManager.I.IsEndDividedTutorial(DividedTutorialFlag.OutOfStamina);
        PushSubTransition(SubTransition.Tent);
    }

    /// <summary>A screen that lies over the tent stays, and leads to the walk when it closes.</summary>
    [EventHandler(MapPlayerTent.Event.End)]
    void OnTentEnd()
    {
        // Takes Tent out from any depth and keeps the others in order. A stack enumerates from the
        // top, so Tent, Pause, UIPopUp (top last) is read as UIPopUp, Pause; reversed and pushed
        // again, UIPopUp is back on top. ToArray is needed because the query is lazy and would
        // otherwise read the stack after Clear.
        var open = m_SubStateStacker.Where(sub => sub != SubTransition.Tent).Reverse().ToArray();
        m_SubStateStacker.Clear();
        foreach (var sub in open)
            m_SubStateStacker.Push(sub);
        // If another screen is current, nothing changes now: its own closing pops it and finds no
        // Tent below.
        if (m_CurrentSub == SubTransition.Tent)
            ChangeSubTransition(SubTransition.Default);
        IsTentTutorial = false;
    }

    /// <summary>After a battle the player may wait for the tent already. On the walk the robot is asked for its rest again.</summary>
    [EventHandler(MapPlayerStaminaController.Event.RestRefused)]
    void OnRestRefused()
    {
        // With a popup over the tent m_CurrentSub is UIPopUp, and the refusal is ignored.
        if (m_CurrentSub == SubTransition.Tent)
            OnTentEnd();
    }

    [EventHandler(MapControllerSlipController.Event.EndSlip)]
    void OnSlipEnd()
    {
        // The tips about the height may still lie over the slope, and close by themselves.
        if (m_SubStateStacker.Count == 0)
            ChangeSubTransition(SubTransition.Default);
    }

    [EventHandler(MapPlayerStaminaController.Event.ToTutorialState)]
    void ToStaminaTutorial() => ChangeSubTransition(SubTransition.StaminaTutorial);

    /// <summary>
    /// ClosePopUpUI is handed over as the callback for closing and pops the entry pushed here. The
    /// talk is requested without waiting for an answer.
    /// </summary>
    [EventHandler(MapFirstControllerManager.Event.OpenUI)]
    void OpenFirstController()
    {
        MapFirstControllerManager.OpenUI(ClosePopUpUI);
        PushPopUp();
        MapNetworkGetMapGeneralTalk.Request(
            new MapNetworkGetMapGeneralTalkParam { GeneralTalkType = MapGeneralTalkType.LetsMove }
        );
    }

    /// <summary>
    /// Drop is entered without a push, so an empty stack means that nothing lies over it. Otherwise
    /// the walk begins when the last pushed screen closes, since BackSubTransition falls back to
    /// Default.
    /// </summary>
    [EventHandler(MapPlayerManager.Event.EndDrop)]
    void OnDropEnd()
    {
        if (m_SubStateStacker.Count == 0)
            ChangeSubTransition(SubTransition.Default);
    }

    [EventHandler(MapPlayerDropController.Event.NoRankUp)]
    void OnNoRankUp()
    {
        // A missing Parameter counts as no episode. With an episode the sub-state stays as it is,
        // and only RecoverEffect is sent.
        if (Parameter?.MainEpisode is null)
            OnDropEnd();
        else
            m_Dispatcher.Dispatch(Event.RecoverEffect);
    }

    [EventHandler(MapPlayerLegDurabilityController.Event.StartBreakLeg)]
    void OnBreakLeg() => Manager.Dispatch(Transition.GoBreakLegRescue);

    /// <summary>
    /// Hands the talk to a state of its own through Transition.RegionChange, whereas OnRegionChange
    /// remains in a sub-state.
    /// </summary>
    [EventHandler(MapStateMainDefault.Event.RequestRegionChangeTransition)]
    void GoToRegionChange(MapGeneralTalk talk) =>
        Manager.Dispatch(Transition.RegionChange, new MapStateRegionChangeParam { Talk = talk });

    [EventHandler(MapEnemyManager.Event.ShootingOpening)]
    void GoToBattle(object? param) => Manager.Dispatch(Transition.ShootingOpeningGyro, param);

    [EventHandler(MapEnemyManager.Event.ShootingOpeningBoss)]
    void GoToBossBattle(object? param) => Manager.Dispatch(Transition.ShootingOpeningGyroBoss, param);

    [EventHandler(MapEnemyManager.Event.ShootingOpeningContinuous)]
    void GoToNextBattle(object? param) => Manager.Dispatch(Transition.ShootingOpeningGyroContinuous, param);

    [EventHandler(MapPelloma.Event.Arrival)]
    void GoToStory(MapStateShootingOpeningStoryParam param) => Manager.Dispatch(Transition.StoryArrival, param);

    /// <summary>Starts a performer's small story, in which nobody fights.</summary>
    [EventHandler(MapEpisodeManager.Event.PlaySideStory)]
    void ListenToStory(MapEpisodeManager.SideStoryParam story) =>
        GoToStory(
            new MapStateShootingOpeningStoryParam
            {
                UIStacker = m_Stacker,
                SideStoryId = story.SideEpisodeId,
                Latitude = story.Place.Lat,
                Longitude = story.Place.Lng,
            }
        );

    [EventHandler(MapSignboardManager.Event.SignboardArrival)]
    void GoToSignboard(object? param) => Manager.Dispatch(Transition.SignboardArrival, param);

    [EventHandler(MapInformationSpotManager.Event.Arrival)]
    void GoToInformationSpot(object? param) => Manager.Dispatch(Transition.InformationSpotArrival, param);

    [EventHandler(MapPostBox.Event.GoStateLetter)]
    void GoToLetter(MapStateLetter.PostParam param) => Manager.Dispatch(Transition.Letter, param);

    [EventHandler(UIMapOverhead.Event.OnClickStationEnter)]
    void GoToStation(object? param) => Manager.Dispatch(Transition.Transportation, param);

    /// <summary>
    /// Adds the side episodes that this state was given, so that they aren't lost on the way to the
    /// destination. The caller's object is changed in place.
    /// </summary>
    [EventHandler(ReceiveEvent.GoToDestination)]
    void GoToDestinationWithStories(MapStateDestinationParam param)
    {
        // Overwrites even with null if Parameter holds no side episodes; only without a Parameter
        // does the sender's own value stay.
        if (Parameter is not null)
            param.SideEpisode = Parameter.SideEpisode;
        GoToDestination(param);
    }

    [EventHandler(MiniMapManager.Event.GoToDestination)]
    [EventHandler(MapTransportationManager.Event.HeliportJump)]
    void GoToDestination(MapStateDestinationParam param) => Manager.Dispatch(Transition.Destination, param);

    /// <summary>
    /// Fills in the side episodes itself, because GoToDestination passes its param on unchanged.
    /// </summary>
    [EventHandler(MapEpisodeManager.Event.StartSideStory)]
    void GoToSideStory(IGoogleMapLoadListener listener) =>
        GoToDestination(new MapStateDestinationParam { LoadListener = listener, SideEpisode = Parameter?.SideEpisode });

    [EventHandler(MapEpisodeManager.Event.GoStateStorySelect)]
    void GoToStorySelect(MainEpisode? episode) =>
        Manager.Dispatch(Transition.StorySelect, new MapStateStorySelectParam { Episode = episode });

    [EventHandler(MapEpisodeManager.Event.EndOnWalk)]
    void GoToStoryClear(MapStateStoryResultParam param) => Manager.Dispatch(Transition.StoryClear, param);

    /// <summary>
    /// The mini map opens through an event alone: no sub-state is entered, and closing it needs no
    /// pop.
    /// </summary>
    [EventHandler(UIMapMain.Event.GoStateDestination)]
    void OpenMiniMap(IGoogleMapLoadListener? listener) =>
        m_Dispatcher.Dispatch(
            MiniMapManager.ReceiveEvent.OpenMiniMap,
            new MapStateDestinationParam { LoadListener = listener, IsBlockUI = true }
        );

    [EventHandler(BgFocusButton.Event.Push)]
    void OnFocusPushEvent(FocusButton button)
    {
        // Other focus buttons are ignored here. The button carries no listener, so the state's own
        // is used.
        if (button == FocusButton.MiniMap)
            OpenMiniMap(LoadListener);
    }

    [EventHandler(MapQuestManager.Event.OpenMinimap)]
    void OpenMiniMapOfQuest(MapQuestManager.MinimapParam param)
    {
        // Movement is stopped before the map opens; the plain OpenMiniMap doesn't do this.
        m_Dispatcher.Dispatch(MapPlayerManager.ReceiveEvent.DisableMove);
        m_Dispatcher.Dispatch(
            MiniMapManager.ReceiveEvent.OpenMiniMap,
            new MapStateDestinationParam
            {
                LoadListener = param.LoadListener,
                FocusQuest = param.FocusQuest,
                IsDungen = param.IsDungeon,
                IsFacility = param.IsFacility,
                OpenQuestLocations = param.OpenQuestLocations,
                NearestQuestLocation = param.NearestQuestLocation,
                IsBlockUI = true,
                ProgressQuestParam = param.ProgressQuestParam,
            }
        );
    }
}
