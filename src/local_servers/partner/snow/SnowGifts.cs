using Brevant.Live.Service;
using Brevant.Realtime.FieldBattle;

namespace LocalServers.Partner.Snow;

/// <summary>What viewers give during the fight reaches the side that needs it more: a warm drink for the performer, or a jacket for whoever of the others is worst off and has none. Where all have one it is a drink, too.</summary>
sealed class SnowGifts
{
    const int Drink = 350,
        Jacket = 1;

    readonly Dictionary<(string User, SyncMain.eScoreType Type), int> given = [];

    /// <summary>Turns a gift into help for the weaker side. True when the performer gets it; null when one side is out.</summary>
    public bool? Give()
    {
        var alive = SnowSides.Alive;
        var others = alive.Where(one => !one.IsActor()).OrderBy(one => one.Hp).ToArray();
        if (alive.Find(one => one.IsActor()) is not { } actor || others is not [var weakest, ..])
            return null;
        var isForActor = actor.Hp <= weakest.Hp;
        var (to, type, amount) =
            !isForActor && Array.Find(others, one => !one.WearsJacket()) is { } cold
                ? (cold, SyncMain.eScoreType.GiftItemGetBulletproof, Jacket)
                : (isForActor ? actor : weakest, SyncMain.eScoreType.GiftItemGetAddHP, Drink);
        given[(to.UserID, type)] = given.GetValueOrDefault((to.UserID, type)) + amount;
        return isForActor;
    }

    /// <summary>All gifts until now. It is a new object each time, since listeners keep what they get.</summary>
    public FieldBattleSyncPlayerScoresSetParam Tell() =>
        new()
        {
            scores =
            [
                .. given.Select(one => new FieldBattleSyncPlayerScore
                {
                    UserID = one.Key.User,
                    ScoreType = (int)one.Key.Type,
                    ScoreValue = one.Value,
                }),
            ],
        };
}
