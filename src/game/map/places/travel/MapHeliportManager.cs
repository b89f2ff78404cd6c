using System.Collections;
using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;

/// <summary>The heliports around the robot. Stepping onto one opens the prompt for a flight; the first time it is explained before.</summary>
public class MapHeliportManager : MapListedPlaces<Heliport, MapHeliport>
{
    public enum Event
    {
        /// <summary>These two with the `MapHeliport` at which a flight ends.</summary>
        CreateLandHeliport = 0,
        TerrainHitLandHeliport = 1,
        FirstNearHeliport = 2,

        /// <summary>With the `MapHeliport`, whenever it has been put on the ground, also after the ground has moved.</summary>
        Placed = 3,
    }

    const int None = -1;
    const string FirstUseTip = "Textures/Map/Map/Tip_map_Jump_01";

    /// <summary>Enlarges the collider for a player who has never flown, so that he finds his first heliport more easily.</summary>
    static readonly Vector3 NearColliderOffset = new(10);

    /// <summary>True until the player has come to his first heliport.</summary>
    bool m_IsFirst;

    /// <summary>The id of the heliport where the current flight will land.</summary>
    int m_LandHeliportId = None;

    [NonSerialized]
    MapHeliport? m_FirstHeliport;

    public override void Init(MapManager map)
    {
        base.Init(map);
        m_IsFirst = !UserManager.I.IsEndDividedTutorial(DividedTutorialFlag.FirstUseHeliport);
    }

    protected override void OnFrame()
    {
        if (Map.PlayerManager is { IsInitialized: true } player)
            foreach (var heliport in All)
            {
                heliport.MakeRoom(player.PlayerPos, Map.MainCamera.Transform.Position);
                heliport.KeepAway(player);
            }
    }

    protected override string IdOf(Heliport data) => data.ID;

    protected override string PathOf(Heliport data) => MapResourcePoi.DownloadPath + "Heliport";

    protected override float HeightOf(Heliport data) => data.OffsetHeight;

    protected override void Setup(MapHeliport heliport, Heliport data)
    {
        heliport.Data = data;
        heliport.Transform.LocalAngles = new Vector3(0, data.Rotate, 0);
        var door = DoorOf(heliport);
        door.Setup(_ => OnEnter(heliport), OnLeave, null, MasterDataManager.I.FindFacility(data.FacilityId)!);
        if (m_IsFirst)
            Widen(door, NearColliderOffset);
    }

    void OnLeave(MapFacilityBehavior entrance)
    {
        m_FirstHeliport = null;
        Map.PoiManager.HitFacility(entrance, false);
    }

    static MapFacilityBehavior DoorOf(MapHeliport heliport) =>
        heliport.Object.GetInChildren<MapFacilityBehavior>(inactiveToo: true)!;

    static void Widen(MapFacilityBehavior door, Vector3 by)
    {
        if (door.EntranceCollider is BoxCollider entrance)
            entrance.Size += by;
    }

    protected override void OnPlaced(MapHeliport heliport, Heliport data)
    {
        Map.Dispatcher.Dispatch(Event.Placed, heliport);
        Map.IconManager.KeepFree(heliport);
        if (data.Id != m_LandHeliportId)
            return;
        Map.Dispatcher.Dispatch(Event.CreateLandHeliport, heliport);
        Map.Dispatcher.Dispatch(Event.TerrainHitLandHeliport, heliport);
    }

    /// <summary>Opens the prompt for a flight, or tells like a shop that it is still closed. At the player's first heliport flights are explained before.</summary>
    void OnEnter(MapHeliport heliport)
    {
        if (DoorOf(heliport) is var door && door.LockedBy(Map.EpisodeManager) != UnlockType.None)
        {
            Map.PoiManager.HitFacility(door, true);
            return;
        }
        if (!m_IsFirst)
        {
            OfferFlight(heliport);
            return;
        }
        m_IsFirst = false;
        foreach (var known in All)
            Widen(DoorOf(known), -NearColliderOffset);
        m_FirstHeliport = heliport;
        TutorialDividedFlagUp.Request(new() { Flag = DividedTutorialFlag.FirstUseHeliport });
        Map.Dispatcher.Dispatch(Event.FirstNearHeliport);
        MapNetworkGetMapGeneralTalk.Request(new() { GeneralTalkType = MapGeneralTalkType.FirstNearHeliport });
    }

    void OfferFlight(MapHeliport heliport) =>
        Map.Dispatcher.Dispatch(
            MapCityManager.Event.NearHeliport,
            new MiniMapManager.WarpParam
            {
                JumpType = MiniMapManager.JumpType.Heliport,
                TransportationId = heliport.Data.Id,
                PlayerLocater = heliport.PlayerLocater,
            }
        );

    [EventHandler(MapGeneralEventManager.Event.FinishGeneralEvent)]
    void OnFinishGeneralEvent(MapGeneralTalk talk)
    {
        if (talk.Type == MapGeneralTalkType.FirstNearHeliport)
            Map.PoiManager.Run(Explain());
    }

    /// <summary>Explains flights once the walk goes on: an enemy may have come first, with its rewards. It runs on `MapPoiManager`, since heliports are inactive while the folding map is open.</summary>
    IEnumerator Explain()
    {
        yield return WaitFor.Until(() => Map.IsOnlyWalking);
        Map.UIManager.ShowTip(UIImageDialog.AssetPath, FirstUseTip);
        if (m_FirstHeliport.Exists())
            OfferFlight(m_FirstHeliport);
        m_FirstHeliport = null;
    }

    /// <summary>Closes the prompt when the robot is moved away from the heliport.</summary>
    [EventHandler(MapPlayerManager.Event.DisableEventCollider)]
    void OnDisablePlayerCollider()
    {
        foreach (var heliport in All)
            DoorOf(heliport).Exit();
    }

    [EventHandler(MiniMapManager.Event.StartHeliportJump)]
    void StartHeliportJump(int destinationId) => m_LandHeliportId = destinationId;

    [EventHandler(MapPlayerManager.Event.EndTeleport)]
    void EndTeleport() => m_LandHeliportId = None;
}
