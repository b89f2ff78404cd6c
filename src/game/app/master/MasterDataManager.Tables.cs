/*
 * Serves the game's tables to other code and looks up single records in them. Each list property
 * reads through to `m_FixedData` whenever it is asked, so its answer changes once loading is done
 * or `SetupFixedData` swaps the object. Gifts and ornaments have a second source, which
 * `SetOpeningLiveData` stores. The finders scan their array from the front and keep no index, so
 * looking up many records costs one scan for each. Items, performers, lives and shop categories
 * are searched in properties that the login fills instead.
 */
using Brevant.Net;

namespace Brevant;

/// <summary>The tables from files, and methods that find a record. They return the first that fits, or null.</summary>
public partial class MasterDataManager
{
    /// <summary>Data for the opening lives, which run before the tables are loaded.</summary>
    record OpeningLiveData(GiftItem[] GiftList, OrnamentItem[] OrnamentList, OrnamentItemSet[] OrnamentSetList);

    /// <summary>
    /// Stays set after the tables are loaded and is then merely hidden by them, because the
    /// properties below ask `m_FixedData` first. It serves again when `SetupFixedData` puts in a
    /// new object whose tables are still null.
    /// </summary>
    OpeningLiveData? m_OpeningLiveData;

    /// <summary>
    /// The second source counts when `m_FixedData` is null and also when it exists but its table is
    /// null. An empty loaded table isn't null, so it wins and there are no gifts.
    /// </summary>
    public GiftItem[]? GiftList => m_FixedData?.GiftItemList ?? m_OpeningLiveData?.GiftList;
    public OrnamentItem[]? OrnamentList => m_FixedData?.OrnamentItemList ?? m_OpeningLiveData?.OrnamentList;
    public OrnamentItemSet[]? OrnamentSetList => m_FixedData?.OrnamentItemSetList ?? m_OpeningLiveData?.OrnamentSetList;
    /// <summary>
    /// Books have no second source: this can be null even while `GiftList` already has gifts.
    /// </summary>
    public GiftItemBook[]? BookList => m_FixedData?.GiftItemBookList;
    public GiftItemBook[]? LocalBookList => m_FixedData?.LocalGiftItemBookList;
    /// <summary>
    /// Builds a new array at each read, so keep the result rather than read it in a loop. Local
    /// books come after the others. When `m_FixedData` exists but neither table does, the result is
    /// empty, not null, so a non-null result doesn't prove that the books are loaded.
    /// </summary>
    public GiftItemBook[]? AllBookList => m_FixedData is null ? null : [.. BookList ?? [], .. LocalBookList ?? []];
    public EquipmentInfo[]? EquipmentInfoList => m_FixedData?.EquipmentInfoList;
    public Equipment[]? EquipmentBodyList => m_FixedData?.Bodies;
    public Equipment[]? EquipmentEyeList => m_FixedData?.Eyes;
    public Equipment[]? EquipmentMouthList => m_FixedData?.Mouths;
    public Equipment[]? EquipmentAccessoryList => m_FixedData?.Accessories;
    public Equipment[]? EquipmentBackpackList => m_FixedData?.Backpacks;
    public Equipment[]? EquipmentLegList => m_FixedData?.Legs;
    public Equipment[]? EquipmentPatternList => m_FixedData?.Patterns;
    public MyRoom[]? MyRoomList => m_FixedData?.MyRoomList;
    public MyRoomObject[]? MyRoomObjectList => m_FixedData?.MyRoomObjectList;
    public MyRoomDecoration[]? MyRoomDecorationList => m_FixedData?.MyRoomDecorationList;
    public MyRoomTheme[]? MyRoomThemeList => m_FixedData?.MyRoomThemeList;
    public MyRoomShopItem[]? MyRoomShopItemList => m_FixedData?.MyRoomShopItemList;
    public MyRoomShopItemCategoryInfo[]? MyRoomShopItemCategoryInfoList => m_FixedData?.MyRoomShopItemCategoryInfoList;
    public StationRoute[]? StationRoutes => m_FixedData?.StationRoutes;
    public Facility[]? FacilityList => m_FixedData?.Facilities;
    public Field[]? Fields => m_FixedData?.Fields;
    public City[]? Cities => m_FixedData?.Cities;
    public int[]? StationCityIds => m_FixedData?.StationCityIds;
    public Heliport[]? Heliports => m_FixedData?.Heliports;

