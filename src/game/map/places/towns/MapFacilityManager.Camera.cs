using Brevant;
using Brevant.Net;

// The camera at the counter of a facility.
public partial class MapFacilityManager
{
    /// <summary>The camera's pose at the counter, and how far from there the shopkeeper stands. It shows him in the upper part of the picture, above the list of goods.</summary>
    public record SetCameraParam(Vector3 CameraFocusPos, Vector3 CameraFocusRot, float CameraFov, float ClerkDistance);

    /// <summary>Where the camera stands from the shopkeeper, along the keeper's own axes, and how it is turned from there.</summary>
    static readonly Vector3 m_CameraOffset = new(-4.3f, 3.3f, 5.5f),
        m_CameraRotate = new(31, 132, 0),
        m_CasinoCameraOffset = new(.2f, 4.5f, 7.5f),
        m_CasinoCameraRotate = new(33, 175, 0);
    const float CameraFov = 60;

    /// <summary>World units.</summary>
    const float m_HideAroundRadius = .1f,
        m_HideRayRadius = 2,
        HideRayLength = 2;
    const int DefaultLayer = 1 << (int)Layer.Default;

    /// <summary>What stands in the camera's way at the counter, and is switched off meanwhile.</summary>
    readonly List<SceneObject> m_HideObjects = [];

    void FocusClerk()
    {
        if (!m_Clerk.Exists())
            return;
        var clerk = m_Clerk.Transform;
        var (offset, turn) =
            m_FacilityInfo.Data.FacilityType == FacilityType.Casino
                ? (m_CasinoCameraOffset, m_CasinoCameraRotate)
                : (m_CameraOffset, m_CameraRotate);
        var camera = clerk.Position + Vector3.Transform(offset, clerk.Rotation);
        Dispatcher.Dispatch(Event.Focus, new SetCameraParam(camera, clerk.Angles + turn, CameraFov, offset.Length()));
        HideAroundObjects(camera, -clerk.Forward);
    }

    void HideAroundObjects(Vector3 camera, Vector3 direction)
    {
        List<Collider> around = [];
        Physics.InSphere(camera, m_HideAroundRadius, around, DefaultLayer);
        List<Hit> met = [];
        Physics.Sphere(camera, m_HideRayRadius, direction, met, HideRayLength, DefaultLayer);
        m_HideObjects.AddRange(
            around.Concat(met.Select(hit => hit.Collider)).Select(collider => collider.Object).Distinct()
        );
        foreach (var thing in m_HideObjects)
            thing.ActiveSelf = false;
    }

    void ShowAroundObjects()
    {
        foreach (var thing in m_HideObjects)
            thing.ActiveSelf = true;
        m_HideObjects.Clear();
    }
}
