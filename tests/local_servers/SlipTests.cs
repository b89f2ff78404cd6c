/*
 * Spoils a copy of the content's tables, stories or shows, and checks how the code that reads them
 * takes it: by leaving out a row and saying so on the terminal, by ending the start with an
 * InvalidDataException, or by going on with a substitute. A test edits first, through Edit, Copy,
 * Remove or ChangeFile, and reads after that, through Start, Visit, Refused or a MasterData of its
 * own. Console.Error leads into told while a test runs, where AssertTold looks for the messages.
 * Dispose closes the servers, gives the terminal back and deletes the folder.
 */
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
/// among `s_Cells` or `s_Copies` where the game goes on, and above a test whose name begins with `The_start_ends` where nobody could play.
/// Texts of the content aren't quoted, so that anybody can write them anew.
/// </summary>
public sealed partial class SlipTests : IDisposable
{
    /// <summary>
    /// Holds the copied content and the servers' data side by side, so that one deletion clears
    /// both.
    /// </summary>
    readonly string folder = Directory.CreateTempSubdirectory().FullName;
    readonly TextWriter terminal = Console.Error;
    readonly StringWriter told = new();

    /// <summary>A copy of the game's, whose tables can be edited.</summary>
    readonly string content;
    /// <summary>
    /// Both stay null in tests that only read tables, which is why Dispose asks before it closes
    /// them.
    /// </summary>
    ServerHost? host;
    ServerClient? game;

    public SlipTests()
    {
        // Server threads may write at the same time as the test, hence the synchronized wrapper.
        // It has to be in place before a server starts, or the messages of the start would go to
        // the real terminal and be missing from told.
        Console.SetError(TextWriter.Synchronized(told));
        content = CopyContent();
    }

    public void Dispose()
    {
        // The server keeps its data in the folder, so client and host are closed before the folder
        // goes. The terminal is given back in between, because Console.Error belongs to the whole
        // process and not to this test.
        game?.Dispose();
        host?.Dispose();
        Console.SetError(terminal);
        // The content folder has symbolic links to the real one. A recursive deletion takes away
        // the links themselves and leaves alone what they point to.
        Directory.Delete(folder, true);
    }

    string CopyContent()
    {
        var (original, copy) = (ServerSettings.FindContent(), Path.Combine(folder, "content"));
        // Tables are copied with their subfolders, since some, such as radio/programmes, lie
        // deeper.
        foreach (var file in Directory.GetFiles(Path.Combine(original, "tables"), "*.csv", SearchOption.AllDirectories))
        {
            var table = Path.Combine(copy, Path.GetRelativePath(original, file));
            Directory.CreateDirectory(Path.GetDirectoryName(table)!);
            File.Copy(file, table);
        }
        // All other folders are only linked, which saves copying them. Whoever writes into one of
        // them has to call CopyFolder first, or he would change the real content through the link.
        foreach (var part in Directory.GetDirectories(original).Where(part => Path.GetFileName(part) != "tables"))
            Directory.CreateSymbolicLink(Path.Combine(copy, Path.GetFileName(part)), part);
        return copy;
    }

    string Table(string name) => Path.Combine(content, "tables", $"{name}.csv");

    /// <summary>
    /// A comma separates cells if an even number of quotes follows it up to the end of the line. In
    /// 1,"a,b",c the comma between a and b has one quote after it and stays, so the line has three
    /// cells.
    /// </summary>
    [GeneratedRegex(""",(?=(?:[^"]*"[^"]*")*[^"]*$)""")]
    private static partial Regex BetweenCells();

    /// <summary>
    /// Holds whole lines as they were written, not their numbers, so it still holds when rows are
    /// added. One set serves all tables.
    /// </summary>
    readonly HashSet<string> edited = [];

    /// <summary>Puts something else into a cell of the row that begins with this; without a beginning into the last one that isn't edited yet.</summary>
    void Edit(string table, string column, string text, string row = "") =>
        Write(table, row, (lines, line) => lines[line] = With(lines, line, $"{column}={text}"));

    /// <summary>Adds the row that begins with this once more, with other cells: `Id=90;part=3`.</summary>
    void Copy(string table, string row, string changes) =>
        Write(table, row, (lines, line) => lines.Add(With(lines, line, changes)));

