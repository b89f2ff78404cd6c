using Brevant;
using Brevant.Net;
using Map.Controller;
using Quorix.SimpleEvent;
using Line = UIMapOverhead.OnelinePartsType;
using Part = UIMapOverhead.PartsType;

/// <summary>The main screen's reactions to events on the map.</summary>
public partial class UIMapMain
{
    [EventHandler(ReceiveEvent.SetMessage)]
    void SetMessage(UIMapMessage.Param message) => m_MessageQueue.Enqueue(message);

    /// <summary>In the tutorial about charging, the player presses the charge button through the tutorial's highlight.</summary>
    [EventHandler(BgFocusButton.Event.Push)]
    void OnFocusPushEvent(FocusButton button)
    {
        if (button == FocusButton.Charge)
            m_Dispatcher!.Dispatch(Event.OnClickQuickChargeTutorialBtn, (Action)OnClickCharge);
    }

    [EventHandler(ReceiveEvent.BreakBoostItem)]
    void BreakBoostItem(UIRoboUsedItemParam param)
    {
        UIMapPopup.Create(m_UIPopup, m_MainRoot, param.PopupParam);
        m_UIUsedItemList.RemoveItem(param.RoboUsedItem);
    }

    [EventHandler(MapControllerCameraInput.Event.UpdateTargetCamera)]
    void OnCameraMoved(Transform camera) => m_Compass.LocalAngles = m_Compass.LocalAngles with { Z = camera.Angles.Y };

    [EventHandler(Event.UpdateFisshingButton)]
    void OnFishingPossible(bool isPossible) => m_UIFishingButton.ShowButton(isPossible);

    [EventHandler(MapPlayerManager.Event.ShowCharge)]
    void OnShowCharge(bool isShow) => m_UIChargeButton.ShowButton(isShow);

    [EventHandler(MapJumpController.Event.MapJump)]
    void OnJump()
    {
        m_NeedsRescue = false;
        m_UIOverhead.CloseAll();
    }

    // Facilities.

    [EventHandler(UIMapOverhead.Event.OnClickFacilityExit)]
    void OnExitPrompt() => OnClickFacilityExit();

    // The buttons over the robot's head.

    [EventHandler(MapUserLocation.Event.ShowPrefecture)]
    void OnShowPrefecture(bool isShown) => m_UIOverhead.Hide(isShown);

    /// <summary>Hides the buttons over the robot's head until it has picked up what the battle left.</summary>
    [EventHandler(MapStateMainDrop.Event.DropAppear)]
    void OnDrop() => m_UIOverhead.Hide(true);

    [EventHandler(MapStateMainDrop.Event.Finish)]
    void OnDropped() => m_UIOverhead.Hide(false);

    [EventHandler(MapTreasureBoxManager.Event.NearTreasureBox)]
    void OnNearTreasure() => m_UIOverhead.Open(Part.TreasureOpen);

    [EventHandler(MapSideStory.Event.Near)]
    void OnNearSideStory(MapEpisodeManager.SideStoryParam story) => m_UIOverhead.Open(Part.SideStory, story);

    [EventHandler(MapSideStory.Event.Leave)]
    [EventHandler(MapTreasureBoxManager.Event.LeaveTreasureBox)]
    [EventHandler(MapDungeonInside.Event.OnExitDeliveryArea)]
    [EventHandler(MapStation.Event.Leave)]
    [EventHandler(UIMapOverhead.Event.OnClickRescue)]
    void OnLeavePrompt() => CloseOffers();

    /// <summary>Closes all buttons over the robot's head, except the one for a rescue while the robot can't go on.</summary>
    void CloseOffers()
    {
        m_UIOverhead.CloseAll();
        if (m_NeedsRescue)
            m_UIOverhead.Open(Part.Rescue);
    }

    [EventHandler(MapDungeonManager.Event.NearFacility)]
    void OnNearFacility(MapFacilityBehavior entrance)
    {
        CloseReasons();
        m_UIOverhead.Open(Part.FacilityEnter, entrance.FacilityParameter);
    }

    [EventHandler(MapDungeonManager.Event.LeaveFacility)]
    void OnLeaveFacility()
    {
        CloseOffers();
        CloseReasons();
    }

    /// <summary>Closes the lines that say why a shop is closed.</summary>
    void CloseReasons()
    {
        m_UIOverhead.CloseOneline(Line.LockRank);
        m_UIOverhead.CloseOneline(Line.LockEpisode);
    }

    [EventHandler(MapFacilityManager.Event.NearExit)]
    void OnNearExit() => m_UIOverhead.Open(Part.FacilityExit);

    [EventHandler(MapFacilityManager.Event.LeaveExit)]
    void OnLeaveExit() => m_UIOverhead.Close(Part.FacilityExit);

    [EventHandler(MapFacilityManager.Event.LeaveShop)]
    void OnLeaveCounter()
    {
        m_UIOverhead.Close(Part.FacilityShop);
        m_UIOverhead.Close(Part.CasinoShop);
        m_UIOverhead.Close(Part.GameCenter);
    }

    [EventHandler(MapFacilityManager.Event.NearShop)]
    [EventHandler(MapFacilityManager.Event.UnFocus)]
    void OnNearShop(int facilityType)
    {
        if (facilityType > 0 && facilityType != (int)FacilityType.GameCenter)
            m_UIOverhead.Open(facilityType == (int)FacilityType.Casino ? Part.CasinoShop : Part.FacilityShop);
    }

