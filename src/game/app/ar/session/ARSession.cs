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

    /// <summary>Metres. Who taps the wall of his room means no place behind it.</summary>
    const float Farthest = 5;

    readonly List<SceneObject> planes = [];

    /// <summary>Shown on each plane that is found.</summary>
    SceneObject m_PlaneTemplate;
    Transform m_Origin;
    RunningTask? searching;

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
        yield return WaitFor.RealSeconds(SecondsToFindFloor);
        var plane = m_PlaneTemplate.Copy(m_Origin.Object);
        plane.Transform.LocalPosition = Floor;
        planes.Add(plane);
    }

    void Forget()
    {
        searching?.Stop();
        planes.ForEach(plane => plane.Destroy());
        planes.Clear();
    }
}
