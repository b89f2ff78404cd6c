/*
 * Answers the two ways a fishing try can end: the fish is pulled out, or it gets away. Both spend
 * one use of the rod and send one new fish for the water. A pull then takes one of two paths:
 * `Fight`, when an awaited opponent or a lucky roll puts an enemy on the hook, or `Box`, which
 * unpacks a chest into the bag. One `Dice`, seeded from the time of the call, is handed on by
 * reference, so that each roll continues the same sequence.
 */
using Brevant.Net;
using Country;

namespace LocalServers.Game;

/// <summary>What is on the hook: a box out of the water, or somebody who has swallowed a gift.</summary>
static class FishingRules
{
    /// <summary>
    /// Starts the id of whatever a catch creates; the tick count of the call follows it.
    /// </summary>
    const string FishSign = "fish-";
    public const int FirstRod = 4000118;

    /// <summary>Share of the catches that fight, by the size of the shadow.</summary>
    static readonly double[] FightShare = [.3, .4, .5];

    /// <summary>Kinds of enemies that bite, each once the story has introduced it.</summary>
    static readonly string[] Fighters = ["スネカジキ", "ユウウツボ"];

    /// <summary>How many boxes' worth of things a catch contains, by the size of the shadow.</summary>
    static readonly (int Fewest, int Most)[] Things = [(1, 1), (1, 3), (3, 4)];

    /// <summary>The fish in the water around the robot.</summary>
    static readonly FishSpawnInfo[] Swimming =
    [
        Fish(FishShadowSize.Small, 4),
        Fish(FishShadowSize.Medium, 3),
        Fish(FishShadowSize.Large, 2),
    ];

    static FishSpawnInfo Fish(FishShadowSize size, int amount) => new() { FishShadowSize = size, Amount = amount };

    /// <summary>
    /// Hands out the one shared array, so a caller that changed an entry would change it for
    /// everybody.
    /// </summary>
    public static FishSpawnInfo[] Around() => Swimming;

    public static void AddTo(Rules rules)
    {
        rules.Add<FishingPullRequest, FishingPullResponse>(Pull);
        rules.Add<FishingFailRequest, FishingFailResponse>(
            (call, request, answer) =>
            {
                // A lost fish wears the rod as much as a caught one. `Rod` runs first, so
                // something that isn't a rod is refused before a use is taken.
                Use(call, Rod(call, request.UserConsumableItemId));
                var dice = new Dice((uint)call.Now.Ticks);
                // `Next` rolls 0 to 2 and adds 1, because the shadow sizes count from 1 while the
                // tables here count from 0.
                answer.FishSpawnInfoList = [Next(ref dice)];
            }
        );
    }

    /// <summary>
    /// `ItemRules.Held` refuses what isn't in the bag. The pattern then refuses both an item of
    /// another effect and one whose kind the master data doesn't know, since null doesn't match it.
    /// </summary>
    static UserConsumableItem Rod(Call call, string id)
    {
        var rod = ItemRules.Held(call, id);
        return call.Master.FindConsumable(rod.ConsumableItemId) is { ItemEffectType: (int)ItemEffectType.Fishing }
            ? rod
            : throw new Refusal(ErrorType.Notification, "それでは、つれません。");
    }

    static void Use(Call call, UserConsumableItem rod)
    {
        // `Spend` discards a rod at its last use, so a rod that can't be found afterwards has just
        // broken. One with a negative use count is never spent and so never breaks.
        ItemRules.Spend(call, rod);
        if (call.Find<UserConsumableItem>(rod.UserConsumableItemId) is null)
            Talks.Tell(call, MapGeneralTalkType.FirstBreakRod);
    }

    /// <summary>The fish that comes in place of a caught one.</summary>
    static FishSpawnInfo Next(ref Dice dice) => Fish((FishShadowSize)(1 + dice.Next(Things.Length)), 1);

