/*
 * Walks a robot over the map around a given place, with map loading, light and hour tied together
 * by one private dispatcher. Show makes an object that outlives scene changes and runs Begin,
 * which builds the robot, the camera, the light and at last the map manager. OnFrame waits until
 * that manager exists. From then on a frame moves the origin if the robot has gone too far, walks,
 * sets the robot on the terrain and sends the load and hour events.
 */
using System.Collections;
using Quorix.SimpleEvent;

namespace Brevant;

/// <summary>Shows the country without the game. The digits 1 to 3 choose the hour.</summary>
public class CityEditor : MapTester, IMapTimeZoneListener
{
    /// <summary>World units after which more of the country is loaded, and after which the world's origin moves.</summary>
    const float LoadStep = 12,
        OriginStep = 400;

    /// <summary>The camera looks over the roofs.</summary>
    static readonly Vector3 s_CameraPosition = new(0, 17, -20),
        s_CameraAngle = new(36, 0, 0);
    static readonly Key[] s_HourKeys = [Key.Digit1, Key.Digit2, Key.Digit3];

    readonly IDispatcher m_Dispatcher = new EventDispatcher<EventHandlerAttribute>();
    GoogleMapManager? m_GoogleMapManager;
    /// <summary>
    /// Where the robot stood at the last load, measured from the present origin, so MoveOrigin has
    /// to shift it too.
    /// </summary>
    Vector3 m_LastLoad;

    public MapTimeZoneType Type { get; private set; }

    public static void Show(LatLng place)
    {
        var editor = new SceneObject("CityEditor").Add<CityEditor>();
        editor.Object.KeepAcrossScenes();
        editor.Run(editor.Begin(place));
    }

    IEnumerator Begin(LatLng place)
    {
        var resource = new MapResourceGoogleMap(false);
        yield return resource.PreLoad();
        MakeRobot(default);
        m_Camera.Clears = ClearKind.Sky;
        m_Camera.Far = 1500;
        var light = BuiltIn.Load<MapLightManager>("Prefabs/MapLight")!.Copy(Object);
        light.Init(m_Dispatcher);
        m_GoogleMapManager = new SceneObject("GoogleMap", Object).Add<GoogleMapManager>();
        m_GoogleMapManager.Init(
            new()
            {
                Dispatcher = m_Dispatcher,
                Resource = resource,
                LatLng = place,
                MainCamera = m_Camera,
                LightListener = light,
                TimeZoneListener = this,
                IsCityEditor = true,
            }
        );
    }

    public void Pause() { }

    public void Resume() { }

    protected override void OnFrame()
    {
        if (m_GoogleMapManager is null)
            return;
        // Height is left out, so a hill does not count as distance. The check comes before Walk,
        // which then places the camera by the shifted position.
        if ((m_Robot.Position with { Y = 0 }).Length() > OriginStep)
            MoveOrigin();
        Walk(s_CameraPosition, s_CameraAngle);
        m_Robot.Position = GoogleMapManager.GetObjectPosFromTerrain(m_Robot.Position);
        if (Vector3.Distance(m_Robot.Position, m_LastLoad) > LoadStep)
        {
            m_LastLoad = m_Robot.Position;
            m_Dispatcher.Dispatch(MapPlayerManager.Event.LoadMap, new MapPlayerManager.MovePosParam(m_LastLoad));
        }
        for (var hour = 0; hour < s_HourKeys.Length; hour++)
            if (Input.Pressed(s_HourKeys[hour]))
            {
                // The event carries no hour, so Type is set before it is sent. Digit1 gives the
                // value 0.
                Type = (MapTimeZoneType)hour;
                m_Dispatcher.Dispatch(MapTimeZoneManager.Event.ChangeTimeZone);
            }
    }

    void MoveOrigin()
    {
        var here = m_Robot.Position;
        m_Dispatcher.Dispatch(MapPlayerManager.Event.MoveFloatOrigin, new MapPlayerManager.MovePosParam(here));
        m_Robot.Position = here with { X = 0, Z = 0 };
        // With the robot at (390, 5, 100) and the last load at (385, 5, 95), the robot goes to (0,
        // 5, 0) and the load to (-5, 5, -5). Their distance stays the same, so the shift alone
        // causes no load.
        m_LastLoad -= here with { Y = 0 };
    }
}
