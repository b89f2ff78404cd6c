using System.Diagnostics.CodeAnalysis;
using System.Text;
using System.Text.RegularExpressions;
using Brevant.Net;
using LocalServers;
using LocalServers.Assets;
using LocalServers.Assets.Recipes;
using LocalServers.Assets.Recipes.Stories;
using LocalServers.Game;
using LocalServers.Performers;
using LocalServers.Tables;

namespace Tests.LocalServers;

/// <summary>
/// Somebody edits a table of the content and makes a mistake. A new check gets a line here, with the mistake and what is told of it:
/// among `s_Texts` where it costs the row, among `s_Elsewhere` where something else suffers, and above a test whose name begins with `The_start_ends` where nobody could play.
/// </summary>
public sealed partial class SlipTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory().FullName;
    readonly TextWriter terminal = Console.Error;
    readonly StringWriter told = new();

    /// <summary>A copy of the game's, whose tables can be edited.</summary>
    readonly string content;
    ServerHost? host;
    ServerClient? game;

    public SlipTests()
    {
        Console.SetError(TextWriter.Synchronized(told));
        content = CopyContent();
    }

    public void Dispose()
    {
        game?.Dispose();
        host?.Dispose();
        Console.SetError(terminal);
        Directory.Delete(folder, true);
    }

    string CopyContent()
    {
        var (original, copy) = (ServerSettings.FindContent(), Path.Combine(folder, "content"));
        foreach (var file in Directory.GetFiles(Path.Combine(original, "tables"), "*.csv", SearchOption.AllDirectories))
        {
            var table = Path.Combine(copy, Path.GetRelativePath(original, file));
            Directory.CreateDirectory(Path.GetDirectoryName(table)!);
            File.Copy(file, table);
        }
        foreach (var part in Directory.GetDirectories(original).Where(part => Path.GetFileName(part) != "tables"))
            Directory.CreateSymbolicLink(Path.Combine(copy, Path.GetFileName(part)), part);
        return copy;
    }

    string Table(string name) => Path.Combine(content, "tables", $"{name}.csv");

    [GeneratedRegex(""",(?=(?:[^"]*"[^"]*")*[^"]*$)""")]
    private static partial Regex BetweenCells();

    /// <summary>Puts something else into one cell of the table's last row.</summary>
    void Edit(string table, string column, string text)
    {
        var lines = File.ReadAllLines(Table(table));
        var cells = BetweenCells().Split(lines[^1]);
        cells[Array.IndexOf(lines[0].Split(','), column)] = text;
        lines[^1] = string.Join(',', cells);
        File.WriteAllLines(Table(table), lines);
    }

    void Change(string table, string from, string to) => Replace(Table(table), from, to);

    static void Replace(string file, string from, string to)
    {
        var text = File.ReadAllText(file);
        Assert.Contains(from, text);
        File.WriteAllText(file, text.Replace(from, to));
    }

    /// <summary>Takes out the rows that begin with this.</summary>
    void Remove(string table, string start) =>
        File.WriteAllLines(
            Table(table),
            File.ReadAllLines(Table(table)).Where((line, i) => i == 0 || !line.StartsWith(start)).ToArray()
        );

    ServerHost Start(string content) =>
        ServerHost.Start(
            new ServerSettings
            {
                DataFolder = Path.Combine(folder, "data"),
                ContentFolder = content,
                MakesContent = false,
            }
        );

    /// <summary>A newcomer plays with the edited tables, through `game`.</summary>
    [MemberNotNull(nameof(host), nameof(game))]
    Call Visit()
    {
        host = Start(content);
        game = new ServerClient(host.Url);
        return new Call(host.Game, game.Register().Id, new());
    }

    void AssertTold((string Table, string, string, string What)[] mistakes) =>
        Assert.All(mistakes, mistake =>
            Assert.Matches($@"{mistake.Table}\.csv, line \d+[^\n]*{Regex.Escape(mistake.What)}", $"{told}")
        );

    /// <summary>What the terminal says as the start ends.</summary>
    string Refused() =>
        Assert.Throws<InvalidDataException>(() => Slips.LeaveOutRows(() => new MasterData(content))).Message;

    /// <summary>A wrong cell in the last row of each table, and what the terminal says of it.</summary>
    static readonly (string Table, string Column, string Text, string What)[] s_Cells =
    [
        ("acts", "seconds", "長め", "for seconds, where a number belongs"),
        ("audience", "PellomaId", "1|2", "for PellomaId, which performers.csv lacks"),
        ("call_talk", "Text", "もしもし,", "has 5 cells instead of 4"),
        ("campaigns", "days", "Wensday", "for days, where one of"),
        ("cities", "Latitude", "3.2", "where the country has no town"),
        ("consumables", "effect", "Stamina", "for effect, where one of"),
        ("decorations", "price", "", "without one no shop sells"),
        ("evenings", "Id", "", "for Id, where a number belongs"),
        ("fields", "SpeedCoefForRoad", "", "for SpeedCoefForRoad, where a number belongs"),
        ("finds", "Item", "Item 2000004", "where a thing such as"),
        ("furniture", "Width", "0", "for Width, where a number from 1 to 24 belongs"),
        ("furniture_categories", "Priority", "上", "for Priority, where a number belongs"),
        ("furniture_themes", "Name", "#F58A2C", "where a colour such as F58A2C belongs"),
        ("game_talk", "Text", "さあ,", "has 5 cells instead of 4"),
        ("goods", "Item", "", "where a thing such as"),
        ("heliports", "CityId", "1", "isn't near the town of its CityId"),
        ("help", "Priority", "上", "for Priority, where a number belongs"),
        ("important_news", "UpdatedAt", "きのう", "for UpdatedAt, where a time such as"),
        ("landmarks", "ModelId", "99", "for ModelId, where a number from 1 to"),
        ("letters", "present", "なぞの箱", "nothing is called なぞの箱"),
        ("lives", "PellomaIds", "", "for Id, which evenings.csv lacks"),
        ("login_bonus", "RewardItems", "Leg 99 1", "Leg 99 doesn't exist"),
        ("messages", "day", "7月7日", "where a day such as 12-24 belongs"),
        ("mileage", "points", "少し", "for points, where a number belongs"),
        ("minority", "Text", "はい,", "has 4 cells instead of 3"),
        ("neighbours", "level", "若い", "for level, where a number belongs"),
        ("news", "UpdatedAt", "きのう", "for UpdatedAt, where a time such as"),
        ("ornament_sets", "OrnamentItemSetId", "1", "has the OrnamentItemId of an ornament: 1"),
        ("ornaments", "months", "夏", "where a span such as 5-11 belongs"),
        ("pages", "Type", "Txt", "for Type, where one of"),
        ("postcards", "ThemeType", "Long", "for ThemeType, where one of"),
        ("prefecture_quests", "area", "EZO", "for area, where one of"),
        ("presents", "Item", "Leg 99 1", "which doesn't exist"),
        ("questions", "Text", "はい,", "has 6 cells instead of 5"),
        ("quests", "place", "", "has no place, to which this deed leads"),
        ("quiz", "Text", "はい,", "has 4 cells instead of 3"),
        ("readings", "text", "はい,", "has 3 cells instead of 2"),
        ("robot_parts", "EquipmentType", "Hat", "for EquipmentType, where one of"),
        ("room_furniture", "piece", "なぞの箱", "has なぞの箱"),
        ("rooms", "wallpaper", "白", "for wallpaper, where a number belongs"),
        ("shop_tabs", "LiveShopItemCategoryId", "50", "is none of the tabs"),
        ("side_episodes", "PellomaId", "99", "for PellomaId, which performers.csv lacks"),
        ("stages", "ModelId", "大", "for ModelId, where a number belongs"),
        ("talks", "Type", "Hello", "for Type, where one of"),
        ("tips", "AssetId", "Tip42", "for which pages.csv has no text"),
        ("words", "reading", "はい,", "has 3 cells instead of 2"),
    ];

    [Fact]
    public void The_terminal_tells_what_is_left_out_and_all_else_goes_on()
    {
        foreach (var (table, column, text, _) in s_Cells)
            Edit(table, column, text);
        const int ribbon = 12002;
        Remove("ornaments", $"{ribbon},");
        host = Start(content);
        game = new ServerClient(host.Url) { Token = host.Game.SignInFirstUser() };
        game.Login();
        Assert.NotNull(game.Send(new MyRoomTopApi { Param = { RoomNumber = 1 } }));
        Assert.NotNull(game.Send(new MapInitApi()));
        Assert.NotNull(game.Send(new LiveListApi()));
        AssertTold(s_Cells);
        Assert.Contains($"has \"{ribbon}\" for OrnamentItemIds, which ornaments.csv lacks", $"{told}");
    }

    /// <summary>Mistakes of which a player would only hear later, and what the terminal says at the start.</summary>
    static readonly (string Table, string From, string To, string What)[] s_Texts =
    [
        ("acts", "NewsRadio,", "NewsRadoi,", "NewsRadoi"),
        ("consumables", "EnemyBoost,1,600,1", "Teleport,1,600,1", "where Teleport needs 0 to 1"),
        ("consumables", "Fishing,20,", "Fishing,2,", "promises 20, but 2 counts"),
        (
            "consumables",
            "まばたき一回。,Teleport,1,1",
            "まばたき一回。,Teleport,1,0",
            "leads to the player's goal only with 1"
        ),
        ("campaigns", "MapItemNum,100,4", "MapItemNum,100,9", "only there on some days"),
        ("consumables", "Teleport,3,", "Teleport,1,", "promises 3, but 1 counts"),
        ("cities", "141.35299,5|8|", "141.35299,5|15|", "not all of which are shops of facilities.csv"),
        ("cities", "39.700734,141.138711", "40.828374,140.732184", "has the Latitude and Longitude of another town"),
        ("episodes", "駅へ、ミカンに会いに行こう", "", "ClearConditionText: is empty"),
        ("episodes", "コマリン,3000001", "コマリン,3000002", "ClearConditionText: doesn't name カップケーキ"),
        ("evenings", ",2,1,", ",0,1,", "has \"0\" for stage"),
        ("evenings", "教室,2,2,", "教室,,2,", "has \"\" for stage, where a number belongs"),
        ("evenings", "Bird 1,", "Bird 99,", "has \"Bird 99\" for duel"),
        ("evenings", ",63002", ",16", "where costumes of single performers belong"),
        ("fields", "5,近畿", "50,近畿", "for FieldId, where a number from 1 to 9 belongs"),
        ("finds", "Item 2000004 250,4", "Item 2000004 250,0", "for share, where a number from 1 to"),
        ("finds", "Roadside,Item 1000012", "Roadside,ConsumableItem 4000004", "only comes out of boxes"),
        ("furniture", "1000141,", "1000142,", "nobody has drawn 1000142"),
        ("furniture", "Wall,6,7,", "Wall,6,17,", "walls are only 10 high"),
        ("furniture_themes", "たたみ,,", "たたみ,,たたみのカタログ", "nobody gets たたみのカタログ"),
        ("game_talk", "Reply.Thanks,1,", "Reply.Thanks,1,dnace", "can't be played"),
        ("game_talk", "Quiz.Rule,,tell", "Quiz.Rule,,tada", "ends on a knee"),
        ("game_talk", "名人も、練習から。", new string('ー', 58), "where up to 57 belong"),
        ("heliports", "3,3,39.7", "48,2,40.825808,140.730563,-1\n3,3,39.7", "has the CityId of another heliport"),
        ("important_news", "2026-04-01", "４月", "where a time such as"),
        ("letters", "LetterSoraAll,", "LetterRuriAll,", "has the Act of another letter"),
        ("letters", "LetterMikanLive,", "LetterMikanLife,", "can't be played"),
        ("lives", "Gold 20", "", "has \"\" for CostItem"),
        ("lives", "Gold 30", "GiftItem 3000004 1", "where Gold or a ticket belongs"),
        ("lives", "こげ色も絵の具。,3,", "こげ色も絵の具。,,", "has nobody under PellomaIds"),
        ("lives", "5|6|7", "5|6|6", "names one of them twice"),
        ("minority", "35|20|25|20", "35|20|25", "where 4 numbers between bars belong"),
        ("news", "NewsPost", "NewsPots", "acts.csv has no film NewsPots"),
        ("news", "Gift 3000019", "Gfit 3000019", "has no drawing"),
        ("ornament_sets", "501,1,", "501,2,", "but 13002 was made for 1"),
        ("ornaments", "ほどくのも、せーので。,Costume", "ほどくのも、せーので。,Hair", "which is of no use there"),
        ("ornaments", ",10-4", ",110-4", "where a span such as 5-11 belongs"),
        ("ornaments", "103004,", "103009,", "Costumes.cs has no 103009"),
        ("ornaments", "20,0,", "21,0,", "nobody has drawn 21"),
        ("pages", "Item 4000004", "Itm 4000004", "has no drawing"),
        ("postcards", "3,LongText", ",LongText", "for PellomaId, where a number belongs"),
        ("presents", "ConsumableItem 4000109 3", "ConsumableItem 4000109 30", "more than the 20 that one can hold"),
        ("prefecture_quests", "AOMORI,青森県", "AOMORI,北海道", "where 青森県 belongs"),
        ("prefecture_quests", ",こけしのマイク,", ",りんごあめ,", "where こけしのマイク belongs"),
        ("quests", "マダカメ,,14,", "マダカメ,,12,", "isn't in the streets yet after part 12"),
        ("quests", "TrafficLight,,5,", "TrafficLight,,4,", "isn't in the streets yet after part 4"),
        ("quests", "CompleteGift,3000049", "CompleteGift,サボテン", "where the number of a gift belongs"),
        ("quests", "CompleteGift,3000055", "CompleteGift,3000032", "or not in all prefectures"),
        ("quests", "Defeat,グチドリ", "Defeat,コマリン", "ClearConditionDescription: doesn't name コマリン"),
        ("quests", "PlaceFurniture,ソファ", "PlaceFurniture,ソフア", "where a part of some furniture's name belongs"),
        ("quests", "Leg 3 2", "Leg 30 2", "has no reward"),
        ("quests", "TakeHeliport,,Heliport,8", "TakeHeliport,,Heliport,1", "keeps its place shut until chapter 3"),
        ("quests", "VisitStation,,Station", "VisitStation,,PostOffice", "where Station or nothing belongs"),
        ("quests", "OpenTreasure,Gold,,", "OpenTreasure,Gold,Street,", "where nothing belongs"),
        ("quests", "きのうより一歩遠く,Collect", "きのうより一歩遠く,Local", "for Category"),
        ("quests", "歩いてるな。,15,", "歩いてるな。,150,", "stories/Other has no 150"),
        ("quests", "EnterShop,ConvenienceStore", "EnterShop,Garage", "where Garage or nothing belongs"),
        ("quests", "VisitTown,,,16", "VisitTown,2,,16", "can only be done 1 times"),
        ("quests", "10,PickUp,Tree", "1,PickUp,Tree", "promises 10, but 1 counts"),
        ("quests", "3,DeliverStone", "4,DeliverStone", "can only be done 3 times"),
        ("quests", "ゆかがひろがる音,Collect", "ゆかがひろがる音,Mystery", "is a riddle"),
        ("radio/programmes", "\n4,", "\n3,", "has the text of another programme"),
        ("radio/programmes", "せーのの練習", "せーの練習", "which nobody has written"),
        ("minority", "頭|しっぽ|おなか|せびれ", "\"頭|しっぽ|おなか|せ,びれ\"", "has a comma within"),
        ("questions", "やった！ 「せーの」は、得意です！|", "", "where 3 texts between bars belong"),
        ("room_furniture", "あかり屋,カウンター,,0,0,", "あかり屋,カウンター,,0,9,", "only what hangs on a wall"),
        ("room_furniture", "駅,きっぷの門", "駅,ロボット", "has a second ロボット"),
        ("minority", "うめ|さけ|こんぶ|ツナ,25", "うめ|さけ|こんぶ|ツナ|おかか,25", "where up to 4 can be shown"),
        ("quiz", ",Yes,", ",○,", "for Answer, where one of Yes No None belongs"),
        ("side_episodes", "22,6,6,", "22,5,5,", "the EpisodeNum of another story"),
        ("stages", "2,2,", "2,22,", "has the ModelId 22"),
        ("stages", "LastTrain", "LostTrain", "nobody has built LostTrain"),
        ("acts", "1|2|3,talk,84", "1|2|3,talk,48", "seconds: not all can be said in 48 seconds"),
        ("acts", "のお客さま,8,talk,62", "のお客さま,8,talk,258", "of 258 seconds nobody says a word"),
    ];

    /// <summary>Mistakes that show elsewhere than in their own row: what the terminal says names the act, the thing or the table that suffers.</summary>
    static readonly (string Table, string From, string To, string What)[] s_Elsewhere =
    [
        ("campaigns", "\nMonday,", "\nTuesday,", "campaigns.csv, Monday: has nothing, though the news 5"),
        ("evenings", "QuestionRoom", "QuestionRom", "QuestionRom: evenings.csv names it"),
        ("evenings", "image*1", "image*0", "image*0: a game has at least one round"),
        ("evenings", "rocket*1", "stage*9", "stage*9: no stage knows these colours"),
        (
            "evenings",
            "ThirdBalcony FarewellMatsuba",
            "choose FarewellMatsuba",
            "choose: nobody tells what was voted for"
        ),
        ("evenings", "minority*1 letter*1", "secret letter*1", "secret: whoever isn't let in would miss what follows"),
        ("evenings", "answer letter*1 RoadsLater", "answer RoadsLater", "performer 8 reads no LongText in any live"),
        ("game_talk", "Letter.Theme,", "Letter.Them,", "game_talk.csv, Letter.Theme: has no line"),
        ("goods", "Casino,Item 14000001 1,", "Casino,Item 1000007 1,", "no shop sells 特等席のきっぷ"),
        ("lives", "歌になります。,3,", "歌になります。,1,", "モモカ talk there, but lives.csv has other PellomaIds"),
        ("radio/Kanto", "イルヴェ,全員", "♪,全員", "needs ♪ once in its text"),
        ("rooms", "GameCenter", "GameCentre", "rooms.csv, GameCenter: has no room with the owner GameCenter"),
        ("shop_tabs", "6,衣装", "60,衣装", "lacks the LiveShopItemCategoryId 6"),
        ("talks", "FirstTimeNearFish", "AfterSunk", "talks.csv: lacks a talk of the Type FirstTimeNearFish"),
    ];

    [Fact]
    public void What_cannot_be_played_is_told_at_the_start()
    {
        foreach (var (table, from, to, _) in s_Texts.Concat(s_Elsewhere))
            Change(table, from, to);
        Visit();
        host.Game.Lives.RehearseAll();
        AssertTold(s_Texts);
        Assert.All(s_Elsewhere, mistake => Assert.Contains(mistake.What, $"{told}"));
        // Without a word for its theme the performer keeps silent, and reads the letters all the same.
        Assert.DoesNotContain("letter*", $"{told}");
        Assert.NotNull(game.Send(new NewsTopApi()));
        Assert.NotNull(game.Send(new LiveListApi()));
    }

    [Theory]
    [InlineData("constants", "value", "二")]
    [InlineData("enemies", "AnimSpeed", "84")]
    [InlineData("episodes", "place", "Sea")]
    [InlineData("episodes", "enemy", "コマッタ")]
    [InlineData("facilities", "FacilityType", "Shop")]
    [InlineData("gifts", "Rarity", "★")]
    [InlineData("gifts", "enemy", "")]
    [InlineData("items", "Capacity", "多い")]
    [InlineData("login_bonus", "RewardItems", "")]
    [InlineData("map_setting", "value", "")]
    [InlineData("medals", "amounts", "1|10")]
    [InlineData("parameters", "ParameterMax", "多い")]
    [InlineData("performers", "PellomaId", "1")]
    [InlineData("performers", "PellomaId", "9")]
    [InlineData("prefectures", "AreaType", "EZO")]
    [InlineData("robot_arms", "Name", "うで,")]
    [InlineData("robot_bodies", "Name", "からだ,")]
    [InlineData("robot_legs", "SpeedForRoad", "0")]
    [InlineData("robot_legs", "ModelId", "9")]
    public void The_start_ends_at_a_wrong_cell_where_each_row_is_needed(string table, string column, string text)
    {
        Edit(table, column, text);
        Assert.Matches($@"{table}\.csv, line \d+:? has ", Refused());
    }

    [Theory]
    [InlineData("constants", "MapLoadRadius,", "lacks the name MapLoadRadius")]
    [InlineData("constants", "QuestIdForTutorial,", "lacks the row QuestIdForTutorial")]
    [InlineData("consumables", "4000002,", "lacks the ConsumableItemId 4000002")]
    [InlineData("enemies", "101,", "lacks the EyeType 101")]
    [InlineData("episodes", "8,", "lacks the part 8")]
    [InlineData("episodes", "27,", "lacks its last part")]
    [InlineData("facilities", "3,", "lacks the FacilityId 3")]
    [InlineData("facilities", "13,", "lacks the FacilityId 13")]
    [InlineData("finds", "Shore,", "has nothing for Shore")]
    [InlineData("furniture", "1210001,", "lacks the MyRoomObjectId 1210001")]
    [InlineData("gifts", "3000031,", "lacks the Id 3000031")]
    [InlineData("items", "2000004,", "lacks the Id 2000004")]
    [InlineData("items", "15000004,", "lacks the Id 15000004")]
    [InlineData("lives", "", "has no row")]
    [InlineData("login_bonus", "2,7,", "has other days for calendar 2")]
    [InlineData("map_setting", "MapSaveSeconds,", "lacks the row MapSaveSeconds")]
    [InlineData("medals", "Gift,", "lacks the medal Gift")]
    [InlineData("parameters", "CoolTime,", "lacks the UserParameterType CoolTime")]
    [InlineData("performers", "8,", "lacks the PellomaId 8")]
    [InlineData("prefectures", "KYOTO,", "lacks the prefecture 京都府")]
    [InlineData("quests", "41,", "lacks the quest 41")]
    [InlineData("robot_bodies", "木", "has 5 rows, where 6 belong")]
    [InlineData("robot_legs", "1,", "lacks the EquipmentId 1")]
    [InlineData("robot_parts", "Pattern,1,", "lacks the Pattern 1")]
    [InlineData("shop_tabs", "2,", "lacks the LiveShopItemCategoryId 2")]
    public void The_start_ends_without_a_row_that_rules_know(string table, string row, string what)
    {
        Remove(table, row);
        Assert.Contains(what, Refused());
    }

    [Theory]
    [InlineData("episodes", "コマリン,3000001,", "コマリン,,", "can't be finished: CompleteGiftItem")]
    [InlineData("episodes", "ユウウツボ,,", ",,", "can't be finished: DefeatBoss")]
    [InlineData(
        "episodes",
        "0,Waterside,スネカジキ",
        "0,Street,スネカジキ",
        "can't be finished: CompleteGiftItemByFishing"
    )]
    [InlineData("episodes", "ArriveAtDestination,森", "WorldAfterClear,森", "after which no part can come")]
    [InlineData("episodes", "ArriveAtDestination,森", "ShowSignboard,森", "can't be finished: ShowSignboard")]
    [InlineData("episodes", ",HomeStation,", ",Station,", "has no HomeStation")]
    [InlineData("episodes", "7,5,2,", "7,5,1,", "stories/00000005_001.txt")]
    [InlineData("episodes", "ClearEpisode4|ClearEpisodeChapter1", "", "lacks the flag ClearEpisode4")]
    [InlineData("constants", "HomeStartEpisodeNum,2", "HomeStartEpisodeNum,3", "from 0 to 2 belongs")]
    [InlineData("constants", "BackpackBaseCapacity,20", "BackpackBaseCapacity,2", "from 10 to 1000 belongs")]
    [InlineData("constants", "FishingCastDistance,90", "FishingCastDistance,9", "from 60 to 250 belongs")]
    [InlineData("constants", "FishDetectDistance,", "FishDetectDistence,", "lacks the name FishDetectDistance")]
    [InlineData("constants", "QuestIdForTutorial,41", "QuestIdForTutorial,42", "lacks the quest 42")]
    [InlineData("constants", "StaminaCoefficientMin,0.4", "StaminaCoefficientMin,4", "from 0.1 to 1 belongs")]
    [InlineData("facilities", "3,PostOffice", "3,Casino", "has \"Casino\" for FacilityType")]
    [InlineData("consumables", "Teleport,1,1,", "Teleport,1,0,", "lacks the ConsumableItemId 4000109")]
    [InlineData("finds", "Item 1000007 1", "Item 1000008 1", "has no 赤いガラス")]
    [InlineData("gifts", "3000060,", "30000600,", "for Id, where a number from 3000001")]
    [InlineData("gifts", "2,,タメイキモノ\n3000060", "2,,オオマチボウケ\n3000060", "waits for the story's end")]
    [InlineData("items", "1000020,OrnamentItemTool", "1000020,PreciousItem", "have an Id from 1000001 on")]
    [InlineData("items", "1,9999999", "1,99", "is the money")]
    [InlineData("items", "止まりたくなる。,1,999", "止まりたくなる。,1,1", "from 3 to 999999999 belongs")]
    [InlineData("map_setting", "EntityLoadDistance,200", "EntityLoadDistance,2000", "from 50 to 400 belongs")]
    [InlineData("map_setting", "ShootingEnemySizeS,1.9", "ShootingEnemySizeS,19", "from 1.2 to 4.5 belongs")]
    [InlineData("robot_legs", ",Elevation,", ",levation,", "where Elevation belongs")]
    [InlineData("cities", ",FacilityIds", ",", "in a column without a name")]
    [InlineData("parameters", "BulletSpeed,0,30,2.5", "BulletSpeed,0,30,0.25", "from 1.5 to 5 belongs")]
    [InlineData("parameters", "CoolTime,0,30,3,1.5", "CoolTime,0,30,3,3.5", "wouldn't make the robot better")]
    [InlineData("parameters", "FuelEfficiency,0,30", "FuelEfficiency,0,3", "from 10 to 100 belongs")]
    [InlineData("robot_legs", "寄っていく。,800", "寄っていく。,80", "break at once")]
    [InlineData("robot_legs", ",200,45,550,", ",200,45,55,", "from 510 to 5000 belongs")]
    [InlineData("robot_legs", ",200,45,600,500,", ",200,45,600,50,", "is quick on water")]
    [InlineData("quests", "ピンポンマチ,Street", "ピンポンマチ,Heliport", "not everybody can do at once")]
    [InlineData("room_furniture", "はじめて,ロボット", "はじめて,ロボト", "lacks the room of newcomers")]
    public void The_start_ends_where_a_player_could_not_go_on(string table, string from, string to, string what)
    {
        Change(table, from, to);
        Assert.Contains(what, Refused());
    }

    [Theory]
    [InlineData("stories/00000010_004.txt", "OldParcel 3000019", "OldParcel 3000091", "there is no 3000091")]
    [InlineData("stories/00000002_002.txt", "\narrival\n", "\nstart\n", "has this piece already")]
    [InlineData("stories/OPStory_BeforeShooting.csv", "\n14,", "\n140,", "has \"140\" for at, where up to 30 seconds")]
    [InlineData("stories/OPStory_BeforeShooting.csv", "top spins", "top spin", "has \"top spin\" for thing")]
    [InlineData("stories/OldParcel.csv", "throw", "trow", "has \"trow\" for key")]
    [InlineData("stories/OPMovie.csv", "\n16,", "\n6,", "has \"6\" for at, where up to 30 seconds")]
    [InlineData("shows/ToyBox.csv", "\n15,", "\n150,", "bar 17 comes after bar 150")]
    [InlineData("shows/ToyBox.csv", "\n38,", "\n380,", "has no more than")]
    [InlineData("shows/ToyBox.csv", "pop toy", "pop tyo", "No move is called 'tyo'")]
    [InlineData("shows/ToyBox.csv", ",.72 -.28", ",.72-.28", "where a performer's mark")]
    [InlineData("stories/00000005_001.txt", "\nstart\n", "\n", "a part begins with")]
    public void The_start_ends_where_the_story_or_the_first_live_would_stop(
        string file,
        string from,
        string to,
        string what
    )
    {
        ChangeFile(file, from, to);
        var error = Assert.Throws<InvalidDataException>(() =>
        {
            new ContentFolder(content).Files([new StoryRecipe()]);
            _ = new Repertoire(content);
        });
        Assert.Matches($@"{file}[^\n]* line \d+[^\n]*{what}", error.Message);
    }

    /// <summary>Changes a file of another folder than `tables`, which is copied first.</summary>
    void ChangeFile(string name, string from, string to)
    {
        var (shared, copy) = (Path.Combine(content, name.Split('/')[0]), Path.Combine(content, "edited"));
        foreach (var file in Directory.GetFiles(shared, "*", SearchOption.AllDirectories))
        {
            var text = Path.Combine(copy, Path.GetRelativePath(shared, file));
            Directory.CreateDirectory(Path.GetDirectoryName(text)!);
            File.Copy(file, text);
        }
        Directory.Delete(shared);
        Directory.Move(copy, shared);
        Replace(Path.Combine(content, name), from, to);
    }

    [Fact]
    public void A_spreadsheet_may_leave_empty_cells_and_spaces_but_has_to_write_UTF8()
    {
        var table = Table("items");
        string[] lines = [.. File.ReadLines(table).Select(line => line.Replace(",", " ,") + ",")];
        File.WriteAllLines(table, [.. lines, new string(',', lines[0].Count(sign => sign == ','))]);
        Assert.Equal(lines.Length - 1, new MasterData(content).Items.Length);

        File.AppendAllBytes(table, [0x83, 0x52]);
        Assert.Contains("UTF-8", Assert.Throws<InvalidDataException>(() => new MasterData(content)).Message);
    }

    [Fact]
    public void A_letter_keeps_its_present_when_its_row_is_gone()
    {
        const string letter = "LetterMikanTen";
        Remove("letters", $"1,Ten,{letter},");
        var call = Visit();
        var flags = CommonItem.Of(CommonItemType.MyRoomObject, 1000001);
        call.Save(
            new UserGiftMessage
            {
                UserGiftMessageId = letter,
                PellomaId = 1,
                PresentItems = [flags],
            },
            letter
        );
        var played = game.Send(new GiftMessagePlayApi { Param = { UserGiftMessageId = letter } });
        Assert.Equal(flags.Id, played?.Presents.Single().CommonItem.Id);
    }

    [Fact]
    public void Neighbours_may_have_a_space_in_their_names()
    {
        Change("neighbours", "つむぎ", "つむ ぎ");
        Assert.All(new MasterData(content).Neighbours, neighbour => Assert.DoesNotContain(' ', neighbour.Id));
    }

    [Fact]
    public void Rooms_and_shops_go_on_without_a_piece_that_is_gone()
    {
        const int wallpaper = 2000005,
            exit = 9000102;
        Remove("decorations", $"{wallpaper},");
        Remove("room_furniture", "ガレージ,出口,");
        var call = Visit();
        UserMyRoomInfo Room() => game.Send(new MyRoomTopApi { Param = { RoomNumber = 1 } })!.UserMyRoomInfo;
        Room();
        call.Change(Homes.MakeDecoration(1, MyRoomDecorationType.Wallpaper, wallpaper));
        var seen = Room().DecorationSet.Wallpaper.MyRoomDecorationId;
        Assert.Contains(host.Game.Master.Furnishings.Decorations, one =>
            one.MyRoomDecorationId == seen && one.Type == MyRoomDecorationType.Wallpaper
        );
        var garage = host.Game.Master.Tables.Facilities.First(shop => shop.FacilityType == FacilityType.Garage);
        Assert.Contains(
            game.Send(new FacilityEnterApi { Param = { FacilityId = garage.FacilityId } })!.FacilityDataSet.ObjectList,
            piece => piece.MyRoomObjectId == exit
        );
    }

    [Fact]
    public void What_players_have_of_a_lost_row_is_hidden_and_told()
    {
        const int wallpaper = 2000005,
            gift = 3000060,
            part = 2,
            owl = 4000127;
        Remove("decorations", $"{wallpaper},");
        Remove("gifts", $"{gift},");
        Remove("robot_parts", $"Pattern,{part},");
        Remove("robot_legs", $"{part},");
        Remove("consumables", $"{owl},");
        var call = Visit();
        call.Change(Homes.MakeDecoration(1, MyRoomDecorationType.Wallpaper, wallpaper));
        call.Change(new UserGiftItem { GiftItemId = gift, Amount = 1 });
        Presents.Send(host.Game.Store, call.UserId, call.Now, CommonItem.Of(CommonItemType.GiftItem, gift), "", null);
        var robot = call.Find<UserCharacter>()!;
        robot.UserPatternId = Newcomer.PartId(EquipmentType.Pattern, part);
        robot.UserLegId = Newcomer.PartId(EquipmentType.Leg, part);
        call.Change(robot);
        call.Change(new UserConsumableItem { UserConsumableItemId = "owl", ConsumableItemId = owl });
        call.Change(new UserMyRoomShopItemGroup { MyRoomShopItemGroupId = wallpaper, IsNewBadge = true });

        var state = game.Send(new UserTopApi())!;
        Assert.Equal(0, state.BadgeDataSet?.NewMyRoomShopItemGroupCount);
        var own = state.UserDataSet!;
        // The robot wears the first of each kind instead.
        Assert.Equal(
            (Newcomer.PartId(EquipmentType.Pattern), Newcomer.PartId(EquipmentType.Leg)),
            (own.UserCharacter!.UserPatternId, own.UserCharacter.UserLegId)
        );
        Assert.DoesNotContain(own.UserGiftItems!, one => one.GiftItemId == gift);
        Assert.DoesNotContain(own.UserConsumableItems!, item => item.ConsumableItemId == owl);
        Assert.DoesNotContain(game.Send(new PresentListApi())!.PresentList, present => present.Item.Id == gift);
        foreach (var lost in (string[])[$"ConsumableItem {owl}", $"GiftItem {gift}", $"MyRoomDecoration {wallpaper}"])
            Assert.Contains($"{lost}: is in no table, but players have it", $"{told}");
    }

    [Fact]
    public void Quests_go_on_without_the_one_to_which_they_lead()
    {
        const int quest = 2,
            next = 10;
        Remove("quests", $"{next},");
        var call = Visit();
        call.Change(new UserQuest { QuestId = quest, Status = QuestStatus.NotReceive });
        Assert.Equal(
            QuestStatus.Received,
            game.Send(new QuestReceiveApi { Param = { QuestId = quest } })?.Quest.Status
        );
        Assert.NotNull(game.Send(new QuestListApi()));
        // The town would ask for the reward of each quest that is done, and each time tell him that there is no such quest.
        call.Change(new UserQuest { QuestId = next, Status = QuestStatus.NotReceive });
        Assert.DoesNotContain(game.Send(new UserTopApi())!.UserDataSet!.UserQuests!, one => one.QuestId == next);
    }

    [Fact]
    public void A_copied_quest_for_the_boards_of_an_altar_can_be_done_after_the_first_one()
    {
        const int first = 34,
            copy = 48;
        var row = File.ReadLines(Table("quests")).First(line => line.StartsWith($"{first},"));
        File.AppendAllLines(Table("quests"), [$"{copy}{row[$"{first}".Length..]}"]);
        var call = Visit();
        call.Change(new UserQuest { QuestId = first, Status = QuestStatus.Received });
        Assert.False(Altars.HasBoard(call));
        call.Change(new UserQuest { QuestId = copy });
        Assert.True(Altars.HasBoard(call));
        Assert.Equal(copy, Altars.Describe(call).QuestId);
    }

    [Fact]
    public void The_quest_of_a_prefecture_opens_also_for_who_came_while_its_row_was_missing()
    {
        const int tokyo = 100 + (int)AreaType.TOKYO;
        Remove("prefecture_quests", $"{AreaType.TOKYO},");
        string user;
        using (var host = Start(content))
        {
            user = host.Game.SignInFirstUser();
            Assert.DoesNotContain(Walk(host), quest => quest == tokyo);
        }
        using var mended = Start(ServerSettings.FindContent());
        Assert.Contains(tokyo, Walk(mended));

        int[] Walk(ServerHost host)
        {
            using var game = new ServerClient(host.Url) { Token = user };
            game.Login();
            game.Send(new MapSaveApi { Param = { Latitude = 35.68, Longitude = 139.76 } });
            return [.. game.Send(new QuestListApi())!.Quests.Select(quest => quest.QuestId)];
        }
    }

    [Fact]
    public void The_story_goes_on_with_other_gifts_enemies_and_parts()
    {
        const int bouquet = 3000001,
            giftOfBoss = 3000060,
            last = 27;
        Remove("gifts", $"{giftOfBoss},");
        string[] gifts = File.ReadAllLines(Table("gifts"));
        File.WriteAllLines(Table("gifts"), [gifts[0], gifts[2], gifts[1], .. gifts[3..]]);
        Change("gifts", "コマリン", "ピンポンマチ");
        Remove("episodes", $"{last - 1},");
        Change("episodes", $"{last},", $"{last - 1},");
        var call = Visit();
        // The story begins with the bouquet, however the gifts are sorted, and whatever it is now.
        Assert.Equal(bouquet, game.Send(new GameTopApi())?.TutorialEnemy.GiftItemId);
        Assert.Null(YellBook.PageOf(call, bouquet));
        Assert.Equal(bouquet, Opponents.Of(call, new SpawnLocation { UniqueId = "" }).GiftItemId);
        Assert.Contains("no gift has become オオマチボウケ", $"{told}");

        call.Change(new UserMainEpisode { MainEpisodeId = last });
        Assert.NotNull(game.Send(new UserTopApi()));
        Assert.Equal(last - 1, game.Send(new MapInitApi())?.Episode.MainEpisodeId);
        // A コマリン waits after the story, and no gift becomes one.
        Assert.NotNull(Opponents.Of(call, new SpawnLocation { UniqueId = "after" }));
    }

    [Fact]
    public void No_train_goes_to_a_town_that_has_lost_its_station()
    {
        const int town = 145;
        Change("cities", "埼玉県,City,35.909015", "埼玉県,Town,35.909015");
        var call = Visit();
        call.Change(new UserStation { CityId = town });
        Assert.DoesNotContain(Towns.Destinations(call, Towns.Find(call, 1)), trip => trip.TransportationId == town);
    }

    [Fact]
    public void Two_talks_of_the_same_name_are_one_file_since_no_bundle_can_be_read_that_has_it_twice()
    {
        Change("talks", "AfterDistress,", "AfterSunk,");
        Assert.Distinct(new ContentFolder(content).Files([new StoryRecipe()]).Select(file => file.Path));
    }

    [Theory]
    [InlineData("furniture", ",580", ",580円")]
    [InlineData("decorations", ",300", ",300円")]
    public void A_wrong_price_only_takes_a_thing_out_of_the_shop(string table, string price, string wrong)
    {
        Change(table, price, wrong);
        var (mended, master) = (new MasterData(ServerSettings.FindContent()), new MasterData(content));
        Assert.Equal(mended.Furnishings.Pieces.Length, master.Furnishings.Pieces.Length);
        Assert.Equal(mended.Furnishings.Decorations.Length, master.Furnishings.Decorations.Length);
        Assert.True(master.Tables.MyRoomShopItemList.Length < mended.Tables.MyRoomShopItemList.Length);
    }

    [Fact]
    public void What_nobody_has_built_yet_looks_like_the_first_of_its_kind()
    {
        Change("robot_legs", "9,2000009,", "10,2000010,");
        Change("enemies", "19,ピンポンマチ", "20,ピンポンマチ");
        var files = new ContentFolder(content)
            .Files([new RobotRecipe(), new EnemyRecipe()])
            .ToDictionary(file => file.Path, file => file.Stamp);
        Assert.Equal(files["Map/Player/Motions/2000001.glb"], files["Map/Player/Motions/2000010.glb"]);
        Assert.Equal(files["Map/Enemy/Kinds/001.glb"], files["Map/Enemy/Kinds/020.glb"]);
    }

    [Fact]
    public void A_story_can_be_written_with_a_Japanese_keyboard()
    {
        string Write(string story) =>
            Encoding.UTF8.GetString(new StoryTrial(ServerSettings.FindContent()).Write(story));
        Assert.Equal(
            Write("scene 駅前 evening StoryNormal2\n  フミ left\n\nフミ happy: あら。\n  どうぞ。\n"),
            Write("scene　駅前　evening　StoryNormal2\n　フミ　left\n\nフミ　happy：あら。\n　どうぞ。\n")
        );
    }

    [Theory]
    [InlineData("ask: どうする？")]
    [InlineData("フミ holds: どうぞ。")]
    [InlineData("BgFocus Hoem")]
    [InlineData("PlaySe MapTreasureOepn")]
    [InlineData("フミ:\n  PlaySe MapTreasureOpen")]
    public void A_story_names_the_line_that_it_cannot_read(string line)
    {
        var story = $"scene 駅前 evening StoryNormal2\n  フミ left\n\n{line}\n";
        var error = Assert.Throws<FormatException>(() => new StoryTrial(ServerSettings.FindContent()).Write(story));
        Assert.Matches("line [45]", error.Message);
    }
}