    static void Pull(Call call, FishingPullRequest request, FishingPullResponse answer)
    {
        // The size comes from the client and becomes a table index below. It is checked before the
        // rod is used, so an undefined size costs nothing.
        if (!Enum.IsDefined(request.FishShadowSize))
            throw new Refusal(ErrorType.Notification, "魚は、にげてしまいました。");
        Use(call, Rod(call, request.UserConsumableItemId));
        var dice = new Dice((uint)call.Now.Ticks);
        answer.FishSpawnInfoList = [Next(ref dice)];
        Deeds.Report(call, Deed.CatchFish, request.FishShadowSize.ToString());
        var size = (int)request.FishShadowSize - 1;
        // An opponent awaited in the water goes before any chance, even when no kind of fighter is
        // known yet.
        var awaited = Opponents.InWater(call, ref dice);
        // With nobody left in this list the chance isn't rolled at all, and the catch is a box.
        // With a large shadow and a known fighter, index 2 gives a share of .5, so a roll below .5
        // means a fight.
        string[] fighters = [.. Fighters.Except(Story.StillUnknown(call))];
        answer.FishingResult =
            awaited is not null ? Fight(call, request, awaited)
            : fighters.Length > 0 && dice.Next() < FightShare[size]
                ? Fight(call, request, Opponents.OfKind(call, fighters[dice.Next(fighters.Length)], ref dice))
            : Box(call, request, ref dice);
    }

    static FishingResult Fight(Call call, FishingPullRequest request, Enemy enemy)
    {
        // The battle and the place shown to the client carry the same id, which ties the one to
        // the other.
        var id = $"{FishSign}{call.Now.Ticks}";
        RunningBattle.Begin(call, id, call.Master.Numbers.ShootingTimeCommon, [enemy]);
        return new FishingResult
        {
            Enemies = [enemy],
            SpawnLocation = new SpawnLocation
            {
                UniqueId = id,
                SpawnRarity = request.FishShadowSize == FishShadowSize.Large ? SpawnRarity.Silver : SpawnRarity.None,
                AppearanceType = SpawnLocationAppearanceType.Default,
                Latitude = request.CharacterLatitude,
                Longitude = request.CharacterLongitude,
                AppearStartAt = call.Now.Date,
                AppearEndAt = call.Now.Date,
                ExpireAt = call.Now.AddHours(1),
            },
        };
    }

    static FishingResult Box(Call call, FishingPullRequest request, ref Dice dice)
    {
        var (fewest, most) = Things[(int)request.FishShadowSize - 1];
        var place = request.FishShadowSize == FishShadowSize.Large ? FindPlace.LargeCatch : FindPlace.Catch;
        // The 1 added inside the roll makes the upper bound reachable: a medium catch gives 1 + (0
        // to 2), so 1 to 3 things, and a large one 3 + (0 or 1).
        var items = new CommonItem[fewest + dice.Next(most - fewest + 1)];
        for (var i = 0; i < items.Length; i++)
            items[i] = Finds.Choose(call, place, new Dice(dice.Bits()));
        // `given` is what the player received, and `left` is what remains in the box. Both go into
        // the answer.
        var (given, left) = Boxes.Unpack(call, Boxes.Together(items), [], []);
        Deeds.Report(call, Deed.OpenTreasure, request.FishShadowSize == FishShadowSize.Large ? "Gold" : "");
        var id = $"{FishSign}{call.Now.Ticks}";
        // What is left is kept under the id that the box gets below, so the two must stay equal.
        Boxes.Keep(call, id, left);
        // The box is placed beside the robot by `Ashore`, which works in spots; hence the
        // conversion from degrees and back.
        var (latitude, longitude) = Globe.ToDegrees(
            Ashore.Beside(Globe.ToSpot(request.CharacterLatitude, request.CharacterLongitude))
        );
        var box = new Treasure
        {
            UniqueId = id,
            Name = "水びたしの箱",
            TreasureAppearanceType =
                request.FishShadowSize == FishShadowSize.Large
                    ? TreasureAppearanceType.Gold
                    : TreasureAppearanceType.Normal,
            Latitude = latitude,
            Longitude = longitude,
            OpenedFlag = true,
            AppearStartAt = call.Now.Date,
            AppearEndAt = call.Now.Date,
            ExpireAt = call.Now.AddHours(1),
        };
        // Only a box that still holds something is put ashore. An emptied one exists just in the
        // answer.
        if (left.Length > 0)
            Ashore.Add(call, box);
        return new FishingResult
        {
            Treasure = box,
            TreasureDropItems = given,
            TreasureUnacquiredDropItems = left,
        };
    }
}
