namespace Brevant;

/// <summary>Looks at the room from places near the robot, one after another. The player can look around a little.</summary>
public class MyRoomCameraHomeCtrl(
    Transform mainRoot,
    MyRoomViewPoint[] viewPoints,
    MyRoomCameraDelay delay,
    Action<int> onChange
) : MyRoomCameraCtrl(delay)
{
    public const float Damping = 0.12f;

    /// <summary>Degrees for each point of the screen, and as far as one can look aside.</summary>
    const float RotateSencitivity = 0.02f,
        AngleRange = 20;

    Vector2 m_angle;
    int m_viewIndex;

    MyRoomViewPoint ViewPoint => viewPoints[m_viewIndex];

    public void Setup()
    {
        Delay.Damping = Damping;
        Delay.Interpolate = MyRoomCameraDelay.InterpolateType.ShiftMove;
        Delay.Setup(mainRoot, null);
        SetViewPoint(0);
    }

    void SetViewPoint(int index)
    {
        m_viewIndex = index;
        foreach (var viewPoint in viewPoints)
            viewPoint.Object.ActiveSelf = viewPoint == ViewPoint;
        m_angle = default;
        ViewPoint.Carry(mainRoot);
        Delay.ResetTransform();
        onChange(index);
    }

    protected override void OnUpdate()
    {
        if (viewPoints.Length > 1 && ViewPoint.IsAnimationFinish)
            SetViewPoint((m_viewIndex + 1) % viewPoints.Length);
    }

    protected override void OnSwipeImpl(Vector2 delta)
    {
        m_angle += new Vector2(-delta.Y, delta.X) * RotateSencitivity;
        if (m_angle.Length() >= AngleRange)
            m_angle *= AngleRange / m_angle.Length();
        mainRoot.LocalAngles = new Vector3(m_angle, 0);
    }

    public override void OnPause() => ViewPoint.Pause();

    public override void OnResume() => ViewPoint.Resume();
}
