using Brevant.Net;
using Country;

namespace LocalServers.Game;

/// <summary>Boxes that the player has fished up and not emptied: they stand on the shore until their time is over.</summary>
[Serializable]
class Ashore
{
    /// <summary>Units between a box and who has caught it.</summary>
    const double Room = 3.5;
    const int Sides = 8;

    public Treasure[] Boxes = [];

    public static IEnumerable<Treasure> Around(Call call, Spot at) =>
        Standing(call).Where(box => (box.LatLng.ToSpot() - at).Length < Scattering.Reach);

    static IEnumerable<Treasure> Standing(Call call) =>
        (call.Find<Ashore>()?.Boxes ?? []).Where(box =>
            box.ExpireAt > call.Now && !Game.Boxes.IsEmpty(call, box.UniqueId)
        );

    public static void Add(Call call, Treasure box) => call.Save(new Ashore { Boxes = [.. Standing(call), box] });

    /// <summary>A place a few steps away, as far from the water as there is one.</summary>
    public static Spot Beside(Spot at) =>
        Enumerable
            .Range(0, Sides)
            .Select(side => Math.Tau * side / Sides)
            .Select(angle => at + new Spot(Math.Cos(angle), Math.Sin(angle)) * Room)
            .MaxBy(place => (Land.IsOpen(place, 1), Land.Atlas.Ground.Dry(place)));
}