    /// <summary>
    /// Finds the row, lets the caller change the lines in place, and writes the table back. Among
    /// several rows with the same beginning the last one is taken, so a beginning should end with a
    /// comma: 1 alone would also fit 10 and 17.
    /// </summary>
    void Write(string table, string row, Action<List<string>, int> write)
    {
        List<string> lines = [.. File.ReadAllLines(Table(table))];
        var line = lines.FindLastIndex(one => row == "" ? !edited.Contains(one) : one.StartsWith(row));
        // Index 0 is the header and -1 means that nothing was found. Both fail here, so a row that
        // has gone from the content, or a table with fewer rows than slips, shows up as such and
        // not as a missing message.
        Assert.True(line > 0, $"{table}: {row}");
        write(lines, line);
        // After Copy the last line is the new row, and the line found is its source; after Edit
        // the line found is the changed one. Marking both keeps a later Edit without a beginning
        // from spoiling a row whose message a test still waits for.
        edited.UnionWith([lines[line], lines[^1]]);
        File.WriteAllLines(Table(table), lines);
    }

    static string With(List<string> lines, int line, string changes)
    {
        // The header is split at plain commas further down, but a row needs the regex, or a quoted
        // comma would shift the cells after it.
        var cells = BetweenCells().Split(lines[line]);
        // Id=90;part=3 sets two cells. An empty string of changes has no equals sign and leaves
        // the row as it is, which makes an exact double. Text goes in without quotes, so もしもし,
        // with its comma turns four cells into five, as some slips want; a comma that should stay
        // within a cell brings its own quotes. Neither a semicolon nor an equals sign can be part
        // of a text.
        foreach (var change in changes.Split(';'))
            if (change.Split('=') is [var column, var text])
                cells[Array.IndexOf(lines[0].Split(','), column)] = text;
        return string.Join(',', cells);
    }

    static void Replace(string file, string from, string to)
    {
        var text = File.ReadAllText(file);
        // Without this a story that somebody has reworded would stay unspoiled, and the test would
        // fail later with a less telling message. What is found is replaced wherever it occurs in
        // the file.
        Assert.Contains(from, text);
        File.WriteAllText(file, text.Replace(from, to));
    }

    /// <summary>Takes out the rows that begin with this.</summary>
    void Remove(string table, string start) =>
        File.WriteAllLines(
            Table(table),
            File.ReadAllLines(Table(table)).Where((line, i) => i == 0 || !line.StartsWith(start)).ToArray()
        );

    /// <summary>
    /// The data folder is the same for each start within a test, so a second server finds the users
    /// of the first.
    /// </summary>
    ServerHost Start(string content) =>
        TestServers.Start(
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
        // This call is for the user who has just registered. Through it a test changes his records
        // directly, while game asks the server over HTTP, and so sees what the server makes of
        // them.
        return new Call(host.Game, game.Register().Id, new());
    }

    /// <summary>
    /// Table and message have to stand on one line, so that a message about another table can't
    /// pass for this one. The text is escaped and may hold bars, brackets and dots; the table's
    /// name goes into the pattern as it is.
    /// </summary>
    void AssertTold(string table, string what) =>
        Assert.Matches($@"{table}\.csv[,:][^\n]*{Regex.Escape(what)}", $"{told}");

    /// <summary>What the terminal says as the start ends.</summary>
    string Refused() =>
        Assert.Throws<InvalidDataException>(() => Slips.LeaveOutRows(() => new MasterData(content))).Message;

