/*
 * Puts a side story's character on the map and dispatches Near, with the story's parameters, when
 * the robot enters a trigger sphere, and Leave when it goes out. Create adds the component and at
 * once runs Setup, which fills the map and story that the other methods rely on. The geographic
 * place in m_Story is the lasting position: MoveTo replaces it, and MoveFloatOrigin works out the
 * world position from it again.
 */
using Brevant;

/// <summary>A performer in the town who has a small story to tell to who comes near.</summary>
public class MapSideStory : Component
{
    public enum Event
    {
        /// <summary>With a `SideStoryParam` of the episode manager.</summary>
        Near = 0,
        Leave = 1,
    }

    const float HearingRadius = 4,
        OwnRadius = 1.6f;

    MapManager m_Map;
    MapEpisodeManager.SideStoryParam m_Story;
    MapTerrainRaycastHitController m_Ground;

    public int SideEpisodeId => m_Story.SideEpisodeId;

    public static MapSideStory Create(SceneObject parent, MapSideEpisodeParam param, MapManager map)
    {
        var made = new SceneObject($"SideStory_{param.Episode.SideEpisodeId}", parent).Add<MapSideStory>();
        made.Setup(param, map);
        return made;
    }

    void Setup(MapSideEpisodeParam param, MapManager map)
    {
        m_Map = map;
        m_Story = new MapEpisodeManager.SideStoryParam
        {
            SideEpisodeId = param.Episode.SideEpisodeId,
            PellomaId = param.Episode.PellomaId,
            EpisodeNum = param.Episode.EpisodeNum,
            Place = map.GoogleMapManager.FromVector3ToLatLng(param.Position, true),
        };
        Transform.Position = param.Position;
        Transform.Rotation = param.Rotation;
        m_Ground = MapTerrainRaycastHitController.Attach(Object, 1, 0);
        var chara = new SceneObject("Chara", Object).Add<MapPellomaChara>();
        chara.Load(m_Story.PellomaId, map);
        map.Dispatcher.Dispatch(MapPellomaChara.Event.Placed, chara);
        var ears = Object.Add<SphereCollider>();
        ears.Radius = HearingRadius;
        ears.IsTrigger = true;
        ColliderEventReceiver.Attach(Object, OnEnter, onExit: OnLeave);
        // The balloon is set up with this component, which OnDestroyed later passes to Destroy; an
        // unknown character gets an empty name.
        map.PoiManager.Balloons.Create<UI3DMapTalkBalloon>(UI3DMapTalkBalloon.AssetPath, balloon =>
            balloon.Setup(this, MasterDataManager.I.FindPelloma(m_Story.PellomaId)?.ShortName ?? "")
        );
    }

    protected override void OnFrame() => m_Map.PlayerManager.KeepAway(Transform.Position, OwnRadius);

    /// <summary>
    /// Other colliders enter the sphere too, so only the robot's may announce the story.
    /// </summary>
    void OnEnter(Collider other)
    {
        if (MapTouch.IsRobot(other))
            m_Map.Dispatcher.Dispatch(Event.Near, m_Story);
    }

    void OnLeave(Collider other)
    {
        if (MapTouch.IsRobot(other))
            m_Map.Dispatcher.Dispatch(Event.Leave);
    }

    public void MoveTo(LatLng place)
    {
        m_Story.Place = place;
        MoveFloatOrigin();
    }

    /// <summary>
    /// The position must be set before the ground controller is reset, so that it starts from the
    /// new place.
    /// </summary>
    public void MoveFloatOrigin()
    {
        Transform.Position = m_Map.GoogleMapManager.FromLatLngToVector3(m_Story.Place, true);
        m_Ground.Reset();
    }

    protected override void OnDestroyed()
    {
        // The map is null if Setup never ran, and the balloons may already be destroyed.
        if (m_Map?.PoiManager.Balloons is { IsDestroyed: false } balloons)
            balloons.Destroy(this);
    }
}
