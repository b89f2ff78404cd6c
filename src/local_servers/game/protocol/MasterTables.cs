/*
 * Packs the master data once, when the object is made, into one ready answer for each table type.
 * The constructor builds the bodies first, then takes a digest of each for the summaries and one
 * digest over them together for the version. After that nothing is computed again, and `Find` just
 * hands out bytes. `Requests` sends those bytes and compares the version with the one that a
 * client names.
 */
using System.Security.Cryptography;
using Brevant.Net;

namespace LocalServers.Game;

/// <summary>The master tables as clients download them, each with its digest. The version changes with any of them.</summary>
sealed class MasterTables
{
    /// <summary>
    /// The arrays handed out by `Find` are these very ones, not copies. Whoever writes to one would
    /// spoil later answers and leave its digest wrong.
    /// </summary>
    readonly Dictionary<FixedDataType, byte[]> bodies;

    public int Version { get; }
    public FixedDataSummary[] Summaries { get; }

    public MasterTables(FixedDataList all)
    {
        // Goes through the values of the enum, so `Only` needs a case for each: a type without one
        // makes the constructor throw.
        bodies = Enum.GetValues<FixedDataType>()
            .ToDictionary(
                type => type,
                type => Wire.Pack(new FixedDataLoadResponse { FixedDataList = Only(type, all) })
            );
        // The digest covers the packed answer, not the bare table, so a change in how `Wire` packs
        // alters it too.
        Summaries =
        [
            .. bodies.Select(table => new FixedDataSummary
            {
                Type = table.Key,
                Hash = Convert.ToHexStringLower(SHA256.HashData(table.Value)),
            }),
        ];
        // The first four bytes of the digest become an int, and the mask clears its sign:
        // 0xFFFFFFFF gives 0x7FFFFFFF, so the version is never negative.
        Version =
            BitConverter.ToInt32(SHA256.HashData(bodies.Values.SelectMany(body => body).ToArray())) & int.MaxValue;
    }

    /// <summary>A whole answer, ready to be sent.</summary>
    public byte[]? Find(FixedDataType type) => bodies.GetValueOrDefault(type);

    /// <summary>
    /// Sets the lists of one type and leaves the rest of the record as new. The lists are shared
    /// with `all`, not copied. The three lists of `MasterHex` travel together, so a change in one
    /// gives the three a new digest.
    /// </summary>
    static FixedDataList Only(FixedDataType type, FixedDataList all) =>
        type switch
        {
            FixedDataType.Tip => new() { Tips = all.Tips },
            FixedDataType.Prefecture => new() { PrefectureInfoList = all.PrefectureInfoList },
            FixedDataType.City => new() { Cities = all.Cities },
            FixedDataType.StationRoute => new() { StationRoutes = all.StationRoutes },
            FixedDataType.Facility => new() { Facilities = all.Facilities },
            FixedDataType.Field => new() { Fields = all.Fields },
            FixedDataType.Environment => new() { Environments = all.Environments },
            FixedDataType.MasterHex => new()
            {
                MasterHex3List = all.MasterHex3List,
                MasterHex4List = all.MasterHex4List,
                MasterHex5List = all.MasterHex5List,
            },
            FixedDataType.AllowedMasterHex => new() { AllowedMasterHex5List = all.AllowedMasterHex5List },
            FixedDataType.RestrictedMasterHex => new() { RestrictedMasterHex6List = all.RestrictedMasterHex6List },
            FixedDataType.Heliport => new() { Heliports = all.Heliports },
            FixedDataType.StationCitSyId => new() { StationCityIds = all.StationCityIds },
            FixedDataType.OrnamentItem => new() { OrnamentItemList = all.OrnamentItemList },
            FixedDataType.OrnamentItemSet => new() { OrnamentItemSetList = all.OrnamentItemSetList },
            FixedDataType.MyRoom => new() { MyRoomList = all.MyRoomList },
            FixedDataType.MyRoomObject => new() { MyRoomObjectList = all.MyRoomObjectList },
            FixedDataType.MyRoomDecoration => new() { MyRoomDecorationList = all.MyRoomDecorationList },
            FixedDataType.MyRoomTheme => new() { MyRoomThemeList = all.MyRoomThemeList },
            FixedDataType.MyRoomShopItem => new() { MyRoomShopItemList = all.MyRoomShopItemList },
            FixedDataType.MyRoomShopItemCategoryInfo => new()
            {
                MyRoomShopItemCategoryInfoList = all.MyRoomShopItemCategoryInfoList,
            },
            FixedDataType.EquipmentInfo => new() { EquipmentInfoList = all.EquipmentInfoList },
            FixedDataType.Body => new() { Bodies = all.Bodies },
            FixedDataType.Leg => new() { Legs = all.Legs },
            FixedDataType.Accessory => new() { Accessories = all.Accessories },
            FixedDataType.Eye => new() { Eyes = all.Eyes },
            FixedDataType.Mouth => new() { Mouths = all.Mouths },
            FixedDataType.Backpack => new() { Backpacks = all.Backpacks },
            FixedDataType.Pattern => new() { Patterns = all.Patterns },
            FixedDataType.GiftItem => new() { GiftItemList = all.GiftItemList },
            FixedDataType.GiftItemBook => new() { GiftItemBookList = all.GiftItemBookList },
            FixedDataType.LocalGiftItemBook => new() { LocalGiftItemBookList = all.LocalGiftItemBookList },
            _ => throw new ArgumentOutOfRangeException(nameof(type)),
        };
}