    /// <summary>A wrong cell in any row, and what the terminal says of it.</summary>
    static readonly (string Table, string Column, string Text, string What)[] s_Cells =
    [
        ("acts", "seconds", "長め", "for seconds, where a number belongs"),
        ("audience", "PellomaId", "1|2", "for PellomaId, which performers.csv lacks"),
        ("call_talk", "Text", "もしもし,", "has 5 cells instead of 4"),
        ("campaigns", "days", "Wensday", "for days, where one of"),
        ("cities", "Latitude", "3.2", "where the country has no town"),
        ("cities", "FacilityIds", "5|15", "not all of which are shops of facilities.csv"),
        ("consumables", "effect", "Stamina", "for effect, where one of"),
        ("decorations", "price", "", "without one no shop sells"),
        ("fields", "SpeedCoefForRoad", "", "for SpeedCoefForRoad, where a number belongs"),
        ("fields", "FieldId", "50", "for which nobody has drawn the ground"),
        ("finds", "Item", "Item 2000004", "where a thing such as"),
        ("furniture", "Width", "広い", "for Width, where a number belongs"),
        ("furniture_categories", "Priority", "上", "for Priority, where a number belongs"),
        ("furniture_themes", "Name", "#F58A2C", "where a colour such as F58A2C belongs"),
        ("game_talk", "Text", "さあ,", "has 5 cells instead of 4"),
        ("game_talk", "Text", new string('ー', 58), "where up to 57 belong"),
        ("game_talk", "moves", "dnace", "can't be played"),
        ("game_talk", "moves", "tada", "ends on a knee"),
        ("goods", "Item", "", "where a thing such as"),
        ("heliports", "CityId", "1", "isn't near the town of its CityId"),
        ("help", "Priority", "上", "for Priority, where a number belongs"),
        ("important_news", "UpdatedAt", "きのう", "for UpdatedAt, where a time such as"),
        ("landmarks", "Latitude", "北", "for Latitude, where a number belongs"),
        ("letters", "present", "なぞの箱", "nothing is called なぞの箱"),
        ("letters", "Act", "LetterMikanLife", "can't be played"),
        ("lives", "Id", "", "for Id, where a number belongs"),
        ("lives", "duel", "Bird 99", "has \"Bird 99\" for duel"),
        ("lives", "outfits", "16", "where costumes of single performers belong"),
        ("lives", "colors", "99", "which no stage knows"),
        ("login_bonus", "RewardItems", "Leg 99 1", "Leg 99 doesn't exist"),
        ("messages", "day", "7月7日", "where a day such as 12-24 belongs"),
        ("mileage", "points", "少し", "for points, where a number belongs"),
        ("mileage", "points", "-5", "for points, where a number from 0 belongs"),
        ("minority", "Text", "はい,", "has 4 cells instead of 3"),
        ("minority", "votes", "35|20|25", "where 4 numbers between bars belong"),
        ("minority", "Choices", "うめ|さけ|こんぶ|ツナ|おかか", "where up to 4 can be shown"),
        ("minority", "Choices", "\"頭|せ,びれ\"", "has a comma within"),
        ("neighbours", "level", "若い", "for level, where a number belongs"),
        ("news", "UpdatedAt", "きのう", "for UpdatedAt, where a time such as"),
        ("news", "VideoPath", "NewsPots", "acts.csv has no film NewsPots"),
        ("news", "picture", "Gfit 3000019", "has no drawing"),
        ("ornament_sets", "OrnamentItemSetId", "1", "has the OrnamentItemId of an ornament: 1"),
        ("ornaments", "months", "夏", "where a span such as 5-11 belongs"),
        ("ornaments", "OrnamentItemId", "103009", "Costumes.cs has no 103009"),
        ("pages", "Type", "Txt", "for Type, where one of"),
        ("postcards", "ThemeType", "Long", "for ThemeType, where one of"),
        ("prefecture_quests", "area", "EZO", "for area, where one of"),
        ("presents", "Item", "Leg 99 1", "which doesn't exist"),
        ("presents", "Item", "ConsumableItem 4000109 999", "that one can hold"),
        ("questions", "Text", "はい,", "has 6 cells instead of 5"),
        ("questions", "replies", "はい！", "where 3 texts between bars belong"),
        ("quests", "place", "", "has no place, to which this deed leads"),
        ("quiz", "Text", "はい,", "has 4 cells instead of 3"),
        ("quiz", "Answer", "○", "for Answer, where one of Yes No None belongs"),
        ("radio/programmes", "song", "せーので歌", "which nobody has written"),
        ("readings", "text", "はい,", "has 3 cells instead of 2"),
        ("robot_parts", "EquipmentType", "Hat", "for EquipmentType, where one of"),
        ("room_furniture", "piece", "なぞの箱", "has なぞの箱"),
        ("rooms", "wallpaper", "白", "for wallpaper, where a number belongs"),
        ("shop_tabs", "Priority", "上", "for Priority, where a number belongs"),
        ("side_episodes", "PellomaId", "99", "for PellomaId, which performers.csv lacks"),
        ("side_episodes", "part", "99", "is the last part of the story that ends"),
        ("stages", "curtain", "LostTrain", "nobody has built LostTrain"),
        ("talks", "Type", "Hello", "for Type, where one of"),
        ("tips", "AssetId", "Tip42", "for which pages.csv has no text"),
        ("words", "reading", "はい,", "has 3 cells instead of 2"),
    ];

