using System.Text.Json;
using Brevant.Sequence;
using LocalServers.Tables;

namespace LocalServers.Assets.Recipes.Stories.CutScenes;

using static CutSceneScore;

/// <summary>Makes a cut-scene's scene, its sequence and the motions of its people from a table.</summary>
sealed class CutSceneRecipe(StoryPerson[] cast, Func<string, string> read, IReadOnlyDictionary<string, int> kinds)
{
    const string Set = "Set",
        GiftThrow = "MapStory_Common_0000_GiftChange_Loop";

    const string TopMotions = $"{CutSceneTemplate.Top}:";

    /// <summary>Seconds between a cut and the first word after it.</summary>
    const float BeforeVoice = .2f;

    /// <summary>Where cut-scenes play, with their music.</summary>
    static readonly Dictionary<string, (string Scene, string Music)> Places = new()
    {
        ["駅前"] = ("Sequence/Places/StationSquare", "StoryNormal2"),
        ["夜の駅前"] = ("Sequence/Places/StationNight", "StoryOmenTheme"),
        ["倉庫の前"] = ("Sequence/Places/StorehouseDoor", "StoryHurry"),
        ["古いホール"] = ("Sequence/Places/OldHall", "StorySadness"),
        ["ステージ"] = ("Sequence/Places/EveningStage", "StoryFirstLiveBGM"),
    };

    public List<(StoryPerson Who, string Reading)> Voices { get; } = [];

    public IEnumerable<ContentFile> Files(string name, CsvTable table)
    {
        var scene = new CutScene(name, table, cast.ToDictionary(who => who.Name), kinds);
        var path = $"Sequence/Story/{name}/{name}";
        var (before, waiting) = scene.Split();
        List<object> settings = [new { File = $"{path}_Play" }];
        List<ContentFile> files = [.. Sequence(before, path, $"{path}_Play")];
        if (waiting is not null)
        {
            // The game knows what it waits for by the file's name.
            var file = $"Sequence/Story/{name}/{GiftThrow}";
            settings.Add(new { File = file, PlayMode = (int)Quorix.Sequences.PlayerMode.Loop });
            files.AddRange(Sequence(waiting, file, file));
        }
        return
        [
            .. files,
            StoryRecipe.Text($"{path}_Setting.json", JsonSerializer.Serialize(new { SequenceSettings = settings })),
            StoryRecipe.Text($"{path}.xml", CutSceneTemplate.Write(scene, who => PlaceOf(scene, who))),
        ];
    }

    IEnumerable<ContentFile> Sequence(CutScene scene, string path, string file)
    {
        var score = new CutSceneScore(scene.Length);
        score.Add(
            Do("PlayableAnimationTrackBehaviour", ("animatorBinding", To(Set))),
            [(0, scene.Length, Do("PlayableAnimationClipBehaviour", ("animationClip", $"{path}_Set:Set")))]
        );
        score.Add(
            Do("ActivationTrackBehaviour", ("targetObjectBinding", To(Set, "root/Camera"))),
            [(0, scene.Length, Do("ActivationClipBehaviour"))]
        );
        // The top is worried until it opens.
        score.Add(
            Do("PlayableAnimationTrackBehaviour", ("animatorBinding", To(Set, "root/Top/Model"))),
            scene
                .Acts()
                .Where(act => act.Name.StartsWith("top "))
                .Select(act => Motion((act.From, act.Until, TopMotions + (act.Name == "top opens" ? "Death" : "Idle"))))
        );
        foreach (var enemy in scene.Enemies)
            score.Add(
                Do("PlayableAnimationTrackBehaviour", ("animatorBinding", To(Set, $"root/{enemy.Object}/Model"))),
                enemy.Motions().Select(Motion)
            );
        score.AddKeys(
            from row in scene.Rows
            where row.Sound != ""
            select (row.At, Do("PlaySoundEventKey", ("m_SoundId", (int)Enum.Parse<SoundId.SE>(row.Sound))))
        );
        AddPlaces(scene, score);
        AddWords(scene, score);
        score.AddKeys(
            scene
                .Rows.Where(row => row.Key != "")
                .Select(row => (row.At, Do("EventKeyBehaviour", ("keyName", row.Key))))
        );
        score.AddKeys(
            from act in scene.Acts()
            where CutSceneThings.Sounds.ContainsKey(act.Name)
            let sound = CutSceneThings.Sounds[act.Name]
            select (act.From + sound.After, Do("PlaySoundEventKey", ("m_SoundId", (int)sound.Sound)))
        );
        return
        [
            .. scene.People.SelectMany(who => Person(scene, who, score, path)).ToArray(),
            StoryRecipe.Text($"{path}_Set.xml", SetMotion.Write(scene, who => PlaceOf(scene, who))),
            StoryRecipe.Text($"{file}.json", score.Write()),
        ];
    }

    static void AddPlaces(CutScene scene, CutSceneScore score)
    {
        var scenes = scene.Scenes().ToArray();
        (string Scene, string Music) PlaceOf(CutSceneRow[] rows) =>
            Places.TryGetValue(rows[0].Place, out var place)
                ? place
                : throw new FormatException($"no cut-scene plays at {rows[0].Place}");
        score.Add(
            null!,
            scenes.Select(one =>
                (one.From, one.Until, Do("SceneClipBehaviour", ("scenePath", PlaceOf(one.Rows).Scene)))
            )
        );
        score.Add(
            Do("BgmTrackBehaviour"),
            scenes.Select(one => (one.From, one.Until, Do("BgmClipBehaviour", ("m_BgmId", PlaceOf(one.Rows).Music))))
        );
    }

