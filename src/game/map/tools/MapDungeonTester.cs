using Quorix.FutureEx;

namespace Brevant;

/// A dungeon alone, for those who build it: arrows walk the robot, and G clears the view as a battle does.
public class MapDungeonTester : Component
{
    const string InsidePath = "Map/Dungeon/Inside/{0}/Dungeon",
        InsideDataPath = "Map/Dungeon/Inside/{0}/InsideData";

    /// World units a second, and degrees.
    const float MoveSpeed = 9,
        AngleSpeed = 120,
        RobotScale = 2.2f;

    /// From whatever the game shows.
    static readonly Vector3 s_Away = new(0, -500, 0);

    static readonly Vector3 s_CameraPosition = new(0, 6.3f, -9.4f),
        s_CameraAngle = new(26, 0, 0);

    Camera m_Camera;
    Transform m_Robot;
    MapDungeonUnvisualizeController m_View;
    MapCameraObjectHit m_Sight;
    Daytime m_Hour;
    bool m_IsFocus;

    public static void Show(int dungeonType)
    {
        var tester = new SceneObject("MapDungeonTester").Add<MapDungeonTester>();
        tester.Object.KeepAcrossScenes();
        tester.Transform.Position = s_Away;
        ResourceManager
            .I.Load<MapDungeonInsideData>(string.Format(InsideDataPath, dungeonType))
            .ObserveSuccess(data => tester.m_Hour = data.Hour);
        ResourceManager
            .I.Load<SceneObject>(string.Format(InsidePath, dungeonType))
            .ObserveSuccess(template => tester.Begin(template.Copy(tester.Object)));
    }

    void Begin(SceneObject inside)
    {
        m_View = inside.Add<MapDungeonUnvisualizeController>();
        m_View.SetUp();
        m_Sight = inside.Add<MapCameraObjectHit>();
        m_Sight.Init(inside);
        m_Robot = new SceneObject("Robot", Object).Transform;
        m_Robot.Position = inside.Find("Root/Placement/EntryPoint")!.Transform.Position;
        m_Robot.LocalScale = new(RobotScale);
        RoboBuilder.Create(RoboBuildParam.CreateTutorialRoboBuildParam(), m_Robot, false);
        m_Camera = new SceneObject("Camera", Object).Add<Camera>();
        m_Camera.Clears = ClearKind.Color;
        m_Camera.FieldOfView = 50;
    }

    protected override void OnFrame()
    {
        if (m_Camera == null)
            return;
        // whatever the game shows meanwhile
        foreach (var other in Camera.All.ToArray())
            other.Enabled = other == m_Camera;
        foreach (var other in SceneObject.FindAll<Light>())
            other.Enabled = other.Object.GetInParents<MapDungeonTester>() != null;
        if (Drawing.Daytime != m_Hour)
            Drawing.Daytime = m_Hour;
        m_Camera.Background = Drawing.FogColor;
        float turn = Axis(Key.Right, Key.Left),
            walk = Axis(Key.Up, Key.Down);
        m_Robot.Angles += new Vector3(0, turn * AngleSpeed * Clock.Delta, 0);
        m_Robot.Position += m_Robot.Forward * (walk * MoveSpeed * Clock.Delta);
        m_Camera.Transform.Position =
            m_Robot.Position + Vector3.Transform(s_CameraPosition, Rotations.FromAngles(m_Robot.Angles));
        m_Camera.Transform.Angles = s_CameraAngle + m_Robot.Angles;
        m_Sight.Look(m_Camera.Transform.Position, m_Robot.Position);
        if (!Input.Pressed(Key.G))
            return;
        m_IsFocus = !m_IsFocus;
        if (m_IsFocus)
            m_View.Unvisualize(m_Robot.Position);
        else
            m_View.Visualize();
    }

    static float Axis(Key more, Key less) => (Input.Held(more) ? 1 : 0) - (Input.Held(less) ? 1 : 0);
}