    /// <summary>Rows that somebody has copied, the cells that he has changed in them, and what the terminal says.</summary>
    static readonly (string Table, string Row, string Changes, string What)[] s_Copies =
    [
        ("cities", "1,", "Id=9001", "has the Latitude and Longitude of another town"),
        ("furniture", "1000001,", "MyRoomObjectId=1000199;colours=にじ", "which furniture_themes.csv lacks"),
        ("heliports", "1,", "Id=99", "has the CityId of another heliport"),
        ("items", "1000020,", "Id=1000021", "neither finds.csv nor goods.csv has it"),
        ("letters", "1,", "", "has the Act of another letter"),
        ("lives", "5,", "Id=1", "has the Id of line 2"),
        ("quests", "2,", "QuestId=90;reward=Leg 30 2", "has no reward"),
        ("quests", "2,", "QuestId=91;deed=CompleteGift;of=サボテン", "where the number of a gift belongs"),
        ("quests", "2,", "QuestId=92;deed=CompleteGift;of=3000001;RequiredAmount=2", "can only be done 1 times"),
        ("quests", "2,", "QuestId=93;Category=Mystery", "is a riddle"),
        ("quests", "2,", "QuestId=94;part=99", "is the last part of the story that ends"),
        ("quests", "2,", "QuestId=95;tale=150;teller=1", "stories/Other has no 150"),
        ("quests", "2,", "QuestId=113", "where a number below 100 belongs"),
        ("radio/programmes", "1,", "", "has the text of another programme"),
        ("side_episodes", "17,", "SideEpisodeId=14", "has the PellomaId and the EpisodeNum of another story"),
        ("stages", "1,", "LiveStageId=9;ModelId=22", "has the ModelId 22"),
    ];

    /// <summary>
    /// Puts the slips of both lists into one copy and starts once. That saves a start for each, and
    /// shows that one mistake doesn't hide the message of another.
    /// </summary>
    [Fact]
    public void The_terminal_tells_what_is_left_out_and_all_else_goes_on()
    {
        // Copies come before edits. Write marks the new row and its source, and the edits below
        // pass them by; the other way round, an edit could already have spoiled the row that is
        // copied here.
        foreach (var (table, row, changes, _) in s_Copies)
            Copy(table, row, changes);
        // Without a beginning each edit takes the next free row from the bottom, so the four slips
        // of game_talk land in four different rows and each gets its own message.
        foreach (var (table, column, text, _) in s_Cells)
            Edit(table, column, text);
        const int ribbon = 12002;
        // The row goes from ornaments.csv while ornament_sets.csv still names its number, which is
        // the mistake that is looked for below.
        Remove("ornaments", $"{ribbon},");
        Remove("game_talk", "Letter.Theme,");
        Remove("talks", "FirstTimeNearFish,");
        // Four of these acts are wrong: an unknown name, a game of 0 rounds, colours that no stage
        // has, and an answer before any question. The last one, letter*1, is right, and shows that
        // a good act isn't blamed along with its neighbours, even though the line for its theme
        // was removed above.
        Edit("lives", "acts", "QuestionRom image*0 stage*99 answer letter*1", "5,");
        Edit("lives", "CostItem", "GiftItem 3000004 1", "6,");
        Edit("lives", "PellomaIds", "5|6|6", "7,");
        host = Start(content);
        host.Game.Lives.RehearseAll();
        game = new ServerClient(host.Url) { Token = host.Game.SignInFirstUser() };
        game.Login();
        // Send gives null for a refusal, so these four requests show that home, map, lives and
        // news are still served from what is left of the tables.
        Assert.NotNull(game.Send(new MyRoomTopApi { Param = { RoomNumber = 1 } }));
        Assert.NotNull(game.Send(new MapInitApi()));
        Assert.NotNull(game.Send(new LiveListApi()));
        Assert.NotNull(game.Send(new NewsTopApi()));
        Assert.All(s_Cells, slip => AssertTold(slip.Table, slip.What));
        Assert.All(s_Copies, slip => AssertTold(slip.Table, slip.What));
        AssertTold("ornament_sets", $"has \"{ribbon}\" for OrnamentItemIds, which ornaments.csv lacks");
        AssertTold("lives", "where Gold or an Item belongs");
        AssertTold("lives", "names one of them twice");
        AssertTold("rooms", "is no owner of a room");
        AssertTold("talks", "lacks a talk of the Type FirstTimeNearFish");
        // Without a word for its theme the performer keeps silent, and reads the letters all the same.
        AssertTold("game_talk", "Letter.Theme: has no line");
        // The message about Letter.Theme is written without the star, so this finds only a
        // complaint about the act itself.
        Assert.DoesNotContain("letter*", $"{told}");
        Assert.Contains("QuestionRom: lives.csv names it", $"{told}");
        Assert.Contains("image*0: a game has at least one round", $"{told}");
        Assert.Contains("stage*99: no stage knows these colours", $"{told}");
        Assert.Contains("answer: nothing is asked before it", $"{told}");
    }

