using System.Text.RegularExpressions;
using Brevant.Net;
using LocalServers;
using LocalServers.Tables;

namespace Tests.LocalServers;

/// <summary>Somebody edits a table of the content and makes a mistake.</summary>
public sealed partial class SlipTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory().FullName;
    readonly TextWriter terminal = Console.Error;
    readonly StringWriter told = new();

    public SlipTests() => Console.SetError(TextWriter.Synchronized(told));

    public void Dispose()
    {
        Console.SetError(terminal);
        Directory.Delete(folder, true);
    }

    [GeneratedRegex(""",(?=(?:[^"]*"[^"]*")*[^"]*$)""")]
    private static partial Regex BetweenCells();

    /// <summary>The content with something else in one cell of the table's first row.</summary>
    string ContentWith(string table, string column, string text)
    {
        var (content, changed) = (ServerSettings.FindContent(), Path.Combine(folder, "content"));
        foreach (var file in Directory.GetFiles(Path.Combine(content, "tables"), "*.csv", SearchOption.AllDirectories))
        {
            var copy = Path.Combine(changed, Path.GetRelativePath(content, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }
        foreach (var part in Directory.GetDirectories(content).Where(part => Path.GetFileName(part) != "tables"))
            Directory.CreateSymbolicLink(Path.Combine(changed, Path.GetFileName(part)), part);
        var edited = Path.Combine(changed, "tables", $"{table}.csv");
        var lines = File.ReadAllLines(edited);
        var cells = BetweenCells().Split(lines[1]);
        cells[Array.IndexOf(lines[0].Split(','), column)] = text;
        lines[1] = string.Join(',', cells);
        File.WriteAllLines(edited, lines);
        return changed;
    }

    [Theory]
    [InlineData("acts", "seconds", "長め", "for seconds, where a number belongs")]
    [InlineData("audience", "PellomaId", "ルリ", "for PellomaId, where a number belongs")]
    [InlineData("call_talk", "Text", "もしもし,", "has 5 cells instead of 4")]
    [InlineData("campaigns", "days", "Wensday", "for days, where one of")]
    [InlineData("cities", "Latitude", "北", "for Latitude, where a number belongs")]
    [InlineData("consumables", "effect", "Stamina", "for effect, where one of")]
    [InlineData("decorations", "price", "", "without one no shop sells 水玉のかべ紙")]
    [InlineData("evenings", "outfits", "53003 73002", "for outfits, where a number, or several between bars")]
    [InlineData("facilities", "FacilityType", "Shop", "for FacilityType, where one of")]
    [InlineData("fields", "SpeedCoefForRoad", "はやい", "for SpeedCoefForRoad, where a number belongs")]
    [InlineData("finds", "Item", "Item 2000004", "where a thing such as")]
    [InlineData("furniture", "price", "", "without one no shop sells まるいソファ")]
    [InlineData("furniture_categories", "Priority", "上", "for Priority, where a number belongs")]
    [InlineData("furniture_themes", "Type", "Plain", "for Type, where one of")]
    [InlineData("game_talk", "Text", "さあ,", "has 5 cells instead of 4")]
    [InlineData("goods", "coins", "無料", "for coins, where a number belongs")]
    [InlineData("heliports", "Latitude", "北", "for Latitude, where a number belongs")]
    [InlineData("help", "Priority", "上", "for Priority, where a number belongs")]
    [InlineData("important_news", "UpdatedAt", "きのう", "for UpdatedAt, where a time such as")]
    [InlineData("landmarks", "Rotate", "左", "for Rotate, where a number belongs")]
    [InlineData("letters", "present", "なぞの箱", "nothing is called なぞの箱")]
    [InlineData("lives", "PellomaIds", "", "has nobody under PellomaIds")]
    [InlineData("login_bonus", "RewardItems", "Leg 99 1", "Leg 99 doesn't exist")]
    [InlineData("messages", "day", "7月7日", "where a day such as 12-24 belongs")]
    [InlineData("mileage", "points", "少し", "for points, where a number belongs")]
    [InlineData("minority", "Text", "はい,", "has 4 cells instead of 3")]
    [InlineData("neighbours", "level", "若い", "for level, where a number belongs")]
    [InlineData("news", "UpdatedAt", "きのう", "for UpdatedAt, where a time such as")]
    [InlineData("ornament_sets", "OrnamentItemSetId", "1", "has the OrnamentItemId of an ornament: 1")]
    [InlineData("ornaments", "months", "夏", "where a span such as 5-11 belongs")]
    [InlineData("pages", "Type", "Txt", "for Type, where one of")]
    [InlineData("postcards", "ThemeType", "Long", "for ThemeType, where one of")]
    [InlineData("prefecture_quests", "area", "EZO", "for area, where one of")]
    [InlineData("prefectures", "AreaType", "EZO", "for AreaType, where one of")]
    [InlineData("presents", "Item", "Leg 99 1", "which doesn't exist")]
    [InlineData("questions", "Text", "はい,", "has 6 cells instead of 5")]
    [InlineData("quests", "reward", "Leg 99 1", "Leg 99 doesn't exist")]
    [InlineData("quiz", "Text", "はい,", "has 4 cells instead of 3")]
    [InlineData("readings", "text", "はい,", "has 3 cells instead of 2")]
    [InlineData("robot_legs", "SpeedForRoad", "はやい", "for SpeedForRoad, where a number belongs")]
    [InlineData("robot_parts", "EquipmentType", "Hat", "for EquipmentType, where one of")]
    [InlineData("room_furniture", "piece", "なぞの箱", "has なぞの箱")]
    [InlineData("rooms", "wallpaper", "白", "for wallpaper, where a number belongs")]
    [InlineData("shop_tabs", "Type", "Shop", "for Type, where one of")]
    [InlineData("side_episodes", "part", "はじめ", "for part, where a number belongs")]
    [InlineData("stages", "ModelId", "大", "for ModelId, where a number belongs")]
    [InlineData("talks", "Type", "Hello", "for Type, where one of")]
    [InlineData("tips", "preferred", "はい", "for preferred, where a number belongs")]
    [InlineData("words", "reading", "はい,", "has 3 cells instead of 2")]
    public void The_terminal_tells_what_is_left_out_and_all_else_goes_on(
        string table,
        string column,
        string text,
        string what
    )
    {
        var content = ContentWith(table, column, text);
        using (
            var host = ServerHost.Start(
                new ServerSettings
                {
                    DataFolder = Path.Combine(folder, "data"),
                    ContentFolder = content,
                    MakesContent = false,
                }
            )
        )
        {
            using var game = new ServerClient(host.Url) { Token = host.Game.SignInFirstUser() };
            game.Login();
            Assert.NotNull(game.Send(new MyRoomTopApi { Param = { RoomNumber = 1 } }));
            Assert.NotNull(game.Send(new MapInitApi()));
            Assert.NotNull(game.Send(new LiveListApi()));
        }
        Assert.Matches($@"{table}\.csv, line 2[^\n]*{Regex.Escape(what)}", $"{told}");
    }

    [Theory]
    [InlineData("constants", "value", "二")]
    [InlineData("enemies", "AnimSpeed", "はやい")]
    [InlineData("episodes", "place", "Sea")]
    [InlineData("gifts", "Rarity", "★")]
    [InlineData("items", "Capacity", "多い")]
    [InlineData("map_setting", "value", "")]
    [InlineData("medals", "amounts", "1|10")]
    [InlineData("parameters", "ParameterMax", "多い")]
    [InlineData("performers", "PellomaId", "ミカン")]
    [InlineData("robot_arms", "Name", "うで,")]
    [InlineData("robot_bodies", "Name", "からだ,")]
    public void Where_each_row_is_needed_the_start_ends_with_its_place(string table, string column, string text)
    {
        var content = ContentWith(table, column, text);
        var error = Assert.Throws<InvalidDataException>(() => Slips.LeaveOutRows(() => new MasterData(content)));
        Assert.Contains($"{table}.csv, line 2: has ", error.Message);
    }

    [Theory]
    [InlineData("constants", "QuestIdForTutorial,", "lacks the row QuestIdForTutorial")]
    [InlineData("episodes", "8,", "lacks the part 8")]
    [InlineData("finds", "Shore,", "has nothing for Shore")]
    [InlineData("login_bonus", "2,7,", "lacks a day of calendar 2")]
    [InlineData("map_setting", "MapSaveSeconds,", "lacks the row MapSaveSeconds")]
    [InlineData("medals", "Gift,", "lacks the medal Gift")]
    [InlineData("parameters", "CoolTime,", "lacks the row CoolTime")]
    [InlineData("quests", "41,", "lacks the quest 41")]
    public void So_it_does_when_such_a_row_is_gone(string table, string row, string what)
    {
        var file = Path.Combine(ContentWith("words", "reading", "あい"), "tables", $"{table}.csv");
        File.WriteAllLines(file, File.ReadAllLines(file).Where(line => !line.StartsWith(row)).ToArray());
        var content = Path.GetFullPath(Path.Combine(file, "..", ".."));
        Assert.Contains(what, Assert.Throws<InvalidDataException>(() => new MasterData(content)).Message);
    }
}
