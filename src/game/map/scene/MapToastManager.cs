/*
 * Queues the toasts that arrive as CreateToast events and shows the oldest whenever the timer has
 * run out. Init has to come first, as it binds the handler and creates the root for the copies.
 */
using Quorix.SimpleEvent;

/// <summary>Shows what the robot picks up, one thing after the other.</summary>
public class MapToastManager : Component
{
    /// <summary>Seconds between two things.</summary>
    public const float WaitTime = 0.4f;

    readonly Queue<UIMapObjectToast.Param> m_Queue = [];
    SceneObject m_Root;
    float m_WaitTimer;

    public void Init(MapManager map)
    {
        m_Root = BuiltIn.Load<SceneObject>(MapUI3DManager.RootPath)!.Copy(Object);
        map.Dispatcher.Bind(this);
        UIMapObjectToast.LoadPictures(this);
    }

    [EventHandler(MapPlayerDropController.Event.CreateToast)]
    void CreateToast(UIMapObjectToast.Param param) => m_Queue.Enqueue(param);

    protected override void OnFrame()
    {
        // Stops at 0, so after a quiet time the next toast appears without waiting.
        m_WaitTimer = MathF.Max(m_WaitTimer - Clock.Delta, 0);
        if (m_WaitTimer > 0 || !m_Queue.TryDequeue(out var param))
            return;
        BuiltIn.Load<SceneObject>(UIMapObjectToast.AssetPath)!.Copy(m_Root).Get<UIMapObjectToast>()!.Initialize(param);
        m_WaitTimer = WaitTime;
    }
}