    /// <summary>
    /// These tables can't do without a row, so a wrong cell ends the start instead of being left
    /// out. The last row is the one spoiled. For performers, 1 is a number that another row has
    /// already, and 9 lies beyond the 8 that belong there.
    /// </summary>
    [Theory]
    [InlineData("constants", "value", "二")]
    [InlineData("enemies", "AnimSpeed", "速い")]
    [InlineData("episodes", "place", "Sea")]
    [InlineData("episodes", "enemy", "コマッタ")]
    [InlineData("facilities", "FacilityType", "Shop")]
    [InlineData("gifts", "Rarity", "★")]
    [InlineData("gifts", "enemy", "")]
    [InlineData("items", "Capacity", "多い")]
    [InlineData("login_bonus", "DayCount", "")]
    [InlineData("map_setting", "value", "")]
    [InlineData("medals", "amounts", "1|10")]
    [InlineData("parameters", "ParameterMax", "多い")]
    [InlineData("performers", "PellomaId", "1")]
    [InlineData("performers", "PellomaId", "9")]
    [InlineData("prefectures", "AreaType", "EZO")]
    [InlineData("robot_arms", "Name", "うで,")]
    [InlineData("robot_bodies", "Name", "からだ,")]
    [InlineData("robot_legs", "SpeedForRoad", "")]
    public void The_start_ends_at_a_wrong_cell_where_each_row_is_needed(string table, string column, string text)
    {
        Edit(table, column, text);
        Assert.Matches($@"{table}\.csv, line \d+:? has ", Refused());
    }

    [Theory]
    [InlineData("items", "Capacity")]
    [InlineData("robot_legs", "SpeedForRoad")]
    public void The_start_ends_without_a_column_whose_numbers_would_all_be_0(string table, string column)
    {
        // Names of columns are matched by case, so the small letters make the column unknown while
        // the cells beneath it stay. Reading has to stop here rather than take each missing number
        // for 0.
        File.WriteAllText(Table(table), File.ReadAllText(Table(table)).Replace(column, column.ToLowerInvariant()));
        Assert.Contains($"{table}.csv lacks the column {column}", Refused());
    }

    /// <summary>
    /// The comma at the end of a beginning keeps 1, from taking out 10 as well. The empty beginning
    /// for lives fits each line, and leaves nothing but the header.
    /// </summary>
    [Theory]
    [InlineData("constants", "MapLoadRadius,", "lacks the name MapLoadRadius")]
    [InlineData("constants", "QuestIdForTutorial,", "lacks the row QuestIdForTutorial")]
    [InlineData("consumables", "4000002,", "lacks the ConsumableItemId 4000002")]
    [InlineData("enemies", "101,", "lacks the EyeType 101")]
    [InlineData("episodes", "8,", "lacks the part 8")]
    [InlineData("episodes", "27,", "WorldAfterClear is for the last part")]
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
    [InlineData("performers", "8,", "has 7 rows, where 8 belong")]
    [InlineData("prefectures", "KYOTO,", "lacks the prefecture 京都府")]
    [InlineData("quests", "41,", "lacks the quest 41")]
    [InlineData("robot_legs", "1,", "lacks the EquipmentId 1")]
    [InlineData("robot_parts", "Pattern,1,", "lacks the Pattern 1")]
    [InlineData("room_furniture", "はじめて,", "lacks the room of newcomers")]
    [InlineData("shop_tabs", "2,", "lacks the LiveShopItemCategoryId 2")]
    public void The_start_ends_without_a_row_that_rules_know(string table, string row, string what)
    {
        Remove(table, row);
        Assert.Contains(what, Refused());
    }

    /// <summary>
    /// These values can be read by themselves, but don't go with the rest of the row or with
    /// another table. Part 8 without an enemy, for instance, would wait for a DefeatBoss that
    /// nobody can bring about. A beginning is given because the expected message depends on that
    /// very row.
    /// </summary>
    [Theory]
    [InlineData("episodes", "1,", "gift", "", "can't be finished: CompleteGiftItem")]
    [InlineData("episodes", "8,", "enemy", "", "can't be finished: DefeatBoss")]
    [InlineData("episodes", "7,", "place", "Street", "can't be finished: CompleteGiftItemByFishing")]
    [InlineData("episodes", "6,", "ClearConditionType", "ShowSignboard", "can't be finished: ShowSignboard")]
    [InlineData("episodes", "6,", "ClearConditionType", "WorldAfterClear", "is for the last part")]
    [InlineData("episodes", "24,", "place", "Station", "has no HomeStation")]
    [InlineData("episodes", "7,", "Order", "1", "stories/00000005_001.txt")]
    [InlineData("episodes", "5,", "flags", "", "lacks the flag ClearEpisode4")]
    [InlineData("constants", "HomeStartEpisodeNum,", "value", "3", "the story needs it from 2 on")]
    [InlineData("constants", "QuestIdForTutorial,", "value", "99", "lacks the quest 99")]
    [InlineData("quests", "41,", "place", "Heliport", "not everybody can do at once")]
    public void The_start_ends_where_a_player_could_not_go_on(
        string table,
        string row,
        string column,
        string text,
        string what
    )
    {
        Edit(table, column, text, row);
        Assert.Contains(what, Refused());
    }

