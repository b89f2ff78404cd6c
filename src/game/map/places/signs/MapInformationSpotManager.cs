/*
 * Places news signs, turns them to the camera and removes them once read or expired. A touch notes
 * the sign in m_Reading, dispatches Arrival and stops the robot; the Finish event of
 * MapStateInformationSpotArrival clears the note. Reading and expiry both end in Leave.
 */
using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;

/// <summary>The signs with news around the robot. A sign disappears once it has been read.</summary>
public class MapInformationSpotManager : MapListedPlaces<InformationSpot, MapInformationSpot>
{
    public enum Event
    {
        /// <summary>With a `MapStateInformationSpotArrivalParam`.</summary>
        Arrival = 0,
    }

    const string SignPath = "Map/MapEnemy/EventSign/Prefabs/PellGateEventSign";
    const float CheckInterval = 1;

    /// <summary>
    /// Id of the sign being read, or null. The expiry check skips this sign, so it stays until
    /// Finish arrives.
    /// </summary>
    string? m_Reading;
    float m_ExpireTimer;

    protected override string IdOf(InformationSpot data) => data.UniqueId;

    protected override string PathOf(InformationSpot data) => SignPath;

    protected override void Setup(MapInformationSpot spot, InformationSpot data)
    {
        spot.Setup(data);
        Map.MaterialManager.EntryAll(spot.Object, MapMaterialManager.OutLineSize.Size_M);
        MapTouch.Attach(spot.Object, Map.PlayerManager, () =>
        {
            m_Reading = spot.Data.UniqueId;
            Map.Dispatcher.Dispatch(
                Event.Arrival,
                new MapStateInformationSpotArrivalParam { InformationSpot = spot.Data }
            );
            Map.Dispatcher.Dispatch(MapPlayerManager.ReceiveEvent.DisableMove);
        });
    }

    /// <summary>
    /// The touch callback reads spot.Data when it fires, so it sees what was last assigned here.
    /// </summary>
    protected override void OnPlaced(MapInformationSpot spot, InformationSpot data) => spot.Data = data;

    [EventHandler(MapStateInformationSpotArrival.Event.Finish)]
    void OnFinishMapStateInformationSpotArrival(InformationSpot spot)
    {
        m_Reading = null;
        Leave(spot.UniqueId);
    }

    void Leave(string id)
    {
        // Looked up before Remove, as All may not hold it afterwards. The object has to outlive
        // Remove, because its own animation destroys it.
        var spot = All.FirstOrDefault(spot => spot.Data.UniqueId == id);
        Remove(id, keep: true);
        spot?.Leave();
    }

    protected override void OnFrame()
    {
        foreach (var spot in All)
            spot.Transform.Angles = new Vector3(0, Map.MainCamera.Transform.Angles.Y + 180, 0);
        m_ExpireTimer += Clock.Delta;
        if (m_ExpireTimer < CheckInterval)
            return;
        m_ExpireTimer = 0;
        // Copied to an array, since Leave removes signs while the loop runs.
        foreach (var old in All.Where(spot => spot.Data.EndAt < TimeManager.I.CurrentTime).ToArray())
            if (old.Data.UniqueId != m_Reading)
                Leave(old.Data.UniqueId);
    }
}
