using Brevant.Net;
using LocalServers.Assets;
using LocalServers.Assets.Recipes;
using LocalServers.Game;

namespace LocalServers.Tables;

/// <summary>What is the same for every user, read from `content/tables` and completed by rules where a table would be long.</summary>
public sealed class MasterData
{
    /// <summary>A metre of the country in the robot's world.</summary>
    const float LandmarkScale = .21f;

    /// <summary>Fields of the map's settings that no client uses, so that the table needn't have them.</summary>
    static readonly string[] s_UnreadSettings =
    [
        nameof(ClientMapSetting.ClientMapSettingId),
        nameof(ClientMapSetting.StaminaConsumptionCoefficientForRoad),
        nameof(ClientMapSetting.StaminaConsumptionCoefficientForGrass),
        nameof(ClientMapSetting.StaminaConsumptionCoefficientForPath),
        nameof(ClientMapSetting.MoveSpeedCoefForRoad),
        nameof(ClientMapSetting.MoveSpeedCoefForPath),
        nameof(ClientMapSetting.MoveSpeedCoefForGrass),
        nameof(ClientMapSetting.PlantTreeCount),
        nameof(ClientMapSetting.PlantFlowerCount),
        nameof(ClientMapSetting.ShootingEnemyMovableAreaWidth),
        nameof(ClientMapSetting.ShootingEnemyMovableAreaUpperLimit),
        nameof(ClientMapSetting.ShootingEnemyMovableAreaLowerLimit),
        nameof(ClientMapSetting.ShootingEnemyMovableAreaDepth),
        nameof(ClientMapSetting.ShootingEnemyTargetSizeXS),
        nameof(ClientMapSetting.ShootingEnemyTargetSizeXL),
    ];

    /// <summary>Constants without which the game opens things before their lessons, or no ground appears: it has no usual value for these.</summary>
    static readonly string[] s_NeededConstants =
    [
        "HomeStartEpisodeNum",
        "MapMenuStartEpisodeNum",
        "MapMaterialStartEpisodeNum",
        "MapNoticeEpisodeNum",
        "QuestStartEpisodeNum",
        "RealJumpStartEpisodeNum",
        "MiniMapStartEpisodeNum",
        "ShootingSelectEpisodeNum",
        "DialogShowBossLosingStreakCount",
        "NearCityDistance",
        "NearConvenienceDistance",
        "RaderAreaRadius",
        "DungeonRaderAreaRadius",
        "MapLoadRadius",
        "ShootingHideDistance",
    ];

    readonly string folder;

    /// <summary>All that a table can name as a reward or sell, once the tables of things are read.</summary>
    readonly Predicate<CommonItem> knows = static _ => true;

    /// <summary>The tables that the client downloads.</summary>
    public FixedDataList Tables { get; }

    public Item[] Items { get; }

    /// <summary>What furniture is made of.</summary>
    public Item[] Materials =>
        [.. Items.Where(item => item.Type is ItemType.OrnamentItemMaterial or ItemType.OrnamentItemTool)];
    public ConsumableItem[] ConsumableItems { get; }

    /// <summary>How many times each step of a medal asks for its deed, and in which words.</summary>
    public (string Name, string[] Descriptions, int[] Amounts)[] Medals { get; }
    public Pelloma[] Performers { get; }
    public LiveForUser[] Lives { get; }

    /// <summary>The day of the week of those lives that have one of their own.</summary>
    public IReadOnlyDictionary<int, DayOfWeek> LiveDays { get; }

    /// <summary>The hours in which those lives begin that are named after an hour.</summary>
    public IReadOnlyDictionary<int, int[]> LiveHours { get; }

    /// <summary>Tips that come first until the user has seen them.</summary>
    public Tip[] PreferredTips { get; }
    public ClientConstantData[] Constants { get; }
    internal RuleNumbers Numbers { get; }
    public UserParameterInfo[] Parameters { get; }
    public LiveShopItemCategoryInfo[] LiveShopTabs { get; }

