namespace Brevant;

/// <summary>Looks at the room from places near the robot, one after another. The player can look around a little; after a while the view turns back to the robot.</summary>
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

    /// <summary>Seconds for which the view stays where the player turned it, and in which it then turns back most of the way.</summary>
    const float RestSeconds = 2.5f,
        ReturnSeconds = 0.6f;

    Vector2 m_angle;
    float m_SecondsSinceSwipe;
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
        m_SecondsSinceSwipe += Clock.Delta;
        if (m_angle != default && m_SecondsSinceSwipe > RestSeconds)
            Look(m_angle.Length() < 0.01f ? default : m_angle * Math.Max(0, 1 - Clock.Delta / ReturnSeconds));
    }

    protected override void OnSwipeImpl(Vector2 delta)
    {
        m_SecondsSinceSwipe = 0;
        var angle = m_angle + new Vector2(-delta.Y, delta.X) * RotateSencitivity;
        Look(angle.Length() < AngleRange ? angle : angle * (AngleRange / angle.Length()));
    }

    void Look(Vector2 angle)
    {
        m_angle = angle;
        mainRoot.LocalAngles = new Vector3(angle, 0);
    }

    public override void OnPause() => ViewPoint.Pause();

    public override void OnResume() => ViewPoint.Resume();
}
