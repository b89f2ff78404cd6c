using System.Numerics;

namespace Engine;

/// <summary>A view that a camera may take. Of those that run, the one with the highest priority is shown, of equal ones the latest; all move each frame, after hair and cloth.</summary>
public sealed class VirtualCamera : Component
{
    public int Priority { get; set; }

    /// <summary>Vertical, in degrees.</summary>
    public float FieldOfView { get; set; } = 60;

    /// <summary>The camera stands where this is, unless an `ICameraStage` beside it finds another place.</summary>
    public Transform? Follow { get; set; }
    public Transform? LookAt { get; set; }

    /// <summary>Null while no virtual camera runs.</summary>
    public static VirtualCamera? Shown
    {
        get
        {
            VirtualCamera? shown = null;
            foreach (var camera in Running<VirtualCamera>.All)
                if (shown is null || camera.Priority >= shown.Priority)
                    shown = camera;
            return shown;
        }
    }

    internal static void Join() => Engine.Frame.Join(FrameMoment.LateUpdates, static seconds =>
        {
            foreach (var camera in Running<VirtualCamera>.All)
                camera.Move(seconds);
            if (Shown is { } shown)
                foreach (var follower in Running<VirtualCameraFollower>.All)
                    follower.Take(shown);
        });

    void Move(float seconds)
    {
        if (Object.Get<ICameraStage>() is { } stage)
            stage.Move(this, seconds);
        else if (Follow.Exists())
            Transform.Position = Follow.Position;
        if (LookAt.Exists() && Vector3.DistanceSquared(LookAt.Position, Transform.Position) > 1e-8f)
            Transform.LookAt(LookAt.Position);
    }
}

/// <summary>Implemented by components beside a virtual camera: moves its transform, before it turns to `LookAt`.</summary>
public interface ICameraStage
{
    void Move(VirtualCamera camera, float seconds);
}

/// <summary>Gives the camera on its object place, turn and lens of the shown virtual camera, without a blend.</summary>
public sealed class VirtualCameraFollower : Component
{
    internal void Take(VirtualCamera shown)
    {
        Transform.Place(shown.Transform.Position, shown.Transform.Rotation);
        if (Object.Get<Camera>() is { } camera)
            camera.FieldOfView = shown.FieldOfView;
    }
}
