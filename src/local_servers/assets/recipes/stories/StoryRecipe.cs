/*
 * Turns the story's texts, talks, film and cut-scenes into scripts, and then makes the voices,
 * moves and things that these scripts ask for. Scripts are written first, because each StoryScript
 * gathers its needs on the way and Files reads them only at the end. A text that can't be written
 * is reported through LeaveOutWrong while the rest goes on. Told and Hours read the story texts
 * again by themselves, through PiecesIn.
 */
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;
using Brevant.Net;
using LocalServers.Assets.Recipes.Stories.CutScenes;
using LocalServers.Tables;

namespace LocalServers.Assets.Recipes.Stories;

/// <summary>Makes all that the texts of the story need to be played: scripts, voices with their mouths, moves, and the stage's numbers.</summary>
sealed class StoryRecipe : IRecipe
{
    /// <summary>
    /// Script adds ScriptPath and the ending ".json", so the other names here have neither.
    /// FirstQuestScript takes a quest's number, filled up to eight digits.
    /// </summary>
    const string ScriptPath = "Tutorial/Scripts/",
        BoardScript = "Quest/TalkQuestOpen_04",
        Prologue = "Other/00000001",
        OnWay = "Way/",
        FirstQuestScript = "Quest/{0:D8}/QuestComplete_Chat";

    /// <summary>The film before a new user's first scene.</summary>
    public const string Film = "Story/OPMovie";

    public static readonly JsonSerializerOptions Readable = new()
    {
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
    };

    public IEnumerable<ContentFile> Files(ContentFolder content)
    {
        var cast = StoryCast.Read(content);
        var readings = Readings.From(content.Table("readings"));
        List<StoryScript> written = [];
        List<ContentFile> files = [Script(Prologue, StoryFrame.WritePrologue())];
        // Operations by episode number. Parts that share a number add to one list, in the order in
        // which they are read, so the album scripts can be made only after all texts: two parts of
        // episode 3 give a single EpisodeAlbum/00000003.
        SortedDictionary<int, List<Dictionary<string, object>>> albums = [];
        foreach (var (name, text) in content.Stories)
            LeaveOutWrong(
                $"stories/{name}.txt",
                () => Write(name, StoryText.Read(text)),
                isVital: PartOf(content, name) is not null
            );
        foreach (var talk in content.Tables.Talks.SelectMany(talk => talk))
            LeaveOutWrong(talk.Place, () => Write(talk.Name, StoryText.Read(talk.Story)));
        files.AddRange(albums.Select(album => Script($"EpisodeAlbum/{album.Key:D8}", album.Value)));
        files.AddRange(content.Tables.SideStories.Select(story => SideScript(story.Episode)));
        LeaveOutWrong(
            "stories/OPMovie.csv",
            () => files.Add(Script(Film, StoryFilm.Write(content.Film))),
            isVital: true
        );
        var cutScenes = new CutSceneRecipe(cast, readings.Read, CutSceneModel.All(content.Tables));
        // Spreading runs cutScenes.Files to its end within the action, so that an error in it is
        // caught here and none of the scene's files is added. It must also come before the voices
        // and things of cutScenes are read below.
        foreach (var (name, table) in content.CutScenes)
            LeaveOutWrong(
                $"stories/{name}.csv",
                () => files.AddRange([.. cutScenes.Files(name, table), Script(name, StoryFrame.Write(name))]),
                isVital: true
            );
        // Distinct matters here: a line or move that several scripts share would otherwise be made
        // once for each of them, under the same path.
        return
        [
            .. files,
            .. Told(content, cast, readings),
            .. StoryVoices.Files(written.SelectMany(script => script.Voices).Concat(cutScenes.Voices).Distinct()),
            .. StoryVoices.Mouths(cutScenes.Voices.Where(line => line.Who.IsPerformer).Distinct()),
            .. StoryMotions.Files(cast, written.SelectMany(script => script.Moves).Distinct()),
            .. StoryThings.Files(written.SelectMany(script => script.Things).Concat(cutScenes.Things).Distinct()),
            .. RobotTalk.Files(content),
            .. StoryLights.Files,
            .. StoryStage.Files(cast),
            .. WalkFaces.Files(content, cast),
        ];

        // Writes one text: a script for each piece with scenes, then the frame scripts that lead
        // to them. An exception from here reaches LeaveOutWrong, which reports the text.
        void Write(string name, StoryPiece[] pieces)
        {
            CheckNames(content, pieces);
            if (PartOf(content, name) is not null && Array.Exists(pieces, piece => piece.Name == ""))
                throw new FormatException(
                    "line 1: a part begins with the line \"start\", without which nobody sees its first scenes"
                );
            // Each piece gets a script of its own, as does the walk, so that what one gathers
            // stays apart from the others. Two people of one name in the cast would make
            // ToDictionary throw.
            StoryScript NewScript() =>
                new(cast.ToDictionary(who => who.Name), readings.Read, isOnWay: name.StartsWith(OnWay));
            // Results wait in these local lists and reach files and written only in the last two
            // statements, so a text that fails halfway leaves no scripts there and asks for no
            // voices.
            List<StoryScript> scripts = [];
            List<ContentFile> scenes = [];
            // A piece without scenes gets no script here, but the frame below still receives it
            // among all pieces.
            foreach (var piece in pieces.Where(piece => piece.Scenes.Count > 0))
            {
                var script = NewScript();
                scenes.Add(Script(NameOf(name, piece), script.Write(piece.Scenes)));
                scripts.Add(script);
            }
            // The frame writes its talks through this script's Walk. It therefore has to be among
            // the written ones too, or what it gathers would never be made.
            var walk = NewScript();
            var frame = new StoryFrame(name, pieces, walk.Walk);
            scenes.AddRange(Frames(content, frame, name));
            if (PartOf(content, name)?.Episode is { } episode)
            {
                if (!albums.TryGetValue(episode.EpisodeNum, out var album))
                    albums[episode.EpisodeNum] = album = [];
                album.AddRange(frame.WriteAlbum());
            }
            files.AddRange(scenes);
            written.AddRange([.. scripts, walk]);
        }
    }

