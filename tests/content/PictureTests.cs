/*
 * Compares what the game's tables, enums and lists ask for with what the content folder can
 * deliver. Asked walks the tables and builds paths with the game's own helpers, and the first test
 * looks each one up among the recipes' files. Other tests follow the needs listed for lives, the
 * places of the story, and the drawing behind each table row. One test renders the album in small
 * and compares pictures within a list. Most tests collect all failures first, so that one run
 * names everything that is missing.
 */
using System.Text.Json.Nodes;
using Brevant;
using Brevant.Audio;
using Brevant.Net;
using LocalServers;
using LocalServers.Assets;
using LocalServers.Assets.Recipes;
using Pictures;
using Pictures.Things;

namespace Tests.Content;

/// <summary>Pictures that the game can ask the asset server for, found by the tables and lists from which it makes their paths.</summary>
public class PictureTests
{
    /// <summary>
    /// Shared by all tests of the class, which only read from it.
    /// </summary>
    static readonly ContentFolder Content = new(ServerSettings.FindContent());

    [Fact]
    public void Nothing_that_the_tables_lead_to_is_missing()
    {
        // Files are brought to the form in which the game asks: "a.bundle/b.png" becomes "a/b".
        // The set compares case exactly, unlike the test for lives below.
        HashSet<string> there =
        [
            .. Content
                .Files(AllRecipes.List)
                .Select(file => Path.ChangeExtension(file.Path.Replace(".bundle/", "/"), null)),
        ];
        // Several rows can lead to the same path, so Distinct keeps it from being reported twice.
        string[] missing = [.. Asked().Distinct().Where(path => !there.Contains(path))];
        Assert.True(missing.Length == 0, string.Join('\n', missing));
    }

    /// <summary>Nobody could enter a live whose games want something that isn't there.</summary>
    [Fact]
    public void Nothing_that_the_games_of_lives_need_is_missing()
    {
        // Extensions stay on here, because the search below adds a dot to the wanted path: "a/b"
        // is then met by "a/b.png" but not by "a/bc.png".
        string[] there = [.. Content.Files(AllRecipes.List).Select(file => file.Path)];
        // Each JSON file keeps its needs in the first entry of m_data. "Object" lists paths,
        // matched without regard to case; "Se" lists sounds, which must parse as SoundId.SE.
        // Either list may be absent and then counts as empty, but a file without m_data throws.
        string[] missing =
        [
            .. Directory
                .GetFiles(Path.Combine(ServerSettings.FindContent(), "bundles/Live/Common/AssetData.bundle"), "*.json")
                .Select(file => JsonNode.Parse(File.ReadAllText(file))!["m_data"]![0]!)
                .SelectMany(needed =>
                    (needed["Object"]?.AsArray() ?? [])
                        .Select(path => $"{path}")
                        .Where(path =>
                            !there.Any(one => one.StartsWith(path + ".", StringComparison.OrdinalIgnoreCase))
                        )
                        .Concat(
                            (needed["Se"]?.AsArray() ?? [])
                                .Select(sound => $"{sound}")
                                .Where(sound => !Enum.TryParse<SoundId.SE>(sound, out _))
                        )
                ),
        ];
        Assert.True(missing.Length == 0, string.Join('\n', missing));
    }

    [Fact]
    public void A_scene_of_the_story_finds_its_place()
    {
        // Only the extension is dropped here; a ".bundle" in a folder's name stays, unlike in the
        // first test.
        HashSet<string> there =
        [
            .. Content.Files(AllRecipes.List).Select(file => Path.ChangeExtension(file.Path, null)),
        ];
        // A known place still gets a picture when the hour asked for has none of its own: the
        // neighbour's door at night gives the day picture. An unknown place gives null, not some
        // other picture.
        Assert.Equal("Story/Places/StationEvening", StoryPlaces.Find("駅前", "evening"));
        Assert.Equal("Story/Places/NextDoorDay", StoryPlaces.Find("となりの戸口", "night"));
        Assert.Null(StoryPlaces.Find("月", "night"));
        Assert.All(StoryPlaces.All(), picture => Assert.Contains(picture.Path, there));
    }

