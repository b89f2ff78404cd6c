namespace LocalServers.Assets.Recipes.Stories;

using Operation = Dictionary<string, object>;

/// <summary>
/// Turns the scenes of a story into the operations that the game runs, and adds what writers leave out: loading, places, the talk's screen, reading time, voices.
/// A step back jumps to the operation three before the current one, so each paragraph is one operation after one mark.
/// What is answered in a scene on the way of the main story is remembered at its end.
/// </summary>
sealed partial class StoryScript(
    IReadOnlyDictionary<string, StoryPerson> cast,
    Func<string, string> read,
    bool isOnWay = false
)
{
    /// <summary>In place of a scene's music: the last one goes on, and a skip stops here.</summary>
    const string Stop = "stop";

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

    /// <summary>Whose last face has an open mouth.</summary>
    readonly HashSet<StoryPerson> smilers = [];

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

    /// <summary>Finds orders also behind the answers to a question.</summary>
    public static IEnumerable<StoryOrder> Orders(StoryStep step) =>
        step is StoryOrder order ? [order] : step.Inner.SelectMany(Orders);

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

    void Add(StoryScene scene)
    {
        var setup = Named(scene.Line, () => SetUp(scene));
        foreach (var paragraph in scene.Paragraphs)
        {
            mark = setup.Count > 0 && scene.Music == Stop ? null : $"{paragraph[0].Line}";
            script.Add(mark is null ? Op("SkipStop") : Op("Label", ("LabelName", mark)));
            script.Add(Child(Named(paragraph[0].Line, () => [.. setup, .. Paragraph(paragraph)])));
            setup = [];
        }
    }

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