    /// <summary>Refuses a text with a scene, cut-scene or page that isn't there: the story would be without it. A cut-scene whose gift isn't there would wait for its throw for ever.</summary>
    static void CheckNames(ContentFolder content, StoryPiece[] pieces)
    {
        // Looks at the orders in scenes and in talks alike; StoryScript.Orders yields those that a
        // step holds.
        foreach (
            var order in pieces
                .SelectMany(piece =>
                    piece.Scenes.SelectMany(scene => scene.Paragraphs).Concat(piece.Talks.Select(talk => talk.Steps))
                )
                .SelectMany(steps => steps)
                .SelectMany(StoryScript.Orders)
        )
        {
            // Each case leaves over the values that nothing matches. For a SequenceStart with a
            // scene and the gift 12, the first Except removes the scene and the second removes
            // "12"; if no gift has that number, "12" remains and is reported. A confirmation needs
            // number and name to belong to the same performer. With another count of values it
            // passes here, but StoryOrders.Write has no case for it and throws.
            var lost = order.Operation switch
            {
                "SubEventTalk" => order.Values.Except(content.Stories.Select(story => story.Name)),
                "SequenceStart" => order
                    .Values.Except(content.CutScenes.Select(scene => scene.Name))
                    .Except(content.Tables.Tables.GiftItemList.Select(gift => $"{gift.Id}")),
                "Letters" or StoryOrders.Synopsis => order.Values.Where(page =>
                    !content.Tables.Pages.Contains(StoryOrders.PagePath + page)
                ),
                StoryOrders.Confirm
                    when order.Values is [var id, var who]
                        && !content.Tables.Performers.Any(one => id == $"{one.PellomaId}" && who == one.Name) =>
                [
                    $"{who} with the number {id}",
                ],
                _ => [],
            };
            if (lost.FirstOrDefault() is { } name)
                throw new FormatException($"line {order.Line}: there is no {name}");
        }
    }

    /// <summary>ルリ reads what has happened so far.</summary>
    static IEnumerable<ContentFile> Told(ContentFolder content, StoryPerson[] cast, Readings readings) =>
        from story in content.Stories
        from scene in PiecesIn(story.Text).SelectMany(piece => piece.Scenes)
        from order in scene.Paragraphs.SelectMany(steps => steps).OfType<StoryOrder>()
        where order.Operation == StoryOrders.Synopsis
        from page in order.Values
        let words = content
            .Tables.Pages[StoryOrders.PagePath + page]
            .Where(line => line.Type != NewsContentType.Image)
            .Select(line => line.Type == NewsContentType.Header ? $"{line.Text}。" : line.Text)
        from file in StoryVoices.Page(page, cast.First(who => who.Name == "ルリ"), readings.Read(string.Concat(words)))
        select file;