    /// <summary>
    /// Line breaks in the texts tie a change to the start of a row. In ToyBox.csv 15 becomes 150,
    /// and the row after it is the one that fails, since bar 17 can't come after bar 150. In
    /// OPMovie.csv 16 becomes 6, which isn't later than the row before.
    /// </summary>
    [Theory]
    [InlineData("stories/00000010_004.txt", "OldParcel 3000019", "OldParcel 3000091", "there is no 3000091")]
    [InlineData("stories/00000002_002.txt", "\narrival\n", "\nstart\n", "has this piece already")]
    [InlineData("stories/LastTrain.csv", "stands wakes", "stands wake", "where マダカメ can't do wake")]
    [InlineData("stories/OldParcel.csv", "throw", "trow", "has \"trow\" for key")]
    [InlineData("stories/BoxGrows.csv", "cheer,", "cheers,", "for ミカン, where ミカン can't do cheers")]
    [InlineData("stories/BoxGrows.csv", "turns オオマチボウケ", "turns マチボウケ", "where マチボウケ has no column")]
    [InlineData("stories/BoxGrows.csv", "grows 2.2", "grows", "where grows needs 1 number")]
    [InlineData("stories/BoxGrows.csv", "to wide", "to wise", "has \"to wise[^\n]* for camera")]
    [InlineData("stories/OPMovie.csv", "\n16,", "\n6,", "has \"6\" for at, where more than")]
    [InlineData("shows/ToyBox.csv", "\n15,", "\n150,", "bar 17 comes after bar 150")]
    [InlineData("shows/ToyBox.csv", "\n38,", "\n380,", "has no more than")]
    [InlineData("shows/ToyBox.csv", "pop toy", "pop tyo", "No move is called 'tyo'")]
    [InlineData("shows/ToyBox.csv", ",.72 -.28", ",.72-.28", "where a performer's mark")]
    [InlineData("shows/ToyBox.csv", "warm", "warm Umbrela", "nobody has built \"Umbrela\"")]
    [InlineData("shows/ToyBox.csv", "warm", "warm Windows=18", "Windows has no state \"18\"")]
    [InlineData("shows/ToyBox.csv", "warm", "warm Umbrella:ミカン", "where a performer's place belongs")]
    [InlineData("stories/00000005_001.txt", "\nstart\n", "\n", "a part begins with")]
    public void The_start_ends_where_the_story_or_the_first_live_would_stop(
        string file,
        string from,
        string to,
        string what
    )
    {
        ChangeFile(file, from, to);
        // Stories and shows are read by different code. Both run within one Throws, so a case
        // needn't say which of them meets its mistake.
        var error = Assert.Throws<InvalidDataException>(() =>
        {
            new ContentFolder(content).Files([new StoryRecipe()]);
            _ = new Repertoire(content);
        });
        // Here the expected text is part of the pattern and isn't escaped, so that a case can
        // bridge words with [^\n]*. Signs with a meaning in a regex would have to be escaped in
        // the case itself. File and line have to be named before it.
        Assert.Matches($@"{file}[^\n]* line \d+[^\n]*{what}", error.Message);
    }

    /// <summary>Changes a file of another folder than `tables`, which is copied first.</summary>
    void ChangeFile(string name, string from, string to)
    {
        // The folder is a link to the real content until it is copied, and a change through the
        // link would spoil the game's own files.
        CopyFolder(name.Split('/')[0]);
        Replace(Path.Combine(content, name), from, to);
    }

    /// <summary>
    /// Turns a linked folder into a real one. The copy is made under another name first, because
    /// the files are still read through the link.
    /// </summary>
    void CopyFolder(string name)
    {
        var (shared, copy) = (Path.Combine(content, name), Path.Combine(content, "edited"));
        foreach (var file in Directory.GetFiles(shared, "*", SearchOption.AllDirectories))
        {
            var text = Path.Combine(copy, Path.GetRelativePath(shared, file));
            Directory.CreateDirectory(Path.GetDirectoryName(text)!);
            File.Copy(file, text);
        }
        // Without the recursive flag this removes the link and not the files behind it. It also
        // means that a folder can be copied once per test: the second time a real folder with
        // files stands here, and the deletion throws.
        Directory.Delete(shared);
        Directory.Move(copy, shared);
    }

