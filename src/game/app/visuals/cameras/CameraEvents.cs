namespace Brevant;

/// <summary>Raises an event before any camera culls.</summary>
public static class CameraEventRegister
{
    public static event Action<Camera>? OnPreCullEvent;

    public static void OnPreCull(Camera camera) => OnPreCullEvent?.Invoke(camera);
}

/// <summary>Reports the culling of the camera on its object.</summary>
public class CameraEventDispatcher : Component
{
    Camera m_Camera;

    protected override void OnCreated() => m_Camera = Object.Get<Camera>()!;

    protected override void OnEnabled() => m_Camera.BeforeCulling += CameraEventRegister.OnPreCull;

    protected override void OnDisabled() => m_Camera.BeforeCulling -= CameraEventRegister.OnPreCull;
}
