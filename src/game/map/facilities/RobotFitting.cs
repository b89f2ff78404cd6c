using Brevant;
using Brevant.Net;

/// The user's robot tries a part on and turns, so that it is seen from all sides. It stands far below the town.
public class RobotFitting : Component
{
    /// A second.
    const float Degrees = 36;

    Camera m_Camera;
    Transform m_Stand;

    [NonSerialized]
    SceneObject? m_Robot;

    public RenderTexture Picture => m_Camera.Target!;

    public void Wear(Equipment part)
    {
        m_Robot?.Destroy();
        m_Robot = new SceneObject("Robot", m_Stand.Object);
        var look = UserManager.I.GetUserRoboParam();
        look.Wear(part.EquipmentType, part.ModelId);
        RoboBuilder.Create(look, m_Robot.Transform, false);
    }

    protected override void OnFrame() =>
        m_Stand.LocalAngles = m_Stand.LocalAngles with { Y = m_Stand.LocalAngles.Y + Degrees * Clock.Delta };
}
