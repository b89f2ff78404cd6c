/*
 * Puts together the FixedDataList that the client downloads. ReadTables reads some tables itself,
 * takes others from helpers such as LandCells, RobotParts and RoomShop, and calls the ornament
 * readers of the same class. It uses Transport, Furnishings and Items (through Materials), so
 * these must be set first. ReadQuests in turn needs the finished Tables, so the quests are read
 * after it.
 */
using Brevant.Net;
using LocalServers.Assets.Recipes;
using LocalServers.Performers;

namespace LocalServers.Tables;

/// <summary>The tables that the client downloads.</summary>
public sealed partial class MasterData
{
    public FixedDataList Tables { get; }
    public Furnishings Furnishings { get; }
    internal Transport Transport { get; }

    PrefectureInfo[] ReadPrefectures()
    {
        var table = Table("prefectures");
        var prefectures = table.Read<PrefectureInfo>();
        // The check goes one way: a name that LandCells knows must have a row, while the table may
        // have further rows. Names are compared exactly, so a different spelling counts as
        // lacking.
        foreach (var name in LandCells.Facts.Prefectures)
            if (!Array.Exists(prefectures, prefecture => prefecture.AreaName == name))
                throw table.Error($"lacks the prefecture {name}, where players may live");
        return prefectures;
    }

    FixedDataList ReadTables()
    {
        // Read once and kept, because the same array serves as PrefectureInfoList and gives the
        // local gifts their AreaType further down.
        var prefectures = ReadPrefectures();
        // Whoever won one of these would get nothing without its row.
        var gifts = Table("gifts")
            .With(Duel.Prizes.Values.SelectMany(prizes => prizes).Append(Game.LiveRewards.Firework))
            .Read<GiftItem>(GiftBook.Complete);
        // The four tables become one collection of parts, which Of then divides among the lists by
        // EquipmentType, keeping their order.
        var parts = RobotParts.Read(
            Table("robot_bodies"),
            Table("robot_arms"),
            Table("robot_legs"),
            Table("robot_parts")
        );
        Equipment[] Of(EquipmentType type) => [.. parts.Where(part => part.EquipmentType == type)];
        // The gifts go into the books by AreaNameJapanese: those without one get a page with no
        // area, the others are joined to the prefecture whose AreaName is the same. The join needs
        // equal spelling in both tables, as a name without a partner yields no page.
        return new FixedDataList
        {
            MasterHex5List = LandCells.All,
            AllowedMasterHex5List = LandCells.All,
            // the list must have a cell, and nobody comes to this one
            RestrictedMasterHex6List = [new() { Code = "0_0", EndAt = LandCells.Forever }],
            Fields = Table("fields")
                .Read<Field>(
                    (field, row) =>
                    {
                        // The highest region drawn is still allowed: if RegionsDrawn were 8,
                        // FieldId 8 would pass and 9 would throw. Draw the ground and raise that
                        // number before adding a field.
                        if (field.FieldId > GroundRecipe.RegionsDrawn)
                            throw row.ErrorIn("FieldId", "for which nobody has drawn the ground");
                    }
                ),
            Tips = Table("tips").Read<Tip>(),
            PrefectureInfoList = prefectures,
            Cities = Transport.Cities,
            Heliports = Transport.Heliports,
            StationCityIds = Array.ConvertAll(Transport.Stations, city => city.Id),
            StationRoutes = Transport.Routes,
            Facilities = Table("facilities").Read<Facility>((shop, _) => shop.ModelId = (int)shop.FacilityType),
            OrnamentItemList = ReadOrnaments(),
            OrnamentItemSetList = ReadOrnamentSets(),
            MyRoomList = RoomShop.Rooms,
            MyRoomObjectList = Furnishings.Pieces,
            MyRoomDecorationList = Furnishings.Decorations,
            MyRoomThemeList = Furnishings.Themes,
            MyRoomShopItemList = RoomShop.Articles(Furnishings, Materials),
            MyRoomShopItemCategoryInfoList = Table("furniture_categories").Read<MyRoomShopItemCategoryInfo>(),
            EquipmentInfoList = RobotParts.Kinds,
            Bodies = Of(EquipmentType.Body),
            Legs = Of(EquipmentType.Leg),
            Accessories = Of(EquipmentType.Accessory),
            Eyes = Of(EquipmentType.Eye),
            Mouths = Of(EquipmentType.Mouth),
            Backpacks = Of(EquipmentType.Backpack),
            Patterns = Of(EquipmentType.Pattern),
            GiftItemList = gifts,
            GiftItemBookList =
            [
                .. gifts.Where(gift => gift.AreaNameJapanese == "").Select(gift => GiftBook.Page(gift, null)),
            ],
            LocalGiftItemBookList =
            [
                .. from gift in gifts
                join prefecture in prefectures on gift.AreaNameJapanese equals prefecture.AreaName
                select GiftBook.Page(gift, prefecture.AreaType),
            ],
        };
    }
}