    [Fact]
    public void The_story_may_have_another_last_part_and_quests_for_whoever_has_come_so_far()
    {
        CopyFolder("stories");
        var stories = Path.Combine(content, "stories");
        // Files are named by EpisodeNum and Order, so the new part 14 needs a 00000014_001.txt;
        // the text of part 13 serves for it.
        File.Copy(Path.Combine(stories, "00000013_001.txt"), Path.Combine(stories, "00000014_001.txt"));
        // The copy takes over the ending of row 27, WorldAfterClear, which only the last part may
        // have. Row 27 therefore gets another condition, and only after it was copied, or part 28
        // would lack the ending.
        Copy("episodes", "27,", "MainEpisodeId=28;EpisodeNum=14");
        Edit("episodes", "ClearConditionType", "ArriveAtDestination", "27,");
        Copy("quests", "2,", "QuestId=90;part=27");
        // He waits in part 14, which begins when this quest opens.
        Copy("quests", "2,", "QuestId=91;deed=Defeat;of=マダカメ;place=;part=13");
        var master = new MasterData(content);
        Assert.Equal(28, master.Story.Length);
        // Rows with mistakes are left out, so a quest that was refused would be missing from this
        // list.
        Assert.Equal([90, 91], master.Quests.Select(rule => rule.Quest.QuestId).Intersect([90, 91]));
    }

    [Fact]
    public void A_spreadsheet_may_leave_empty_cells_and_spaces_but_has_to_write_UTF8()
    {
        var table = Table("items");
        // Puts a space before each comma and one more comma at the end: Id,Name becomes Id ,Name,
        // with an empty column. A row of nothing but commas follows, as spreadsheets leave them.
        string[] lines = [.. File.ReadLines(table).Select(line => line.Replace(",", " ,") + ",")];
        File.WriteAllLines(table, [.. lines, new string(',', lines[0].Count(sign => sign == ','))]);
        // One less than the lines, since the header is no item; the row of commas isn't counted
        // either.
        Assert.Equal(lines.Length - 1, new MasterData(content).Items.Length);

        // A byte from 0x80 to 0xBF can only continue a character in UTF-8, so 0x83 after a line
        // break can't be read.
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
        // The letter lies among the user's records with its present, as if it had arrived while
        // the row was there. The table can't tell any more what belongs to it, so the answer has
        // to come from this record.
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
        // The Id has to stay free of spaces whatever the Name holds.
        Edit("neighbours", "Name", "つむ ぎ");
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
        // The user has chosen a wallpaper whose row is gone. The room has to show another one that
        // the tables still have, and of the same type, not just any decoration.
        call.Change(Homes.MakeDecoration(1, MyRoomDecorationType.Wallpaper, wallpaper));
        var seen = Room().DecorationSet.Wallpaper.MyRoomDecorationId;
        Assert.Contains(host.Game.Master.Furnishings.Decorations, one =>
            one.MyRoomDecorationId == seen && one.Type == MyRoomDecorationType.Wallpaper
        );
        var garage = host.Game.Master.Tables.Facilities.First(shop => shop.FacilityType == FacilityType.Garage);
        // The row of the garage's exit was removed above, and the exit has to be in the list all
        // the same.
        Assert.Contains(
            game.Send(new FacilityEnterApi { Param = { FacilityId = garage.FacilityId } })!.FacilityDataSet.ObjectList,
            piece => piece.MyRoomObjectId == exit
        );
    }

    [Fact]
    public void What_players_have_of_a_lost_row_is_hidden_and_told()
    {
        // Each number stands for a row that is removed while the user still has the thing: on his
        // wall, among his gifts and presents, on his robot, or among his consumables.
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
        // Pattern and leg are worn, so they can't just be hidden like a gift. PartId without a
        // number gives the first part of a kind, which the answer has to name in their place.
        robot.UserPatternId = Newcomer.PartId(EquipmentType.Pattern, part);
        robot.UserLegId = Newcomer.PartId(EquipmentType.Leg, part);
        call.Change(robot);
        call.Change(new UserConsumableItem { UserConsumableItemId = "owl", ConsumableItemId = owl });
        // Marks the lost wallpaper as new in the shop. It isn't sold any more, so the count of new
        // things below has to be 0.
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
        // Quest 2 leads to quest 10, whose row is removed. Receiving the reward of the first would
        // open the second, and has to succeed without it.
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
        // The new row has the cells of quest 34 and only another number: the text from index 2 on,
        // after the two digits, is put behind 48.
        var row = File.ReadLines(Table("quests")).First(line => line.StartsWith($"{first},"));
        File.AppendAllLines(Table("quests"), [$"{copy}{row[$"{first}".Length..]}"]);
        var call = Visit();
        call.Change(new UserQuest { QuestId = first, Status = QuestStatus.Received });
        // Quest 48 is in the table, but the user has no record of it yet, and 34 is done with. A
        // board appears once he has that record, and then belongs to the copy and not to the first
        // quest.
        Assert.False(Altars.HasBoard(call));
        call.Change(new UserQuest { QuestId = copy });
        Assert.True(Altars.HasBoard(call));
        Assert.Equal(copy, Altars.Describe(call).QuestId);
    }

