namespace Brevant;

/// The user's robot as it is equipped now, standing where a template puts it.
public class UserRobot : Component
{
    protected override void OnCreated() => RoboBuilder.Create(UserManager.I.GetUserRoboParam(), Transform, false);
}