    /// <summary>
    /// Yields paths without extension, one by one as the caller reads them, and may repeat some.
    /// Since names come from the game's helpers and constants, a changed format is followed here by
    /// itself. A new kind of picture needs a loop of its own, or its absence goes unnoticed.
    /// </summary>
    static IEnumerable<string> Asked()
    {
        var tables = Content.Tables.Tables;
        // Gold has no table, so it is added by hand with id 0.
        IEnumerable<(CommonItemType Type, int Id)> items =
        [
            (CommonItemType.Gold, 0),
            .. Content.Tables.Items.Select(item => (CommonItemType.Item, item.Id)),
            .. Content.Tables.ConsumableItems.Select(item => (CommonItemType.ConsumableItem, item.ConsumableItemId)),
            .. tables.GiftItemList.Select(gift => (CommonItemType.GiftItem, gift.Id)),
        ];
        foreach (var (type, id) in items)
        foreach (var size in (CommonItem.IconSizeType[])[CommonItem.IconSizeType.Small, CommonItem.IconSizeType.Normal])
            yield return $"{new CommonItem { Type = type, Id = id }.GetItemIconExternalPath()}/{CommonItem.GetItemIconName(type, id, size)}";
        // An ornament with PellomaId 0 fits everybody and is asked for once for each performer;
        // any other is asked for only with its owner. Each ornament leads to two folders, each set
        // to one.
        foreach (var performer in Content.Tables.Performers)
        foreach (
            var path in (string[])
                [
                    .. tables
                        .OrnamentItemList.Where(ornament =>
                            ornament.PellomaId is 0 || ornament.PellomaId == performer.PellomaId
                        )
                        .SelectMany(ornament =>
                            (string[])
                                [
                                    ornament.GetIconExternalPath(performer.PellomaId),
                                    CommonItem.GetItemIconExternalPath(
                                        CommonItemType.OrnamentItem,
                                        ornament.OrnamentItemId,
                                        performer.PellomaId
                                    ),
                                ]
                        ),
                    .. tables
                        .OrnamentItemSetList.Where(set => set.PellomaId is 0 || set.PellomaId == performer.PellomaId)
                        .Select(set => set.GetIconExternalPath(performer.PellomaId)),
                ]
        )
        {
            yield return $"{path}/Icon";
            yield return $"{path}/IconLarge";
        }
        // Legs are asked for in the normal size only, unlike the items above.
        foreach (var leg in tables.Legs)
            yield return $"{CommonItem.GetItemIconExternalPath(CommonItemType.Leg, leg.EquipmentId, 0)}/{CommonItem.GetItemIconName(CommonItemType.Leg, leg.EquipmentId, CommonItem.IconSizeType.Normal)}";
        // These parts share one path for each equipment type and are told apart by ModelId, not by
        // their own id.
        foreach (
            var part in (Equipment[])
                [.. tables.Accessories, .. tables.Eyes, .. tables.Mouths, .. tables.Backpacks, .. tables.Patterns]
        )
            yield return $"{Equipment.GetEquipmentIconPath(part.EquipmentType)}/{part.ModelId}";
        // A piece of furniture needs both its icon and the object that stands in the room.
        foreach (var piece in tables.MyRoomObjectList)
        {
            yield return new UserMyRoomObject { MyRoomObjectId = piece.MyRoomObjectId }.AssetPath;
            yield return $"Live/Track/Objects/MyRoom/{piece.MyRoomObjectId}";
        }
        foreach (var piece in tables.MyRoomDecorationList)
        {
            yield return CommonItem.GetItemIconExternalPath(
                CommonItemType.MyRoomDecoration,
                (int)piece.MyRoomDecorationId,
                0
            );
            yield return $"MyRoom/Decoration/Material/{piece.MyRoomDecorationId}";
        }
        foreach (var live in Content.Tables.Lives)
            yield return new HomeLiveThumbnail { ThumbnailId = live.ThumbnailId }.AssetPath;
        // Icons and emotions run over whole enums, so a new member asks for one more picture of
        // every performer.
        foreach (var performer in Content.Tables.Performers.Select(performer => performer.PellomaId))
        {
            yield return PellomaUtil.GetTexturePath(performer, "Profile_ActorBase");
            foreach (var type in Enum.GetValues<PellomaUtil.IconType>())
                yield return PellomaUtil.GetIconPath(performer, type);
            foreach (var emotion in Enum.GetValues<PellomaEmotionType>())
                yield return PellomaUtil.GetEmotionPath(performer, (int)emotion);
        }
        // A medal's name is the ranking type followed by the place, and fills the gap in the
        // plate's path.
        foreach (
            var medal in Enum.GetNames<RankingType>().SelectMany(type => Signs.Places.Select(place => $"{type}{place}"))
        )
        {
            yield return $"{string.Format(UIRankingPlate.AssetPath, medal)}/Icon";
            yield return $"{string.Format(UIRankingPlate.AssetPath, medal)}/IconSmall";
        }
        foreach (var tip in tables.Tips)
        {
            yield return $"{TipsController.AssetPath}{tip.AssetId}/{TipsController.ImageAssetName}";
            yield return $"{TipsController.AssetPath}{tip.AssetId}/{TipsController.DiscriptionAssetName}";
        }
        foreach (var boost in Enum.GetValues<BoostType>())
            yield return new BoostCampaign { BoostType = boost }.GetIconPath() + "/Icon";
        yield return CommonItem.GetTreasureGoldIconExternalPath();
        yield return HomeLiveThumbnail.EndingThumb.AssetPath;
        foreach (var catalogue in Content.Tables.Furnishings.Catalogues)
            yield return $"{CommonItem.GetItemIconExternalPath(CommonItemType.MyRoomCatalog, 0, 0)}/{catalogue.MyRoomCatalogId}";
        yield return ChatFormatList.AssetPath;
        foreach (
            var cover in (string[])
                [
                    TransitionManager.Transition_Name_MapBattle,
                    TransitionManager.Transition_Name_PellGatePink,
                    TransitionManager.Transition_Name_PellGateBlue,
                    TransitionManager.Transition_Name_PellGateGreen,
                ]
        )
            yield return TransitionManager.Trainsition_Path + cover;
        // GetNames sorts by value, so Skip(1) leaves out the member with the lowest one.
        foreach (var atlas in Enum.GetNames<AtlasType>().Skip(1))
            yield return $"Atlas/{atlas}/{atlas}";
        // Members at or below zero have no sound file; the others are found by their number, not
        // their name.
        foreach (var sound in Enum.GetValues<SoundId.SE>().Where(sound => sound > 0))
            yield return string.Format(SoundResourceHolder.SeAssetPathFormat, (int)sound);
        foreach (var music in Enum.GetValues<SoundId.BGM>().Where(music => music > 0))
            yield return string.Format(SoundResourceHolder.BgmAssetPathFormat, (int)music);
    }

