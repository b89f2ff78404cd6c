/*
 * Moves this element each late frame to where a field point appears on the canvas, using a camera
 * that events set or clear and that falls back to the live's current one or the main one.
 */
using Quorix.SimpleEvent;

namespace Brevant.Live.Service.FieldBattle;

/// <summary>Keeps a part of the screen over a point of the field.</summary>
public sealed class UIChase3DPosition : Component
{
    public SceneObject? Root;
    public Transform? Target3D;
    public Vector3 TargetPos;
    public Canvas? canvas;
    Camera? Camera3D;
    IDispatcher? m_Dispatcher;

    public void SetDispatcher(IDispatcher dispatcher)
    {
        if (m_Dispatcher is null)
            (m_Dispatcher = dispatcher).Bind(this);
    }

    [EventHandler(FieldBattlePlayerController.Event.SetUICamera3D)]
    void OnCamera(Camera? camera) => Camera3D = camera;

    [EventHandler(ARController.Event.AROn)]
    [EventHandler(UILiveHeader.Event.AROff)]
    void OnAR() => Camera3D = null;

    protected override void OnLateFrame()
    {
        if (!Camera3D.Exists())
            Camera3D = LiveCameraManager.IsValid() ? LiveCameraManager.I.Current : Camera.Main;
        if (!Camera3D.Exists() || !canvas.Exists())
            return;
        // The position is copied while the target exists, so afterwards the element stays at its
        // last point.
        if (Target3D.Exists())
            TargetPos = Target3D.Position;
        // The dot product is positive only for a point in front of the camera, so Root is hidden
        // for one behind.
        Root?.ActiveSelf = Vector3.Dot(TargetPos - Camera3D.Transform.Position, Camera3D.Transform.Forward) > 0;
        if (canvas.Box.Locate(TargetPos, Camera3D, out var place))
            Transform.LocalPosition = new Vector3(place, 0);
    }
}
