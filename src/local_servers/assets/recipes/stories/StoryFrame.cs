using Brevant;
using Brevant.Net;

namespace LocalServers.Assets.Recipes.Stories;

using Operation = Dictionary<string, object>;

/// <summary>What opens the scenes of a story: the script that the game asks for by the story's name. A part of the main story goes along with the walk, and opens each scene in its moment.</summary>
sealed class StoryFrame(string name, IReadOnlyList<StoryPiece> pieces, Func<StoryLine[], Operation> talk)
{
    // How far the player has come, as the game keeps it. What is told once on the way has the numbers between.
    const int Begun = 0,
        OnTheWay = 1,
        Answered = 50,
        Met = 100,
        Over = -1;

    const string Arrival = "MapStateStoryArrival",
        Result = "MapStateStoryResult";

    /// <summary>The cut-scene that ends a new user's opening; the film and the first talk follow it.</summary>
    const string Opening = "OPStory_AfterShooting",
        FirstTalk = "Story/Talk000_00";

    // Steps of a new user's opening, as the game saves them.
    const int CutScene = 4,
        Film = 5,
        Talk = 7;

    /// <summary>What plays a cut-scene. Whoever left the game in the opening goes on with what he hasn't seen.</summary>
    public static IReadOnlyList<Operation> Write(string cutScene)
    {
        // The screen is dark already when the opening begins.
        var play = StoryScript.Op(
            "SequenceStart",
            ("SequenceName", cutScene),
            ("StartFade", Black),
            ("EndFade", Black),
            // The row of the table with this key waits for an answer.
            ("KeyEvents", new[] { new { KeyName = "dialog" } })
        );
        return cutScene != Opening
            ? [play]
            :
            [
                When("ConditionOpeningStep", ("OpeningStep", CutScene), [play, Pass(Film)]),
                // The film may take long to download, above all on the first day, so the loading sign shows meanwhile.
                When(
                    "ConditionOpeningStep",
                    ("OpeningStep", Film),
                    [StoryScript.Fade(isIn: false), Scene(StoryRecipe.Film), Pass(Talk)]
                ),
                Scene(FirstTalk),
            ];
    }

    public static Operation Black => new() { ["FadeType"] = (int)SequenceFade.FadeType.BlackFade };

    static Operation Pass(int next) => StoryScript.Op("SaveOpeningStep", ("OpeningStep", next));

    public IReadOnlyList<Operation> Write() =>
        [.. pieces.SelectMany(piece => Scenes(piece.Name)), .. Talks.Select(one => Whole(Say(one.Steps)))];

    /// <summary>The end alone, after the quest of which a board has told. From now on it is what the player would miss.</summary>
    public IReadOnlyList<Operation> WriteEnding() => [Save(Met), .. End];

    /// <summary>The part's last talk from its beginning, for whoever left the game in the middle of it.</summary>
    public IReadOnlyList<Operation> WriteMissed(MainEpisode episode) =>
        episode.ClearConditionType switch
        {
            ClearConditionType.ArriveAtDestination => [.. Scenes("arrival"), .. End],
            ClearConditionType.ShowSignboard =>
            [
                StoryScript.Op(
                    "If",
                    ("m_Condition", StoryScript.Op("ConditionStoryProgress", ("Progress", Met - 1))),
                    ("m_Then", WriteMeeting().ToArray()),
                    ("m_Else", End)
                ),
            ],
            _ => End,
        };

    /// <summary>All of the part's scenes, for whoever reads them again.</summary>
    public IReadOnlyList<Operation> WriteAlbum() => [.. Scenes("start"), .. Scenes("arrival"), .. Scenes("end")];

    /// <summary>How it all began: the evening in the live, the film, and the first talk.</summary>
    public static IReadOnlyList<Operation> WritePrologue() =>
        [
            StoryScript.Op("SequenceStart", ("SequenceName", "OPStory_BeforeShooting"), ("IsResumeUI", true)),
            StoryScript.Op("SequenceStart", ("SequenceName", Opening), ("IsResumeUI", true)),
            Scene(StoryRecipe.Film),
            Scene(FirstTalk),
            // Cut-scenes switch the town's camera off.
            Tell("MapCameraEnable"),
        ];

    /// <summary>The script of a performer's story in the town. The map's state after the talk shows the reward, and waits for the last `EndComplete`.</summary>
    public static IReadOnlyList<Operation> WriteSide(string scene) =>
        [Scene(scene), Tell("EndComplete"), Reach(Result), Tell("EndComplete")];

    /// <summary>The talk at the board to which the part led.</summary>
    public IReadOnlyList<Operation> WriteMeeting() => [.. Scenes("arrival"), Save(Over)];

    /// <summary>Makes the script wait until the talk is over.</summary>
    static Operation Whole(Operation talk) => new(talk) { ["m_IsWait"] = true };