    [Fact]
    public void The_quest_of_a_prefecture_opens_also_for_who_came_while_its_row_was_missing()
    {
        // Quests of prefectures are numbered from 100 on by their area, which is why the table of
        // quests has to keep below 100.
        const int tokyo = 100 + (int)AreaType.TOKYO;
        Remove("prefecture_quests", $"{AreaType.TOKYO},");
        string user;
        // The first server has to be closed before the second opens the same data folder. This
        // host is a local variable that hides the field, so Dispose of the class has nothing to
        // close here.
        using (var host = Start(content))
        {
            user = host.Game.SignInFirstUser();
            Assert.DoesNotContain(Walk(host), quest => quest == tokyo);
        }
        // Starts with the real content, where the row was never missing, and with the data that
        // the first server left.
        using var mended = Start(ServerSettings.FindContent());
        Assert.Contains(tokyo, Walk(mended));

        // Signs in as the same user on either server, saves a place within Tokyo and lists his
        // quests, so that the two answers differ only by the row.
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
        // Swaps the first two gifts below the header, so that the bouquet would no longer be found
        // by its place in the table.
        File.WriteAllLines(Table("gifts"), [gifts[0], gifts[2], gifts[1], .. gifts[3..]]);
        // The enemy コマリン is now named by no gift, which the last check relies on.
        Replace(Table("gifts"), "コマリン", "ピンポンマチ");
        Remove("episodes", $"{last - 1},");
        // Row 26 is gone, and the edit takes the last row, so part 27 becomes 26 and the numbers
        // have no gap. The story is one part shorter than before.
        Edit("episodes", "MainEpisodeId", $"{last - 1}");
        var call = Visit();
        // The story begins with the bouquet, however the gifts are sorted, and whatever it is now.
        Assert.Equal(bouquet, game.Send(new GameTopApi())?.TutorialEnemy.GiftItemId);
        Assert.Null(YellBook.PageOf(call, bouquet));
        Assert.Equal(bouquet, Opponents.Of(call, new SpawnLocation { UniqueId = "" }).GiftItemId);

        // The user is in part 27, which no longer exists. He has to be taken to part 26, now the
        // last, and not be refused.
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
        // Takes the station from the town, while the user's record below still says that he has
        // found it. The record alone mustn't make it a destination.
        Edit("cities", "CityType", "Town", $"{town},");
        var call = Visit();
        call.Change(new UserStation { CityId = town });
        Assert.DoesNotContain(Towns.Destinations(call, Towns.Find(call, 1)), trip => trip.TransportationId == town);
    }

    [Fact]
    public void Two_talks_of_the_same_name_are_one_file_since_no_bundle_can_be_read_that_has_it_twice()
    {
        // Gives the row AfterDistress the Type of another one, so two rows now ask for a file of
        // the same path.
        Edit("talks", "Type", "AfterSunk", "AfterDistress,");
        Assert.Distinct(new ContentFolder(content).Files([new StoryRecipe()]).Select(file => file.Path));
    }

    [Theory]
    [InlineData("furniture")]
    [InlineData("decorations")]
    public void A_wrong_price_only_takes_a_thing_out_of_the_shop(string table)
    {
        Edit(table, "price", "300円");
        // Compares with the unspoiled content instead of fixed numbers, so that the tables may
        // grow. The row with the wrong price still counts as a piece or decoration, since rooms
        // may have it, and only the list of the shop gets shorter.
        var (mended, master) = (new MasterData(ServerSettings.FindContent()), new MasterData(content));
        Assert.Equal(mended.Furnishings.Pieces.Length, master.Furnishings.Pieces.Length);
        Assert.Equal(mended.Furnishings.Decorations.Length, master.Furnishings.Decorations.Length);
        Assert.True(master.Tables.MyRoomShopItemList.Length < mended.Tables.MyRoomShopItemList.Length);
    }

    [Fact]
    public void What_nobody_has_built_yet_looks_like_the_first_of_its_kind()
    {
        // Leg 9 becomes 10 and eyes 19 become 20, numbers for which nothing is built. The paths
        // follow the numbers, 2000010 and 020, so the files must exist, with the same Stamp as
        // those of number 1.
        Edit("robot_legs", "EquipmentId", "10", "9,");
        Edit("enemies", "EyeType", "20", "19,");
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
        // Both stories say the same, one with plain spaces and colon, the other with full-width
        // ones. A single wide space has to count as an indent just like two plain ones, and a wide
        // colon has to end the name.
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
