using Brevant;
using Figures;
using Pictures;

namespace LocalServers.Assets.Recipes.Stories;

using Operation = Dictionary<string, object>;

/// <summary>
/// Turns the scenes of a story into the operations that the game runs, and adds what writers leave out: loading, places, the talk's screen, reading time, voices.
/// A step back jumps to the operation three before the current one, so each paragraph is one operation after one mark.
/// What is answered in a scene on the way of the main story is remembered at its end.
/// </summary>
sealed class StoryScript(IReadOnlyDictionary<string, StoryPerson> cast, Func<string, string> read, bool isOnWay = false)
{
    const float SecondsForSign = 0.125f,
        SecondsToLook = 0.9f,
        ShortestLine = 1.4f,
        FadeTime = 0.3f,
        MoveFade = 0.25f;

    /// <summary>A scene with this place has no picture: people stand before the room, or whatever else is on the screen.</summary>
    const string HerePlace = "おへや",
        // A scene with this place darkens the screen behind the people, such as a list or a menu.
        ScreenPlace = "画面",
        // The street in which the robot stands. Whoever reads the scene again sees a corner of any town.
        StreetPlace = "この町",
        Corner = "町かど",
        Shade = "Textures/Common/Shade",
        GoesOn = "stop",
        Holds = "holds",
        Wears = "wears",
        Phones = "phone";

    static readonly string[] WalkMoods = ["happy", "proud", "angry", "sad", "surprise"];

    readonly List<Operation> script = [];
    string music = "";

    /// <summary>Background pictures of all scenes of the script.</summary>
    string[] pictures = [];
    StoryPerson[] present = [];

    // How it looks so far, who stands where, and who spoke last.
    string? lastPicture;
    HashSet<(StoryPerson Who, string Position)> positions = [];
    StoryPerson? lastSpeaker;

    /// <summary>Who does something that goes on until he does something else.</summary>
    StoryPerson? mover;

    /// <summary>True while the people are away, because the scene shows something on the screen behind them.</summary>
    bool areAway;

    /// <summary>True while the people stand before a screen that is dark because of them.</summary>
    bool hasShade;

    /// <summary>What somebody has in his hands now.</summary>
    readonly Dictionary<StoryPerson, string> held = [];

    /// <summary>What somebody wears until the scene is over.</summary>
    readonly Dictionary<StoryPerson, string> worn = [];

    /// <summary>The name of the label before the present paragraph; null when a skip stops there instead.</summary>
    string? mark;

    /// <summary>Everything that anybody says, with how it sounds.</summary>
    public List<(StoryPerson Who, string Reading)> Voices { get; } = [];

    /// <summary>The moves that each performer needs.</summary>
    public HashSet<(StoryPerson Who, string Move)> Moves { get; } = [];

    /// <summary>The things that they hold.</summary>
    public HashSet<(StoryPerson Who, string Thing)> Things { get; } = [];

    public IReadOnlyList<Operation> Write(IReadOnlyList<StoryScene> scenes)
    {
        var isHere = scenes[0].Place is HerePlace or ScreenPlace;
        pictures = [.. scenes.Select(PictureOf).OfType<string>().Distinct()];
        script.Add(Child([Op("BgLoad"), Op("StageLoad")]));
        foreach (var scene in scenes)
            Add(scene);
        // A skip ends here too, and tidies up.
        script.Add(Op("SkipStop"));
        List<Operation> end = [ShowBar(false), Op("BackBgm", ("BackCount", 0))];
        if (!isHere)
            end.Add(Fade(isIn: false));
        script.Add(Child(end));
        return script;
    }

    static string? PictureOf(StoryScene scene) =>
        StoryPlaces.Find(scene.Place == StreetPlace ? Corner : scene.Place, scene.Hour);

    /// <summary>Finds orders also behind the answers to a question.</summary>
    public static IEnumerable<StoryOrder> Orders(StoryStep step) =>
        step is StoryOrder order ? [order] : step.Inner.SelectMany(Orders);

