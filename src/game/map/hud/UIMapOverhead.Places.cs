/*
 * Turns the map's events about places into calls of `Open`, `Close` and `OpenOneline`. The
 * handlers hear nothing until `Setup` has bound this object to the map's dispatcher. Prompts and
 * one-line texts are closed separately: `CloseAll` touches prompts alone, so a handler that ends a
 * text has to call `CloseOneline` as well. `m_NeedsRescue` outlives a single event and lets
 * `CloseOffers` bring the rescue prompt back after another place's prompt has pushed it aside.
 */
using Brevant;
using Brevant.Net;
using Map.Controller;
using Quorix.SimpleEvent;
using Line = UIMapOverhead.OnelinePartsType;
using Part = UIMapOverhead.PartsType;

// Which prompts open and close as the robot comes to a place and leaves it.
public partial class UIMapOverhead
{
    /// <summary>True while the robot stands where only a rescue helps.</summary>
    bool m_NeedsRescue;

    [EventHandler(MapJumpController.Event.MapJump)]
    void OnJump()
    {
        // The flag belongs to the place left behind; if it stayed set, the next `CloseOffers`
        // would open the rescue prompt at the new place.
        m_NeedsRescue = false;
        CloseAll();
    }

    [EventHandler(MapUserLocation.Event.ShowPrefecture)]
    void OnShowPrefecture(bool isShown) => Hide(isShown);

    /// <summary>Hides the prompts until the robot has picked up what the battle left.</summary>
    [EventHandler(MapStateMainDrop.Event.DropAppear)]
    void OnDrop() => Hide(true);

    [EventHandler(MapStateMainDrop.Event.Finish)]
    void OnDropped() => Hide(false);

    [EventHandler(MapTreasureBoxManager.Event.NearTreasureBox)]
    void OnNearTreasure() => Open(Part.TreasureOpen);

    [EventHandler(MapSideStory.Event.Near)]
    void OnNearSideStory(MapEpisodeManager.SideStoryParam story) => Open(Part.SideStory, story);

    /// <summary>
    /// A tap on the rescue prompt comes here too: `Tell` closes it first, and it opens again as
    /// long as `m_NeedsRescue` is set.
    /// </summary>
    [EventHandler(MapSideStory.Event.Leave)]
    [EventHandler(MapDungeonInside.Event.OnExitDeliveryArea)]
    [EventHandler(MapStation.Event.Leave)]
    [EventHandler(Event.OnClickRescue)]
    void OnLeavePrompt() => CloseOffers();

    /// <summary>Closes all prompts, except the one for a rescue while the robot can't go on.</summary>
    void CloseOffers()
    {
        CloseAll();
        if (m_NeedsRescue)
            Open(Part.Rescue);
    }

    [EventHandler(MapDungeonManager.Event.NearFacility)]
    void OnNearFacility(MapFacilityBehavior entrance)
    {
        // `Open` closes prompts but no texts, so a reason shown at a locked shop would otherwise
        // stay beside this door's prompt.
        CloseReasons();
        Open(Part.FacilityEnter, entrance.FacilityParameter);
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
        CloseOneline(Line.LockRank);
        CloseOneline(Line.LockEpisode);
    }

    [EventHandler(MapFacilityManager.Event.NearExit)]
    void OnNearExit() => Open(Part.FacilityExit);

    [EventHandler(MapFacilityManager.Event.LeaveExit)]
    void OnLeaveExit() => Close(Part.FacilityExit);

    [EventHandler(MapFacilityManager.Event.LeaveShop)]
    void OnLeaveCounter()
    {
        // One event serves all three counters. `Close` on a prompt that isn't open sends nothing,
        // and the exit prompt may stay open.
        Close(Part.FacilityShop);
        Close(Part.CasinoShop);
        Close(Part.GameCenter);
    }

