using Brevant;
using Quorix.SimpleEvent;

/// <summary>All balloons over places: shops, stations, towns, and time-limited dungeons.</summary>
public class MapPlaceBalloons : Component
{
    /// <summary>Size of the distance label over the robot, which balloons avoid.</summary>
    static readonly Vector2 s_Distance = new(150, 64);

    readonly List<UI3DMapBalloon> m_Balloons = [];

    /// <summary>The areas of the screen that are covered by signs in this frame.</summary>
    readonly List<Rect> m_Taken = [];
    MapManager m_Map;

    /// <summary>World units within which the balloons of a town's shops and stations show, and those of shops beside the roads.</summary>
    float m_NearDistance,
        m_NearRoadDistance;

    public void Init(MapManager map)
    {
        m_Map = map;
        m_NearDistance = Reach("NearCityDistance");
        m_NearRoadDistance = Reach("NearConvenienceDistance");
        map.Dispatcher.Bind(this);
    }

    static float Reach(string constant) =>
        MasterDataManager.I.GetTmpDataFromKey(constant) * GoogleMapManager.MapScale_x;

    public T Create<T>(string path, Action<T> setup)
        where T : UI3DMapBalloon
    {
        var balloon = m_Map.UI3DManager.Create(path).Get<T>()!;
        setup(balloon);
        m_Balloons.Add(balloon);
        return balloon;
    }

    /// <summary>Removes the balloons over this place.</summary>
    public void Destroy(object id) => Destroy(balloon => balloon.ID.Equals(id));

    /// <summary>Removes all balloons of a town.</summary>
    public void DestroyOf(int cityId) => Destroy(balloon => balloon.CityID == cityId);

    void Destroy(Func<UI3DMapBalloon, bool> which)
    {
        foreach (var balloon in m_Balloons.Where(which).ToArray())
        {
            m_Balloons.Remove(balloon);
            if (balloon.Exists())
                balloon.Remove();
        }
    }

    public IEnumerable<T> Find<T>(Func<T, bool> which)
        where T : UI3DMapBalloon => m_Balloons.OfType<T>().Where(which);

    [EventHandler(MapControllerCameraInput.Event.UpdateTargetCamera)]
    void UpdateTargetCamera()
    {
        if (!m_Map.PlayerManager.IsTerrainMap)
            return;
        var (camera, here) = (m_Map.MainCamera, m_Map.PlayerManager.PlayerPos);
        foreach (var balloon in m_Balloons)
        {
            balloon.OnUpdate();
            var isBesideRoad = balloon is UI3DMapFacilityBalloon { CityID: 0 };
            balloon.PlayAnim(
                Vector3.Distance(balloon.Position, here) < (isBesideRoad ? m_NearRoadDistance : m_NearDistance)
            );
        }
        // nearer ones are drawn on top
        m_Balloons.Sort(
            (a, b) =>
                Vector3
                    .DistanceSquared(b.Position, camera.Transform.Position)
                    .CompareTo(Vector3.DistanceSquared(a.Position, camera.Transform.Position))
        );
        for (var i = 0; i < m_Balloons.Count; i++)
            m_Balloons[i].Object.Order = i;
        m_Taken.Clear();
        if (m_Map.DestinationManager.SignArea is { } sign)
            m_Taken.Add(sign);
        // A balloon beside the distance label would look as if the distance were its own.
        if (
            m_Map.PlayerManager.Guides.DistancePlace is { } distance
            && m_Balloons.FirstOrDefault()?.AreaAround(distance, camera, s_Distance) is { } text
        )
            m_Taken.Add(text);
        for (var i = m_Balloons.Count - 1; i >= 0; i--)
            m_Balloons[i].UpdatePos(camera, m_Taken);
    }

    [EventHandler(MapStation.Event.Release)]
    void OnReleaseStation(int cityId)
    {
        foreach (var station in Find<UI3DMapStationBalloon>(balloon => balloon.CityID == cityId))
            station.OnAvailable();
    }

    [EventHandler(MapEpisodeManager.Event.StartEpisode)]
    void OnStartEpisode()
    {
        foreach (var balloon in m_Balloons.OfType<UI3DMapFacilityBalloon>())
            balloon.UpdateBalloonUnlock();
    }

    /// <summary>The town's places have no balloons in a dungeon or a house.</summary>
    protected override void OnFrame()
    {
        foreach (var balloon in m_Balloons)
            balloon.Object.ActiveSelf = m_Map.PlayerManager.IsTerrainMap;
    }
}
