/*
 * Lists the pictures that the game asks for by a composed path: items, gifts, ornaments, robot
 * parts, faces, portraits, live thumbnails, ranking signs and tips. Files walks the tables and
 * passes each row to a helper that pairs its path with a drawing function. Most end in Thing,
 * Face, Dressed or Portrait, and the drawing waits until the file is read. Things without a
 * drawing of their own fall back on a parcel, and faces mostly on a robot. PerformerCards and
 * QuestPictures borrow Portrait and Colour from here.
 */
using System.Globalization;
using Brevant;
using Brevant.Net;
using Figures;
using Pictures;
using Pictures.Things;

namespace LocalServers.Assets.Recipes;

/// <summary>A picture for every row of the tables that the game shows with one, under the path that its record composes.</summary>
sealed class PictureRecipe : IRecipe
{
    /// <summary>
    /// Side lengths in pixels of an icon and of its small copy.
    /// </summary>
    const int Size = 160,
        SmallSize = 80;

    /// <summary>Fumi gives no lives, but waits in the town and talks on the way.</summary>
    static readonly Pelloma fumi = new()
    {
        PellomaId = 9,
        AccountName = "fumi",
        BgThemeColor = "E6EFD8",
    };

    /// <summary>
    /// The list is built at once, so the paths are composed and the tables read here, while the
    /// drawing functions are only stored. A row that its helper can't resolve therefore breaks the
    /// whole list and not just its own picture. Fumi is appended for portraits and emotions, but
    /// not for the live faces and figures.
    /// </summary>
    public IEnumerable<ContentFile> Files(ContentFolder content)
    {
        // The inner tables hold lists such as gifts, ornaments and robot parts, while performers,
        // lives and items are asked of the outer ones.
        var tables = content.Tables.Tables;
        return
        [
            .. Icons("ItemIcon/Gold", () => Items.Treasure()),
            .. content.Tables.Items.SelectMany(item => Icons(item.GetIconExternalPath(), Draw(item.Id, Items.Of))),
            .. content.Tables.ConsumableItems.SelectMany(item =>
                Icons(
                    IconPath(CommonItemType.ConsumableItem, item.ConsumableItemId),
                    Draw(item.ConsumableItemId, Items.Of)
                )
            ),
            .. content
                .Tables.ConsumableItems.Where(item =>
                    (ItemEffectType)item.ItemEffectType is ItemEffectType.Search or ItemEffectType.EnemyBoost
                )
                .SelectMany(WhileItWorks),
            // What the robot wears while an item works.
            Thing(
                $"{Equipment.GetEquipmentIconPath(EquipmentType.Eye)}.bundle/{RoboUsedItemDiffChecker.SearchBoostModelId}.png",
                Draw(4000003, Wear.OfRobot)
            ),
            Thing(
                $"{Equipment.GetEquipmentIconPath(EquipmentType.Backpack)}.bundle/{RoboUsedItemDiffChecker.EnemyBoostModelId}.png",
                Draw(6000004, Wear.OfRobot)
            ),
            .. tables.GiftItemList.SelectMany(gift => Icons(gift.GetIconExternalPath(), Draw(gift.Id, Gifts.Of))),
            .. tables.OrnamentItemList.SelectMany(ornament => Ornament(content, ornament)),
            .. tables.OrnamentItemSetList.SelectMany(set => OrnamentSet(content, set)),
            // All catalogues share one picture: some screens ask for it by the catalogue's number.
            .. content
                .Tables.Furnishings.Catalogues.Select(catalogue => $"{catalogue.MyRoomCatalogId}")
                .Append("Icon")
                .Select(name =>
                    Thing($"{IconPath(CommonItemType.MyRoomCatalog, 0)}.bundle/{name}.png", Furniture.Catalogue)
                ),
            Thing($"{CommonItem.GetTreasureGoldIconExternalPath()}.png", Items.Treasure),
            .. (
                (Equipment[])
                    [
                        .. tables.Legs,
                        .. tables.Accessories,
                        .. tables.Eyes,
                        .. tables.Mouths,
                        .. tables.Backpacks,
                        .. tables.Patterns,
                    ]
            ).Select(part =>
                Thing(
                    $"{Equipment.GetEquipmentIconPath(part.EquipmentType)}.bundle/{part.ModelId}.png",
                    Draw(part.ModelId, Wear.OfRobot)
                )
            ),
            .. Enum.GetValues<BoostType>()
                .Select(boost =>
                    Thing($"{new BoostCampaign { BoostType = boost }.GetIconPath()}.bundle/Icon.png", () =>
                        Signs.OfBoost((int)boost)
                    )
                ),
            .. content.Tables.Performers.Append(fumi).SelectMany(performer => Portraits(content, performer)),
            .. content.Tables.SideStories.Select(story => Teller(content, story.Episode)),
            .. content.Tables.Lives.Select(live => Thumbnail(content, live)),
            .. content.Tables.Performers.Append(fumi).SelectMany(Emotions),
            .. content.Tables.Performers.SelectMany(LiveFaces),
            .. content.Tables.Performers.SelectMany(Figures),
            .. Enum.GetValues<RankingType>()
                .SelectMany(type =>
                    Signs.Places.SelectMany(place =>
                        Icons(
                            string.Format(CultureInfo.InvariantCulture, UIRankingPlate.AssetPath, $"{type}{place}"),
                            () => Signs.OfRanking((int)type, place)
                        )
                    )
                ),
            .. tables.Tips.Select(tip =>
                ContentFile.Drawn(
                    $"{TipsController.AssetPath}{tip.AssetId}.bundle/{TipsController.ImageAssetName}.png",
                    typeof(Photo),
                    "",
                    () => Poster.Scene(Signs.OfTip(tip.AssetId) ?? Signs.Parcel((int)tip.Id), Kit.Sky)
                )
            ),
            ContentFile.Drawn($"{HomeLiveThumbnail.EndingThumb.AssetPath}.png", typeof(Photo), "", () =>
                Playbill.Live(0, [], null, Kit.Ink)
            ),
        ];
    }

