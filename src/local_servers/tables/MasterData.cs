using Brevant.Net;
using LocalServers.Game;

namespace LocalServers.Tables;

/// <summary>What is the same for every user, read from `content/tables` and completed by rules where a table would be long.</summary>
public sealed partial class MasterData
{
    readonly string content;

    /// <summary>Why a table can't name this as a reward or sell it; null when it can, and until the tables of things are read.</summary>
    readonly Func<CommonItem, string?> mistakeIn = static _ => null;

    /// <summary>Reads each table after those that it needs. The first mistake ends it: `Slips` leaves out its row and reads all again.</summary>
    public MasterData(string contentFolder)
    {
        content = contentFolder;

        Items = ReadItems();
        ConsumableItems = ReadConsumables();
        Furnishings = new Furnishings(Table);
        Transport = new Transport(Table);
        Tables = ReadTables();
        // From here on a table that names a thing is told when there is none, or when nobody could take so many.
        mistakeIn = thing =>
            ItemNames.Find(this, thing).Name is null ? "doesn't exist"
            : thing.Type is CommonItemType.KizunaPoint or CommonItemType.LimitedGiftItem ? "can't be given"
            : Holdings.Capacity(this, thing) is > 0 and var most && thing.Amount > most
                ? $"is more than the {most} that one can hold"
            : null;

        Constants = ReadConstants();
        Numbers = Table("constants").ReadColumn<RuleNumbers>();
        Parameters = ReadParameters();
        MapSetting = Table("map_setting").ReadColumn<ClientMapSetting>(s_UnreadSettings);

        Medals = ReadMedals();
        Performers = ReadPerformers();
        Lives = ReadLives();
        LiveRewards = ReadLiveRewards();
        LivePictures = Table("lives").Rows.ToDictionary(row => row.Number("Id"), row => row["picture"]);
        LiveTimes = new LiveTimes(Table("lives"));
        Letters = ReadLetters();
        Postcards = ReadPostcards();
        Programmes = RadioProgramme.ReadAll(
            Path.Combine(content, "tables", "radio"),
            Performers.Select(performer => performer.Name)
        );

        Pages = ReadPages();
        PreferredTips = ReadPreferredTips();
        News = ReadNews();
        NewsPictures = Table("news").Rows.ToDictionary(row => row.Number("Id"), row => row["picture"]);
        ImportantNews = ReadImportantNews();
        Help = Table("help").Read<Help>((help, row) => help.Contents = PageOf(row, "help"));

        EnemyKinds = EnemyKind.Read(Table("enemies").With((int)EnemyEyeType.Boss1), Table("gifts"));
        Story = ReadStory();
        SideStories = ReadSideStories();
        Quests = ReadQuests();
        Talks = ReadTalks();

        LiveShopTabs = ReadLiveShopTabs();
        OrnamentPrices = ReadOrnamentPrices();
        OrnamentMonths = ReadOrnamentMonths();
        Goods = ReadGoods();
        UnlockParts();
        MileageGoods =
        [
            .. Table("mileage").Rows.Select(row => (row.Thing("Item"), row.Number("points"), row.Number("limit"))),
        ];

        Finds = ReadFinds();
        Presents =
        [
            .. Table("presents").Rows.Select(row => (row.Thing("Item"), row["Message"], row.NumberIfAny("days"))),
        ];
        LoginBonuses = ReadCalendars();
        Campaigns = Table("campaigns")
            .Rows.SelectMany(row => row.Names<DayOfWeek>("days"), (row, day) => (Day: day, Row: row))
            .ToLookup(day => day.Day, day => day.Row.Read<BoostCampaign>());
        Greetings = [.. Table("messages").Rows.Select(row => new Greeting(row))];
        Neighbours = ReadNeighbours();
        Landmarks = ReadLandmarks();

        CrossReferences.Check(Table);
    }

    CsvTable Table(string name) => new(Path.Combine(content, "tables", name + ".csv")) { MistakeIn = mistakeIn };

    /// <summary>What a gift has hardened into.</summary>
    public EnemyKind KindOf(int gift) => EnemyKinds.First(kind => kind.Gifts.Contains(gift));

    /// <summary>Regions that the table lacks are like the first one.</summary>
    public Field Field(int id) => Array.Find(Tables.Fields, field => field.FieldId == id) ?? Tables.Fields[0];

    /// <summary>A prefecture's region has the same name in both tables.</summary>
    public Field FieldOf(AreaType prefecture)
    {
        var region = Array.Find(Tables.PrefectureInfoList, info => info.AreaType == prefecture)?.RegionName;
        return Array.Find(Tables.Fields, field => field.Name == region) ?? Tables.Fields[0];
    }

    public GiftItem? FindGift(int id) => Array.Find(Tables.GiftItemList, gift => gift.Id == id);

    public ConsumableItem? FindConsumable(int id) => Array.Find(ConsumableItems, item => item.ConsumableItemId == id);

    public Equipment? FindPart(EquipmentType type, int id) => Array.Find(PartsOf(type), part => part.EquipmentId == id);

    public Equipment[] PartsOf(EquipmentType type) =>
        type switch
        {
            EquipmentType.Body => Tables.Bodies,
            EquipmentType.Leg => Tables.Legs,
            EquipmentType.Accessory => Tables.Accessories,
            EquipmentType.Eye => Tables.Eyes,
            EquipmentType.Mouth => Tables.Mouths,
            EquipmentType.Backpack => Tables.Backpacks,
            _ => Tables.Patterns,
        };
}