    public void SetOpeningLiveData(
        GiftItem[] giftList,
        OrnamentItem[] ornamentItemList,
        OrnamentItemSet[] ornamentItemSetList,
        LiveShopItemCategoryInfo[] liveShopItemCategoryInfoList
    )
    {
        m_OpeningLiveData = new OpeningLiveData(giftList, ornamentItemList, ornamentItemSetList);
        // Goes into the same property that `SetLoginData` fills, so the login replaces these
        // categories, whereas the three tables above are kept apart in their own record.
        LiveShopInfoList = liveShopItemCategoryInfoList;
    }

    public MyRoomObject? FindMyRoomObject(uint id) =>
        MyRoomObjectList?.FirstOrDefault(thing => thing.MyRoomObjectId == id);

    public MyRoomDecoration? FindMyRoomDecoration(uint id) =>
        MyRoomDecorationList?.FirstOrDefault(decoration => decoration.MyRoomDecorationId == id);

    public MyRoomTheme? FindMyRoomTheme(int id) => MyRoomThemeList?.FirstOrDefault(theme => theme.MyRoomThemeId == id);

    public Pelloma? FindPelloma(int id) => Pellomas?.FirstOrDefault(pelloma => pelloma.PellomaId == id);

    /// <summary>
    /// Keeps the order of `ids`, but `OfType` drops the nulls of unknown ones, so places needn't
    /// match: ids 5, 99, 7 without a performer 99 give two entries, with 7 at index 1. An id given
    /// twice gives its performer twice. Without the table the result is empty, not null.
    /// </summary>
    public Pelloma[] FindPellomas(int[] ids) => [.. ids.Select(FindPelloma).OfType<Pelloma>()];

    public Item? FindItem(int id) => ItemList?.FirstOrDefault(item => item.Id == id);

    public ConsumableItem? FindConsumableItem(int id) =>
        ConsumableItemList?.FirstOrDefault(item => item.ConsumableItemId == id);

    /// <summary>
    /// The table holds the effect as a number, hence the cast. If several items share an effect,
    /// their order in the table decides.
    /// </summary>
    public ConsumableItem? FindConsumableItem(ItemEffectType type) =>
        ConsumableItemList?.FirstOrDefault(item => item.ItemEffectType == (int)type);

    public GiftItem? FindGiftItem(int id) => GiftList?.FirstOrDefault(gift => gift.Id == id);

    public OrnamentItem? FindOrnamentItem(int id) =>
        OrnamentList?.FirstOrDefault(ornament => ornament.OrnamentItemId == id);

    public OrnamentItemSet? FindOrnamentItemSet(int id) =>
        OrnamentSetList?.FirstOrDefault(set => set.OrnamentItemSetId == id);

    public GiftItemBook? FindBookItemByBookId(int bookId) =>
        BookList?.FirstOrDefault(book => book.GiftItemBookId == bookId);

    /// <summary>
    /// Searches the same table as `FindBookItemByBookId`, but by gift. Local books aren't included;
    /// `FindLocalBookItemByGiftId` looks there.
    /// </summary>
    public GiftItemBook? FindBookItemByGiftId(int giftId) =>
        BookList?.FirstOrDefault(book => book.GiftItemId == giftId);

    public GiftItemBook? FindLocalBookItemByGiftId(int giftId) =>
        LocalBookList?.FirstOrDefault(book => book.GiftItemId == giftId);

    public UserParameterInfo? FindUserParamter(UserParameterType type) =>
        UserParameterInfoList?.FirstOrDefault(info => info.UserParameterType == type);

    /// <summary>
    /// The second null check is for the time when `m_FixedData` exists but this table hasn't
    /// arrived.
    /// </summary>
    public PrefectureInfo? FindPrefecture(AreaType type) =>
        m_FixedData?.PrefectureInfoList?.FirstOrDefault(prefecture => prefecture.AreaType == type);