    /// <summary>
    /// Null means that the text is no part of the main story, which decides whether its failure is
    /// vital and whether it gets episode frames.
    /// </summary>
    static StoryPart? PartOf(ContentFolder content, string name) =>
        Array.Find(content.Tables.Story, part => part.Script == name);

    /// <summary>When the robot comes to the end of each part, as its scenes there say: "evening". It is so late on the whole way if it was at its beginning, or if nobody waits at its end.</summary>
    public static IEnumerable<(int Part, string Hour, bool IsOnWholeWay)> Hours(ContentFolder content) =>
        from story in content.Stories
        let pieces = PiecesIn(story.Text)
        let begin = pieces.Where(piece => piece.Name == "start").SelectMany(piece => piece.Scenes).LastOrDefault()
        let end = pieces.Where(piece => piece.Name == "arrival").SelectMany(piece => piece.Scenes).FirstOrDefault()
            ?? begin
        where end is not null
        let part = PartOf(content, story.Name)
        where part is { Episode.IsAfterStory: false }
        /// <summary>
        /// If "start" closes by day and "arrival" opens in the evening, this gives "evening" and
        /// false. Without an arrival, end is begin itself, so the hours are equal and the flag is
        /// true.
        /// </summary>
        select (part.Episode.MainEpisodeId, end.Hour, begin?.Hour == end.Hour);

    /// <summary>
    /// A text that can't be read counts as empty here. Files reads the same text within
    /// LeaveOutWrong, where the error is reported, so Told and Hours needn't fail over it.
    /// </summary>
    static StoryPiece[] PiecesIn(string text)
    {
        try
        {
            return StoryText.Read(text);
        }
        catch (FormatException)
        {
            return [];
        }
    }

    /// <summary>
    /// The scenes' name is what NameOf gives a nameless piece of the story "Other/" plus the
    /// eight-digit id. With performer 5, episode 2 and id 501, Side/5/00000002 is made for
    /// Story/Other/00000501.
    /// </summary>
    static ContentFile SideScript(SideEpisode episode) =>
        Script(
            $"Side/{episode.PellomaId}/{episode.EpisodeNum:D8}",
            StoryFrame.WriteSide($"Story/Other/{episode.SideEpisodeId:D8}")
        );

    static ContentFile[] Frames(ContentFolder content, StoryFrame frame, string name)
    {
        var part = PartOf(content, name);
        // Covers both a text that is no part and a part without an episode: either gets one plain
        // frame.
        if (part?.Episode is not { } episode)
            return [Script(name, frame.Write())];
        ContentFile[] own =
        [
            Script(name, frame.Write(episode, leadsHome: part.Errand != "")),
            Script($"{name}_ed", frame.WriteMissed(episode)),
        ];
        // The part that ends at a signboard also supplies the meeting at the board and the end of
        // the first quest. Both paths are independent of the part's name, so a second such part
        // would write to the same ones.
        return episode.ClearConditionType == ClearConditionType.ShowSignboard
            ?
            [
                .. own,
                Script(BoardScript, frame.WriteMeeting()),
                Script(string.Format(FirstQuestScript, content.Tables.Numbers.QuestIdForTutorial), frame.WriteEnding()),
            ]
            : own;
    }

    /// <summary>Where the scenes of a piece lie, below all scripts.</summary>
    public static string NameOf(string story, StoryPiece piece) =>
        piece.Name == "" ? $"Story/{story}" : $"Story/{story}_{piece.Name}";

    /// <summary>The other stories are told without this one. The main story's parts and cut-scenes are vital, since nobody would come to their end.</summary>
    static void LeaveOutWrong(string place, Action write, bool isVital = false)
    {
        // An InvalidDataException isn't caught and ends the whole recipe; any other error costs
        // just this one place. Nothing is undone, so an action should add its results last.
        try
        {
            write();
        }
        catch (Exception error) when (error is not InvalidDataException)
        {
            Slips.LeaveOut(place, error.Message, isVital);
        }
    }

    static ContentFile Script(string name, IReadOnlyList<Dictionary<string, object>> operations) =>
        ContentFile.Text($"{ScriptPath}{name}.json", Json(operations));

    /// <summary>A script as a data asset.</summary>
    public static string Json(IReadOnlyList<Dictionary<string, object>> operations) =>
        JsonSerializer.Serialize(StoryScript.Op("EventScript", ("m_Operations", operations)), Readable);
}
