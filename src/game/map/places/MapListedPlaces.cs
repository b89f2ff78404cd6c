using Brevant;
using Brevant.Net;

/// <summary>Things of one kind that the server lists with their places around the robot. A new list updates the things that are in it, and removes all others.</summary>
public abstract class MapListedPlaces<TData, TThing> : Component, IMapEntities
    where TData : MapPlace
    where TThing : Component, new()
{
    readonly Dictionary<string, (TData Data, TThing Thing)> m_Things = [];

    [field: NonSerialized]
    protected MapManager Map { get; private set; }

    protected IEnumerable<TThing> All => m_Things.Values.Select(entry => entry.Thing);

    public virtual void Init(MapManager map)
    {
        Map = map;
        Map.Dispatcher.Bind(this);
    }

    protected abstract string IdOf(TData data);

    /// <summary>Path of the template for this entry.</summary>
    protected abstract string PathOf(TData data);

    /// <summary>World units above the ground.</summary>
    protected virtual float HeightOf(TData data) => 0;

    /// <summary>Called once, before the thing gets its position.</summary>
    protected abstract void Setup(TThing thing, TData data);

    /// <summary>Called before a thing is removed because it is no longer listed.</summary>
    protected virtual void OnRemove(TThing thing, TData data) { }

    /// <summary>Called whenever the thing has got its position from a list.</summary>
    protected virtual void OnPlaced(TThing thing, TData data) { }

    public void OnResponse(TData[]? listed)
    {
        if (listed is null)
            return;
        foreach (var gone in m_Things.Keys.Except(listed.Select(IdOf)).ToArray())
            Remove(gone);
        foreach (var data in listed)
            if (m_Things.TryGetValue(IdOf(data), out var known))
            {
                m_Things[IdOf(data)] = known with { Data = data };
                Place(known.Thing, data);
            }
            else
                Load(data);
    }

    void Load(TData data)
    {
        var load = ResourceManager.I.Load<SceneObject>(PathOf(data));
        load.IgnoreError();
        load.ObserveSuccess(template =>
        {
            if (IsDestroyed || m_Things.ContainsKey(IdOf(data)))
                return;
            var thing = template.Copy(Object).Add<TThing>();
            thing.Object.Name = $"{typeof(TThing).Name}_{IdOf(data)}";
            m_Things[IdOf(data)] = (data, thing);
            MapTerrainRaycastHitController.Attach(thing.Object, 1, HeightOf(data));
            Setup(thing, data);
            Place(thing, data);
        });
    }

    void Place(TThing thing, TData data)
    {
        thing.Transform.Position = data.CreatePos(Map.GoogleMapManager);
        thing.Object.Get<MapTerrainRaycastHitController>()!.Reset();
        OnPlaced(thing, data);
    }

    /// <summary>With `keep` the object isn't destroyed: the caller does that.</summary>
    protected void Remove(string id, bool keep = false)
    {
        if (!m_Things.Remove(id, out var gone))
            return;
        OnRemove(gone.Thing, gone.Data);
        if (!keep)
            gone.Thing.Object.Destroy();
    }

    public void SetRootActive(bool isActive) => Object.ActiveSelf = isActive;

    public void DestroyAll()
    {
        foreach (var id in m_Things.Keys.ToArray())
            Remove(id);
    }

    public void MoveFloatOrigin()
    {
        foreach (var (data, thing) in m_Things.Values)
            Place(thing, data);
    }
}