    /// <summary>Falls back on a parcel for things without a drawing.</summary>
    static Func<Part[]> Draw(int id, Func<int, Part[]?> draw) => () => draw(id) ?? Signs.Parcel(id);

    /// <summary>
    /// The zero stands where Ornament passes the wearer, since consumables and catalogues belong to
    /// no performer.
    /// </summary>
    static string IconPath(CommonItemType type, int id) => CommonItem.GetItemIconExternalPath(type, id, 0);

    /// <summary>
    /// The parts are made inside the function, so naming a thing here costs no modelling.
    /// </summary>
    static ContentFile Thing(string path, Func<Part[]> draw) =>
        ContentFile.Made(path, typeof(Photo), () => Prints.Photo(draw(), Size));

    /// <summary>An item's icon in the two sizes in which it is asked for.</summary>
    static IEnumerable<ContentFile> Icons(string path, Func<Part[]> draw, string small = "IconSmall")
    {
        // The small icon is shrunk from the bytes of this one and not drawn anew, so both show the
        // same view.
        var icon = Thing($"{path}.bundle/Icon.png", draw);
        return
        [
            icon,
            ContentFile.Made($"{path}.bundle/{small}.png", typeof(Photo), () => Photo.Small(icon.Read(), SmallSize)),
        ];
    }

    /// <summary>Pictures of an item that works for a time: beside its clock, and on the screen that tells of it.</summary>
    static IEnumerable<ContentFile> WhileItWorks(ConsumableItem item) =>
        ((string[])["Icon_timer", "Detail_Image"]).Select(name =>
            Thing(
                $"{IconPath(CommonItemType.ConsumableItem, item.ConsumableItemId)}.bundle/{name}.png",
                Draw(item.ConsumableItemId, Items.Of)
            )
        );

    /// <summary>Pictures of an ornament for each performer who can wear it. Two records compose its path, each with its own number of leading zeros.</summary>
    static IEnumerable<ContentFile> Ornament(ContentFolder content, OrnamentItem ornament) =>
        from owner in Wearers(content, ornament.PellomaId)
        from path in (string[])
            [
                ornament.GetIconExternalPath(owner),
                CommonItem.GetItemIconExternalPath(CommonItemType.OrnamentItem, ornament.OrnamentItemId, owner),
            ]
        from file in ornament.OrnamentType == OrnamentType.Accessory
            ? Accessory(path, ornament.OrnamentItemId)
            : Dressed(path, owner, [ornament.OrnamentItemId], [])
        select file;

    /// <summary>
    /// A set is drawn as one figure wearing all its pieces, once for each performer who can wear
    /// it.
    /// </summary>
    static IEnumerable<ContentFile> OrnamentSet(ContentFolder content, OrnamentItemSet set)
    {
        // Pieces of the set's own type become costumes and the others hats. Each number in the set
        // must have its row in the ornament list, because the type is read from there without a
        // check.
        var parts = set.OrnamentItemIds.ToLookup(id =>
            content.Tables.Tables.OrnamentItemList.GetOrnament(id)!.OrnamentType == set.OrnamentType
        );
        // A lookup gives an empty sequence for a key it doesn't have, so a set made only of
        // costumes passes no hats.
        return Wearers(content, set.PellomaId)
            .SelectMany(owner => Dressed(set.GetIconExternalPath(owner), owner, [.. parts[true]], [.. parts[false]]));
    }