    /// <summary>Prices in gold of ornaments and sets by their ids: no set has the id of an ornament.</summary>
    public Dictionary<int, int> OrnamentPrices { get; }

    /// <summary>The months in which ornaments with a season are sold: January is 1, December is 0.</summary>
    public Dictionary<int, int[]> OrnamentMonths { get; }

    /// <summary>The main story's parts in their order.</summary>
    internal StoryPart[] Story { get; }

    /// <summary>The small stories in the order in which they are told.</summary>
    internal SideStory[] SideStories { get; }

    public RadioProgramme[] Programmes { get; }

    /// <summary>The quests in the order in which they open; those of the prefectures come last.</summary>
    internal QuestRule[] Quests { get; }
    public ClientMapSetting MapSetting { get; }

    public EnemyKind[] EnemyKinds { get; }
    public News[] News { get; }
    public ImportantNews[] ImportantNews { get; }

    /// <summary>What is drawn above an article, in the words of the guide's pages.</summary>
    public IReadOnlyDictionary<int, string> NewsPictures { get; }
    public Help[] Help { get; }

    /// <summary>What waits for a newcomer, and how many days; none for ever.</summary>
    public (CommonItem Item, string Message, int? Days)[] Presents { get; }

    /// <summary>What lies where on the map, and how often beside the rest.</summary>
    internal ILookup<FindPlace, (CommonItem Item, int Share)> Finds { get; }

    /// <summary>What performers write, each once: `On` says when.</summary>
    public CsvRow[] Letters { get; }

    /// <summary>Words from the town for some days of the year.</summary>
    internal Greeting[] Greetings { get; }

    /// <summary>What viewers write to the performers.</summary>
    public CsvRow[] Postcards { get; }

    /// <summary>What each day of a calendar brings. The calendars take turns.</summary>
    public LoginBonusDayCountReward[][] LoginBonuses { get; }

    /// <summary>The people of the town, whom the player meets in rankings. They are no users who could sign in.</summary>
    public User[] Neighbours { get; }

    /// <summary>What is said beside the walk, by its occasions.</summary>
    internal ILookup<MapGeneralTalkType, TownTalk> Talks { get; }

    internal Transport Transport { get; }

    /// <summary>What stands beside a street in the middle of a city, under the city's number.</summary>
    internal MapCommonObject[] Landmarks { get; }
    public Furnishings Furnishings { get; }

    /// <summary>What the facilities of the map sell; names fill in by themselves.</summary>
    public ILookup<FacilityType, MapShopItem> Goods { get; }

    /// <summary>What the robot's steps buy, and how often a week.</summary>
    public (CommonItem Item, int Points, int Limit)[] MileageGoods { get; }

    /// <summary>What counts more on a day of the week.</summary>
    public ILookup<DayOfWeek, BoostCampaign> Campaigns { get; }

    /// <summary>Texts of several blocks, such as the terms, by their names.</summary>
    public ILookup<string, NewsContent> Pages { get; }