    /// <summary>Pictures are compared at the small size that a player sees in a list.</summary>
    [Fact]
    public void No_two_things_of_a_list_look_the_same()
    {
        // The least sum of byte differences over a whole picture at which two count as different:
        // 11,999 is reported as alike, 12,000 passes.
        const int size = 20,
            least = 12_000;
        var all = Album
            .All()
            // The two sides of a duel differ by their colour alone.
            .Where(picture => !picture.Path.StartsWith("Duels/"))
            .AsParallel()
            .Select(picture =>
            {
                using var bitmap = Photo.Take(picture.Things, size);
                // The list is everything before the last slash, so a path without one would throw.
                // The bytes are read before the bitmap is disposed at the end of the lambda.
                return (List: picture.Path[..picture.Path.LastIndexOf('/')], picture.Path, Pixels: bitmap.Bytes);
            })
            .ToArray();
        // Without this, an album that came back nearly empty would pass, having nothing to
        // compare.
        Assert.True(all.Length > 200);
        // Only pictures of the same list are compared. The ordinal order of paths admits each pair
        // once and keeps a picture from meeting itself, whatever order the parallel work returned.
        string[] alike =
        [
            .. from a in all
            from b in all
            where a.List == b.List && string.CompareOrdinal(a.Path, b.Path) < 0
            let difference = a.Pixels.Zip(b.Pixels, (x, y) => Math.Abs(x - y)).Sum()
            where difference < least
            select $"{a.Path} and {b.Path}: {difference}",
        ];
        Assert.True(alike.Length == 0, string.Join('\n', alike));
    }

