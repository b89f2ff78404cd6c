namespace Brevant;

/// <summary>The player's robot is glad of what he has won.</summary>
public class GladRobot : MapCustomRenderCharaCameraController
{
    /// <summary>The middle of the picture, from his hands in the air down to his belt.</summary>
    const float Height = 2;
    const string Dance = "Dance";
    static readonly Vector3 s_Camera = new(.6f, .1f, 4.5f);

    protected override void OnFirstFrame()
    {
        var robot = UserManager.I.GetUserRoboParam();
        // with the motions of the walk
        robot.IsCreateEffect = true;
        Show(robot, built =>
        {
            built.Object.Get<Animator>()!.Play(Dance);
            return (Height, s_Camera);
        });
    }
}
