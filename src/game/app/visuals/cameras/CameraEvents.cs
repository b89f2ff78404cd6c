namespace Brevant;

/// Tells of every camera that is about to look for what it sees.
public static class CameraEventRegister
{
    public static event Action<Camera>? OnPreCullEvent;

    public static void OnPreCull(Camera camera) => OnPreCullEvent?.Invoke(camera);
}

/// Tells of what the camera on its object does.
public class CameraEventDispatcher : Component
{
    Camera m_Camera;

    protected override void OnCreated() => m_Camera = Object.Get<Camera>()!;

    protected override void OnEnabled() => m_Camera.BeforeCulling += CameraEventRegister.OnPreCull;

    protected override void OnDisabled() => m_Camera.BeforeCulling -= CameraEventRegister.OnPreCull;
}