    /// <summary>Short lines beside the walk, which goes on; a mood is all that they need.</summary>
    public Operation Walk(StoryLine[] lines) =>
        Op("MoveTalkLoad", ("m_Event", Named(lines[0].Line, () => lines.Select(WalkLine).ToList())));

    /// <summary>An error tells where the scene or the paragraph begins in which it is.</summary>
    static List<Operation> Named(int line, Func<List<Operation>> write)
    {
        try
        {
            return write();
        }
        catch (Exception error) when (error is not InvalidDataException)
        {
            throw new FormatException($"what begins in line {line}: {error.Message}", error);
        }
    }

    Operation WalkLine(StoryLine line)
    {
        var who = Person(line.Who);
        return Op(
            "MoveTalk",
            ("Chara", who.Code),
            ("Message", line.Text),
            (
                "EmotionType",
                WalkMoods.FirstOrDefault(line.Words.Contains) is { } mood
                    ? char.ToUpperInvariant(mood[0]) + mood[1..]
                    : "Normal"
            ),
            ("VoicePrefabName", Voice(who, line.Text))
        );
    }

    /// <summary>Adds the line to `Voices`, and returns the name of its voice file.</summary>
    string Voice(StoryPerson who, string text, bool sings = false)
    {
        var reading = (sings ? StoryVoices.Sung : "") + read(text);
        Voices.Add((who, reading));
        return who.VoiceOf(reading);
    }

    void Add(StoryScene scene)
    {
        var setup = Named(scene.Line, () => SetUp(scene));
        foreach (var paragraph in scene.Paragraphs)
        {
            mark = setup.Count > 0 && scene.Music == GoesOn ? null : $"{paragraph[0].Line}";
            script.Add(mark is null ? Op("SkipStop") : Op("Label", ("LabelName", mark)));
            script.Add(Child(Named(paragraph[0].Line, () => [.. setup, .. Paragraph(paragraph)])));
            setup = [];
        }
    }

    /// <summary>Each scene brings all that it needs: a skip, or a step back, may come from anywhere.</summary>
    List<Operation> SetUp(StoryScene scene)
    {
        List<Operation> all = [];
        var picture = PictureOf(scene);
        hasShade = scene.Place == ScreenPlace;
        if (picture is null && !hasShade && scene.Place != HerePlace)
            throw new FormatException($"there is no place {scene.Place}: StoryPlaces.cs has all");
        var places = scene.People.Select(one => (Who: Person(one.Who), one.Spot)).ToList();
        var coming = scene
            .Paragraphs.SelectMany(steps => steps)
            .OfType<StoryLine>()
            .Where(line => line.Words.Contains("comes"))
            .Select(line => Person(line.Who))
            .Where(who => places.TrueForAll(place => place.Who != who));
        present = [.. places.Select(place => place.Who)];
        lastSpeaker = mover = null;
        areAway = false;
        held.Clear();
        worn.Clear();
        var needed = present.Concat(coming).Distinct().ToArray();
        all.AddRange(needed.Select(who => Op("CharaLoad", ("Chara", who.Code), ("IsNotWaitLoad", true))));
        all.AddRange(needed.Select(who => Op("CharaLoadWait", ("Chara", who.Code))));
        foreach (var (who, thing) in Held(scene))
        {
            Things.Add((who, thing));
            all.Add(Op("AttachmentLoad", ("Chara", who.Code), ("AttachmentName", StoryThings.NameOf(who, thing))));
        }
        var isFull = needed.Length > 2;
        var before = positions;
        positions = [.. places.Select(one => (one.Who, PositionOf(one.Who, one.Spot, isFull)))];
        // Everybody is loaded by now, so the screen is dark for a moment only, and not at all if place and people stay the same.
        if (picture is not null && !(picture == lastPicture && positions.SetEquals(before)))
            all.Add(Fade(isIn: false));
        lastPicture = picture;
        if (scene.Music is { } name and not GoesOn && name != music)
            all.Add(Op("PlayBgm", ("BgmId", music = StoryOrders.Sound<SoundId.BGM>(name))));
        if ((hasShade ? Shade : picture) is { } ground)
            all.Add(Op("BgShow", ("AssetPath", ground), ("IsShow", true)));
        if (scene.Place == StreetPlace)
            all.Add(Op("BgCameraImage", ("IsShow", true)));
        foreach (var known in pictures)
            all.Add(
                Op(
                    "StageObjectShow",
                    ("ObjName", Path.GetFileName(StoryLights.PathOf(known))),
                    ("AssetPath", StoryLights.PathOf(known)),
                    ("IsShow", known == picture)
                )
            );
        all.AddRange(Hands(singer: null));
        all.AddRange(cast.Values.Except(present).Select(who => Show(who, false, time: 0)));
        foreach (var (who, spot) in places)
            all.AddRange(Place(who, PositionOf(who, spot, isFull)));
        all.AddRange(present.Select(who => Show(who, true, time: 0)));
        all.Add(Op("CameraReset"));
        // It stays dark for a cut-scene, which brings its own light.
        if (scene.Paragraphs is [[StoryOrder { IsCutScene: true }, ..], ..])
            return all;
        // Before the room, too: another story may have ended in the dark.
        all.Add(Fade(isIn: true));
        all.Add(ShowBar(true));
        return all;
    }

