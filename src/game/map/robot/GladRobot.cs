namespace Brevant;

/// <summary>The player's robot is glad of what he has won.</summary>
public class GladRobot : MapCustomRenderCharaCameraController
{
    /// <summary>The middle of the picture, from his hands in the air down to his belt.</summary>
    const float Height = 1.95f;
    static readonly Vector3 s_Camera = new(.6f, .1f, 5.6f);

    protected override void OnFirstFrame()
    {
        var robot = UserManager.I.GetUserRoboParam();
        // with the motions of the walk
        robot.IsCreateEffect = true;
        Show(robot, built =>
        {
            built.Object.Get<Animator>()!.SetTrigger(MapCharaPartsController.PARAMETER_NAME_QUESTRESULT);
            return (Height, s_Camera);
        });
    }
}
