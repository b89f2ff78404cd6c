using Brevant;
using Desktop;

namespace Tests.Game.Maps;

/// What a player has before him while he walks, whatever came up in between.
static class WalkLook
{
    /// Degrees.
    const float View = 46;

    static readonly string[] s_Buttons = ["m_PauseButton", "m_HelpButton", "m_CustomButton", "m_MiniMapButton"];

    /// What isn't as it should be.
    public static string Missing()
    {
        var map = SceneObject.FindAny<MapManager>()!;
        var robot = map.PlayerManager;
        var seen = map.MainCamera.WorldToViewport(robot.PlayerPos + Vector3.UnitY);
        var blocked = SceneObject
            .FindAll<Button>()
            .Find(button => s_Buttons.Contains(button.Object.Name) && !Reach.CanPress(button));
        return map.MainCamera.FieldOfView != View ? $"the usual view, it has {map.MainCamera.FieldOfView} degrees"
            : robot.Robot!.Object.GetAllInChildren<Renderer>().Count == 0 ? "the robot, which is hidden"
            : seen is not { X: > .3f and < .7f, Y: > .1f and < .8f, Z: > 0 }
                ? $"the robot in the middle, it is at {seen}"
            : blocked is not null ? $"a way to press {blocked.Object.Name}"
            : !ScreenText.Read(SceneObject.FindAny<UIMapMain>()!.Object).Contains("km/h") ? "the remote control"
            : "";
    }
}
