/*
 * Answers the fishing events with motions of the robot. Each type of animation picks one motion,
 * which starts at once, and the end of the fishing state puts the robot back to idle.
 */
using Quorix.SimpleEvent;
using Act = MapFishingManager.PlayerAnimType;

/// <summary>The robot's motions while it fishes.</summary>
sealed class MapPlayerFishing(MapPlayerManager player, MapPlayerParam map) : MapPlayerAspect(player, map)
{
    [EventHandler(MapFishingManager.Event.PlayAnim)]
    void PlayFishingAnim(MapFishingManager.PlayerAnimParam param)
    {
        var robot = Chara;
        // The switch only picks the motion, and `play` starts it below. A type without a case gets
        // the fishing idle, so no value makes the switch throw.
        Action play = param.AnimType switch
        {
            Act.Throw => robot.PlayFishingThrowImmidiate,
            Act.Stay => robot.PlayFishingStayImmidiate,
            Act.Hit => robot.PlayFishingBiteImmidiate,
            Act.Success => robot.PlayFishingSuccessImmidiate,
            Act.Fail => robot.PlayFishingFailImmidiate,
            Act.Cancel => robot.PlayFishingCancelImmidiate,
            _ => robot.PlayFishingIdleImmidiate,
        };
        play();
    }

    [EventHandler(MapStateMainFishing.ReceiveEvent.EndState)]
    void EndFishing() => Chara.PlayIdleImmidiate();
}
