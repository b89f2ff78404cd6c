using Brevant.Net;

namespace LocalServers.Performers;

/// <summary>A game that a performer plays with one viewer of a live. It takes place when somebody is there, in place of other acts.</summary>
/// <param name="Speak">How words are spoken.</param>
sealed record Duel(LiveGameType Type, int PellomaId, Func<string, string> Speak)
{
    /// <summary>The numbers of all other games of a live count from 1.</summary>
    public const int SettingId = 50;

    static readonly Dictionary<LiveGameType, string> Titles = new()
    {
        [LiveGameType.Bird] = "はちみつシュート",
        [LiveGameType.Penguin] = "ペンギンおしくら",
        [LiveGameType.Fruits] = "フルーツのせのせ",
        [LiveGameType.FieldBattle] = "ゆきがっせん",
        [LiveGameType.VoiceChatStart] = "もしもし、お電話です",
    };

    /// <summary>The gifts of which a winner gets one, by the names under which her words stand in `game_talk.csv`.</summary>
    public static readonly IReadOnlyDictionary<string, int[]> Prizes = new Dictionary<string, int[]>
    {
        // A whistle of an acorn, a bear of wood.
        ["Bird"] = [3000031, 3000032],
        // A scarf, a bottle of lemonade.
        ["Penguin"] = [3000003, 3000014],
        // A strawberry sundae, a candied apple.
        ["Fruits"] = [3000020, 3000033],
        // A snowman, a baked sweet potato.
        ["Snow"] = [3000029, 3000021],
    };

    /// <summary>What she says when the call breaks off.</summary>
    public string Lost { get; init; } = "";

    /// <summary>Milliseconds that must be left of the evening.</summary>
    public int Least =>
        Type switch
        {
            LiveGameType.FieldBattle => 260_000,
            LiveGameType.VoiceChatStart => 120_000,
            _ => 180_000,
        };

    /// <summary>A screen with the game stands beside her.</summary>
    public bool HasScreen => Type is not (LiveGameType.VoiceChatStart or LiveGameType.FieldBattle);

    /// <summary>The game's name, as partners know it.</summary>
    public string Game { get; init; } = $"{Type}";

    /// <summary>The name of the duel's chapter in the archive.</summary>
    public string Title => Titles[Type];

    /// <summary>As tables name it: "Bird", or "Bird 1" with the performer, or "Bird:1" in a list of acts. "FieldBattle 4 BattleRoyal" is another kind of the game. Null for all else, and for games that partners don't know.</summary>
    public static Duel? Read(string text, int pellomaId, Func<string, string> speak) =>
        text.Split(' ', ':') is [var game, .. var who]
        && Enum.TryParse<LiveGameType>(game, out var type)
        && Titles.ContainsKey(type)
        && (who.ElementAtOrDefault(1) ?? game) is var kind
        && Partner.PartnerGames.All.ContainsKey(kind)
        && (who.Length == 0 || int.TryParse(who[0], out pellomaId))
            ? new Duel(type, pellomaId, speak) { Game = kind }
            : null;
}
