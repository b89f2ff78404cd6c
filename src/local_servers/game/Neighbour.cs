using Brevant.Net;
using LocalServers.Tables;
using SkiaSharp;
using Svg.Skia;

namespace LocalServers.Game;

/// How the people of the town look to the player: each has a sign of his own and a robot that nobody else has.
static class Neighbour
{
    const int IconSize = 256;

    /// Colour types: pale ones for the shell, strong ones for all that stands out.
    static readonly int[] Pale = [1, 7, 10, 12, 13, 16, 18, 20, 22],
        Strong = [2, 3, 4, 5, 6];

    /// Ground and sign, from the game's icons.
    static readonly (string Ground, string Sign)[] Icons =
    [
        ("#FFC629", "star"),
        ("#2B7DE0", "fish"),
        ("#E8503A", "heart"),
        ("#178754", "sofa"),
        ("#8A6BD1", "note"),
        ("#2E4A8C", "train"),
        ("#E07A2B", "boot"),
        ("#3B8FD9", "bulb"),
        ("#C2478B", "shirt"),
        ("#5B8C2A", "compass"),
        ("#B8862B", "key"),
        ("#D9463B", "radio"),
        ("#1B9AA0", "camera"),
        ("#6B5BD1", "crown"),
        ("#3F9E58", "robot"),
        ("#D96A9A", "ticket"),
        ("#4A6FD1", "chest"),
        ("#A0572B", "letter"),
        ("#2BA07A", "bell"),
    ];

    public static string IconPath(int number) => $"{Pictures.Address}neighbour-{number}";

    /// None for what isn't a neighbour's.
    public static byte[]? DrawIcon(string contentFolder, string id)
    {
        if (!id.StartsWith("neighbour-") || !int.TryParse(id.AsSpan("neighbour-".Length), out var number) || number < 0)
            return null;
        var (ground, sign) = Icons[number % Icons.Length];
        using var icon = new SKSvg();
        icon.Load(Path.Combine(contentFolder, "built_in", "Icons", $"{sign}.svg"));
        using var surface = SKSurface.Create(new SKImageInfo(IconSize, IconSize));
        surface.Canvas.Clear(SKColor.Parse(ground));
        surface.Canvas.Translate(IconSize * .2f, IconSize * .2f);
        surface.Canvas.Scale(IconSize * .6f / icon.Picture!.CullRect.Width);
        surface.Canvas.DrawPicture(icon.Picture);
        using var picture = surface.Snapshot();
        return picture.Encode(SKEncodedImageFormat.Png, 100).ToArray();
    }

    /// Always the same for the same person.
    public static (UserCharacter Robot, UserEquipmentSet[] Parts) Robot(MasterData master, User neighbour)
    {
        var lot = new Random(neighbour.Name.Sum(letter => letter));
        var parts = Newcomer.Parts().ToArray();
        foreach (var part in parts)
            part.EquipmentId = master
                .PartsOf(part.EquipmentType)[lot.Next(master.PartsOf(part.EquipmentType).Length)]
                .EquipmentId;
        var robot = Newcomer.Robot(neighbour.Id);
        var (shell, trim, hands) = (lot.Next(Pale.Length), lot.Next(Strong.Length), 1 + lot.Next(Strong.Length - 1));
        var (first, second) = (Strong[trim], Strong[(trim + hands) % Strong.Length]);
        robot.Colors = [Pale[shell], first, 8, second, first, second];
        return (robot, parts);
    }
}
