using Brevant;
using Brevant.Net;
using Desktop;

namespace Tests.Game.Maps;

/// <summary>Checks what a player sees while he walks, whatever came up in between.</summary>
static class WalkLook
{
    /// <summary>The main camera's field of view, in degrees.</summary>
    const float View = 46;

    static readonly string[] s_Buttons = ["m_PauseButton", "m_HelpButton", "m_CustomButton", "m_MiniMapButton"];

    /// <summary>Parts of the remote control: the battery, which isn't used indoors, the compass, which may stand upside down, the speed, the stick and the radar.</summary>
    static readonly string[] s_Remote = ["[charge]", "[needle", "km/h", "[stick]", "[radar]"];

    public static bool IsOutside =>
        SceneObject.FindAny<MapManager>()!.PlayerManager.GetCondition() == MapPlayerManager.Condition.MAP;

    /// <summary>Sends news of a kind that shows nothing in the town. If something wrongly holds news back, these keep waiting.</summary>
    public static void SendNews() =>
        SceneObject
            .FindAny<MapManager>()!
            .Dispatcher.Dispatch(
                NoticeController.ReceiveEvent.Open,
                new NoticeController.Param(NoticeController.Type.LoginBonus, null)
            );

    /// <summary>Names what isn't as it should be; empty when all is well.</summary>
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
            : OddOnRadar(map) is { } odd ? $"the radar with {odd}"
            : OddStrength(robot) is { } strength ? strength
            : isOutside ? Lent.Missing(frameRate: 30, MainMixer.Snapshot.Map)
            : "";
    }

    /// <summary>A group of things along the way that is still hidden. Each battle, screen and visit must show them again.</summary>
    static SceneObject? Hidden(MapManager map) =>
        new[] { map.PoiManager.Object, map.EntityManager.Object }
            .SelectMany(places => places.Children.ToArray())
            .SelectMany(kind => kind.Children.ToArray().Where(root => root.Name == "Root").Append(kind))
            .FirstOrDefault(part => !part.Active);

    /// <summary>Names a thing that the radar shows in a wrong direction or distance.</summary>
    static string? OddOnRadar(MapManager map)
    {
        const float rim = .95f,
            off = .05f;
        var condition = map.PlayerManager.GetCondition();
        var disc = SceneObject.FindAny<UIMapObjectRader>()!.Object.Find("m_RaderRoot/m_IconRoot")!;
        if (disc.Active == (condition == MapPlayerManager.Condition.FACILITY))
            return disc.Active ? "signs indoors" : "no signs";
        if (!disc.Active)
            return null;
        var far =
            condition == MapPlayerManager.Condition.DUNGEON
                ? MasterDataManager.I.GetTmpDataFromKey("DungeonRaderAreaRadius")
                : MasterDataManager.I.GetTmpDataFromKey("RaderAreaRadius") * GoogleMapManager.MapScale_x;
        var (right, robot) = (map.MainCamera.Transform.Right, map.PlayerManager.PlayerPos);
        var ahead = Vector3.Cross(right, Vector3.UnitY);
        var shown = SceneObject
            .FindAll<UIMapObjectRaderIcon>()
            .ConvertAll(icon => icon.Transform.Position - disc.Transform.Position);
        var unit = disc.Get<Box>()!.Size.X / 2 * disc.Transform.WorldScale.X;
        foreach (
            var thing in SceneObject.FindAll<Component>().OfType<IMapRaderObject>().Where(thing => thing.IsOnRader)
        )
        {
            var way = thing.RaderPosition - robot;
            var place = new Vector2(Vector3.Dot(way, right), Vector3.Dot(way, ahead)) / far;
            if (
                place.Length() < rim
                && !shown.Exists(icon => Vector2.Distance(new Vector2(icon.X, icon.Y) / unit, place) < off)
            )
                return $"{thing} at {place}, it has {string.Join(", ", shown.Select(icon => icon / unit))}";
        }
        return null;
    }

    /// <summary>Worn legs and a weak battery must be shown, and only then.</summary>
    static string? OddStrength(MapPlayerManager robot)
    {
        var (strength, legs) = (robot.PlayerStamina, UserManager.I.GetCurrentUserEquipment(EquipmentType.Leg)!);
        var whole =
            legs.EquipmentId == MapPlayerLegDurabilityController.DEFAULT_LEG_EQUIPMENT_ID
                ? 0
                : legs.Equipment()!.Durability;
        var isWorn = whole > 0 && legs.Durability < strength.DangerRate.Value * whole;
        var smoke = robot.Robot!.Object.GetAllInChildren<RoboDamageLegEffectController>();
        var isTired = strength.Amount < strength.DangerRate.Value * strength.Limit;
        return smoke.Count > 0 != isWorn ? $"legs that {(isWorn ? "smoke" : "don't smoke")}"
            : robot.Chara!.GetTired() != isTired ? $"a robot that {(isTired ? "hangs its head" : "stands upright")}"
            : null;
    }
}
