/*
 * Shows one dungeon with a robot at its entry, to look around in or to see as in battle. Show
 * starts two loads that may end in either order: one brings the data for the air effects, the
 * other the model, from which Begin makes robot, camera and lights. OnFrame therefore waits for
 * the camera and tests m_Data by itself. While m_IsFocus is off, LookAround moves robot and
 * camera; while it is on, the debug camera holds the view. OnLateFrame then colours the screen's
 * edges.
 */
using PostProcess;

namespace Brevant;

/// <summary>Shows a dungeon alone. A finger turns the view, two fingers or the wheel bring it nearer, the digits 1 to 3 choose the hour, and G shows it as a battle does.</summary>
public class MapDungeonTester : MapTester
{
    const string InsidePath = "Map/Dungeon/Inside/{0}/Dungeon",
        InsideDataPath = "Map/Dungeon/Inside/{0}/InsideData";

    /// <summary>Degrees for the screen's width.</summary>
    const float TurnAngle = 180;

    /// <summary>Seconds.</summary>
    const float FocusTime = .5f;

    /// <summary>Keeps the dungeon out of sight of whatever else the game shows.</summary>
    static readonly Vector3 s_Away = new(0, -500, 0);

    /// <summary>The camera's usual place behind the robot, and that after a pinch.</summary>
    static readonly (Vector3 Position, Vector3 Angle) s_Near = (new(0, 6.3f, -9.4f), new(26, 0, 0)),
        s_Far = (new(0, 15, -13), new(46, 0, 0));
    static readonly Key[] s_HourKeys = [Key.Digit1, Key.Digit2, Key.Digit3];

    MapDungeonUnvisualizeController m_View;
    MapCameraObjectHit m_Sight;
    MapPlayerPosAjuster m_PlayerPosAjuster;
    MapDungeonTesterDebugCamera m_DebugCameraCtrl;
    MapDungeonInsideData? m_Data;
    SceneObject? m_EffectRoot;
    MapLensFlare? m_LensFlare;
    /// <summary>
    /// The flare's own place, kept so that ToggleFocus can put it back after the battle view.
    /// </summary>
    Vector3 m_LensFlareInitLocalPosition;
    Transform? m_ShootingLensFlareLocator;

    /// <summary>The dungeon's colours at the edges of the screen, if it has any.</summary>
    ScreenGradientData? m_ScreenGradientData;

    /// <summary>
    /// Set only when the dungeon has gradient data, so it may be used only after
    /// m_ScreenGradientData has been tested.
    /// </summary>
    [NonSerialized]
    QuadColor m_QuadColor;
    bool m_IsFocus;

    /// <summary>From 0 to 1, while the screen's edges change for the battle.</summary>
    float m_FocusShare;

    /// <summary>0: near, 1: far.</summary>
    public float PinchRate { get; private set; }

    public static void Show(int dungeonType)
    {
        var tester = new SceneObject("MapDungeonTester").Add<MapDungeonTester>();
        tester.Object.KeepAcrossScenes();
        tester.Transform.Position = s_Away;
        ResourceManager
            .I.Load<MapDungeonInsideData>(string.Format(InsideDataPath, dungeonType))
            .ObserveSuccess(data =>
            {
                // Stored first, because ShowAir reads the field.
                tester.m_Data = data;
                tester.ShowAir(Situation.DayTime);
            });
        ResourceManager
            .I.Load<SceneObject>(string.Format(InsidePath, dungeonType))
            .ObserveSuccess(template => tester.Begin(template.Copy(tester.Object)));
    }

    void ShowAir(Situation situation)
    {
        m_EffectRoot?.Destroy();
        // The callback below keeps this root in a local variable, since the field may hold a newer
        // one by the time an effect is loaded.
        var root = m_EffectRoot = new SceneObject("EffectRoot", Object);
        // Without data for the hour the old effects are gone all the same and the new root stays
        // empty.
        if (m_Data?.InfoAt(situation) is not { } info)
            return;
        foreach (var path in (string[])[info.EnvironmentEffPath, info.EnvironmentFarEffPath])
            if (path != "")
                ResourceManager
                    .I.Load<SceneObject>(path)
                    .AddOwner(this)
                    .ObserveSuccess(effect =>
                    {
                        // If 1 and then 2 are pressed before the first effect has loaded, the root
                        // of hour 1 is already destroyed and its late effect is dropped instead of
                        // being mixed with those of hour 2.
                        if (root.Exists())
                            effect.Copy(root);
                    });
    }

    void Begin(SceneObject inside)
    {
        m_View = inside.Add<MapDungeonUnvisualizeController>();
        m_View.SetUp();
        m_Sight = inside.Add<MapCameraObjectHit>();
        m_Sight.Init(inside);
        // Makes the camera as well as the robot, so it has to come before the steps below that
        // take either of them.
        MakeRobot(inside.Find("Root/Placement/EntryPoint")!.Transform.Position);
        m_PlayerPosAjuster = m_Robot.Object.Add<MapPlayerPosAjuster>();
        m_DebugCameraCtrl = new MapDungeonTesterDebugCamera(Object, m_Camera, m_Robot);
        m_Camera.Clears = ClearKind.Color;
        ShowLights(inside);
    }

