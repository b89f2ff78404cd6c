using Brevant;
using Quorix.SimpleEvent;

/// <summary>All balloons over places: shops, stations, towns, and time-limited dungeons. They are hidden while the camera shows anything but the town.</summary>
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
    bool m_IsBalloonActive = true,
        m_IsShooting;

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
        balloon.Object.ActiveSelf = m_IsBalloonActive;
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
        if (!m_IsBalloonActive)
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

    void Show(bool isShown)
    {
        m_IsBalloonActive = isShown && m_Map.PlayerManager.IsTerrainMap && !m_IsShooting;
        foreach (var balloon in m_Balloons)
            balloon.Object.ActiveSelf = m_IsBalloonActive;
    }

    [EventHandler(UIMapMain.Event.GoStateDestination)]
    [EventHandler(MapQuestManager.Event.OpenMinimap)]
    [EventHandler(MapQuestManager.Event.StartResult)]
    [EventHandler(MapQuestManager.Event.StartFirstEnterPrefectureSequence)]
    [EventHandler(MapStateDestination.Event.StartMiniMap)]
    [EventHandler(MapStateRegionChange.Event.Start)]
    [EventHandler(MapTreasureBoxManager.Event.OpenTreasureBox)]
    [EventHandler(MapDungeonManager.Event.GoDungeon)]
    [EventHandler(MapFacilityManager.Event.Start)]
    void Hide() => Show(false);

    [EventHandler(UIMapMain.Event.OnBackMissionMenu)]
    [EventHandler(UIMapQuestResult.Event.Close)]
    [EventHandler(MapQuestManager.Event.FinishFirstEnterPrefectureSequence)]
    [EventHandler(MapStateDestination.Event.EndMiniMap)]
    [EventHandler(MapTreasureBoxManager.Event.EndTreasureBox)]
    [EventHandler(MiniMapManager.Event.RefuseOpenMiniMap)]
    [EventHandler(MapDungeonManager.Event.EscapeDungeon)]
    [EventHandler(GoogleMapManager.Event.MapJump)]
    [EventHandler(MapFacilityManager.Event.Finish)]
    void Return() => Show(true);

    [EventHandler(MapEnemy.Event.Focus)]
    void OnFocus() => Show(!(m_IsShooting = true));

    [EventHandler(MapState.BaseEvent.UnFocus)]
    void OnUnFocus() => Show(!(m_IsShooting = false));
}
