/*
 * Keeps the map's items in step with the server's lists, with one MapItem for each unique id.
 * Initialize must come first, as it binds the event handlers and makes the root object. An outdoor
 * response destroys what is no longer listed, then a coroutine creates new items and moves known
 * ones; a dungeon response only adds. Items leave the dictionary through ItemGet when collected,
 * or through a check about once a second when expired.
 */
using System.Collections;
using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;

/// <summary>The items around the robot that it can pick up.</summary>
public class MapItemManager : Component, IMapEntities
{
    public enum Event
    {
        OnResponse = 0,
        OnDungeonResponse = 1,
        DestroyAll = 2,
    }

    readonly Dictionary<string, MapItem> m_Items = [];

    /// <summary>Items collected since the map began. Late answers of the server may still list them.</summary>
    readonly HashSet<string> m_RemoveItems = [];
    MapManager m_Map;
    SceneObject m_RootObject;
    RunningTask? m_Creating;
    float m_ExpireTimer;

    public IReadOnlyDictionary<string, MapItem> AllItems => m_Items;

    public void Initialize(MapManager map)
    {
        m_Map = map;
        m_Map.Dispatcher.Bind(this);
        m_RootObject = new SceneObject("Root", Object);
    }

    public void OnEntityResponse(LatLng latLng, Brevant.Net.MapItem[]? items)
    {
        // A missing list counts as an empty one, so it clears all items.
        var listed = (items ?? []).Select(item => item.UniqueId).ToHashSet();
        foreach (var gone in m_Items.Keys.Where(id => !listed.Contains(id)).ToArray())
            Destroy(gone);
        // A run for an older list must not go on beside the new one. The stopped run never
        // dispatches its OnResponse.
        m_Creating?.Stop();
        m_Creating = Run(CreateItems(items ?? [], m_Map.GoogleMapManager.FromLatLngToVector3(latLng, true)));
    }

    IEnumerator CreateItems(Brevant.Net.MapItem[] items, Vector3 loadPos)
    {
        yield return FrameShare.Each(items, item => CreateItem(item, loadPos));
        m_Map.Dispatcher.Dispatch(Event.OnResponse, m_Items);
    }

    void CreateItem(Brevant.Net.MapItem data, Vector3 loadPos)
    {
        if (m_RemoveItems.Contains(data.UniqueId))
            return;
        if (m_Items.TryGetValue(data.UniqueId, out var known))
        {
            known.MoveFloatOrigin();
            return;
        }
        var pos = data.CreatePos(m_Map.GoogleMapManager);
        // A refused item is not remembered, so the next response that lists it tries again.
        if (m_Map.PoiManager.IsTaken(pos))
            return;
        // A tree item on a road or in water, or a traffic light item before that tutorial step,
        // fails its condition and falls through to null; it does not become a plain item.
        var made = data.AppearanceType switch
        {
            MapItemAppearanceType.Tree when MapItemTree.CanCreateFloor(pos) => Create<MapItemTree>(data, pos, loadPos),
            MapItemAppearanceType.TrafficLight
                when UserManager.I.IsEndDividedTutorial(DividedTutorialFlag.ClearEpisode4) => Create<MapItemSignal>(
                data,
                pos,
                loadPos
            ),
            MapItemAppearanceType.Default => Create<MapItem>(data, pos, loadPos),
            _ => null,
        };
        if (made.Exists())
            m_Items[data.UniqueId] = made;
    }

    T Create<T>(Brevant.Net.MapItem data, Vector3 pos, Vector3 loadPos)
        where T : MapItem => MapItem.Create<T>(data, m_Map, m_RootObject, pos, loadPos);

    public void OnDungeonResponse(Brevant.Net.MapItem[]? items, MapDungeonInside dungeon)
    {
        for (var i = 0; i < items?.Length; i++)
        {
            // Places go by index: item 2 takes the dungeon's place 2, and is skipped if there is
            // none.
            if (dungeon.GetItemPosition(i) is not { } place || m_Items.ContainsKey(items[i].UniqueId))
                continue;
            var item = Create<MapItem>(items[i], place, default);
            // Loads the model whatever the distance, because the load position given above is only
            // a default. If a load is already running, this call does nothing.
            item.Create(true, null);
            m_Items[items[i].UniqueId] = item;
        }
        m_Map.Dispatcher.Dispatch(Event.OnDungeonResponse, m_Items);
    }

    public void LoadEntity(Vector3 pos)
    {
        foreach (var item in m_Items.Values.ToArray())
            item.LoadEntiry(pos);
    }

    public void MoveFloatOrigin()
    {
        foreach (var item in m_Items.Values.ToArray())
            item.MoveFloatOrigin();
    }

    public void SetRootActive(bool isActive) => m_RootObject.ActiveSelf = isActive;

    public void DestroyAll()
    {
        m_Creating?.Stop();
        // Works on a copy of the keys, as Destroy removes entries. The ids of collected items are
        // kept, so these do not return with a later response.
        foreach (var id in m_Items.Keys.ToArray())
            Destroy(id);
        m_Map.Dispatcher.Dispatch(Event.DestroyAll);
    }

    void Destroy(string id)
    {
        if (m_Items.Remove(id, out var item) && item.Exists())
            item.Object.Destroy();
    }

    protected override void OnFrame()
    {
        if (m_Map is null)
            return;
        m_ExpireTimer += Clock.Delta;
        if (m_ExpireTimer >= 1)
            ForceCheckExpire();
    }

    public void ForceCheckExpire()
    {
        // A forced check restarts the second as well.
        m_ExpireTimer = 0;
        // The copy is needed because dispatching ItemRemove makes RemoveItem change the dictionary
        // during the loop.
        foreach (var item in m_Items.Values.Where(item => item.CheckExpire()).ToArray())
        {
            item.Delete();
            m_Map.Dispatcher.Dispatch(MapItem.Event.ItemRemove, item);
            item.Object.Destroy();
        }
    }

    /// <summary>Forgets an item that was picked up. Its object exists until it has reached the robot.</summary>
    [EventHandler(MapItem.Event.ItemGet)]
    void ItemGet(MapItem item)
    {
        m_Items.Remove(item.Data.UniqueId);
        m_RemoveItems.Add(item.Data.UniqueId);
    }

    [EventHandler(MapItem.Event.ItemRemove)]
    void RemoveItem(MapItem item) => m_Items.Remove(item.Data.UniqueId);
}