    public MasterData(string contentFolder)
    {
        folder = Path.Combine(contentFolder, "tables");
        Items = Table("items")
            .With(CommonItem.COIN_ITEM_ID, CommonItem.CASINO_SHIP_ITEM_ID, CommonItem.MEMORY_PIECE_ID)
            .With(CommonItem.REDSPARK_ITEM_ID, CommonItem.BLUESPARK_ITEM_ID, CommonItem.GREENSPARK_ITEM_ID)
            .Read<Item>();
        // Lessons wait until the player uses these, and the ticket leads where nothing else does.
        ConsumableItems = Table("consumables")
            .With(ConsumableItem.MaxRecoverItemID, FishingRules.FirstRod, Towns.Ticket)
            .Read<ConsumableItem>(
                (item, row) =>
                {
                    item.ConsumableItemType = ItemType.Map;
                    var effect = row.Name<ItemEffectType>("effect");
                    if (item.Value == 0 && effect is not (ItemEffectType.Teleport or ItemEffectType.Fishing))
                        throw row.Error($"has the Value 0, with which {effect} does nothing");
                    item.ItemEffectType = (int)effect;
                    item.Capacity = 99;
                }
            );
        Furnishings = new Furnishings(Table);
        Transport = new Transport(Table);
        Tables = ReadTables();
        knows = thing => ItemNames.Find(this, thing).Name is not null;
        Medals = ReadMedals();
        Performers = ReadPerformers();
        Table("performers").With(Enumerable.Range(1, Newcomer.Performers));
        Lives = Table("lives")
            .Read<LiveForUser>(
                (live, row) =>
                {
                    if (live.PellomaIds.Length == 0)
                        throw row.Error("has nobody under PellomaIds");
                    _ = row.Thing("CostItem");
                    live.PellomaId = live.PellomaIds[0];
                    live.ThumbnailId = live.Id;
                    live.TagInfos = Array.ConvertAll(live.Tags, tag => LiveTags[tag]);
                }
            );
        LiveDays = Table("lives")
            .Rows.Where(row => row["day"] != "")
            .ToDictionary(row => row.Number("Id"), row => row.Name<DayOfWeek>("day"));
        LiveHours = Table("lives")
            .Rows.Where(row => row["hours"] != "")
            .ToDictionary(row => row.Number("Id"), row => row.Round("hours", 24));
        foreach (var day in Enum.GetValues<DayOfWeek>())
            for (var hour = 0; hour < 24; hour++)
                if (!Array.Exists(Lives, live => IsOn(live, day) && IsAt(live, hour)))
                    throw Table("lives").Error($"has nothing to play on {day} from {hour}:00 on");
        PreferredTips =
        [
            .. Table("tips")
                .Rows.Where(row => row["preferred"] != "")
                .Select(row => row.Read<Tip>((tip, _) => tip.Priority = row.Number("preferred"))),
        ];
        Constants = Table("constants")
            .With(s_NeededConstants)
            .Rows.Select(
                (row, i) =>
                    new ClientConstantData { ConstantDataId = i + 1, Value = $"{row["name"]}:{row.Fraction("value")}" }
            )
            .ToArray();
        Numbers = Table("constants").ReadColumn<RuleNumbers>();
        Parameters = Table("parameters")
            .With(Enum.GetNames<UserParameterType>())
            .Read<UserParameterInfo>(
                (parameter, _) => parameter.UserParameterInfoId = (int)parameter.UserParameterType
            );
        LiveShopTabs = Table("shop_tabs").Read<LiveShopItemCategoryInfo>();
        foreach (var row in Table("shop_tabs").Rows)
            if (!LiveShop.AllTabs.Contains(row.Number("LiveShopItemCategoryId")))
                throw row.Error($"is none of the tabs {string.Join(' ', LiveShop.AllTabs)}");
        OrnamentPrices = Table("ornaments")
            .Rows.ToDictionary(row => row.Number("OrnamentItemId"), row => row.Number("gold"));
        foreach (var set in Table("ornament_sets").Rows)
            if (!OrnamentPrices.TryAdd(set.Number("OrnamentItemSetId"), set.Number("gold")))
                throw set.Error($"has the OrnamentItemId of an ornament: {set["OrnamentItemSetId"]}");
        OrnamentMonths = Table("ornaments")
            .Rows.Where(row => row["months"] != "")
            .Select(row => (Id: row.Number("OrnamentItemId"), Months: row.Round("months", 12)))
            // A season of twelve months never ends: it is none.
            .Where(season => season.Months.Length < 12)
            .ToDictionary(season => season.Id, season => season.Months);
        SideStories = [.. Table("side_episodes").Rows.Select(row => new SideStory(row))];
        foreach (var row in Table("side_episodes").Rows)
            if (!HasStory($"Other/{row.Number("SideEpisodeId"):D8}"))
                throw row.Error($"has the SideEpisodeId {row["SideEpisodeId"]}, for which stories/Other has no text");
        Programmes = RadioProgramme.ReadAll(
            Path.Combine(folder, "radio"),
            Performers.Select(performer => performer.Name)
        );
        Pages = Table("pages").Rows.ToLookup(row => row["page"], row => row.Read<NewsContent>());
        foreach (var row in Table("pages").Rows)
            if (row["page"].StartsWith(GuidePages.Folder) && row["Type"] == nameof(NewsContentType.Image))
                GuidePages.Check(row, "Text");
        foreach (var row in Table("tips").Rows)
            _ = PageOf(row, "tips", "AssetId");
        var films = Table("acts").Rows.Where(row => row["kind"] == "news").Select(row => row["Act"]).ToHashSet();
        News = Table("news")
            .Read<News>(
                (news, row) =>
                {
                    if (news.VideoPath != "" && !films.Contains(news.VideoPath))
                    {
                        Slips.LeaveOut($"{row.Place}, VideoPath", $"acts.csv has no film {news.VideoPath}");
                        news.VideoPath = "";
                    }
                    GuidePages.Check(row, "picture");
                    news.Contents = [.. PageOf(row, "news").Select(Illustrate)];
                    news.ImagePath = news.TopImagePath = $"news/{news.Id}.png";
                    news.Version = ContentFile.VersionOf(typeof(global::Pictures.Photo), row["picture"]);
                }
            );
        NewsPictures = Table("news").Rows.ToDictionary(row => row.Number("Id"), row => row["picture"]);
        ImportantNews = Table("important_news")
            .Read<ImportantNews>(
                (news, row) =>
                {
                    news.Contents = PageOf(row, "news");
                    news.CreatedAt = news.UpdatedAt;
                }
            );
        Help = Table("help").Read<Help>((help, row) => help.Contents = PageOf(row, "help"));
        Presents =
        [
            .. Table("presents").Rows.Select(row => (row.Thing("Item"), row["Message"], row.NumberIfAny("days"))),
        ];
        Finds = Table("finds")
            .Rows.ToLookup(row => row.Name<FindPlace>("place"), row => (row.Thing("Item"), row.Number("share")));
        foreach (var place in Enum.GetValues<FindPlace>())
            if (!Finds.Contains(place))
                throw Table("finds").Error($"has nothing for {place}");
        Goods = Table("goods")
            .Rows.Select((row, i) => (Row: row, Id: i + 1))
            .ToLookup(good => good.Row.Name<FacilityType>("shop"), good => Good(good.Row, (uint)good.Id));
        UnlockParts();
        MileageGoods =
        [
            .. Table("mileage").Rows.Select(row => (row.Thing("Item"), row.Number("points"), row.Number("limit"))),
        ];
        Campaigns = Table("campaigns")
            .Rows.SelectMany(row => row.Names<DayOfWeek>("days"), (row, day) => (Day: day, Row: row))
            .ToLookup(day => day.Day, day => day.Row.Read<BoostCampaign>());
        Letters = [.. Table("letters").Rows];
        foreach (var letter in Letters)
            if (!Game.Letters.Occasions.Contains(letter["On"]))
                throw letter.Error(
                    $"has \"{letter["On"]}\" for On, where one of {string.Join(' ', Game.Letters.Occasions)} belongs"
                );
        foreach (
            var letter in Letters.Where(row => row["present"] != "" && ItemNames.Called(this, row["present"]) is null)
        )
            Slips.LeaveOut($"{letter.Place}, present", $"nothing is called {letter["present"]}");
        Greetings = [.. Table("messages").Rows.Select(row => new Greeting(row))];
        Postcards = [.. Table("postcards").Rows];
        foreach (var card in Postcards)
        {
            var needsPicture = card.Name<LetterSettingThemeType>("ThemeType") == LetterSettingThemeType.Image;
            if ((needsPicture || card["ImageURL"] != "") && !File.Exists(contentFolder + card["ImageURL"]))
                throw card.Error($"has \"{card["ImageURL"]}\" for ImageURL, where there is no picture");
        }
        Talks = Table("talks").Rows.Select((row, i) => new TownTalk(row, i + 1)).ToLookup(talk => talk.Type);
        LoginBonuses = ReadCalendars();
        Neighbours = Table("neighbours")
            .Read<User>(
                (user, row) =>
                {
                    user.Id = $"neighbour-{user.Name}";
                    user.RankGauge = new ExpGauge { Level = row.Number("level") };
                    // The higher the level, the longer the neighbour has been here.
                    user.CreatedAt = new DateTime(2026, 6, 1).AddDays(-user.RankGauge.Level);
                }
            );
        for (var i = 0; i < Neighbours.Length; i++)
            Neighbours[i].ProfileImageUrl = Neighbour.IconPath(i);
        MapSetting = Table("map_setting").ReadColumn<ClientMapSetting>(s_UnreadSettings);
        EnemyKinds = EnemyKind.Read(Table("enemies"), Table("gifts"));
        Story = ReadStory();
        Landmarks = Table("landmarks")
            .Read<MapCommonObject>(
                (landmark, _) =>
                {
                    landmark.LocationSourceType = LocationSourceType.CommonObject;
                    landmark.Scale = LandmarkScale;
                }
            );
        Quests =
        [
            .. Table("quests").Rows.Select(row => new QuestRule(row, this)),
            .. Table("prefecture_quests").Rows.Select(row => new QuestRule(row, Tables.GiftItemList)),
        ];
        if (!Array.Exists(Quests, rule => rule.Quest.QuestId == Numbers.QuestIdForTutorial))
            throw Table("quests")
                .Error($"lacks the quest {Numbers.QuestIdForTutorial}, with which the story shows what quests are");
        References.Check(Table);
    }

