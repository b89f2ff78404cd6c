using Brevant.Net;
using Figures;
using global::Pictures.Things;
using LocalServers.Assets;
using LocalServers.Tables;

namespace LocalServers.Game;

/// <summary>How the people of the town look to the player: each has a face of his own and a robot that nobody else has.</summary>
static class Neighbour
{
    /// <summary>Colour types: pale ones for the shell, strong ones for all that stands out.</summary>
    static readonly int[] Pale = [1, 7, 10, 12, 13, 16, 18, 20, 22],
        Strong = [2, 3, 4, 5, 6];

    public static string IconPath(int number) => Pictures.PathOf($"neighbour-{number}");

    /// <summary>A neighbour's icon; null when the id is nobody's. Whoever sees one first waits a moment.</summary>
    public static byte[]? DrawIcon(string id) =>
        id.StartsWith("neighbour-") && int.TryParse(id.AsSpan("neighbour-".Length), out var number) && number >= 0
            ? MadeFiles.Get(
                $"{id}.png",
                ContentFile.SignOf(typeof(Townsfolk)) + ContentFile.SignOf(typeof(Solid)),
                () => Townsfolk.Portrait(number)
            )
            : null;

    /// <summary>The robot is always the same for the same person.</summary>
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
