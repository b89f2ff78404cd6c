using Brevant.Live.Service;
using Brevant.Realtime.FieldBattle;

namespace LocalServers.Partner.Snow;

/// What viewers give during the fight reaches the side that needs it more: a warm drink for the performer, or a jacket for whoever of the others is worst off.
sealed class SnowGifts
{
    const int Drink = 350,
        Jacket = 1;

    readonly Dictionary<(string User, SyncMain.eScoreType Type), int> given = [];

    /// Turns a gift into help. Tells what it has become; null when one side is out.
    public SyncMain.eScoreType? Give()
    {
        var alive = SnowSides.Alive;
        if (
            alive.Find(one => one.IsActor()) is not { } actor
            || alive.Where(one => !one.IsActor()).MinBy(one => one.Hp) is not { } other
        )
            return null;
        var (to, type, amount) =
            actor.Hp <= other.Hp
                ? (actor, SyncMain.eScoreType.GiftItemGetAddHP, Drink)
                : (other, SyncMain.eScoreType.GiftItemGetBulletproof, Jacket);
        given[(to.UserID, type)] = given.GetValueOrDefault((to.UserID, type)) + amount;
        return type;
    }

    /// Tells all that was given until now. Each listener keeps what he gets.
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