    bool HasStory(string name) => File.Exists(Path.Combine(folder, "..", "stories", $"{name}.txt"));

    /// <summary>The text that belongs to a row.</summary>
    NewsContent[] PageOf(CsvRow row, string kind, string id = "Id") =>
        Pages[$"{kind}/{row[id]}"].ToArray() is { Length: > 0 } page
            ? page
            : throw row.Error($"has the {id} {row[id]}, for which pages.csv has no text");

    /// <summary>Whether a row of the table of lives can begin on this day, and at this hour.</summary>
    public bool IsOn(LiveForUser live, DayOfWeek day) => !LiveDays.TryGetValue(live.Id, out var own) || own == day;

    public bool IsAt(LiveForUser live, int hour) =>
        !LiveHours.TryGetValue(live.Id, out var hours) || hours.Contains(hour);

    /// <summary>One for each deed, in the order of the deeds: players' medals are known by that.</summary>
    (string Name, string[] Descriptions, int[] Amounts)[] ReadMedals()
    {
        var table = Table("medals");
        return Array.ConvertAll(Enum.GetValues<Medals.Deed>(), deed =>
        {
            var row = table.Rows.FirstOrDefault(row => row.Name<Medals.Deed>("deed") == deed)
                ?? throw table.Error($"lacks the medal {deed}");
            return row.Numbers("amounts") is { Length: Game.Medals.Steps } amounts
                ? (row["MedalName"], amounts.Select((amount, step) => Describe(row, step, amount)).ToArray(), amounts)
                : throw row.Error(
                    $"has \"{row["amounts"]}\" for amounts, where {Game.Medals.Steps} numbers between bars belong"
                );
        });

        // A step may have words of its own; else they are the same for all.
        static string Describe(CsvRow row, int step, int amount)
        {
            var texts = row["Description"].Split('|');
            return texts[Math.Min(step, texts.Length - 1)].Replace("{0}", amount.ToString("#,0"));
        }
    }