    void ShowLights(SceneObject inside)
    {
        inside.GetInChildren<MapWaterLight>()?.Setup(m_Camera);
        m_ShootingLensFlareLocator = inside.Find("Root/Placement/LensFlareFocusLocator")?.Transform;
        m_LensFlare = inside.GetInChildren<MapLensFlare>();
        if (m_LensFlare is not null)
        {
            m_LensFlare.Camera = m_LensFlare.DrawCamera = m_Camera;
            // Read before any focus can move the flare; later it would be the wrong place to
            // return to.
            m_LensFlareInitLocalPosition = m_LensFlare.Transform.LocalPosition;
        }
        m_ScreenGradientData = inside.GetInChildren<MapScreenGradientData>()?.Data;
        if (m_ScreenGradientData is null)
            return;
        // The effect controller is added only for dungeons with gradient data; the others return
        // above.
        m_QuadColor = m_Camera.Object.Add<PostEffectController>().SetProfile(new())!.QuadColor;
        m_QuadColor.isEnable = true;
    }

    protected override void OnLateFrame()
    {
        if (m_ScreenGradientData is null)
            return;
        // A full change takes half a second, so a frame of 0.1 seconds moves the share by 0.2.
        // Switching halfway turns back from the present share without a jump.
        m_FocusShare = Math.Clamp(m_FocusShare + (m_IsFocus ? 1 : -1) * Clock.Delta / FocusTime, 0, 1);
        // At a share of 0 both tints are white. At 1 the first is scaled by the shooting rate and
        // the second is clear.
        MapCameraManager.UpdateScreenGradient(
            m_Camera,
            m_QuadColor,
            m_ScreenGradientData,
            Color.Lerp(Color.White, Color.White * m_ScreenGradientData.ShootingTopGradientRate, m_FocusShare),
            Color.Lerp(Color.White, Color.Clear, m_FocusShare)
        );
    }

    /// <summary>
    /// Walk passes the place it wants; the adjuster gets it together with the present place, and
    /// what it returns becomes the robot's position.
    /// </summary>
    protected override Vector3 Step(Vector3 place) => m_PlayerPosAjuster.CheckHitWallStart(m_Robot.Position, place);

    protected override void OnFrame()
    {
        // The camera is missing until the model has loaded. Begin sets the other fields used below
        // in the same call, so this one test covers them.
        if (m_Camera is null)
            return;
        if (m_Data is not null && Drawing.Daytime != m_Data.Hour)
            Drawing.Daytime = m_Data.Hour;
        m_Camera.Background = Drawing.FogColor;
        // The key's place in the array is the Situation, so Digit1 stands for 0. This works in the
        // battle view too.
        for (var hour = 0; hour < s_HourKeys.Length; hour++)
            if (Input.Pressed(s_HourKeys[hour]))
                ShowAir((Situation)hour);
        // Walk, called by LookAround, hides the other cameras and lights itself. The battle view
        // does not walk, so it has to do this directly.
        if (m_IsFocus)
            HideOthers();
        else
            LookAround(InputManager.I.CurrentInfo);
        // Comes after the walk, so the effects surround the robot's new place.
        m_EffectRoot?.Transform.Position = m_Robot.Position;
        if (Input.Pressed(Key.G))
            ToggleFocus();
    }

    void LookAround(InputInfo info)
    {
        // A pinch excludes turning, so two fingers do not swing the view as well. Otherwise a drag
        // over half the screen's width turns the robot by 90 degrees.
        if (info.IsPinch)
            PinchRate = Math.Clamp(PinchRate + info.GetDiffPinchDistance(), 0, 1);
        else if (info.IsMousePress)
            m_Robot.Angles += new Vector3(0, info.DragDistance.X / Screen.Width * TurnAngle, 0);
        // Place and angle change together: a PinchRate of 0.5 gives (0, 10.65, -11.2) and a tilt
        // of 36 degrees.
        Walk(
            Vector3.Lerp(s_Near.Position, s_Far.Position, PinchRate),
            Vector3.Lerp(s_Near.Angle, s_Far.Angle, PinchRate)
        );
        // Needs the positions that Walk has just set.
        m_Sight.Look(m_Camera.Transform.Position, m_Robot.Position);
    }

    void ToggleFocus()
    {
        m_IsFocus = !m_IsFocus;
        // A dungeon without a locator leaves the flare at its own place, in battle too.
        if (m_IsFocus && m_ShootingLensFlareLocator is not null)
            m_LensFlare?.Transform.Position = m_ShootingLensFlareLocator.Position;
        else
            m_LensFlare?.Transform.LocalPosition = m_LensFlareInitLocalPosition;
        if (m_IsFocus)
        {
            m_View.Unvisualize(m_Robot.Position);
            m_DebugCameraCtrl.Focus();
        }
        else
        {
            m_View.Visualize();
            m_DebugCameraCtrl.Unfocus();
        }
    }
}

/// <summary>Marks the object from which a scene starts the test. In the game it does nothing.</summary>
public class MapDungeonTesterLoader : Component;
