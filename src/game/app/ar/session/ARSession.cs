using System.Collections;

namespace Brevant;

public enum ARSessionState
{
    None,
    CheckingAvailability,
    Unsupported,
    SessionInitializing,
    SessionTracking,
}

/// <summary>
/// Finds the floor of the real room. A desktop doesn't see depth: the floor lies where somebody who holds a phone would have it, and is found after a moment.
/// The setting "AR" with "unsupported" is a device that can't do it.
/// </summary>
public class ARSession : Component
{
    const float SecondsToStart = 0.4f,
        SecondsToFindFloor = 1.2f;
    static readonly Vector3 Floor = new(0, -1.3f, 2.8f);

    /// <summary>Metres. A tap on a wall would otherwise choose a point of the floor far behind it.</summary>
    const float Farthest = 5;

    /// <summary>How many points of the floor are seen before it is found, and the metres from its middle to the first of them. Each next one lies farther out, after a turn in radians.</summary>
    const int Points = 24;
    const float FirstPoint = 0.25f,
        PointTurn = 2.4f;

    readonly List<SceneObject> planes = [],
        points = [];

    /// <summary>Shown on each plane that is found.</summary>
    SceneObject m_PlaneTemplate;
    Transform m_Origin;
    RunningTask? searching;

    /// <summary>Shown on each point that is seen while the floor is searched; none shows nothing.</summary>
    public SceneObject? PointTemplate { get; set; }

    public ARSessionState State { get; private set; }
    public IReadOnlyList<SceneObject> Planes => planes;

    protected override void OnEnabled()
    {
        State = Settings.Get("AR") == "unsupported" ? ARSessionState.Unsupported : ARSessionState.SessionInitializing;
        if (State != ARSessionState.Unsupported)
            Run(Begin());
    }

    protected override void OnDisabled() => Forget();

    /// <summary>Restarts the search for the floor.</summary>
    public void Reset()
    {
        Forget();
        searching = Run(FindFloor());
    }

    /// <summary>Finds the point where a ray through this point of the screen hits a plane.</summary>
    public bool Raycast(Vector2 screenPoint, Camera camera, out Vector3 position)
    {
        var (from, direction) = camera.ScreenRay(screenPoint);
        position = default;
        foreach (var plane in planes)
        {
            var up = plane.Transform.Up;
            var steepness = Vector3.Dot(direction, up);
            if (steepness > -0.01f)
                continue;
            var distance = Vector3.Dot(plane.Transform.Position - from, up) / steepness;
            if (distance > Farthest)
                continue;
            position = from + direction * distance;
            return true;
        }
        return false;
    }

    IEnumerator Begin()
    {
        yield return WaitFor.RealSeconds(SecondsToStart);
        State = ARSessionState.SessionTracking;
        Reset();
    }

    IEnumerator FindFloor()
    {
        for (var i = 1; i <= Points; i++)
        {
            yield return WaitFor.RealSeconds(SecondsToFindFloor / Points);
            ShowPoint(i);
        }
        ForgetPoints();
        var plane = m_PlaneTemplate.Copy(m_Origin.Object);
        plane.Transform.LocalPosition = Floor;
        planes.Add(plane);
    }

    void ShowPoint(int number)
    {
        if (PointTemplate?.Copy(m_Origin.Object) is not { } point)
            return;
        var (sine, cosine) = MathF.SinCos(number * PointTurn);
        point.Transform.LocalPosition = Floor + FirstPoint * MathF.Sqrt(number) * new Vector3(sine, 0, cosine);
        points.Add(point);
    }

    void ForgetPoints()
    {
        points.ForEach(point => point.Destroy());
        points.Clear();
    }

    void Forget()
    {
        searching?.Stop();
        ForgetPoints();
        planes.ForEach(plane => plane.Destroy());
        planes.Clear();
    }
}
