using Country;
using Quorix.FutureEx;
using Quorix.SimpleEvent;

namespace Brevant;

/// <summary>Those who walk through the streets to the place where a part of the story ends, as long as it runs.</summary>
public class MapStoryParade : Component
{
    const string Walkers = "Map/Episode/Parade/{0}";

    MapManager m_Map;

    /// <summary>The part whose walkers are there, and where they go; 0 for none.</summary>
    (int Part, Spot Goal) m_Walk;

    public void Init(MapManager map)
    {
        m_Map = map;
        map.Dispatcher.Bind(this);
    }

    [EventHandler(MapEpisodeManager.Event.SetMainEpisode)]
    void Follow()
    {
        var story = m_Map.EpisodeManager;
        var walk = story is { MainEpisode: { } part, UserMainEpisode: { Cleared: false, DestinationLatitude: > 0 } way }
            ? (Part: part.MainEpisodeId, Goal: way.Destination.ToSpot())
            : default;
        if (walk == m_Walk)
            return;
        m_Walk = walk;
        var traffic = m_Map.GoogleMapManager.Traffic;
        traffic.EndParade();
        if (string.Format(Walkers, walk.Part) is var path && ResourceManager.I.IsListed(path))
            ResourceManager
                .I.Load<SceneObject>(path)
                .AddOwner(this)
                .ManualHandling()
                .ObserveSuccess(walkers =>
                {
                    if (!IsDestroyed && walk == m_Walk)
                        traffic.BeginParade(walkers, walk.Goal);
                });
    }
}
