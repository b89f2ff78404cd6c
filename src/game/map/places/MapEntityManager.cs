using Brevant;
using Quorix.SimpleEvent;

/// What the server puts around the robot: enemies, treasures, signs.
public class MapEntityManager : Component
{
    public enum Event
    {
        OnQuestNamedAreaEnter = 0,
    }

    MapManager m_Map;
    public MapEnemyManager EnemyManager { get; private set; }

    public void PreInit(IDispatcher dispatcher)
    {
        EnemyManager = new SceneObject("EnemyManager", Object).Add<MapEnemyManager>();
        dispatcher.Bind(this);
    }

    public void Init(MapManager map)
    {
        m_Map = map;
        EnemyManager.Initialize(map);
    }

    [EventHandler(MapPlayerManager.Event.MapSaveEnd)]
    [EventHandler(MapPlayerManager.Event.ApiRequest)]
    void Request() =>
        MapNetworkEntities.Request(
            new MapNetworkEntitiesParam
            {
                LatLng = m_Map.PlayerManager.PlayerPosToLatLng,
                OnSuccess = (at, answer) => EnemyManager.OnEntityResponse(at, answer.SpawnLocations),
            }
        );

    [EventHandler(MapPlayerManager.Event.LoadEntity)]
    void LoadEntity(MapPlayerManager.MovePosParam param) => EnemyManager.LoadEntity(param.Pos);

    [EventHandler(GoogleMapManager.Event.MoveFloatOrigin)]
    void MoveFloatOrigin() => EnemyManager.MoveFloatOrigin();
}
