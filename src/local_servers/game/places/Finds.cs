using Brevant.Net;
using Country;

namespace LocalServers.Game;

/// <summary>Where something can be found, as `finds.csv` calls it.</summary>
enum FindPlace
{
    Roadside,
    Shore,
    Tree,
    Signal,
    Box,
    GoldBox,
    Dungeon,
    Catch,
    LargeCatch,
}

/// <summary>What the player finds on his way, by `finds.csv`: the greater its share, the oftener a thing comes.</summary>
static class Finds
{
    const double ShoreWidth = 150;

    static readonly (Scattering Scattering, MapItemAppearanceType Type)[] Things =
    [
        (Surroundings.Things, MapItemAppearanceType.Default),
        (Surroundings.Trees, MapItemAppearanceType.Tree),
        (Surroundings.Signals, MapItemAppearanceType.TrafficLight),
    ];

    /// <summary>What lies around a place and the user hasn't taken yet.</summary>
    public static Brevant.Net.MapItem[] Around(Call call, Spot at, Taken taken) =>
        [
            .. from kind in Things
            from lying in kind.Scattering.Around(at, call.Now)
            where !taken.Has(lying)
            select Put(call, lying, PlaceOf(lying, kind.Type), kind.Type),
        ];

    public static Brevant.Net.MapItem Put(Call call, Lying lying, FindPlace place, MapItemAppearanceType type)
    {
        var found = Choose(call, place, lying.Dice);
        return Surroundings.Put(
            new Brevant.Net.MapItem
            {
                UniqueId = lying.Id,
                AppearanceType = type,
                ExpireAt = lying.Until,
                Items = [new ItemSet { ItemId = (uint)found.Id, Amount = (uint)found.Amount }],
            },
            lying
        );
    }

    /// <summary>Takes a thing that the client has picked up; it says so with its next movement report. Things that are gone or were taken before give nothing.</summary>
    public static void Take(Call call, string id)
    {
        foreach (var (scattering, type) in Things)
            if (scattering.Find(id, call.Now) is { } lying && Taken.Add(call, lying))
            {
                var found = Choose(call, PlaceOf(lying, type), lying.Dice);
                call.Give(found);
                Deeds.Report(call, Deed.PickUp, type == MapItemAppearanceType.Default ? 1 : found.Amount, $"{type}");
            }
    }

    static FindPlace PlaceOf(Lying thing, MapItemAppearanceType type) =>
        type switch
        {
            MapItemAppearanceType.Tree => FindPlace.Tree,
            MapItemAppearanceType.TrafficLight => FindPlace.Signal,
            _ => Land.Atlas.Ground.DryFromAfar(thing.At) < ShoreWidth ? FindPlace.Shore : FindPlace.Roadside,
        };

    public static CommonItem Choose(Call call, FindPlace place, Dice dice)
    {
        var finds = call.Master.Finds[place].ToArray();
        var left = dice.Next() * finds.Sum(find => find.Share);
        var chosen = 0;
        while ((left -= finds[chosen].Share) >= 0 && chosen + 1 < finds.Length)
            chosen++;
        var item = finds[chosen].Item;
        return CommonItem.Of(item.Type, item.Id, Campaigns.Boost(call, BoostType.MapItemNum, item.Amount));
    }
}
