/*
 * Draws the pictures of the neighbouring classes and lists each with a path such as
 * `Items/1000001`. `All` joins numbered families, which go through `Known`, with tables whose keys
 * become the last part of the path. Ranges are given by first and last id and may have gaps.
 */
using Pictures.Things;

[assembly: System.Runtime.CompilerServices.InternalsVisibleTo("LocalServers")]
[assembly: System.Runtime.CompilerServices.InternalsVisibleTo("Tests")]

namespace Pictures;

/// <summary>Everything there is a picture of, for sheets to look at.</summary>
static class Album
{
    /// <summary>
    /// The list is filled at once, so a call draws all the pictures even if only one is wanted.
    /// Wear for robots has twenty ids in each million, from 2000001 to 2000020 up to 7000001 to
    /// 7000020, and each mood of the faces has its own folder.
    /// </summary>
    public static IEnumerable<(string Path, Part[] Things)> All() =>
        [
            .. Known("Items", 1000001, 1000020, Items.Of),
            .. Known("Items", 2000004, 2000004, Items.Of),
            .. Known("Items", 4000001, 4000130, Items.Of),
            .. Known("Items", 7000001, 7000001, Items.Of),
            .. Known("Items", 11000001, 11000001, Items.Of),
            .. Known("Items", 13000001, 13000001, Items.Of),
            .. Known("Items", 14000001, 14000001, Items.Of),
            .. Known("Gifts", 3000001, 3000100, Gifts.Of),
            .. Known("Furniture", 1000001, 1000200, id => Furniture.Of(id)),
            .. Games.Pictures.Select(thing => ($"Games/Pictures/{thing.Key}", thing.Value())),
            .. Games.Signs.Select(thing => ($"Games/Signs/{thing.Key}", thing.Value())),
            .. GameRules.Pictures.Select(thing => ($"Games/Rules/{thing.Key}", thing.Value())),
            .. Games.Models.Select(thing => ($"Games/Models/{thing.Key}", thing.Value())),
            .. Duels.Pictures.Select(thing => ($"Duels/Pictures/{thing.Key}", thing.Value())),
            .. Duels.Signs.Select(thing => ($"Duels/Signs/{thing.Key}", thing.Value())),
            .. Duels.Models.Select(thing => ($"Duels/Models/{thing.Key}", thing.Value())),
            .. Props.All.Values.Select(thing => ($"Props/{thing.File}", thing.Make())),
            .. SnowFight.Pictures.Select(thing => ($"SnowFight/Pictures/{thing.Key}", thing.Value())),
            .. Known("Wear", 1, 20, Wear.OfPerformer),
            .. Many(2, 7).SelectMany(kind => Known("Wear", kind * 1000000 + 1, kind * 1000000 + 20, Wear.OfRobot)),
            .. Many(1, 8).SelectMany(mood => Known($"Faces/{mood}", 1, 8, id => Faces.Of(id, mood))),
            .. Known("Townsfolk", 0, 18, Townsfolk.Of),
            ("Townsfolk/PostBox", Townsfolk.PostBox()),
            .. Many(1, 15)
                .SelectMany(type =>
                    Signs.Places.Select(place => ($"Rankings/{type}/{place}", Signs.OfRanking(type, place)))
                ),
        ];

    /// <summary>
    /// Both ends count: 2 to 7 gives six numbers, and a `last` one below `first` gives none.
    /// </summary>
    static IEnumerable<int> Many(int first, int last) => Enumerable.Range(first, last - first + 1);

    /// <summary>
    /// A null from `draw` means there is no picture under that id; it is left out, so a range may
    /// be wider than what exists.
    /// </summary>
    static IEnumerable<(string, Part[])> Known(string group, int first, int last, Func<int, Part[]?> draw) =>
        Many(first, last)
            .Select(id => (Path: $"{group}/{id}", Things: draw(id)))
            .Where(picture => picture.Things is not null)
            .Select(picture => (picture.Path, picture.Things!));
}
