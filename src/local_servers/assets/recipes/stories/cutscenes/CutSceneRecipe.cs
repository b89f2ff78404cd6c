/*
 * Turns the table of one cut-scene into its content files. Files reads the table into a CutScene
 * and, by the ending of the name, writes either sequences or a timeline. Both ways go through
 * Score, which fills a CutSceneScore track by track and hands back the motion files that those
 * tracks refer to. On the way, Voices and Things collect what has to be spoken and held. They are
 * filled once Files has returned, and go on growing if it is called for further tables.
 */
using System.Text.Json;
using LocalServers.Tables;

namespace LocalServers.Assets.Recipes.Stories.CutScenes;

using static CutSceneScore;

/// <summary>Makes a cut-scene's scene, its sequence and the motions of its people from a table.</summary>
sealed class CutSceneRecipe(
    StoryPerson[] cast,
    Func<string, string> read,
    IReadOnlyDictionary<string, CutSceneModel> models
)
{
    const string Set = "Set",
        GiftThrow = "MapStory_Common_0000_GiftChange_Loop";

    /// <summary>Seconds between a cut and the first word after it.</summary>
    const float BeforeVoice = .2f;

    /// <summary>
    /// One entry for each line spoken by somebody of the cast, so the same reading may occur more
    /// than once. Sung lines carry a prefix in their reading.
    /// </summary>
    public List<(StoryPerson Who, string Reading)> Voices { get; } = [];

    /// <summary>What people hold.</summary>
    public List<(StoryPerson Who, string Thing)> Things { get; } = [];

    /// <summary>
    /// Builds the whole list before it returns. Names in the cast must be unique, since they become
    /// the keys by which columns find their people.
    /// </summary>
    public IEnumerable<ContentFile> Files(string name, CsvTable table)
    {
        var scene = new CutScene(name, table, cast.ToDictionary(who => who.Name), models);
        var path = $"Sequence/Story/{name}/{name}";
        if (name.EndsWith(CutSceneTimeline.NameEnd))
            return Timeline(scene, path);
        // The first part is played as `_Play`. The second is null when there is nothing to wait
        // for; otherwise it becomes a sequence of its own that loops.
        var (before, waiting) = scene.Split();
        List<object> settings = [new { File = $"{path}_Play" }];
        List<ContentFile> files = [.. Sequence(before, path, $"{path}_Play")];
        if (waiting is not null)
        {
            // The game knows what it waits for by the file's name.
            var file = $"Sequence/Story/{name}/{GiftThrow}";
            // This file name also serves as the path for the second part's motions. With the
            // common path, both parts would write the same `_Set.xml`.
            settings.Add(new { File = file, PlayMode = (int)Quorix.Sequences.PlayerMode.Loop });
            files.AddRange(Sequence(waiting, file, file));
        }
        // Places and the scene itself are made from the undivided cut-scene, so they serve both
        // parts.
        return
        [
            .. files,
            .. Places(scene),
            ContentFile.Text($"{path}_Setting.json", JsonSerializer.Serialize(new { SequenceSettings = settings })),
            ContentFile.Text($"{path}.xml", CutSceneTemplate.Write(scene, "<Director object=\"Director\"/>")),
        ];
    }

    /// <summary>
    /// Score has to stay the first element: it makes the `score` that the next one writes. The
    /// download list names each place, music and sound once, and has a 0 where a scene has no music
    /// or a row no sound.
    /// </summary>
    ContentFile[] Timeline(CutScene scene, string path) =>
        [
            .. Score(scene, path, out var score),
            ContentFile.Text($"{path}_Play.json", CutSceneTimeline.Write(score)),
            .. Places(scene),
            ContentFile.Text(
                $"{path}_Setting.json",
                JsonSerializer.Serialize(new { Settings = new[] { new { File = $"{path}_Play" } } })
            ),
            ContentFile.Text(
                $"{path}_Download.json",
                JsonSerializer.Serialize(
                    new
                    {
                        AssetPaths = scene.Scenes().Select(one => one.Rows[0].Place.Scene).Distinct(),
                        BgmIds = scene.Scenes().Select(one => (int)one.Rows[0].Place.Music).Distinct(),
                        SeIds = scene.Rows.Select(row => (int)(row.Sound ?? 0)).Distinct(),
                    }
                )
            ),
            ContentFile.Text(
                $"{path}.xml",
                CutSceneTemplate.Write(
                    scene,
                    "<SequenceDirector object=\"Director\" with=\"BindingHolder SignalReceiver\" signalled=\"OnFireKey\"/>"
                )
            ),
        ];

    /// <summary>
    /// Built places have no file and are dropped by OfType. Rows that share a place each make the
    /// file anew, so only one for each path is kept.
    /// </summary>
    static IEnumerable<ContentFile> Places(CutScene scene) =>
        scene.Rows.Select(row => row.Place.File).OfType<ContentFile>().DistinctBy(file => file.Path);

    /// <summary>
    /// Score runs before Append's argument is worked out, so the score is complete when it is
    /// written.
    /// </summary>
    IEnumerable<ContentFile> Sequence(CutScene scene, string path, string file) =>
        Score(scene, path, out var score).Append(ContentFile.Text($"{file}.json", score.Write()));

    /// <summary>With the motions that it needs.</summary>
    ContentFile[] Score(CutScene scene, string path, out CutSceneScore made)
    {
        // The local variable is needed because lambdas can't capture an out parameter.
        var score = made = new CutSceneScore(scene.Length);
        // The set's clip and the camera run for the whole length. The clip comes from the
        // `_Set.xml` returned at the end, so both names must change together.
        score.Add(
            Do("PlayableAnimationTrackBehaviour", ("animatorBinding", To(Set))),
            [(0, scene.Length, Do("PlayableAnimationClipBehaviour", ("animationClip", $"{path}_Set:Set")))]
        );
        score.Add(
            Do("ActivationTrackBehaviour", ("targetObjectBinding", To(Set, "root/Camera"))),
            [(0, scene.Length, Do("ActivationClipBehaviour"))]
        );
        // Each copy of a living figure has its own track, with one clip for each row. Only the
        // first word of a cell is asked for a clip; if it has none, or the cell is empty, the
        // figure rests. Unlike the robot's, its last clip doesn't go on through empty cells.
        foreach (var figure in scene.Figures.Where(one => one.Model.IsAlive))
        foreach (var name in figure.Objects)
            score.Add(
                Do("PlayableAnimationTrackBehaviour", ("animatorBinding", To(Set, $"root/{name}/Model"))),
                scene.Rows.Select(row =>
                    Motion(
                        (
                            row.At,
                            row.Until,
                            row.Moves[figure.Name].Select(figure.ClipOf).FirstOrDefault() ?? figure.Rest
                        )
                    )
                )
            );
        score.AddKeys(
            from row in scene.Rows
            where row.Sound is not null
            select (row.At, Do("PlaySoundEventKey", ("m_SoundId", (int)row.Sound!.Value)))
        );
        AddPlaces(scene, score);
        AddWords(scene, score);
        score.AddKeys(
            scene
                .Rows.Where(row => row.Key != "")
                .Select(row => (row.At, Do("EventKeyBehaviour", ("keyName", row.Key))))
        );
        // Person adds its tracks only while it is enumerated. ToArray runs it to the end here,
        // before a caller writes the score.
        return
        [
            .. scene.People.SelectMany(who => Person(scene, who, score, path)).ToArray(),
            ContentFile.Text($"{path}_Set.xml", SetMotion.Write(scene)),
        ];
    }

    static void AddPlaces(CutScene scene, CutSceneScore score)
    {
        // The first row of a scene decides its place and music.
        var scenes = scene.Scenes().Select(one => (one.From, one.Until, one.Rows[0].Place)).ToArray();
        // This track has no behaviour of its own; only its clips have one.
        score.Add(
            null,
            scenes.Select(one => (one.From, one.Until, Do("SceneClipBehaviour", ("scenePath", one.Place.Scene))))
        );
        // A scene without music gets no clip at all, rather than one that plays nothing.
        score.Add(
            Do("BgmTrackBehaviour"),
            scenes
                .Where(one => one.Place.Music != default)
                .Select(one => (one.From, one.Until, Do("BgmClipBehaviour", ("m_BgmId", $"{one.Place.Music}"))))
        );
    }

    /// <summary>The speaker stands before 「：」, and after him `big` for large letters, or `sing`.</summary>
    void AddWords(CutScene scene, CutSceneScore score)
    {
        var captions = scene.Rows.Where(row => row.Caption != "").ToArray();
        score.Add(
            Do("ActivationTrackBehaviour", ("targetObjectBinding", To(Set, "root/Words/Paper"))),
            captions.Select(row => (row.At, row.Until, Do("ActivationClipBehaviour")))
        );
        // `Mia big：Hello` gives the words `Mia` and `big` and the text `Hello`. The first word is
        // the speaker, and the others only say how the line is shown or voiced.
        var said = captions
            .Where(row => row.Caption.Contains('：'))
            .Select(row => (row, Who: row.Caption.Split('：')[0].Split(' '), Text: row.Caption.Split('：')[1]))
            .ToArray();
        // Null when the robot isn't in the cast; then no speaker matches and all names are shown
        // as written. Otherwise his name is replaced by the placeholder for the player's.
        var robot = Array.Find(cast, who => who.Code == StoryPerson.Robot)?.Name;
        Write("Name", said.Select(line => (line.row, line.Who[0] == robot ? "[UserName]" : line.Who[0])));
        // Every caption lands on exactly one of `Text`, `Large` and `Told`. A caption without a
        // speaker is told.
        Write("Text", said.Where(line => !line.Who.Contains("big")).Select(line => (line.row, line.Text)));
        Write("Large", said.Where(line => line.Who.Contains("big")).Select(line => (line.row, line.Text)));
        Write("Told", captions.Where(row => !row.Caption.Contains('：')).Select(row => (row, row.Caption)));
        // An enemy's words are only read.
        var spoken = (
            from line in said
            from who in cast
            where who.Name == line.Who[0]
            select (line.row, Who: who, Reading: (line.Who.Contains("sing") ? StoryVoices.Sung : "") + read(line.Text))
        ).ToArray();
        // The sound and the mouth below are looked up by this same reading, prefix included, so it
        // must not be altered in only one of the places.
        Voices.AddRange(spoken.Select(line => (line.Who, line.Reading)));
        // A row from 5 to 8 is voiced from 5.2 to 8. When a row is no longer than the pause,
        // nothing is left and Add drops the clip.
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
        // One track for each performer who speaks, with the same times as the voice so that mouth
        // and sound agree. The robot is heard but has no lip track.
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

        // One track for each label, added even when no line belongs to it.
        void Write(string label, IEnumerable<(CutSceneRow Row, string Words)> lines) =>
            score.Add(
                Do("TextLabelTrackBehaviour", ("textBinding", To(Set, $"root/Words/{label}"))),
                lines.Select(line =>
                    (line.Row.At, line.Row.Until, Do("TextLabelClipBehaviour", ("m_Text", line.Words)))
                )
            );
    }

    /// <summary>
    /// Adds the tracks of one person and yields a motion file for each take of a performer. As an
    /// iterator it does nothing until it is enumerated, and the performer's body and face tracks
    /// are added only after the last file.
    /// </summary>
    IEnumerable<ContentFile> Person(CutScene scene, StoryPerson who, CutSceneScore score, string path)
    {
        var name = CutSceneTemplate.NameOf(who);
        var takes = scene.Takes(who).ToArray();
        // Clips are needed only to hide somebody: they cover the scenes in which he is absent and
        // switch him off there.
        score.Add(
            Do("ActivationTrackBehaviour", ("targetObjectBinding", To(name))),
            scene
                .Scenes()
                .Where(one => !scene.IsThere(who, one.Rows))
                .Select(one => (one.From, one.Until, Do("ActivationClipBehaviour", ("isActive", false))))
        );
        AddHands(scene, who, score);
        var track = Do("PlayableAnimationTrackBehaviour", ("animatorBinding", To(name)));
        if (!who.IsPerformer)
        {
            // The robot's clips already exist, so his takes share one track and no files are made.
            score.Add(track, takes.SelectMany(one => CutScenePeople.RobotClips(scene, who, one.Rows)).Select(Motion));
            yield break;
        }
        List<(float, float, string)> moves = [],
            moods = [];
        foreach (var (from, until, rows) in takes)
        {
            // The take's start in tenths of a second keeps the names apart: a take from 12.5 ends
            // in `125`. Two takes of one person must therefore not begin within the same tenth.
            var file = $"{path}_{who.Code}{from * 10:0}";
            // Worked out at once because the moods need it; only the making of the model is left
            // to the function below.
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
        // Body and face are separate tracks on the same person. Index 1 refers to the second
        // object of that name, which takes the face.
        score.Add(track, moves.Select(Motion));
        score.Add(
            Do("PlayableAnimationTrackBehaviour", ("animatorBinding", To(name, index: 1)), ("isFacial", true)),
            moods.Select(Motion)
        );
    }

    /// <summary>What somebody holds is there until he does something else.</summary>
    void AddHands(CutScene scene, StoryPerson who, CutSceneScore score)
    {
        // Carried from row to row: null from Held keeps the thing, an empty string puts it down.
        // The cells `holds X`, nothing and `wave` give X, X and nothing.
        var held = "";
        List<(float From, float Until, string Thing)> stays = [];
        foreach (var row in scene.Rows)
        {
            held = CutScenePeople.Held(row.Moves[who.Name]) ?? held;
            stays.Add((row.At, row.Until, held));
        }
        // Each thing has its own track and is shown for just the rows in which it is held. When
        // the cut-scene is split, both parts add to Things, so a pair may occur twice.
        foreach (var thing in scene.HeldBy(who))
        {
            Things.Add((who, thing));
            score.Add(
                Do(
                    "ActivationTrackBehaviour",
                    (
                        "targetObjectBinding",
                        To(CutSceneTemplate.NameOf(who), $"root/{CutSceneTemplate.HeldBy(who, thing)}")
                    )
                ),
                stays
                    .Where(one => one.Thing == thing)
                    .Select(one => (one.From, one.Until, Do("ActivationClipBehaviour")))
            );
        }
    }

    /// <summary>
    /// Gives a clip the shape that Add takes. The path names a file and, after the colon, the clip
    /// in it.
    /// </summary>
    static (float, float, Dictionary<string, object>) Motion((float From, float Until, string Path) clip) =>
        (clip.From, clip.Until, Do("PlayableAnimationClipBehaviour", ("animationClip", clip.Path)));
}