    IEnumerable<(StoryPerson Who, string Thing)> Held(StoryScene scene)
    {
        foreach (var line in scene.Paragraphs.SelectMany(steps => steps).SelectMany(Lines))
        {
            if (line.Words.Any(IsSung))
                yield return (Person(line.Who), StoryThings.Microphone);
            if (line.Words.Contains(Phones))
                yield return (Person(line.Who), StoryThings.Phone);
            if (Array.FindIndex(line.Words, word => word is Holds or Wears) is not (>= 0 and var holds))
                continue;
            var thing = line.Words.ElementAtOrDefault(holds + 1) ?? "";
            if (!StoryThings.Knows(thing))
                throw new FormatException(
                    $"line {line.Line}: {line.Who} {line.Words[holds]} \"{thing}\", which isn't among the Props"
                );
            yield return (Person(line.Who), thing);
        }
    }

    /// <summary>Finds lines also behind the answers to a question.</summary>
    static IEnumerable<StoryLine> Lines(StoryStep step) =>
        step.Inner.SelectMany(Lines).Concat(step is StoryLine line ? [line] : []);

    static bool IsSung(string move) => move is "sing" or "ballad" or "offer";

    /// <summary>Shows or hides every thing that people hold in the story, since a step back may come from anywhere.</summary>
    IEnumerable<Operation> Hands(StoryPerson? singer) =>
        Things.Select(one =>
            Op(
                "AttachmentShow",
                ("Chara", one.Who.Code),
                ("Path", $"Attachment_{StoryThings.NameOf(one.Who, one.Thing)}"),
                (
                    "IsShow",
                    one.Thing == held.GetValueOrDefault(one.Who)
                        || one.Thing == worn.GetValueOrDefault(one.Who)
                        || one.Thing == StoryThings.Microphone && one.Who == singer
                )
            )
        );

    static Operation Rest(StoryPerson who) =>
        Op("CharaMotion", ("Chara", who.Code), ("MotionName", "idle"), ("TransitionTime", MoveFade));

    static Operation Show(StoryPerson who, bool isShow, float time = FadeTime) =>
        Op("CharaShow", ("Chara", who.Code), ("IsShow", isShow), ("FadeTime", time), ("IsThrough", true));

    static string PositionOf(StoryPerson who, string spot, bool isFull)
    {
        var side = spot switch
        {
            "left" => "Left",
            "right" => "Right",
            "middle" => "Center",
            _ => throw new FormatException($"{spot} is no place to stand"),
        };
        var kind = who.Code == StoryPerson.Robot ? "Player" : "Human";
        var row =
            side == "Center" ? ""
            : isFull ? "_2"
            : "_1";
        return $"{kind}_{side}{row}";
    }