    /// <summary>A row that has just been added shows a parcel until somebody draws it.</summary>
    [Fact]
    public void Every_row_has_a_drawing_of_its_own()
    {
        var tables = Content.Tables.Tables;
        // Bodies are left out, as their models have a path format of their own and are checked
        // separately below.
        Equipment[] parts =
        [
            .. tables.Legs,
            .. tables.Accessories,
            .. tables.Eyes,
            .. tables.Mouths,
            .. tables.Backpacks,
            .. tables.Patterns,
        ];
        // Each source adds the names of rows for which a lookup finds nothing, so one row can
        // appear more than once. Gifts that fill the stage need an XML file besides their drawing.
        // Robot parts need a drawing and, except for patterns, a .glb model: legs are looked up
        // under the leg format, the rest under the accessory format. A tip needs both its sign and
        // a page with content.
        string[] missing =
        [
            .. Content.Tables.Items.Where(item => Items.Of(item.Id) is null).Select(item => item.Name),
            .. Content
                .Tables.ConsumableItems.Where(item => Items.Of(item.ConsumableItemId) is null)
                .Select(item => item.Name),
            .. tables.GiftItemList.Where(gift => Gifts.Of(gift.Id) is null).Select(gift => gift.Name),
            .. tables
                .GiftItemList.Where(gift =>
                    GiftRecipe.FillsStage(gift)
                    && !File.Exists(
                        Path.Combine(ServerSettings.FindContent(), $"bundles/Live/Track/Objects/Given/{gift.Id}.xml")
                    )
                )
                .Select(gift => gift.Name),
            .. tables
                .OrnamentItemList.Where(ornament => ornament.OrnamentType == OrnamentType.Accessory)
                .Where(ornament => Wear.OfPerformer(ornament.OrnamentItemId) is null)
                .Select(ornament => ornament.Name),
            .. tables
                .MyRoomObjectList.Where(piece => Furniture.Of((int)piece.MyRoomObjectId) is null)
                .Select(piece => piece.Name),
            .. tables
                .MyRoomDecorationList.Where(piece => !Patterns.Has((int)piece.MyRoomDecorationId))
                .Select(piece => piece.Name),
            .. parts.Where(part => Wear.OfRobot(part.ModelId) is null).Select(part => part.Name),
            .. tables
                .Bodies.Where(body =>
                    Content.BuiltIn(string.Format(RoboBuilder.MODEL_PATH_FORMAT_BODY, body.ModelId) + ".glb", "")
                        is null
                )
                .Select(body => body.Name),
            .. tables
                .Legs.Where(leg =>
                    Content.BuiltIn(string.Format(RoboBuilder.MODEL_PATH_FORMAT_LEG, leg.ModelId) + ".glb", "") is null
                )
                .Select(leg => leg.Name),
            .. parts
                .Where(part =>
                    part.EquipmentType is not (EquipmentType.Leg or EquipmentType.Pattern)
                    && Content.BuiltIn(
                        string.Format(RoboBuilder.MODEL_PATH_FORMAT_ACCESSORY, part.ModelId) + ".glb",
                        ""
                    )
                        is null
                )
                .Select(part => part.Name),
            .. Content
                .Tables.Lives.Where(live => Drawings.Find(Content.Tables.LivePictures[live.Id]) is null)
                .Select(live => live.Title),
            .. tables
                .Tips.Where(tip =>
                    Signs.OfTip(tip.AssetId) is null || !Content.Tables.Pages[$"tips/{tip.AssetId}"].Any()
                )
                .Select(tip => tip.AssetId),
            .. Content
                .Tables.Performers.Where(performer => Faces.Of(performer.PellomaId) is null)
                .Select(performer => performer.Name),
        ];
        Assert.True(missing.Length == 0, string.Join('\n', missing));
    }
}
