using Pictures;

namespace LocalServers.Assets.Recipes.Stories.CutScenes;

/// <summary>Where a cut-scene plays, with the music of the place; a place without music leaves on what is heard.</summary>
sealed record CutScenePlace(string Scene, SoundId.BGM Music = default)
{
    const string Folder = "Sequence/Places/";

    /// <summary>Places that were built round the people. All others are the pictures behind the story's talks.</summary>
    static readonly Dictionary<string, CutScenePlace> built = new()
    {
        ["駅前"] = new(Folder + "StationSquare", SoundId.BGM.StoryNormal2),
        ["昼の駅前"] = new(Folder + "StationDay"),
        ["夜の駅前"] = new(Folder + "StationNight", SoundId.BGM.StoryOmenTheme),
        ["倉庫の前"] = new(Folder + "StorehouseDoor", SoundId.BGM.StoryHurry),
        ["古いホール"] = new(Folder + "OldHall", SoundId.BGM.StorySadness),
        ["ステージ"] = new(Folder + "EveningStage", SoundId.BGM.StoryFirstLiveBGM),
        ["明るいホーム"] = new(Folder + "PlatformNight"),
        ["暗いホーム"] = new(Folder + "PlatformDark", SoundId.BGM.StoryOmenTheme),
        ["橋の上"] = new(Folder + "Bridge"),
        ["つり場"] = new(Folder + "Riverside"),
        ["森の中"] = new(Folder + "WoodsHouse"),
        ["倉庫の中"] = new(Folder + "StoreInside"),
        ["四十二の席"] = new(Folder + "HallEmpty", SoundId.BGM.StoryFadeNoneSound),
        ["四十一人の席"] = new(Folder + "HallFull", SoundId.BGM.StoryFadeNoneSound),
        ["水たまり"] = new(Folder + "Puddle"),
        ["朝の石の台"] = new(Folder + "StoneTable"),
    };

    /// <summary>With an hour it is a place of the talks, as they name it. Without one it was built, and has music of its own unless another is named.</summary>
    public static CutScenePlace Find(string words)
    {
        var all = words.Split(' ');
        if (built.TryGetValue(all[0], out var place))
        {
            if (all.Length == 1)
                return place;
            if (Enum.IsDefined(typeof(SoundId.BGM), all[1]))
                return place with { Music = MusicOf(all[1]) };
        }
        if (all.Length < 2 || StoryPlaces.Find(all[0], all[1]) is not { } picture)
            throw new FormatException(
                $"where one of {string.Join(' ', built.Keys)} belongs, or a place of the talks with its hour"
            );
        return new(Folder + Path.GetFileName(picture), all.Length > 2 ? MusicOf(all[2]) : default)
        {
            Picture = picture,
            Hour = all[1],
        };
    }

    static SoundId.BGM MusicOf(string name) => Enum.Parse<SoundId.BGM>(StoryOrders.Sound<SoundId.BGM>(name));

    /// <summary>What stands behind the people, when nothing was built.</summary>
    string? Picture { get; init; }
    string Hour { get; init; } = "";

    public ContentFile? File =>
        Picture is null
            ? null
            : ContentFile.Text(
                $"{Scene}.xml",
                $"""
                <Scene Daytime="{(
                    Hour == "evening" ? "Sunset"
                    : Hour == "night" ? "Night"
                    : "Day"
                )}" Sun="#Sun" ShadowDistance="9">
                  <Light object="Sun" Kind="Sun" CastsShadow="true" Intensity="0.9" LocalAngles="40 205 0"/>
                  <SpriteRenderer Sprite="{Picture}" Size="6.4 11.4" LocalPosition="0 1.2 -5"/>
                </Scene>
                """
            );
}