    static IEnumerable<Operation> Place(StoryPerson who, string position) =>
        [
            Op("CharaPrePos", ("Chara", who.Code), ("PosType", position)),
            Op("CharaMotion", ("Chara", who.Code), ("MotionName", "idle")),
        ];

    /// <summary>Lines lie in a talk's screen, which makes room for all that has the screen to itself.</summary>
    IEnumerable<Operation> Paragraph(IEnumerable<StoryStep> steps)
    {
        List<Operation> lines = [];
        foreach (var step in steps)
        {
            if (step is StoryQuestion or StoryOrder { HasScreen: true })
            {
                if (lines.Count > 0)
                    yield return Op("TalkLoad", ("m_Event", lines));
                lines = [];
            }
            // People and their words make room for what is shown, until somebody speaks again.
            var isShown = step is StoryOrder { PointsAtScreen: true };
            if (isShown != areAway && (isShown || step is StoryLine))
            {
                areAway = isShown;
                if (hasShade)
                    yield return Op("BgShow", ("AssetPath", Shade), ("IsShow", !areAway));
                foreach (var who in present)
                    yield return Show(who, !areAway);
            }
            if (step is StoryQuestion question)
                yield return Ask(question);
            else if (step is StoryOrder { HasScreen: true } alone)
                foreach (var operation in StoryOrders.WriteAlone(alone, mark))
                    yield return operation;
            else
                lines.AddRange(Go(step));
        }
        if (lines.Count > 0)
            yield return Op("TalkLoad", ("m_Event", lines));
    }

    /// <summary>What happens while the talk's screen is there.</summary>
    IEnumerable<Operation> Go(StoryStep step) =>
        step switch
        {
            StoryLine line => Say(line),
            StoryMemory memory => [StoryFrame.Recall(Each(memory.Answers, (steps, _) => steps.SelectMany(Go)))],
            _ => [StoryOrders.Write((StoryOrder)step)],
        };

    /// <summary>What comes of each answer. All begin with what people held when they were asked.</summary>
    Operation[] Each((string Label, StoryStep[] Steps)[] answers, Func<StoryStep[], int, IEnumerable<Operation>> write)
    {
        var (hands, moving, speaker) = (held.ToArray(), mover, lastSpeaker);
        var all = new Operation[answers.Length];
        for (var i = 0; i < all.Length; i++)
        {
            held.Clear();
            foreach (var (who, thing) in hands)
                held.Add(who, thing);
            (mover, lastSpeaker) = (moving, speaker);
            all[i] = Child([.. write(answers[i].Steps, i)]);
        }
        return all;
    }

    IEnumerable<Operation> Say(StoryLine line, string? shot = null)
    {
        var who = Person(line.Who);
        var words = line.Words.ToList();
        var other = Take(words, "look") is { } name ? Person(name) : null;
        if (Take(words, "comes") is { } spot)
        {
            var position = PositionOf(who, spot, present.Length > 1);
            foreach (var place in Place(who, position))
                yield return place;
            yield return Show(who, true);
            positions.Add((who, position));
            present = [.. present.Append(who).Distinct()];
        }
        // Nobody dances on while others talk, or holds what he has put away.
        if (mover is not null && mover != who && !held.ContainsKey(mover))
            yield return Rest(mover);
        var thing = Take(words, Holds) ?? (words.Contains(Phones) ? StoryThings.Phone : null);
        if (held.Remove(who) && thing is null)
            yield return Rest(who);
        if (Take(words, Wears) is { } costume)
            worn[who] = costume;
        if (thing is not null)
        {
            // Whoever held the thing before has given it away.
            foreach (var giver in held.Where(one => one.Value == thing).Select(one => one.Key).ToArray())
            {
                held.Remove(giver);
                yield return Rest(giver);
            }
            held[who] = thing;
            // Of a mood only the face shows: the hands are full.
            if (!words.Exists(word => who.Moves.Contains(word) && !StoryPerson.IsMood(word)))
                words.Insert(0, who.Code == StoryPerson.Robot ? "carry" : StoryThings.MoveFor(thing));
        }
        foreach (var hand in Hands(singer: words.Exists(IsSung) ? who : null))
            yield return hand;
        var isNear = words.Remove("near");
        var isBig = words.Remove("big");
        words.ForEach(who.Check);
        // All are in the picture, or the speaker alone; he gets less room where three stand close.
        yield return Talk(
            who,
            other,
            words,
            line.Text,
            shot
                ?? (
                    !isNear ? "Default"
                    : present.Length > 2 ? "Up2"
                    : "Up1"
                ),
            isBig
        );
    }

