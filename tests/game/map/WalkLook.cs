using Brevant;
using Desktop;

namespace Tests.Game.Maps;

/// What a player has before him while he walks, whatever came up in between.
static class WalkLook
{
    /// Degrees.
    const float View = 46;

    static readonly string[] s_Buttons = ["m_PauseButton", "m_HelpButton", "m_CustomButton", "m_MiniMapButton"];

    /// Its battery, which indoors isn't used, the compass, the speed, the stick and the radar.
    static readonly string[] s_Remote = ["[charge]", "[needle]", "km/h", "[stick]", "[radar]"];

    /// Of a kind that has nothing to show in the town: whatever holds news up keeps it waiting.
    public static void SendNews() =>
        SceneObject
            .FindAny<MapManager>()!
            .Dispatcher.Dispatch(
                NoticeController.ReceiveEvent.Open,
                new NoticeController.Param(NoticeController.Type.LoginBonus, null)
            );

    /// What isn't as it should be.
    public static string Missing()
    {
        var map = SceneObject.FindAny<MapManager>()!;
        var robot = map.PlayerManager;
        var seen = map.MainCamera.WorldToViewport(robot.PlayerPos + Vector3.UnitY);
        var blocked = SceneObject
            .FindAll<Button>()
            .Find(button => s_Buttons.Contains(button.Object.Name) && !Reach.CanPress(button));
        var music = SoundManager.I.IsBgmPlaying() ? SoundManager.I.GetBgmId() : SoundId.BGM.None;
        var remote = ScreenText.Read(SceneObject.FindAny<UIMapMain>()!.Object);
        var isOutside = robot.GetCondition() == MapPlayerManager.Condition.MAP;
        return map.MainCamera.FieldOfView != View ? $"the usual view, it has {map.MainCamera.FieldOfView} degrees"
            : robot.Robot!.Object.GetAllInChildren<Renderer>().Count == 0 ? "the robot, which is hidden"
            : seen is not { X: > .3f and < .7f, Y: > .1f and < .8f, Z: > 0 }
                ? $"the robot in the middle, it is at {seen}"
            : SceneObject.FindAny<MapPlayerNavi>() is null ? "the arrows around the robot"
            : isOutside && music is not (SoundId.BGM.None or SoundId.BGM.MapRadioTalkBGM)
                ? $"the quiet street, {music} plays"
            : isOutside && SceneObject.FindByName("LabelRoot") is not { Active: true } ? "the names of the streets"
            : SceneObject.FindAny<MapUI3DManager>()!.Object.Children.Any(root => !root.Active)
                ? "what hangs over places"
            : isOutside && Hidden(map) is { } hidden ? $"the {hidden.Path}, which is hidden"
            : OutGameUIManager.I.IsShowingNoticeUI ? "an end of the news that wait"
            : blocked is not null ? $"a way to press {blocked.Object.Name} in place of {Reach.Under(blocked)}"
            : s_Remote.Skip(isOutside ? 0 : 1).FirstOrDefault(part => !remote.Contains(part)) is { } part
                ? $"the remote control's {part}"
            : "";
    }

    /// What stands and walks along the way lies below these, kind by kind, and comes back after each battle, screen and visit.
    static SceneObject? Hidden(MapManager map) =>
        new[] { map.PoiManager.Object, map.EntityManager.Object }
            .SelectMany(places => places.Children.ToArray())
            .SelectMany(kind => kind.Children.ToArray().Where(root => root.Name == "Root").Append(kind))
            .FirstOrDefault(part => !part.Active);
}