    /// <summary>
    /// Number 0 means that the ornament fits everyone in the table of performers, so it gets a
    /// picture for each of them. Any other number is the only wearer.
    /// </summary>
    static int[] Wearers(ContentFolder content, int performer) =>
        performer != 0 ? [performer] : [.. content.Tables.Performers.Select(one => one.PellomaId)];

    /// <summary>
    /// An accessory is shown alone and not on a figure, so its wearer changes only the path.
    /// </summary>
    static IEnumerable<ContentFile> Accessory(string path, int id)
    {
        var icon = Thing($"{path}.bundle/Icon.png", Draw(id, Wear.OfPerformer));
        // The copy shares the drawing function, so IconLarge has the same pixels as Icon, 160 and
        // no more.
        return [icon, icon with { Path = $"{path}.bundle/IconLarge.png" }];
    }

    /// <summary>
    /// Costumes and hats are kept apart because the small picture is cut with regard to the
    /// costumes only.
    /// </summary>
    static IEnumerable<ContentFile> Dressed(string path, int performer, int[] costumes, int[] hats)
    {
        // The path is a placeholder that both copies below replace. The data tells one outfit from
        // another: performer 2 in costume 11 with hat 12 gives "2 wears 11 12".
        var large = ContentFile.Made(
            "Figure.png",
            typeof(Photo),
            () => Catwalk.Picture(performer, costumes, hats),
            second: typeof(Solid),
            data: $"{performer} wears {string.Join(' ', costumes.Concat(hats))}"
        );
        // The small picture replaces the reader as well as the path: it reads the large one and
        // reduces that, so the figure is posed in one place only.
        return
        [
            large with
            {
                Path = $"{path}.bundle/IconLarge.png",
            },
            large with
            {
                Path = $"{path}.bundle/Icon.png",
                Read = () => Catwalk.Small(large.Read(), costumes, Size),
            },
        ];
    }

    /// <summary>
    /// One portrait for each type of icon. The type without a frame gets no ground colour, the
    /// others get the performer's own.
    /// </summary>
    static IEnumerable<ContentFile> Portraits(ContentFolder content, Pelloma performer) =>
        from type in Enum.GetValues<PellomaUtil.IconType>()
        select Portrait(
            content,
            performer,
            $"{PellomaUtil.GetIconPath(performer.PellomaId, type)}.png",
            type == PellomaUtil.IconType.NoFrame ? null : Colour(performer.BgThemeColor)
        );

    /// <summary>Who tells a small story, for the notice that he waits in the town.</summary>
    static ContentFile Teller(ContentFolder content, SideEpisode story)
    {
        // First throws when nobody in the table has this number, so whoever tells a side story
        // needs a row among the performers. The constant for Fumi isn't searched.
        var performer = content.Tables.Performers.First(one => one.PellomaId == story.PellomaId);
        return Portrait(
            content,
            performer,
            $"Textures/Mission/Episode/Thumbnail/Sub/{story.PellomaId}.bundle/{story.EpisodeNum}.png",
            Colour(performer.BgThemeColor)
        );
    }

    /// <summary>
    /// The emotion's number serves both the path and the mood of the face, so the game's values and
    /// the moods that Faces knows must keep the same numbering.
    /// </summary>
    static IEnumerable<ContentFile> Emotions(Pelloma performer) =>
        Enum.GetValues<PellomaEmotionType>()
            .Select(emotion =>
                Face(performer, PellomaUtil.GetEmotionPath(performer.PellomaId, (int)emotion), (int)emotion)
            );

    /// <summary>Her face as she looks over a ranking, asks how a live was, waits behind the curtain, and is sorry.</summary>
    static IEnumerable<ContentFile> LiveFaces(Pelloma performer)
    {
        // The curtain picture writes this number with two digits, so performer 3 is found under
        // live_bg_chr_03.
        var id = performer.PellomaId;
        return
        [
            Face(performer, PellomaUtil.GetTexturePath(id, "Live_Ranking_Chara"), Faces.Delighted),
            Face(performer, PellomaUtil.GetTexturePath(id, "liveReview_chara"), Faces.Delighted),
            Whole(performer, $"Textures/Live/Common/live_bg_chr_{id:D2}"),
            Face(performer, PellomaUtil.GetTexturePath(id, "LiveTroubleChara"), Faces.Sorry),
            Face(performer, PellomaUtil.GetTexturePath(id, "IconSad"), Faces.Sorry),
        ];
    }