    /// <summary>With `leadsHome` its end sends the player home, to a live.</summary>
    public IReadOnlyList<Operation> Write(MainEpisode episode, bool leadsHome) =>
        [
            // The last part may have ended in a dungeon.
            When(
                "ConditionStoryProgress",
                ("Progress", Begun),
                [.. Scenes("start"), StoryScript.Op("NextStoryJump"), Save(OnTheWay)]
            ),
            Tell("MapCameraEnable"),
            Tell("EndComplete"),
            .. TalksOnWay.Where(one => one.When == "").Select(one => one.Talk),
            StoryScript.Op("Reload"),
            // Talks after later victories come first, so that one that a battle with two enemies has skipped isn't played afterwards.
            .. TalksOnWay
                .Where(one => one.When != "")
                .OrderByDescending(one => VictoriesOf(one.When))
                .Select(one => Wait(one.When, one.Talk)),
            .. episode.ClearConditionType switch
            {
                ClearConditionType.ArriveAtDestination =>
                [
                    Reach(Arrival),
                    .. Scenes("arrival"),
                    .. End,
                    Tell("EndComplete"),
                ],
                ClearConditionType.DefeatBoss =>
                [
                    Reach(Arrival),
                    When("ConditionStoryProgress", ("Progress", Met - 1), [.. Scenes("arrival"), Save(Met)]),
                    .. episode.DestinationGuideObjectType2 == GuideObjectType.EpisodeOnly
                        ? [Tell("DestinationModelChange")]
                        : Array.Empty<Operation>(),
                    Tell("EndComplete"),
                    Reach(Result),
                    .. End,
                    Tell("EndComplete"),
                ],
                // The board that it leads to has the last word.
                ClearConditionType.ShowSignboard or ClearConditionType.WorldAfterClear => Array.Empty<Operation>(),
                _ =>
                [
                    Reach(Result),
                    When("ConditionTargetRestore", null, leadsHome ? [.. End, Tell("MapStateStory_HomeJump")] : End),
                    Tell("EndComplete"),
                ],
            },
        ];

    Operation[] End => [.. Scenes("end"), Save(Over)];

    IEnumerable<(string When, StoryStep[] Steps)> Talks => pieces.SelectMany(piece => piece.Talks);

    IEnumerable<Operation> Scenes(string piece) =>
        pieces
            .Where(one => one.Name == piece && one.Scenes.Count > 0)
            .Select(one => Scene(StoryRecipe.NameOf(name, one)));

    static Operation Scene(string story) => StoryScript.Op("SubEvent", ("m_EventName", story), ("m_IsControl", true));

    /// <summary>A whole scene is told once; who leaves in its middle hears it again. Short lines come with each visit.</summary>
    IEnumerable<(string When, Operation Talk)> TalksOnWay =>
        Talks.Select(
            (one, i) =>
                (
                    one.When,
                    one.Steps[0] is StoryLine
                        ? Say(one.Steps)
                        : When(
                            "ConditionStoryProgress",
                            ("Progress", OnTheWay + i),
                            [Say(one.Steps), Once(OnTheWay + i + 1)]
                        )
                )
        );

    Operation Say(StoryStep[] steps) =>
        steps is [StoryOrder { Operation: "SubEventTalk", Values: [var scene] }]
            ? StoryScript.Op("SubEventTalk", ("m_EventName", $"Story/{scene}"), ("m_IsControl", true))
            : talk(
                Array.ConvertAll(steps, step =>
                    step as StoryLine
                    ?? throw new FormatException($"line {step.Line}: on the way people only talk, or tell a scene")
                )
            );

    /// <summary>"near 300" are metres before the goal, "battles 2" victories, "inside" is the dungeon in which the way ends.</summary>
    static Operation Wait(string when, Operation then) =>
        when == "inside"
            ? StoryScript.Op("If", ("m_Condition", StoryScript.Op("ConditionMoveLimit")), ("m_Else", new[] { then }))
        : VictoriesOf(when) is > 0 and var count
            ? When("ConditionTargetKillCount", ("KillCount", count), [Once(OnTheWay + count, then)])
        : When("ConditionNearTarget", ("NearDistance", int.Parse(when.Split(' ')[1])), [then]);

    static int VictoriesOf(string when) => when.Split(' ') is ["battles", var count] ? int.Parse(count) : 0;

    /// <summary>Skipped for a player who has come so far before.</summary>
    static Operation Once(int progress, params Operation[] then) =>
        When("ConditionStoryProgress", ("Progress", progress - 1), [Save(progress), .. then]);

    /// <summary>Keeps the player's answer until the part's end: it counts as how far he has come.</summary>
    public static Operation Remember(int answer) => Save(Answered + answer);

    /// <summary>"To be continued" looks like the end of the evening, so whoever closes the game there has heard the part.</summary>
    public static Operation EndCard => StoryScript.Child([Save(Over), StoryScript.Op("EventEndCard")]);

    /// <summary>Runs the operation that belongs to the answer he has given; none without an answer.</summary>
    public static Operation Recall(Operation[] answers)
    {
        Operation[] rest = [];
        for (var i = answers.Length - 1; i >= 0; i--)
            rest = [UpTo(Answered + i, [answers[i]], rest)];
        return UpTo(Answered - 1, [], rest);
    }

    static Operation UpTo(int progress, Operation[] then, Operation[] otherwise) =>
        StoryScript.Op(
            "If",
            ("m_Condition", StoryScript.Op("ConditionStoryProgress", ("Progress", progress))),
            ("m_Then", then),
            ("m_Else", otherwise)
        );

    static Operation When(
        string condition,
        (string, object)? value,
        Operation[] then,
        params (string, object)[] more
    ) =>
        StoryScript.Op(
            "If",
            ("m_Condition", StoryScript.Op(condition, value is { } one ? [one, .. more] : more)),
            ("m_Then", then)
        );

    static Operation Save(int progress) => StoryScript.Op("SaveStoryProgress", ("Progress", progress));

    static Operation Reach(string state) =>
        StoryScript.Op("StateStart", ("SceneName", "MapScene"), ("StateName", state));

    static Operation Tell(string @event) => StoryScript.Op("FixedDispatch", ("EventId", @event), ("Flag", true));
}