    /// <summary>Each part leads to the one with the next number.</summary>
    StoryPart[] ReadStory()
    {
        var table = Table("episodes");
        StoryPart[] parts = [.. table.Rows.Select(row => new StoryPart(row))];
        foreach (var (i, part) in parts.Index())
            if (part.Episode.MainEpisodeId != i + 1)
                throw table.Error($"lacks the part {i + 1}, or has it elsewhere than after part {i}");
            else if (!HasStory(part.Script) || i > 0 && string.CompareOrdinal(part.Script, parts[i - 1].Script) <= 0)
                throw table
                    .Rows[i]
                    .Error(
                        $"needs a text of its own, with a later number than the part before: stories/{part.Script}.txt"
                    );
        if (parts.LastOrDefault() is not { Episode.IsAfterStory: true })
            throw table.Error("lacks its last part, which goes on for ever");
        foreach (var flag in StoryPart.Lessons)
            if (!Array.Exists(parts, part => part.Flags.Contains(flag)))
                throw table.Error($"lacks the flag {flag}, for which the town waits");
        return parts;
    }

    /// <summary>All calendars go from the first day to the same last one.</summary>
    LoginBonusDayCountReward[][] ReadCalendars()
    {
        var table = Table("login_bonus");
        LoginBonusDayCountReward[][] calendars =
        [
            .. table.Read<LoginBonusDayCountReward>().GroupBy(day => day.LoginBonusId).Select(days => days.ToArray()),
        ];
        foreach (var days in calendars)
            if (!days.Select(day => day.DayCount).SequenceEqual(Enumerable.Range(1, calendars[0].Length)))
                throw table.Error(
                    $"has other days for calendar {days[0].LoginBonusId} than 1 to {calendars[0].Length}, which the first one has"
                );
        return calendars;
    }