    /// <summary>Her figure as she waves from her letters, and as she cheers for whoever has won a place among her fans.</summary>
    static IEnumerable<ContentFile> Figures(Pelloma performer)
    {
        var id = performer.PellomaId;
        return
        [
            Figure(id, UIAGiftMessageItem.CharaIconName, Catwalk.Waving),
            Figure(id, UILiveRankingRewardList.CharaObjectName, Catwalk.Cheering),
        ];
    }

    /// <summary>
    /// The pose comes in as a function of the performer's number, and is called only when the file
    /// is read.
    /// </summary>
    static ContentFile Figure(int performer, string name, Func<int, byte[]> draw) =>
        ContentFile.Made(
            $"{PellomaUtil.GetTexturePath(performer, name)}.png",
            typeof(Photo),
            () => draw(performer),
            second: typeof(Solid)
        );

    /// <summary>Her head with all her hair, for a large picture.</summary>
    static ContentFile Whole(Pelloma performer, string path) =>
        ContentFile.Made(
            $"{path}.png",
            typeof(Photo),
            () =>
            {
                // There is no robot to fall back on here, so Faces must know the performer. The
                // picture is released once its bytes are written as PNG.
                using var picture = Photo.Take(Faces.Of(performer.PellomaId)!, 420, new(0, .3f, 0), 1.16f);
                return Photo.Png(picture);
            },
            second: typeof(Solid),
            data: "whole"
        );

    /// <summary>
    /// A performer without a face of her own is shown as the robot, so the path exists for her all
    /// the same. The ground is null, which leaves the face without a colour behind it.
    /// </summary>
    static ContentFile Face(Pelloma performer, string path, int mood) =>
        ContentFile.Made(
            $"{path}.png",
            typeof(Photo),
            () => Poster.Face(Faces.Of(performer.PellomaId, mood) ?? Furniture.Robot(Kit.White, Kit.Blue), null),
            second: typeof(Solid)
        );

    /// <summary>The portrait that is shipped with the program, else one that is drawn from her figure.</summary>
    public static ContentFile Portrait(ContentFolder content, Pelloma performer, string path, uint? ground) =>
        content.BuiltIn($"Portraits/{performer.AccountName}.png", path)
        ?? ContentFile.Drawn(
            path,
            typeof(Photo),
            $"{performer.PellomaId} {ground} {ContentFile.SignOf(typeof(Solid))}",
            () => Poster.Face(Faces.Of(performer.PellomaId) ?? Furniture.Robot(Kit.White, Kit.Blue), ground)
        );

    /// <summary>The colour behind each performer, by her number: one that neither her hair nor her clothes have.</summary>
    static readonly uint[] s_Stages = [0x2F86E0, 0x6E5CCB, 0x2FA79B, 0xE0709A, 0x2F86E0, 0xE8623F, 0x2E9E6B, 0xE89A1C];

    public static ContentFile Thumbnail(ContentFolder content, LiveForUser live)
    {
        // The cast follows the order of the table, not that of the live's own list. It must not be
        // empty, as the remainder below would then divide by zero.
        Pelloma[] cast =
        [
            .. content.Tables.Performers.Where(performer => live.PellomaIds.Contains(performer.PellomaId)),
        ];
        // The live's number picks whose colour is used, so lives of the same cast vary. Live 7
        // with performers 1 and 5 takes index 7 % 2 = 1, which is performer 5, and 5 % 8 gives
        // E8623F. The second remainder keeps numbers of 8 and above inside the list.
        var colour = s_Stages[cast[live.Id % cast.Length].PellomaId % s_Stages.Length];
        // Looked up before the drawing function, because its name also goes into the text that
        // describes the picture.
        var thing = content.Tables.LivePictures[live.ThumbnailId];
        // The text names each input of the playbill, the number, colour, cast and thing, along
        // with the sign of the modelling code. An input added to the drawing belongs in it too.
        return ContentFile.Drawn(
            $"{new HomeLiveThumbnail { ThumbnailId = live.ThumbnailId }.AssetPath}.png",
            typeof(Photo),
            $"{live.Id} {colour:X} {string.Join(' ', live.PellomaIds)} {thing} {ContentFile.SignOf(typeof(Solid))}",
            () => Playbill.Live(live.Id, live.PellomaIds, Drawings.Of(thing), colour)
        );
    }

    /// <summary>
    /// Takes bare hex digits as the tables write them: "E6EFD8" becomes 0xE6EFD8. A leading # or 0x
    /// makes it throw.
    /// </summary>
    public static uint Colour(string hex) => uint.Parse(hex, NumberStyles.HexNumber, CultureInfo.InvariantCulture);
}
