namespace Brevant;

/// <summary>Shows one part of the map without the rest of the game, for developers. The arrow keys move the camera.</summary>
public abstract class MapTester : Component
{
    /// <summary>World units a second, and degrees.</summary>
    const float MoveSpeed = 9,
        AngleSpeed = 120,
        RobotScale = 2.2f;

    protected Camera m_Camera { get; private set; }
    protected Transform m_Robot { get; private set; }

    protected void MakeRobot(Vector3 place)
    {
        m_Robot = new SceneObject("Robot", Object).Transform;
        m_Robot.Position = place;
        m_Robot.LocalScale = new(RobotScale);
        RoboBuilder.Create(RoboBuildParam.CreateTutorialRoboBuildParam(), m_Robot, false);
        m_Camera = new SceneObject("Camera", Object).Add<Camera>();
        m_Camera.FieldOfView = 50;
    }

    /// <summary>Moves the camera with the arrows; with Shift it is ten times as fast.</summary>
    protected void Walk(Vector3 cameraPosition, Vector3 cameraAngle)
    {
        HideOthers();
        float turn = Axis(Key.Right, Key.Left),
            walk = Axis(Key.Up, Key.Down) * (Input.Held(Key.LeftShift) ? 10 : 1);
        m_Robot.Angles += new Vector3(0, turn * AngleSpeed * Clock.Delta, 0);
        m_Robot.Position = Step(m_Robot.Position + m_Robot.Forward * (walk * MoveSpeed * Clock.Delta));
        m_Camera.Transform.Position =
            m_Robot.Position + Vector3.Transform(cameraPosition, Rotations.FromAngles(m_Robot.Angles));
        m_Camera.Transform.Angles = cameraAngle + m_Robot.Angles;
    }

    /// <summary>Where a step to this place ends.</summary>
    protected virtual Vector3 Step(Vector3 place) => place;

    /// <summary>Switches all other cameras and lights off, whatever the game shows.</summary>
    protected void HideOthers()
    {
        foreach (var other in Camera.All.ToArray())
            other.Enabled = other == m_Camera;
        foreach (var other in SceneObject.FindAll<Light>())
            other.Enabled = other.Object.GetInParents<MapTester>() is not null;
    }

    static float Axis(Key more, Key less) => (Input.Held(more) ? 1 : 0) - (Input.Held(less) ? 1 : 0);
}