    static readonly Dictionary<LiveTag, LiveTagInfo> LiveTags = new()
    {
        [LiveTag.Recommend] = new() { Text = "おすすめ", ColorCode = "D93A2C" },
        [LiveTag.OnAir] = new() { Text = "生放送", ColorCode = "D93A2C" },
        [LiveTag.ReAir] = new() { Text = "もう一度", ColorCode = "676383" },
        [LiveTag.Game] = new() { Text = "ゲーム", ColorCode = "168653" },
        [LiveTag.Talk] = new() { Text = "トーク", ColorCode = "1F74D6" },
        [LiveTag.Letter] = new() { Text = "ハガキ", ColorCode = "8A5200" },
        [LiveTag.Dance] = new() { Text = "ダンス", ColorCode = "5A3FA8" },
        [LiveTag.Music] = new() { Text = "うた", ColorCode = "A0221A" },
    };

    /// <summary>Every performer has the same medals to win, each with ids of their own.</summary>
    Pelloma[] ReadPerformers() =>
        Table("performers")
            .Read<Pelloma>(
                (performer, row) =>
                {
                    if (performer.PellomaId != row.Line - 1)
                        throw row.Error($"has \"{row["PellomaId"]}\" for PellomaId, where {row.Line - 1} belongs");
                    row.CheckColours("ThemeColor", "BgThemeColor", "AchiveTextMainColor");
                    performer.PellomaActionState = PellomaActionState.Normal;
                    performer.ButtonImageColor = performer.LastRankingLineColor = performer.AchiveTextMainColor;
                    performer.AchiveTextSubColor = "676383";
                    performer.ButtonDisableColor = "FFFFFF38";
                    performer.PellomaProfile = new PellomaProfile { Entries = [] };
                    performer.PellomaAchievements =
                    [
                        .. Medals.SelectMany(
                            (medal, i) =>
                                medal.Amounts.Select(
                                    (_, step) =>
                                        new PellomaAchievement
                                        {
                                            Id = Game.Medals.IdOf(performer.PellomaId, i, step),
                                            MedalName = medal.Name,
                                            Description = medal.Descriptions[step],
                                            Rarity = step + 1,
                                        }
                                )
                        ),
                    ];
                    performer.RankingUser = new RankingUser { Rank = -1 };
                }
            );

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

