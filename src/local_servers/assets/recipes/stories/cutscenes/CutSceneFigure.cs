using LocalServers.Tables;

namespace LocalServers.Assets.Recipes.Stories.CutScenes;

/// <summary>What an enemy or a thing of a cut-scene looks like. `Size` is how large the model is, in metres, and `Feet` how high its middle lies then.</summary>
sealed record CutSceneModel(string Path, float Size, float Feet, bool IsAlive = false)
{
    /// <summary>What only cut-scenes have.</summary>
    static readonly Dictionary<string, CutSceneModel> own = new()
    {
        ["六枚のかけら"] = new("Sequence/Things/Sides", 1, 0, IsAlive: true),
        ["あく小箱"] = new("Sequence/Things/Casket", 1.3f, 0, IsAlive: true),
        ["台"] = new("Sequence/Things/Stand", 1, 0),
        ["光る目"] = new("Sequence/Things/Eyes", 1, 0),
        ["倉庫の戸"] = new("Sequence/Things/StoreGate", 1, 0),
        ["電車"] = new("Town/Train1", 18, 0),
        ["木"] = new("Town/Tree1", 11, 0),
        ["もみの木"] = new("Town/TreeFir1", 13, 0),
        ["とびら"] = new("Sequence/Things/StoreDoor", 1, 0),
        ["しぶき"] = new("Sequence/Things/Drop", 1, 0),
        ["ひらいたかさ"] = new("Live/Track/Objects/OpenUmbrella", 1, 0),
        ["かたにかけたかさ"] = new("Sequence/Things/ShoulderedUmbrella", 1, 0),
        ["電車のまど"] = new("Sequence/Things/TrainWindows", 1, 0),
        ["花びら"] = new("Sequence/Things/Petal", .1f, .05f),
    };

    /// <summary>All that may have a column, by the names that players read: enemies, what people hold in talks, gifts, and what only cut-scenes have.</summary>
    public static Dictionary<string, CutSceneModel> All(MasterData tables)
    {
        var all = own.ToDictionary();
        foreach (var gift in tables.Tables.GiftItemList)
            all[gift.Name] = new($"Live/Track/Objects/{gift.Id:D7}", GiftRecipe.WidthOf(gift.ObjectSize), 0);
        foreach (var thing in StoryThings.Names)
            all[thing] = StoryThings.ModelOf(thing);
        foreach (var kind in tables.EnemyKinds)
            all[kind.Name] = new($"Map/Enemy/Kinds/{kind.Number:D3}", 1, .5f, IsAlive: true);
        return all;
    }
}

/// <summary>A column of a cut-scene that is no person's: an enemy, a thing, or many of them (`かけら*6`).</summary>
sealed record CutSceneFigure(string Name, int Number, int Count, CutSceneModel Model)
{
    /// <summary>Clips of enemies, by the words of the tables.</summary>
    static readonly Dictionary<string, string> Clips = new()
    {
        ["wakes"] = "Wake",
        ["starts"] = "Encount",
        ["shakes"] = "Damage",
        ["shoots"] = "Shooting",
        ["loosens"] = "Death",
    };

    public IEnumerable<string> Objects => Enumerable.Range(0, Count).Select(i => $"Figure{Number}_{i}");

    /// <summary>The clip that a word of the table stands for; null when the figure doesn't know it.</summary>
    public string? ClipOf(string word) =>
        Model.IsAlive && Clips.TryGetValue(word, out var clip) ? $"{Model.Path}:{clip}" : null;

    /// <summary>What it can do by itself, beside going about.</summary>
    public IEnumerable<string> Words => Model.IsAlive ? Clips.Keys : [];

    public string Rest => $"{Model.Path}:Idle";

    /// <summary>Where one of them is, as the scene's motion writes it.</summary>
    public SetMotion.Pose At(CutScene scene, int copy, float time)
    {
        var stand = scene.Ways[Name].At(time, scene.PlaceOf, late: Count > 1 ? copy / (Count - 1f) : 0);
        var size = stand.Size / Model.Size;
        if (!stand.IsThere)
            return new(stand.InScene, default, 0);
        if (Count == 1)
            return new(stand.InScene + new Vector3(0, Model.Feet * size, 0), new(0, -stand.Turn, 0), size);
        // Many turn round their middle together, and each a little by itself.
        var turned = stand.Turn * MathF.PI / 180;
        var (circle, all) = (copy * MathF.Tau / Count + turned, copy * 2.4f + turned);
        var off =
            new Vector3(MathF.Cos(circle), 0, MathF.Sin(circle)) * stand.Ring
            + new Vector3(MathF.Cos(all), 0, MathF.Sin(all)) * (stand.Field * MathF.Sqrt((copy + .5f) / Count));
        var sway = new Vector3(0, .05f * MathF.Sin(time * 3 + copy * 2.4f) * MathF.Min(1, stand.Ring + stand.Field), 0);
        return new(
            stand.InScene + off + sway + new Vector3(0, Model.Feet * size, 0),
            new(0, 40 * MathF.Sin(time + copy) - stand.Turn, 12 * MathF.Sin(time * 2 + copy)),
            size
        );
    }
}
