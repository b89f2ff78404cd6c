/*
 * Picks one table layout at random from the content folder and converts it into the round setting
 * from which the bird game builds its stage. Choose reads the file and passes its things through
 * Entry and Xyz, while Pots describes the objects that the layouts refer to by type.
 */
using System.Text.Json;
using Brevant.Net;
using Brevant.Realtime.Bird;

namespace LocalServers.Partner.Duels;

/// <summary>What stands on the bird game's table: pots of honey in piles round the hive in the middle. Each file of `tables/bird_stages` is a table.</summary>
static class BirdStages
{
    /// <summary>
    /// System.Text.Json skips public fields unless it is told to include them.
    /// </summary>
    static readonly JsonSerializerOptions Form = new() { IncludeFields = true };

    /// <summary>By the `type` that layouts name.</summary>
    public static readonly List<LiveGameBirdObjectSetting> Pots = [Pot(1, 100), Pot(2, 200), Pot(3, 300)];

    /// <summary>One of the tables.</summary>
    public static LiveGameBirdRoundSetting Choose(string contentFolder, Random dice)
    {
        // Sorted because GetFiles promises no order and the index becomes the id below. A new file
        // that sorts in between shifts the ids after it. Whatever lies in this folder counts as a
        // table, and there must be at least one.
        string[] files = [.. Directory.GetFiles(Path.Combine(contentFolder, "tables", "bird_stages")).Order()];
        var stage = dice.Next(files.Length);
        var layout = JsonSerializer.Deserialize<StageBase.Serialization<StageBase.StageData>>(
            File.ReadAllText(files[stage]),
            Form
        )!;
        // Ids start at 1, so the first file gets 1.
        return new LiveGameBirdRoundSetting
        {
            LiveGameBirdRoundSettingId = stage + 1,
            StageSetting = new LiveGameBirdStageSetting
            {
                LiveGameBirdStageSettingId = stage + 1,
                ObjectMap = [.. layout.ToList().Select(Entry)],
            },
        };
    }

    static LiveGameBirdStageSettingObjectMap Entry(StageBase.StageData thing) =>
        new()
        {
            Type = thing.type,
            Position = Xyz(thing.position),
            Scale = Xyz(thing.scale),
            Rotate = Xyz(thing.rotate),
        };

    static LiveGameBirdStageSettingXyz Xyz(StageBase.StringVector3 text)
    {
        var vector = text.ToVector3();
        return new()
        {
            PX = vector.X,
            PY = vector.Y,
            PZ = vector.Z,
        };
    }

    /// <summary>
    /// The kind serves as id and as part of the asset's name: 2 gives `BirdBox2`.
    /// </summary>
    static LiveGameBirdObjectSetting Pot(int kind, float points) =>
        new()
        {
            ObjectSettingId = kind,
            AssetPath = $"BirdBox{kind}",
            ObjectPoint = points,
        };
}