    [EventHandler(MapFacilityManager.Event.NearShop)]
    [EventHandler(MapFacilityManager.Event.UnFocus)]
    void OnNearShop(int facilityType)
    {
        // Zero, a negative type and the game centre open nothing here; `OpenGameCenter` answers an
        // event of its own. The casino's prompt closes an open exit prompt, while `FacilityShop`
        // leaves it.
        if (facilityType > 0 && facilityType != (int)FacilityType.GameCenter)
            Open(facilityType == (int)FacilityType.Casino ? Part.CasinoShop : Part.FacilityShop);
    }

    [EventHandler(MapCityManager.Event.NearHeliport)]
    void OnNearHeliport(MiniMapManager.WarpParam jump) => Open(Part.HeliportJump, jump);

    [EventHandler(MapCityManager.Event.NearLockRank)]
    void OnNearLockRank(int rank)
    {
        CloseAll();
        OpenOneline(
            Line.LockRank,
            MessageDataManager.I.GetMessage(MessageId.CommonData.LockConditionFormat_Rank, rank)
        );
    }

    /// <summary>If the story has come as far as this episode, the player has yet to see the room for which the shop sells.</summary>
    [EventHandler(MapCityManager.Event.NearLockEpisode)]
    void OnNearLockEpisode(int episode)
    {
        var reason = m_Map.EpisodeManager.CheckUnlockEpisode(episode)
            ? "ShopLockRoomMessage"
            : nameof(MessageId.MapData.ShopLockEpisodeMessage);
        CloseAll();
        // `CityListener` must be set when this event arrives, as the text takes the closed place
        // from it.
        OpenOneline(
            Line.LockEpisode,
            string.Format(MessageDataManager.I.GetMessage(reason), m_Map.PoiManager.CityListener!.ClosedPlace)
        );
    }

    [EventHandler(MapDungeonInside.Event.OnEnterDeliveryArea)]
    void OnNearDelivery() => Open(Part.Delivery);

    [EventHandler(MapStation.Event.NearUnLock)]
    void OnNearStation(object? station) => Open(Part.StationEnter, station);

    [EventHandler(MapStation.Event.NearLock)]
    void OnNearLockedStation(object? station) => Open(Part.StationRelease, station);

    [EventHandler(CharacterMoveInput.Event.NearProhibitedArea)]
    void OnNearProhibited()
    {
        // Remembered beyond `Open`, since a prompt such as `Delivery` closes the rescue one;
        // leaving that place then restores it.
        m_NeedsRescue = true;
        OpenOneline(Line.ProhibitedArea);
        Open(Part.Rescue);
    }

    [EventHandler(CharacterMoveInput.Event.LeaveProhibitedArea)]
    void OnLeaveProhibited()
    {
        m_NeedsRescue = false;
        CloseOneline(Line.ProhibitedArea);
        Close(Part.Rescue);
    }

    /// <summary>
    /// Both kinds of ground share the text `UnknownArea`, so the leave event of either one closes
    /// it.
    /// </summary>
    [EventHandler(CharacterMoveInput.Event.NearUnknownArea)]
    [EventHandler(CharacterMoveInput.Event.NearNonTerrainArea)]
    void OnNearUnknown() => OpenOneline(Line.UnknownArea);

    [EventHandler(CharacterMoveInput.Event.LeaveUnknownArea)]
    [EventHandler(CharacterMoveInput.Event.LeaveNonTerrainArea)]
    void OnLeaveUnknown() => CloseOneline(Line.UnknownArea);

    [EventHandler(MapControllerSlipController.Event.ReachTopHeight)]
    void OnTop(bool isAtTop)
    {
        m_NeedsRescue = isAtTop;
        if (isAtTop)
        {
            OpenOneline(Line.SlipArea);
            Open(Part.Rescue);
            return;
        }
        // Coming down from the top closes all prompts, unlike `OnLeaveProhibited`, which closes
        // the rescue prompt alone.
        CloseOneline(Line.SlipArea);
        CloseAll();
    }

    [EventHandler(MapPlayerManager.Event.PlaySinkSequence)]
    void OnSink() => CloseOneline();
}
