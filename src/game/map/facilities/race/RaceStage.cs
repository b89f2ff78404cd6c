/// <summary>Draws the race in few, large pixels, like an old machine. It stands far below the town, and its camera renders into a small texture.</summary>
public class RaceStage : Component
{
    /// <summary>Length of the light and dark strips beside the road, in course units.</summary>
    const float Strip = 40;
    const string LOW_MODEL_PATH = "Scaler/LowModel",
        HIGH_MODEL_PATH = "Scaler/HighModel";

    /// <summary>From here on another car has its details.</summary>
    const float HighModelAhead = RaceCourse.Horizon - 500;
    const float CarLift = 0.4f,
        StartBehind = 34,
        CoinJump = 8,
        CoinJumpTime = 0.25f;

    Camera m_Camera;
    Transform m_Car;
    SceneObject m_CarModel;
    SceneObject m_Explosion;
    Transform m_Strips;
    SceneObject m_StripCell;
    SceneObject[] m_Obstacles = [];
    SceneObject m_Coin;

    [NonSerialized]
    readonly Dictionary<RaceCourse.Thing, SceneObject> m_Shown = [];

    /// <summary>How far the car still is behind its place, in course units.</summary>
    float m_CarBehind;

    public RenderTexture Picture => m_Camera.Target!;

    protected override void OnCreated()
    {
        Picture.Smooth = false;
        for (var at = -Strip * 2; at < RaceCourse.Horizon + Strip * 2; at += Strip * 2)
            m_StripCell.Copy(m_Strips.Object).Transform.LocalPosition = new Vector3(0, 0, at);
    }

    /// <summary>Lets the car drive up to the line from behind the camera.</summary>
    public void DriveIn(float seconds)
    {
        m_CarBehind = StartBehind;
        Tween.To(() => m_CarBehind, behind => m_CarBehind = behind, 0, seconds, this).Ease(Easing.OutCubic);
    }

    public void Clear()
    {
        foreach (var shown in m_Shown.Values)
            shown.Destroy();
        m_Shown.Clear();
    }

    public void Show(RaceCourse course)
    {
        m_Car.LocalPosition = new Vector3(course.X, CarLift, -m_CarBehind);
        m_Car.LocalAngles = new Vector3(0, 0, course.IsShifting ? (course.X - RaceCourse.XOf(course.Lane)) * 2 : 0);
        m_CarModel.ActiveSelf = !course.IsCrashed;
        m_Explosion.ActiveSelf = course.IsCrashed;
        m_Strips.LocalPosition = new Vector3(0, 0, -course.Way % (Strip * 2));
        foreach (var gone in m_Shown.Keys.Except(course.Things).ToArray())
        {
            m_Shown.Remove(gone, out var shown);
            if (gone.IsGone)
                Take(shown!, course.X);
            else
                shown!.Destroy();
        }
        foreach (var thing in course.Things)
        {
            if (!m_Shown.TryGetValue(thing, out var shown))
                m_Shown[thing] = shown = (thing.IsCoin ? m_Coin : m_Obstacles[thing.Kind % m_Obstacles.Length]).Copy(
                    Object
                );
            shown.Transform.LocalPosition = new Vector3(RaceCourse.XOf(thing.Lane), CarLift, thing.Ahead);
            if (thing.IsCoin)
                continue;
            shown.Find(LOW_MODEL_PATH)!.ActiveSelf = thing.Ahead >= HighModelAhead;
            shown.Find(HIGH_MODEL_PATH)!.ActiveSelf = thing.Ahead < HighModelAhead;
        }
    }

    /// <summary>A coin that the car has picked up jumps out of the roof.</summary>
    static void Take(SceneObject coin, float x)
    {
        coin.Transform.LocalPosition = new Vector3(x, CarLift, 0);
        coin.Transform.MoveTo(new Vector3(x, CoinJump, 0), CoinJumpTime)
            .Ease(Easing.OutQuad)
            .OnComplete(() => coin.Destroy());
    }
}