    public Facility? FindFacility(int facilityID) =>
        FacilityList?.FirstOrDefault(facility => facility.FacilityId == facilityID);

    /// <summary>
    /// `GetStationCities` uses this as its converter, so the null for an unknown id ends up in that
    /// array.
    /// </summary>
    public City? FindCity(int cityId) => Cities?.FirstOrDefault(city => city.Id == cityId);

    /// <summary>
    /// Takes the transportation's id as a city's id, so it fits only a transportation whose id is
    /// one.
    /// </summary>
    public City? FindStationCityFromTransportation(Transportation transportation) =>
        FindCity(transportation.TransportationId);

    public Heliport? FindHeliport(int heliportId) => Heliports?.FirstOrDefault(heliport => heliport.Id == heliportId);

    public LiveForUser? FindLive(int liveId) => Lives?.FirstOrDefault(live => live.Id == liveId);

    public LiveShopItemCategoryInfo? GetLiveShopInfo(int categoryId) =>
        LiveShopInfoList?.FirstOrDefault(info => info.LiveShopItemCategoryId == categoryId);

    /// <summary>
    /// Chooses the table for the two finders below. A type without a case gives null, just as a
    /// table that hasn't arrived does, so callers can't tell the two apart. A new equipment type
    /// needs a case here, or those finders find nothing for it.
    /// </summary>
    public Equipment[]? FindEquipments(EquipmentType type) =>
        type switch
        {
            EquipmentType.Body => EquipmentBodyList,
            EquipmentType.Leg => EquipmentLegList,
            EquipmentType.Accessory => EquipmentAccessoryList,
            EquipmentType.Eye => EquipmentEyeList,
            EquipmentType.Mouth => EquipmentMouthList,
            EquipmentType.Backpack => EquipmentBackpackList,
            EquipmentType.Pattern => EquipmentPatternList,
            _ => null,
        };

    /// <summary>
    /// Only the table of `type` is searched, so the id of a body isn't looked for among the bodies
    /// when the type says legs.
    /// </summary>
    public Equipment? FindEquipment(EquipmentType type, int equipmentId) =>
        FindEquipments(type)?.FirstOrDefault(equipment => equipment.EquipmentId == equipmentId);

    public Equipment? FindEquipmentByModelId(EquipmentType type, int modelId) =>
        FindEquipments(type)?.FirstOrDefault(equipment => equipment.ModelId == modelId);

    public EquipmentInfo? FindEquipmentInfo(EquipmentType type) =>
        EquipmentInfoList?.FirstOrDefault(info => info.EquipmentType == type);

    /// <summary>Colour numbers count from 1.</summary>
    public int GetDefaultColor(int colorNum) => DefaultColors![colorNum - 1];

    /// <summary>Returns whether these are the default eyes of a body. True while there are no tables.</summary>
    public bool IsDefaultBodyEye(int modelId) =>
        EquipmentEyeList?.Any(eye => eye.ModelId == modelId && eye.DefaultBodyFlag) ?? true;

    /// <summary>
    /// Comparing with true turns the null of a missing table into false, so no hex exists until the
    /// tables are loaded.
    /// </summary>
    public bool IsExistHex(int x, int y) => m_FixedData?.HexLevel?.Contains((x, y)) == true;

    /// <summary>True when the level-5 hex is allowed and its level-6 hex isn't excluded.</summary>
    public bool IsExistAreaHex(int x5, int y5, int x6, int y6) =>
        m_FixedData?.RestrictedHex?.Contains((x6, y6)) == false && m_FixedData.AllowedHex?.Contains((x5, y5)) == true;

    /// <summary>Returns null without a table of tips.</summary>
    public List<Tip>? GetTipsList(TipTransitionCategory category) =>
        m_FixedData?.Tips is { Length: > 0 } tips ? [.. tips.Where(tip => tip.IsShow(category))] : null;

    /// <summary>The array holds null for a missing city.</summary>
    public City?[] GetStationCities() => Array.ConvertAll(StationCityIds ?? [], FindCity);
}