    /// <summary>The speaker stands before 「：」.</summary>
    void AddWords(CutScene scene, CutSceneScore score)
    {
        var captions = scene.Rows.Where(row => row.Caption != "").ToArray();
        score.Add(
            Do("ActivationTrackBehaviour", ("targetObjectBinding", To(Set, "root/Words/Paper"))),
            captions.Select(row => (row.At, row.Until, Do("ActivationClipBehaviour")))
        );
        var said = captions
            .Where(row => row.Caption.Contains('：'))
            .Select(row => (row, Words: row.Caption.Split('：')))
            .ToArray();
        Write("Name", said.Select(line => (line.row, line.Words[0])));
        Write("Text", said.Select(line => (line.row, line.Words[1])));
        Write("Told", captions.Where(row => !row.Caption.Contains('：')).Select(row => (row, row.Caption)));
        // An enemy's words are only read.
        var spoken = (
            from line in said
            from who in cast
            where who.Name == line.Words[0]
            select (line.row, Who: who, Reading: read(line.Words[1]))
        ).ToArray();
        Voices.AddRange(spoken.Select(line => (line.Who, line.Reading)));
        score.Add(
            Do("AudioDataTrackBehaviour"),
            spoken.Select(line =>
                (
                    line.row.At + BeforeVoice,
                    line.row.Until,
                    Do("AudioDataClipBehaviour", ("m_audioData", StoryVoices.SoundOf(line.Who, line.Reading)))
                )
            )
        );
        foreach (var speaker in spoken.Where(line => line.Who.IsPerformer).GroupBy(line => line.Who))
            score.Add(
                Do("LipSyncTrackBehaviour", ("lipSyncControllerBinding", To(CutSceneTemplate.NameOf(speaker.Key)))),
                speaker.Select(line =>
                    (
                        line.row.At + BeforeVoice,
                        line.row.Until,
                        Do("LipSyncClipBehaviour", ("sequence", StoryVoices.MouthOf(line.Who, line.Reading)))
                    )
                )
            );

        void Write(string label, IEnumerable<(CutSceneRow Row, string Words)> lines) =>
            score.Add(
                Do("TextLabelTrackBehaviour", ("textBinding", To(Set, $"root/Words/{label}"))),
                lines.Select(line => (line.Row.At, line.Row.Until, Do("TextLabelBehaviour", ("m_Text", line.Words))))
            );
    }

    static IEnumerable<ContentFile> Person(CutScene scene, StoryPerson who, CutSceneScore score, string path)
    {
        var name = CutSceneTemplate.NameOf(who);
        var scenes = scene.Scenes().Where(one => CutScene.IsThere(who, one.Rows)).ToArray();
        score.Add(
            Do("ActivationTrackBehaviour", ("targetObjectBinding", To(name))),
            scene
                .Scenes()
                .Where(one => !CutScene.IsThere(who, one.Rows))
                .Select(one => (one.From, one.Until, Do("ActivationClipBehaviour", ("isActive", false))))
        );
        AddEyes(scene, name, score);
        var track = Do("PlayableAnimationTrackBehaviour", ("animatorBinding", To(name)));
        if (!who.IsPerformer)
        {
            score.Add(track, scenes.SelectMany(one => CutScenePeople.RobotClips(who, one.Rows)).Select(Motion));
            yield break;
        }
        List<(float, float, string)> moves = [],
            moods = [];
        foreach (var (from, until, rows) in scenes)
        {
            var file = $"{path}_{who.Code}{from:0}";
            var evening = CutScenePeople.Play(scene, who, rows);
            moves.Add((from, until, $"{file}:play"));
            moods.AddRange(
                CutScenePeople
                    .Moods(evening, from, until)
                    .Select(one => (one.From, one.Until, $"Motions/Face:{one.Mood}"))
            );
            yield return ContentFile.Made(
                $"{file}.glb",
                typeof(Figures.TalkMotions),
                () => CutScenePeople.File(evening, "play"),
                second: typeof(CutSceneRecipe)
            );
        }
        score.Add(track, moves.Select(Motion));
        score.Add(
            Do("PlayableAnimationTrackBehaviour", ("animatorBinding", To(name, index: 1)), ("isFacial", true)),
            moods.Select(Motion)
        );
    }

    /// <summary>All who see the bouquet follow it with their eyes until it is gone.</summary>
    static void AddEyes(CutScene scene, string name, CutSceneScore score)
    {
        var seen = scene
            .Acts()
            .Where(act => act.Name is "bouquet flies" or "bouquet vanishes")
            .Select(act => (act.From, act.Name == "bouquet flies" ? act.Until : act.From + CutSceneThings.VanishTime))
            .ToArray();
        if (seen.Length > 0)
            score.Add(
                Do("EyeSightTrackBehaviour", ("eyesightBinding", To(name, SequenceActor.Eyes))),
                seen.Select(time =>
                    (time.From, time.Item2, Do("EyeSightClipBehaviour", ("targetBinding", To(Set, "root/Bouquet"))))
                )
            );
    }

    static (float, float, Dictionary<string, object>) Motion((float From, float Until, string Path) clip) =>
        (clip.From, clip.Until, Do("PlayableAnimationClipBehaviour", ("animationClip", clip.Path)));

    static Vector3 PlaceOf(CutScene scene, StoryPerson who)
    {
        if (!who.IsPerformer && Array.Exists(scene.Rows, row => row.Act.StartsWith("top ")))
            return CutSceneThings.RobotBesideTop;
        var mark = scene.Places[who];
        return new(-mark.X, 0, mark.Y);
    }
}