    [EventHandler(MapFacilityManager.Event.NearGameCenter)]
    void OnNearGameCenter(UIMapOverhead.OpenGameCenterParam game) => m_UIOverhead.OpenGameCenter(game);

    [EventHandler(MapCityManager.Event.NearHeliport)]
    void OnNearHeliport(MiniMapManager.WarpParam jump) => m_UIOverhead.Open(Part.HeliportJump, jump);

    [EventHandler(MapCityManager.Event.NearLockRank)]
    void OnNearLockRank(int rank)
    {
        m_UIOverhead.CloseAll();
        m_UIOverhead.OpenOneline(
            Line.LockRank,
            MessageDataManager.I.GetMessage(MessageId.CommonData.LockConditionFormat_Rank, rank)
        );
    }

    /// <summary>If the story has come as far as this episode, the player has yet to see the room for which the shop sells.</summary>
    [EventHandler(MapCityManager.Event.NearLockEpisode)]
    void OnNearLockEpisode(int episode)
    {
        var reason = IsUnlocked(episode) ? "ShopLockRoomMessage" : nameof(MessageId.MapData.ShopLockEpisodeMessage);
        m_UIOverhead.CloseAll();
        m_UIOverhead.OpenOneline(
            Line.LockEpisode,
            string.Format(MessageDataManager.I.GetMessage(reason), m_Map.PoiManager.CityListener!.ClosedPlace)
        );
    }

    [EventHandler(MapDungeonInside.Event.OnEnterDeliveryArea)]
    void OnNearDelivery() => m_UIOverhead.Open(Part.Delivery);

    [EventHandler(MapStation.Event.NearUnLock)]
    void OnNearStation(object? station)
    {
        if (IsUnlocked(m_StationStartEpisodeNum))
            m_UIOverhead.Open(Part.StationEnter, station);
    }

    [EventHandler(MapStation.Event.NearLock)]
    void OnNearLockedStation(object? station)
    {
        if (IsUnlocked(m_StationStartEpisodeNum))
            m_UIOverhead.Open(Part.StationRelease, station);
    }

    [EventHandler(CharacterMoveInput.Event.NearProhibitedArea)]
    void OnNearProhibited()
    {
        m_NeedsRescue = true;
        m_UIOverhead.OpenOneline(Line.ProhibitedArea);
        m_UIOverhead.Open(Part.Rescue);
    }

    [EventHandler(CharacterMoveInput.Event.LeaveProhibitedArea)]
    void OnLeaveProhibited()
    {
        m_NeedsRescue = false;
        m_UIOverhead.CloseOneline(Line.ProhibitedArea);
        m_UIOverhead.Close(Part.Rescue);
    }

    [EventHandler(CharacterMoveInput.Event.NearUnknownArea)]
    [EventHandler(CharacterMoveInput.Event.NearNonTerrainArea)]
    void OnNearUnknown() => m_UIOverhead.OpenOneline(Line.UnknownArea);

    [EventHandler(CharacterMoveInput.Event.LeaveUnknownArea)]
    [EventHandler(CharacterMoveInput.Event.LeaveNonTerrainArea)]
    void OnLeaveUnknown() => m_UIOverhead.CloseOneline(Line.UnknownArea);

    [EventHandler(MapControllerSlipController.Event.ReachTopHeight)]
    void OnTop(bool isAtTop)
    {
        m_NeedsRescue = isAtTop;
        if (isAtTop)
        {
            m_UIOverhead.OpenOneline(Line.SlipArea);
            m_UIOverhead.Open(Part.Rescue);
            return;
        }
        m_UIOverhead.CloseOneline(Line.SlipArea);
        m_UIOverhead.CloseAll();
    }

    [EventHandler(MapPlayerManager.Event.PlaySinkSequence)]
    void OnSink() => m_UIOverhead.CloseOneline();

    // Warnings about slopes and water.

    [EventHandler(MapControllerSlipController.Event.EnterNormalHeight)]
    void OnNormalHeight() => m_UIMapElevation.ApplyNormalHeightColor();

    [EventHandler(MapControllerSlipController.Event.EnterSlowHeight)]
    void OnSlowHeight() => m_UIMapElevation.ApplySlowHeightColor();

    [EventHandler(MapControllerSlipController.Event.EnterSlipHeight)]
    void OnSlipHeight() => m_UIMapElevation.ApplySlipHeightColor();

    [EventHandler(MapControllerSlipController.Event.StartSlipDown)]
    void OnSlipDown() => m_MoveButton.Center();

    [EventHandler(MapPlayerEventCheck.Event.AlertSink)]
    [EventHandler(MapPlayerEventCheck.Event.AlertHighLand)]
    void OnAlert() => m_UIMoveAlert.PlayCaution();

    [EventHandler(MapPlayerEventCheck.Event.DangerSink)]
    [EventHandler(MapPlayerEventCheck.Event.DangerHighLand)]
    void OnDanger() => m_UIMoveAlert.PlayDanger();

    [EventHandler(MapPlayerEventCheck.Event.HideSink)]
    [EventHandler(MapPlayerEventCheck.Event.HideHighLand)]
    void OnSafe() => m_UIMoveAlert.Hide();

    [EventHandler(MapPlayerEventCheck.Event.ChangeParts)]
    void OnChangeLeg(MapPlayerEventCheck.ChangeLegParam change) => m_UIMoveAlert.OnChangeLeg(change);
}
