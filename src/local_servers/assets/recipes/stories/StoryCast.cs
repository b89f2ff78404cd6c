using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using Figures;
using Sounds;

namespace LocalServers.Assets.Recipes.Stories;

/// <summary>Somebody in a story: `Name` as the texts and the player know him, `Code` as the game does.</summary>
sealed record StoryPerson(string Name, string Code, int PellomaId, Performer Voice)
{
    public const string Robot = "Player",
        PostBox = "Rurer";

    /// <summary>The post box' own moods and moves; all else he says as he stands.</summary>
    static readonly string[] PostBoxWords = ["happy", "surprise", "sad", "point", "point_right"];

    /// <summary>Feelings that belong to no move.</summary>
    static readonly Dictionary<string, string> Moods = new()
    {
        ["happy"] = "Joy",
        ["smile"] = "Smile",
        ["proud"] = "Smile",
        ["sad"] = "Sad",
        ["angry"] = "Angry",
        ["surprise"] = "Surprise",
    };

    public bool IsPerformer => PellomaId > 0;

    /// <summary>The words of all that he can do.</summary>
    public IEnumerable<string> Moves =>
        Code switch
        {
            Robot => RobotTalk.Words,
            PostBox => PostBoxWords,
            _ => Catalogue.All.Select(move => move.Name),
        };

    /// <summary>The face that he makes with these words; an ordinary one for none.</summary>
    public string Mood(string[] words)
    {
        if (!IsPerformer)
            return "";
        var mood = words.Select(word => Moods.GetValueOrDefault(word)).FirstOrDefault(found => found is not null);
        if (
            mood is null
            && Array.Find(words, TalkMotions.Knows) is { } move
            // a letter may be sad
            && move != "read"
            && TalkMotions.Mood(move) is not ("" or "Blink")
        )
            mood = TalkMotions.Mood(move);
        return mood ?? "Normal";
    }

    public static bool IsMood(string word) => Moods.ContainsKey(word);

    /// <summary>Refuses a word that is neither a move of his nor a mood.</summary>
    public void Check(string word)
    {
        if (!Moves.Contains(word) && !IsMood(word))
            throw new FormatException($"{Name} can't do {word}, only {string.Join(' ', Moves.Union(Moods.Keys))}");
    }

    /// <summary>The name of the voice file for a line with this reading.</summary>
    public string VoiceOf(string reading) =>
        $"{Code}_{Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(reading)))[..10]}";
}

static class StoryCast
{
    sealed record CharaFile(CharaRow[] CharaList);

    sealed record CharaRow(int PellomaId, string Name, string Code);

    /// <summary>The performers as the game lists them, the robot and the post box.</summary>
    public static StoryPerson[] Read(ContentFolder content)
    {
        var file = content.BuiltIn("Chara/CharaList.json", "")!;
        var performers = JsonSerializer.Deserialize<CharaFile>(file.Read())!.CharaList;
        return
        [
            new("トコ", StoryPerson.Robot, 0, Cast.Robot),
            new("ポトン", StoryPerson.PostBox, 0, Cast.PostBox),
            .. performers.Select(one => new StoryPerson(one.Name, one.Code, one.PellomaId, VoiceOf(one.PellomaId))),
        ];
    }

    static Performer VoiceOf(int performer) =>
        performer <= Cast.Performers.Length ? Cast.Performers[performer - 1] : Cast.Ninth;
}