    /// <summary>Removes this word and the one after it, and returns the latter; null when there is none.</summary>
    static string? Take(List<string> words, string word)
    {
        var at = words.IndexOf(word);
        if (at < 0 || at + 1 == words.Count)
            return null;
        var next = words[at + 1];
        words.RemoveRange(at, 2);
        return next;
    }

    Operation Talk(StoryPerson who, StoryPerson? other, List<string> words, string text, string shot, bool isBig)
    {
        var move = words.Find(who.Moves.Contains) ?? "";
        if (move != "")
            Moves.Add((who, move));
        mover = who.IsPerformer && move != "" && TalkMotions.Repeats(move) ? who : null;
        other ??=
            lastSpeaker != who && lastSpeaker is not null && present.Contains(lastSpeaker)
                ? lastSpeaker
                : present.FirstOrDefault(one => one != who);
        lastSpeaker = who;
        return Op(
            "Talk",
            ("Chara", who.Code),
            ("LookChara", other?.Code ?? ""),
            ("Message", text),
            (
                "WaitTime",
                MathF.Max(ShortestLine, SecondsToLook + text.Count(sign => !char.IsWhiteSpace(sign)) * SecondsForSign)
            ),
            ("TransitionTime", MoveFade),
            ("MotionName", move),
            ("FacialName", who.Mood([.. words])),
            ("TextAnimationName", "Say"),
            ("VoicePrefabName", Voice(who, text, sings: IsSung(move))),
            ("IsBig", isBig),
            ("CameraFocusType", shot)
        );
    }

    /// <summary>The question is said while it is read; then one of the answers goes on.</summary>
    Operation Ask(StoryQuestion question)
    {
        var who = Person(question.Who);
        return Op(
            "Sequence",
            (
                "Event",
                (Operation[])
                    [
                        .. Say(question, "Up3"),
                        Op(
                            "EventSwitchDialog",
                            ("Title", question.Text),
                            ("Chara", who.Code),
                            ("SelectText", question.Answers.Select(answer => answer.Label)),
                            (
                                "Condition",
                                Each(question.Answers, (steps, answer) =>
                                    isOnWay ? Paragraph(steps).Prepend(StoryFrame.Remember(answer)) : Paragraph(steps)
                                )
                            )
                        ),
                    ]
            ),
            ("Wait", new[] { 0 })
        );
    }

    StoryPerson Person(string name) =>
        cast.TryGetValue(name, out var who) ? who : throw new FormatException($"nobody is called {name}");

    public static Operation Fade(bool isIn) => Op("Fade", ("IsIn", isIn), ("Color", "#28264A"), ("Time", FadeTime));

    /// <summary>Shows or hides the bar with which the player goes on, back or past the story.</summary>
    public static Operation ShowBar(bool isShown) => Op("ControlShow", ("m_IsShow", isShown));

    public static Operation Child(IReadOnlyList<Operation> operations) => Op("Child", ("m_Event", operations));

    /// <summary>An operation as scripts store it: the name of its class, and its fields.</summary>
    public static Operation Op(string name, params (string Name, object Value)[] fields)
    {
        var operation = new Operation { ["$type"] = name };
        foreach (var (field, value) in fields)
            operation.Add(field, value);
        return operation;
    }
}
