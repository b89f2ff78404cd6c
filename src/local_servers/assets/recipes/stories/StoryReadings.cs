namespace LocalServers.Assets.Recipes.Stories;

/// How lines sound: voices read kana only. What has no reading in the table is read as it stands.
sealed class StoryReadings(ContentFolder content)
{
    readonly Dictionary<string, string> readings = content
        .Table("readings")
        .Rows.DistinctBy(row => row["text"])
        .ToDictionary(row => row["text"], row => row["reading"]);

    /// Nobody can say beforehand what the player is called.
    public string Read(string text)
    {
        var line = text.Replace("\n", "");
        return readings
            .GetValueOrDefault(line, line)
            .Replace("[UserName]さん", "あなた")
            .Replace("[UserName]", "あなた");
    }
}
