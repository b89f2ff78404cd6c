namespace LocalServers.Partner.Snow;

/// <summary>How somebody fights.</summary>
/// <param name="Skill">Of 1, how well he aims and how soon he throws.</param>
/// <param name="Distance">At which he likes to stand.</param>
/// <param name="Home">A house that he never leaves.</param>
/// <param name="Throws">After so many he goes behind a house for a moment.</param>
/// <param name="Collects">Whatever can be thrown with, he has to have it.</param>
/// <param name="Waits">Seconds until he has found his keys.</param>
sealed record SnowHabit(
    float Skill,
    float Distance = 7,
    string? Home = null,
    int Throws = int.MaxValue,
    bool Collects = false,
    float Waits = 0
)
{
    /// <summary>The performer is careful, and hides for a moment after every two throws.</summary>
    public static readonly SnowHabit Performer = new(0.8f, Distance: 12, Throws: 2);

    /// <summary>Somebody who plays for the first time, for rehearsals.</summary>
    public static readonly SnowHabit Beginner = new(0.1f, Distance: 5, Waits: 60);

    static readonly Dictionary<string, SnowHabit> known = new()
    {
        ["フミ"] = new(0.5f, Home: "Building_00"),
        ["ボルタ"] = new(0.4f, Collects: true),
        ["レバ"] = new(0.1f, Distance: 3),
        ["クルリ"] = new(0.15f),
        ["コモノ"] = new(0.6f, Distance: 14),
        ["たいが"] = new(0.35f, Distance: 2),
    };

    public static SnowHabit Of(string name, int place) => known.GetValueOrDefault(name) ?? new(0.25f + 0.15f * place);
}
