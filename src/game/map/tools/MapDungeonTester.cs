namespace Brevant;

/// <summary>Shows a dungeon alone. G clears the view as a battle does.</summary>
public class MapDungeonTester : MapTester
{
    const string InsidePath = "Map/Dungeon/Inside/{0}/Dungeon",
        InsideDataPath = "Map/Dungeon/Inside/{0}/InsideData";

    /// <summary>Keeps the dungeon out of sight of whatever else the game shows.</summary>
    static readonly Vector3 s_Away = new(0, -500, 0);

    static readonly Vector3 s_CameraPosition = new(0, 6.3f, -9.4f),
        s_CameraAngle = new(26, 0, 0);

    MapDungeonUnvisualizeController m_View;
    MapCameraObjectHit m_Sight;
    Transform? m_EffectRoot;
    Daytime m_Hour;
    bool m_IsFocus;

    public static void Show(int dungeonType)
    {
        var tester = new SceneObject("MapDungeonTester").Add<MapDungeonTester>();
        tester.Object.KeepAcrossScenes();
        tester.Transform.Position = s_Away;
        ResourceManager
            .I.Load<MapDungeonInsideData>(string.Format(InsideDataPath, dungeonType))
            .ObserveSuccess(tester.ShowAir);
        ResourceManager
            .I.Load<SceneObject>(string.Format(InsidePath, dungeonType))
            .ObserveSuccess(template => tester.Begin(template.Copy(tester.Object)));
    }

    void ShowAir(MapDungeonInsideData data)
    {
        m_Hour = data.Hour;
        m_EffectRoot = new SceneObject("EffectRoot", Object).Transform;
        ResourceManager
            .I.Load<SceneObject>(data.InfoAt(default)!.EnvironmentEffPath)
            .ObserveSuccess(effect => effect.Copy(m_EffectRoot.Object));
    }

    void Begin(SceneObject inside)
    {
        m_View = inside.Add<MapDungeonUnvisualizeController>();
        m_View.SetUp();
        m_Sight = inside.Add<MapCameraObjectHit>();
        m_Sight.Init(inside);
        MakeRobot(inside.Find("Root/Placement/EntryPoint")!.Transform.Position);
        m_Camera.Clears = ClearKind.Color;
    }

    protected override void OnFrame()
    {
        if (m_Camera is null)
            return;
        if (Drawing.Daytime != m_Hour)
            Drawing.Daytime = m_Hour;
        m_Camera.Background = Drawing.FogColor;
        Walk(s_CameraPosition, s_CameraAngle);
        m_Sight.Look(m_Camera.Transform.Position, m_Robot.Position);
        m_EffectRoot?.Position = m_Robot.Position;
        if (!Input.Pressed(Key.G))
            return;
        m_IsFocus = !m_IsFocus;
        if (m_IsFocus)
            m_View.Unvisualize(m_Robot.Position);
        else
            m_View.Visualize();
    }
}
