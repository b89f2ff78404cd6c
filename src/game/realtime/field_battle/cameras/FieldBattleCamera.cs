using Quorix.SimpleEvent;

namespace Brevant;

/// <summary>A view of the fight: a joint that turns, and an arm on which the view sits.</summary>
public abstract class FieldBattleCamera : Component
{
    const float Turn = 0.05f,
        Pinch = -0.25f;

    protected VirtualCamera m_virtualCamera;
    protected Transform m_Adjust1,
        m_Adjust2;
    public float m_rotateSencitivity = 0.4f,
        m_zoomSencitivity = 0.02f,
        m_minZoomRange,
        m_maxZoomRange,
        m_clickJudgeDistance = 0.5f,
        m_cameraRotV_max,
        m_cameraRotV_min;
    Vector2 m_touchPos;
    float m_touchPinch;
    bool m_isBeginMove;
    float m_initPitch;

    public float CameraRotV { get; private set; }

    /// <summary>How far the view has been lifted since the beginning.</summary>
    public float CameraRotVforAction => CameraRotV - m_initPitch;
    protected bool m_isInputEnable { get; private set; }
    protected IDispatcher? m_Dispatcher { get; private set; }

    protected override void OnCreated() => m_initPitch = CameraRotV = MathF.IEEERemainder(m_Adjust1.LocalAngles.X, 360);

    protected void Bind(IDispatcher dispatcher)
    {
        if (m_Dispatcher is null)
            (m_Dispatcher = dispatcher).Bind(this);
    }

    public void SetInputEnable(bool enable)
    {
        m_isInputEnable = enable;
        m_isBeginMove &= enable;
    }

    /// <summary>Turns the view by so many degrees. Only cameras that turn sideways too use `y`.</summary>
    public virtual void AddCameraLocalRotation(float x, float y, float z) =>
        CameraRotV = Math.Clamp(CameraRotV + x, m_cameraRotV_min, m_cameraRotV_max);

    /// <summary>One finger turns the camera if `canRotate` is true; two fingers or the mouse wheel change its distance. Touches that begin on a button are ignored.</summary>
    protected void UpdateEditCamera(bool canRotate)
    {
        var touches = Input.Touches;
        if (touches.Count is 0 or > 2)
        {
            m_isBeginMove = false;
            if (InputManager.I.CurrentInfo is { TouchCount: 0, IsPinch: true, IsTouchStartOnUI: false } wheel)
                Near(wheel.GetPinchDistance() - wheel.PrevPinchDistance);
            return;
        }
        if (!m_isBeginMove)
        {
            foreach (var touch in touches)
                if (Pointer.IsOverUi(touch.Id))
                    return;
            m_isBeginMove = true;
            m_touchPos = touches[0].Position;
            m_touchPinch = Distance(touches);
            return;
        }
        if (touches.Count == 2)
        {
            var distance = Distance(touches);
            if (m_touchPinch > 0)
                Near(distance - m_touchPinch);
            m_touchPinch = distance;
            return;
        }
        m_touchPinch = 0;
        var way = touches[0].Position - m_touchPos;
        if (canRotate && way.Length() > m_clickJudgeDistance)
            AddCameraLocalRotation(-way.Y * m_rotateSencitivity * Turn, way.X * m_rotateSencitivity * Turn, 0);
    }

    void Near(float way) => ZoomCamera(m_zoomSencitivity * way * (m_Adjust2.LocalPosition.Z * Pinch));

    static float Distance(Listing<Touch> touches) =>
        touches.Count == 2 ? Vector2.Distance(touches[0].Position, touches[1].Position) : 0;

    public void ZoomCamera(float input)
    {
        var arm = m_Adjust2.LocalPosition;
        m_Adjust2.LocalPosition = arm with { Z = Math.Clamp(arm.Z + input, m_minZoomRange, m_maxZoomRange) };
    }
}
