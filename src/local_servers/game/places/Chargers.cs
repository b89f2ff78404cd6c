using Brevant.Net;
using Country;

namespace LocalServers.Game;

/// <summary>Machines at the roadside that give a robot new strength, each once in its time.</summary>
static class Chargers
{
    public static RecoverySpot[] Around(Call call, Spot at, Taken taken) =>
        [
            .. Surroundings
                .Chargers.Around(at, call.Now)
                .Select(lying =>
                    Surroundings.Put(
                        new RecoverySpot
                        {
                            RecoverySpotId = lying.Id,
                            Name = "チャージスポット",
                            Seed = lying.Luck,
                            ActiveFlag = !taken.Has(lying),
                            ExpireAt = lying.Until,
                        },
                        lying
                    )
                ),
        ];

    /// <summary>Uses a machine. False when there is none, or when this player emptied it.</summary>
    public static bool Use(Call call, string? id) =>
        Surroundings.Chargers.Find(id, call.Now) is { } lying && Taken.Add(call, lying);
}
