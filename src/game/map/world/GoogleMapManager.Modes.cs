/*
 * Answers the events of the game's modes by hiding and showing layers of the world. HideWorld
 * takes away tiles and town and pauses the time zone, ShowFar handles the sky, and HideNear with
 * the town's MakeRoom clears space for close-ups. The handlers that end a mode bring back sky, fog
 * and near objects, but tiles hidden by HideWorld return only through StartMapLoad or a jump.
 * m_IsUnderground and m_IsShooting keep the end of one mode from undoing another that still lasts.
 */
using Quorix.SimpleEvent;

namespace Brevant;

// Hides parts of the world while something else is shown: a dungeon, a house, the minimap, a close-up.
public partial class GoogleMapManager
{
    /// <summary>The robot is below a ceiling.</summary>
    bool m_IsUnderground;

    void ShowFar(bool isShown)
    {
        // A closed ceiling overrides the request: when the minimap closes in such a dungeon,
        // ShowFar(true) still leaves the sky hidden.
        isShown &= !m_IsUnderground;
        SetActive(m_SkyDome?.Object, isShown);
        SetDistantViewVisible(isShown);
    }

    void HideWorld()
    {
        SetTilesActive(false);
        m_Param.TimeZoneListener?.Pause();
    }

    [EventHandler(MapDungeonManager.Event.GoDungeon)]
    void OnGoDungeon(MapDungeonInside dungeon)
    {
        // Must be set before ShowFar(true) below, which then hides the sky in a closed dungeon and
        // leaves it visible in an open one. Only a closed one brings its own hour.
        m_IsUnderground = dungeon.IsClosed;
        if (m_IsUnderground)
            Drawing.Daytime = dungeon.InsideData.Hour;
        HideWorld();
        ShowFar(true);
        CheckDungeon();
    }

    [EventHandler(MapDungeonManager.Event.EscapeDungeon)]
    [EventHandler(MapFacilityManager.Event.Finish)]
    void OnOutdoors()
    {
        // Cleared first, or ShowFar(true) would still hide the sky.
        m_IsUnderground = false;
        // Comes before `ApplyGround`, since the new sky is shown or hidden as this one is.
        ShowFar(true);
        // Brings in ground that was loaded indoors and only kept, and puts back the outdoor hour
        // and light.
        if (m_GroundData is not null)
            ApplyGround(m_GroundData);
        m_FogController.SetEnable(true);
    }

    /// <summary>Inside a facility it is day at any hour, since the lamps are on.</summary>
    [EventHandler(MapFacilityManager.Event.Start)]
    void OnStartFacility()
    {
        // Holds until OnOutdoors, because ApplyGround and OnCameraEnable leave the hour alone
        // indoors.
        Drawing.Daytime = Daytime.Day;
        HideWorld();
        ShowFar(false);
        m_FogController.SetEnable(false);
    }

    [EventHandler(MapStateDestination.Event.StartMiniMap)]
    void OnStartMiniMap()
    {
        HideWorld();
        ShowFar(false);
        m_FogController.SetEnable(false);
    }

    /// <summary>
    /// Brings back sky and fog only. The tiles stay hidden until StartMapLoad.
    /// </summary>
    [EventHandler(MapStateDestination.Event.EndMiniMap)]
    void OnEndMiniMap()
    {
        ShowFar(true);
        m_FogController.SetEnable(true);
    }

    [EventHandler(MapStateMainCustom.Event.StartCustomZoom)]
    void OnStartCustomZoom() => ShowForZoom(false);

    [EventHandler(MapStateMainCustom.Event.EndCustomZoom)]
    void OnEndCustomZoom() => ShowForZoom(true);

    /// <summary>
    /// Hides the children of the tiles and not their root. LoadMap looks at the root, so loading
    /// goes on during the zoom.
    /// </summary>
    void ShowForZoom(bool isShown)
    {
        ShowFar(isShown);
        foreach (var tiles in new[] { m_MainTiles, m_SubTiles })
            if (isShown)
                tiles.ShowChildren();
            else
                tiles.HideChildren();
    }

    // In close-ups whatever stands near the camera is hidden, or it would fill the picture.

    void HideNear() => m_MainTiles.HideObjects(m_Param.MainCamera, m_HideObjectDistance);

    [EventHandler(MapPlayerManager.Event.ShowCustomMenu)]
    void OnShowCustomMenu() => HideForCustom();

    [EventHandler(MapPlayerManager.Event.ShowLegCustomUI)]
    void OnShowLegCustomUI() => HideForCustom();

    /// <summary>
    /// Buildings disappear completely, while of the main tiles only objects near the camera do.
    /// OnCloseCustomUI undoes both.
    /// </summary>
    void HideForCustom()
    {
        HideNear();
        m_SubTiles.HideChildren();
    }

