using Brevant;
using Tests.Game.Maps;

namespace Tests.Game;

/// <summary>Takes trains and helicopters, wherever they go. `pass` lets time pass.</summary>
sealed class Travelling(Player player, Random dice, Pressing pressing, Action<float> pass)
{
    /// <summary>Buttons on the way into the air or onto a train.</summary>
    static readonly string[] s_Steps = ["うけとる", "駅をひらく", "やった", "駅にはいる", "乗る", "空をとぶ", "飛ぶ"];

    const int Patience = 40,
        Purse = 1000;

    static MapManager Map => SceneObject.FindAny<MapManager>()!;

    /// <summary>Leaves from the nearest station or heliport, if he could walk there. `carry` brings him near.</summary>
    public void SetOut(Action<string, LatLng> carry, Func<bool> canWalk)
    {
        var (here, flies) = (Map.PlayerManager.PlayerPosToLatLng, dice.Next(2) == 0);
        var gates = flies
            ? MasterDataManager.I.Heliports!.Select(one => one.LatLng)
            : MasterDataManager.I.Cities!.Where(city => city.IsCity).Select(city => city.LatLng);
        var nearest = gates.MinBy(gate => MapMathUtil.CalculateDistanceSqr(here, gate));
        if (!FarWay.IsWalk(here, nearest))
            return;
        carry(flies ? "a heliport" : "a station", nearest);
        Component? gate = flies ? SceneObject.FindAny<MapHeliport>() : SceneObject.FindAny<MapStation>();
        if (gate is null || !canWalk())
            return;
        player.SetCoins(Purse);
        if (!flies)
            Follower.GoBefore(player, gate, 20);
        Follower.GoBefore(player, gate, flies ? 0 : 5);
        for (var tries = 0; tries < Patience && SceneObject.FindAny<MapManager>() is not null; tries++, pass(.7f))
        {
            var step = Buttons.All().Find(one => s_Steps.Any(Buttons.NameOf(one).Contains));
            // On the map of all rails he looks around first.
            if (step is not null && dice.Next(2) == 0)
                pressing.Press(step);
            else if (!canWalk())
                pressing.PressAny();
            if (!FarWay.IsWalk(here, Map.PlayerManager.PlayerPosToLatLng))
                return;
        }
    }
}
