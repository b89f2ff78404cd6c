/*
 * Keeps one MapRecoverySpot per RecoverySpotId in step with the server's lists. OnEntityResponse
 * destroys what is no longer listed, moves what is known and creates what is new, while OnFrame
 * drops chargers that expire between two responses. Initialize must come first, as the work on
 * chargers uses its map and root object.
 */
using Brevant.Net;
using Quorix.SimpleEvent;

/// <summary>The chargers around the robot, as the server last told them.</summary>
public class MapRecoverySpotManager : Component, IMapEntities
{
    public enum Event
    {
        /// <summary>With all of them by their ids.</summary>
        OnResponse = 0,
        DestroyAll = 1,
    }

    /// <summary>
    /// Listeners of OnResponse get this very dictionary, so one that keeps it sees later changes.
    /// </summary>
    readonly Dictionary<string, MapRecoverySpot> m_Spots = [];

    [NonSerialized]
    MapManager? m_Map;
    SceneObject m_RootObject;

    public void Initialize(MapManager map)
    {
        m_Map = map;
        m_Map.Dispatcher.Bind(this);
        m_RootObject = new SceneObject("Root", Object);
    }

    public void OnEntityResponse(RecoverySpot[]? spots)
    {
        // Null counts as an empty list, so it removes every charger.
        var listed = (spots ?? []).Select(spot => spot.RecoverySpotId).ToHashSet();
        foreach (var gone in m_Spots.Keys.Where(id => !listed.Contains(id)).ToArray())
        {
            m_Spots.Remove(gone, out var spot);
            spot!.Object.Destroy();
        }
        // With A and B held and B and C listed, A is gone by now, B keeps its object and IsUsed,
        // and C is created. If the template is missing or the place is taken, C is left out and
        // tried again when a later response lists it.
        foreach (var data in spots ?? [])
            if (m_Spots.TryGetValue(data.RecoverySpotId, out var known))
                known.MoveFloatOrigin();
            else if (
                m_Map!.Resource.Entity.RecoverySpot is { } template
                && !m_Map.PoiManager.IsTaken(data.CreatePos(m_Map.GoogleMapManager))
            )
                m_Spots[data.RecoverySpotId] = MapRecoverySpot.Create(data, template, m_RootObject, m_Map);
        m_Map!.Dispatcher.Dispatch(Event.OnResponse, m_Spots);
    }

    /// <summary>Removes expired chargers. The server no longer knows them, so they wouldn't charge anything.</summary>
    protected override void OnFrame()
    {
        // Removing ends the loop at once, because the dictionary has changed under it; a second
        // expired charger goes on the next frame.
        foreach (var (id, spot) in m_Spots)
            if (spot.Data.ExpireAt < TimeManager.I.CurrentTime)
            {
                m_Spots.Remove(id);
                spot.Object.Destroy();
                m_Map!.Dispatcher.Dispatch(Event.OnResponse, m_Spots);
                return;
            }
    }

    public void MoveFloatOrigin()
    {
        foreach (var spot in m_Spots.Values)
            spot.MoveFloatOrigin();
    }

    public void DestroyAll()
    {
        foreach (var spot in m_Spots.Values)
            spot.Object.Destroy();
        m_Spots.Clear();
        m_Map?.Dispatcher.Dispatch(Event.DestroyAll);
    }

    public void SetRootActive(bool isActive) => m_RootObject.ActiveSelf = isActive;

    [EventHandler(MapTreasureBoxManager.Event.OpenTreasureBox)]
    void Hide() => SetRootActive(false);

    [EventHandler(MapTreasureBoxManager.Event.EndTreasureBox)]
    void Show() => SetRootActive(true);
}