    [EventHandler(MapStateMain.Event.CloseCustomUI)]
    void OnCloseCustomUI()
    {
        m_MainTiles.ShowObjects();
        m_SubTiles.ShowChildren();
    }

    /// <summary>
    /// The sky's flare is moved to the highlight layer from here until OnStartShooting puts it
    /// back.
    /// </summary>
    [EventHandler(MapEnemy.Event.Appear)]
    void OnAppearEnemy()
    {
        HideNear();
        m_SkyDome?.SetFlareLayer(Layer.HighLight);
    }

    [EventHandler(MapStateShootingBase.Event.Start)]
    void OnStartShooting() => m_SkyDome?.SetFlareLayer(Layer.Default);

    [EventHandler(MapCameraManager.Event.ShowObject)]
    void OnShowObject() => HideNear();

    /// <summary>Makes room round the robot while it shows something, so that nobody walks through it.</summary>
    [EventHandler(MapTreasureBoxManager.Event.OpenTreasureBox)]
    [EventHandler(MapQuestManager.Event.StartResult)]
    void OpenStage()
    {
        HideNear();
        OnTalk(true);
    }

    [EventHandler(MapTreasureBoxManager.Event.EndTreasureBox)]
    [EventHandler(UIMapQuestResult.Event.Close)]
    void CloseStage()
    {
        m_MainTiles.ShowObjects();
        OnTalk(false);
    }

    [EventHandler(EventStage.Event.ShowCharas)]
    void OnTalk(bool isPeopled)
    {
        // Null lifts the clearing of the stage. That is also what happens when there is no player
        // listener.
        m_Town.ClearStage(isPeopled ? m_Param.PlayerListener?.PlayerPos : null);
        // If a talk ends while the robot is aiming, the room stays, because it was made for the
        // enemy in OnFocus. OnUnFocus fills it later.
        if (isPeopled && m_Param.PlayerListener is { } robot)
            m_Town.MakeRoom(robot.PlayerPos);
        else if (!m_IsShooting)
            m_Town.FillRoom();
    }

    /// <summary>Makes room for the swing of the rod.</summary>
    [EventHandler(MapFishingManager.Event.HideOtherUI)]
    void OnStartFishing()
    {
        HideNear();
        if (m_Param.PlayerListener is { } robot)
            m_Town.MakeRoom(robot.PlayerPos);
    }

    /// <summary>Hides what stands on the shore, so that the float can be seen.</summary>
    [EventHandler(MapFishingManager.Event.SetTarget)]
    void OnThrowFloat(Transform cursor) => m_Town.MakeRoom(cursor.Position);

    /// <summary>
    /// Ends the room made for the rod as well as that made for the float.
    /// </summary>
    [EventHandler(MapFishingManager.Event.ShowOtherUI)]
    void OnEndFishing()
    {
        m_MainTiles.ShowObjects();
        m_Town.FillRoom();
    }

    [EventHandler(MapHeliportManager.Event.Placed)]
    [EventHandler(MapHitObjectBuilding.Event.Placed)]
    [EventHandler(MapCommon3DObject.Event.Placed)]
    void KeepFree(IMapClearing site)
    {
        m_Town.KeepFree(site);
        m_MainTiles.TreeCreator?.KeepFree(site);
    }

    /// <summary>
    /// Performers concern the town only, whereas the sites above also keep trees away.
    /// </summary>
    [EventHandler(MapPellomaChara.Event.Placed)]
    void KeepFree(MapPellomaChara performer) => m_Town.KeepFree(performer);

    [EventHandler(MapEnemy.Event.RequestCreateTreeEnemy)]
    void OnRequestTreeEnemy(MapEnemy.RequestTreeEnemyInfo info) => m_MainTiles.TreeCreator?.CreateTreeEnemy(info);

    [EventHandler(MapItemSignal.EventSignal.Create)]
    void CreateSignal(MapItemSignal item) => m_MainTiles.CreateSignalItem(item);

    [EventHandler(MapItemTree.EventTree.Create)]
    void CreateItemTree(MapItemTree item) => m_MainTiles.CreateTreeItem(item);

    [EventHandler(MapState.BaseEvent.OnChanged)]
    void OnChangeState(string state)
    {
        // Leaving the main state stops the updates in OnFrame. Entering it doesn't start them:
        // that takes a change to the Default sub transition.
        if (state != nameof(MapStateMain))
            m_IsUpdateTreeAndSignal = false;
    }

    [EventHandler(MapStateMain.Event.ChangeSubTransition)]
    void OnChangeSubTransition(MapStateMain.SubTransition transition) =>
        m_IsUpdateTreeAndSignal = transition == MapStateMain.SubTransition.Default;
}
