using Brevant.Net;
using Country;

namespace LocalServers.Game;

/// <summary>Where the enemies stand. One who was beaten stays away until another comes in his place.</summary>
static class Enemies
{
    const double TreeShare = .1,
        NightShare = .2;

    /// <summary>Units between two enemies for a player whom the story leads somewhere: one on the way is an adventure, the next one at once is in his way.</summary>
    const double RoomOnWay = 400;

    /// <summary>The enemies of each day, and those who come when they are called.</summary>
    static readonly Scattering[] Kinds = [Surroundings.Enemies, Surroundings.Called];

    public static readonly TimeSpan Nightfall = TimeSpan.FromHours(18),
        Dawn = TimeSpan.FromHours(5);

    public static SpawnLocation[] Around(Call call, Spot at, Taken taken)
    {
        var isOnWay = StoryWay.LeadsSomewhere(call) && !IsCalling(call);
        return
        [
            .. Giants.Around(call),
            .. from kind in IsCalling(call) ? Kinds : Kinds[..1]
            from lying in Surroundings.BesideDoors(call, kind, at)
            where !taken.Has(lying) && !(isOnWay && IsCrowded(lying, call.Now))
            select Stand(call, lying),
            .. DayAfter.Around(call, at, taken),
            .. StoryRow.Waiting(call) is { } row ? [row] : Array.Empty<SpawnLocation>(),
        ];
    }

    /// <summary>True if another enemy near by takes precedence, so that only one of a group stays, and the same one from wherever it is asked.</summary>
    static bool IsCrowded(Lying enemy, DateTime now) =>
        Surroundings.Enemies.Around(enemy.At, now, RoomOnWay).Any(other => other.Luck > enemy.Luck);

    /// <summary>Whether the player has used something that draws more enemies.</summary>
    static bool IsCalling(Call call) => call.Find<UserMapAttribute>()?.EnemyBoostEndAt > call.Now;

    static Lying? Locate(string id, DateTime now) =>
        Kinds.Select(kind => kind.Find(id, now)).FirstOrDefault(lying => lying is not null);

    /// <summary>The enemy with this id; null when he has been beaten or is gone.</summary>
    public static SpawnLocation? Find(Call call, string? id) =>
        id is null ? null
        : Giants.IsGiant(id) ? Giants.Find(call, id)
        : DayAfter.Is(id) ? DayAfter.Waiting(call, Taken.Of(call))
        : StoryRow.Is(id) ? StoryRow.Waiting(call)
        : Locate(id, call.Now) is { } lying && !Taken.Of(call).Has(lying) ? Stand(call, lying)
        : null;

    /// <summary>Removes a beaten enemy for this player. Giants disappear with their quests instead.</summary>
    public static void Remove(Call call, string id)
    {
        if (DayAfter.Is(id))
            DayAfter.Remove(call, id);
        else if (!Giants.IsGiant(id) && Locate(id, call.Now) is { } lying)
            Taken.Add(call, lying);
    }

    static SpawnLocation Stand(Call call, Lying lying)
    {
        var now = call.Now;
        var dice = lying.Dice;
        bool isInTree = dice.Next() < TreeShare,
            isOfNight = dice.Next() < NightShare,
            isBoss = dice.Next() < Bosses.Share && Bosses.AreAbout(call);
        return Surroundings.Put(
            new SpawnLocation
            {
                UniqueId = lying.Id,
                ExpireAt = lying.Until,
                AppearanceType =
                    isBoss ? SpawnLocationAppearanceType.Boss
                    : isInTree ? SpawnLocationAppearanceType.Tree
                    : SpawnLocationAppearanceType.Default,
                SpawnRarity = dice.Next() switch
                {
                    < .01 => SpawnRarity.Rainbow,
                    < .04 => SpawnRarity.Gold,
                    < .1 => SpawnRarity.Silver,
                    < .25 => SpawnRarity.Green,
                    _ => SpawnRarity.None,
                },
                // the same hour twice is the whole day
                AppearStartAt = now.Date + (isOfNight ? Nightfall : default),
                AppearEndAt = now.Date + (isOfNight ? Dawn : default),
            },
            lying
        );
    }
}
