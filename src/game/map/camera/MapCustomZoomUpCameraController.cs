/*
 * Lets the player orbit, zoom and raise the camera by moving a parent object that the camera hangs
 * from. `Create` builds that parent and sends `StartZoom` with `Begin` as its payload, so gestures
 * do nothing until the receiver calls it. `Begin` then takes over the camera and hooks `Rotate`,
 * `Pinch` and `Raise` to the input, which stays hooked until the object is destroyed.
 */
using Brevant;
using Quorix.SimpleEvent;

/// <summary>The camera's parent while the player looks at the robot from all sides: a swipe turns it, a pinch zooms, two fingers raise it.</summary>
public class MapCustomZoomUpCameraController : Component
{
    public enum Event
    {
        /// <summary>With the callback for when the camera stands before the robot.</summary>
        StartZoom = 0,

        /// <summary>With the zoom rate.</summary>
        CustomPinch = 1,
    }

    const float INIT_POS_Y = 0.8f,
        DOUBLE_SWIPE_LIMIT = 3.2f;
    const float SteepestAngle = 80;
    const float PINCH_RATE_MIN = -0.1f,
        PINCH_RATE_MAX = 1.6f;

    /// <summary>Rotation in degrees a second per pixel, and movement in world units per pixel.</summary>
    const float m_CameraRotCoef = 5,
        m_DoubleSwipeMoveCoef = 0.005f;

    readonly InputHandler m_InputHandler = new(ignoreUITouch: false);
    IDispatcher m_Dispatcher;

    [NonSerialized]
    Camera m_MainCamera;
    float m_PinchRate = 0.55f;
    float m_InitPosY = INIT_POS_Y;

    public static MapCustomZoomUpCameraController Create(Camera camera, IDispatcher dispatcher)
    {
        var controller = new SceneObject("CustomCameraLocator").Add<MapCustomZoomUpCameraController>();
        controller.Init(camera, dispatcher);
        return controller;
    }

    void Init(Camera camera, IDispatcher dispatcher)
    {
        m_MainCamera = camera;
        m_Dispatcher = dispatcher;
        Object.SetParent(camera.Object.Parent, false);
        dispatcher.Dispatch(Event.StartZoom, (Action)Begin);
    }

    void Begin()
    {
        Transform.Rotation = m_MainCamera.Transform.Rotation;
        // The parent already has the camera's rotation, and the camera keeps its place in the
        // world, so taking it over causes no jump.
        m_MainCamera.Object.SetParent(Object, keepWorldPlace: true);
        m_InputHandler.Regist(Rotate, Pinch, Raise);
        // Applies the starting rate of 0.55 as a scale of 1.55. It must follow the parenting:
        // keeping the world place would cancel a scale set before.
        Pinch(0);
        m_Dispatcher.Dispatch(
            MapPlayerManager.ReceiveEvent.GetBodyOffset,
            (Action<Transform>)(body => m_InitPosY = body.LocalPosition.Y + INIT_POS_Y)
        );
        // Uses the body's height only if the dispatch above was answered at once; otherwise 0.8
        // stays.
        Transform.LocalPosition = Transform.LocalPosition with { Y = m_InitPosY };
    }

    void Pinch(float distance)
    {
        m_PinchRate = Math.Clamp(m_PinchRate + distance, PINCH_RATE_MIN, PINCH_RATE_MAX);
        Transform.LocalScale = new Vector3(m_PinchRate + 1, 1, m_PinchRate + 1);
        m_Dispatcher.Dispatch(Event.CustomPinch, m_PinchRate);
    }

    void Rotate(Vector2 way)
    {
        var turn = way * (Clock.Delta * m_CameraRotCoef);
        var angles = Transform.LocalAngles;
        // Brings the angle into -180 to 180 before the clamp: 350 becomes -10, where the bare 350
        // would snap to 80.
        var pitch = MathF.IEEERemainder(angles.X, 360) - turn.Y;
        Transform.LocalAngles = new Vector3(Math.Clamp(pitch, -SteepestAngle, SteepestAngle), angles.Y + turn.X, 0);
    }

    void Raise(Vector2 way)
    {
        // A positive `way.Y` lowers the camera: 100 pixels make 0.5 units.
        var height = Transform.LocalPosition.Y - way.Y * m_DoubleSwipeMoveCoef;
        Transform.LocalPosition = Transform.LocalPosition with
        {
            Y = Math.Clamp(height, m_InitPosY - DOUBLE_SWIPE_LIMIT, m_InitPosY + DOUBLE_SWIPE_LIMIT),
        };
    }

    protected override void OnDestroyed() => m_InputHandler.Dispose();
}
