/*
 * Maps the animation type carried by the fishing manager's event to one of the robot's immediate
 * fishing animations and plays it.
 */
using Quorix.SimpleEvent;
using Act = MapFishingManager.PlayerAnimType;

// What the robot does with a rod in its hand.
public partial class MapPlayerManager
{
    [EventHandler(MapFishingManager.Event.PlayAnim)]
    void PlayFishingAnim(MapFishingManager.PlayerAnimParam param)
    {
        var robot = m_MapChara!;
        // Picks a method without running it; a type with no arm of its own falls to the fishing
        // idle.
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
}