    FixedDataList ReadTables()
    {
        var prefectures = Table("prefectures").Read<PrefectureInfo>();
        foreach (var name in LandCells.Facts.Prefectures)
            if (!Array.Exists(prefectures, prefecture => prefecture.AreaName == name))
                throw Table("prefectures").Error($"lacks the prefecture {name}, where players may live");
        var gifts = Table("gifts").Read<GiftItem>(GiftBook.Complete);
        var parts = RobotParts.Read(
            Table("robot_bodies"),
            Table("robot_arms"),
            Table("robot_legs"),
            Table("robot_parts")
        );
        var ornaments = Table("ornaments")
            .Read<OrnamentItem>(
                (ornament, row) =>
                {
                    var figure = Path.Combine(folder, $"../figures/Character/Model/{ornament.OrnamentItemId}.glb");
                    if (ornament.OrnamentType == OrnamentType.Costume && !File.Exists(figure))
                        throw row.Error($"is a Costume, but Costumes.cs has no {ornament.OrnamentItemId}");
                    (ornament.Capacity, ornament.LivePoint) = (99, GiftBook.PointsOf(ornament.Rarity));
                }
            );
        Equipment[] Of(EquipmentType type) => [.. parts.Where(part => part.EquipmentType == type)];
        return new FixedDataList
        {
            MasterHex5List = LandCells.All,
            AllowedMasterHex5List = LandCells.All,
            // the list must have a cell, and nobody comes to this one
            RestrictedMasterHex6List = [new() { Code = "0_0", EndAt = LandCells.Forever }],
            Fields = Table("fields").Read<Field>(),
            Tips = Table("tips").Read<Tip>(),
            PrefectureInfoList = prefectures,
            Cities = Transport.Cities,
            Heliports = Transport.Heliports,
            StationCityIds = Array.ConvertAll(Transport.Stations, city => city.Id),
            StationRoutes = Transport.Routes,
            Facilities = Table("facilities")
                .With(Roadside.Store, Roadside.PostOffice, Transport.HeliportFacility)
                .Read<Facility>((shop, _) => shop.ModelId = (int)shop.FacilityType),
            OrnamentItemList = ornaments,
            OrnamentItemSetList = Table("ornament_sets")
                .Read<OrnamentItemSet>(
                    (set, row) =>
                    {
                        if (set.OrnamentItemIds.Length == 0)
                            throw row.Error("has nothing under OrnamentItemIds");
                        (set.Capacity, set.LivePoint) = (99, GiftBook.PointsOf(set.Rarity));
                    }
                ),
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

    /// <summary>The card of a new rank tells which of the robot's parts the garages have from then on.</summary>
    void UnlockParts()
    {
        foreach (var good in Goods[FacilityType.Garage].Where(good => good.UnlockType == UnlockType.Rank))
        {
            var type = Equipment.ConvertCommonItemTypeToEquipmentType(good.ItemType);
            if (FindPart(type, (int)good.ItemId) is { } part)
            {
                part.UnlockType = (int)good.UnlockType;
                part.UnlockValue = (int)good.UnlockValue;
            }
        }
    }

    /// <summary>An article of a shop. Those with `always` stand on the shelf each day.</summary>
    static MapShopItem Good(CsvRow row, uint id)
    {
        var item = row.Thing("Item");
        uint Number(string column) => (uint)row.Number(column);
        return new MapShopItem
        {
            Id = id,
            ItemType = item.Type,
            ItemId = (uint)item.Id,
            Amount = (uint)item.Amount,
            RequiredCoin = Number("coins"),
            RequiredChip = Number("chips"),
            RequiredSpark = Number("red"),
            RequiredBlueSpark = Number("blue"),
            RequiredGreenSpark = Number("green"),
            RestrictionAmount = Number("most") is var most and > 0 ? most : null,
            UnlockType = Number("rank") > 0 ? UnlockType.Rank : UnlockType.None,
            UnlockValue = Number("rank"),
            // Chips are sold at a counter of their own.
            GroupNo = item.Id == CommonItem.CASINO_SHIP_ITEM_ID ? 0u : 1,
            Priority = Number("always"),
        };
    }

    CsvTable Table(string name) => new(Path.Combine(folder, name + ".csv")) { Knows = knows };

    /// <summary>The table names a picture in the place of a text.</summary>
    static NewsContent Illustrate(NewsContent block)
    {
        const int height = 400;
        if (block.Type == NewsContentType.Image)
            (block.ImagePath, block.Text, block.Parameter) = (block.Text, "", height);
        return block;
    }
}
