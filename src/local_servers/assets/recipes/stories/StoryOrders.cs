using System.Globalization;
using Brevant;
using Pictures;

namespace LocalServers.Assets.Recipes.Stories;

/// <summary>Operations that stand in a text by their names, with the values that a writer chooses. All others are for code.</summary>
static class StoryOrders
{
    /// <summary>Controls at which a story can point, by the words of its texts: the object's name, and the size of the gap that the shade leaves around it.</summary>
    static readonly Dictionary<string, (string Target, string Size)> Things = new()
    {
        ["Live"] = ("Live", "694 198"),
        ["Room"] = ("m_MyRoomButton", "244 152"),
        ["Map"] = ("Map", "430 152"),
        ["Archive"] = ("m_ArchiveButton", "180 96"),
        [nameof(FocusButton.RoomShop)] = ("ShopButton", "361 120"),
        [nameof(FocusButton.RoomArticle)] = ("Article", "242 270"),
        [nameof(FocusButton.RoomPut)] = ("PutButton", "420 130"),
        [nameof(FocusButton.RoomStore)] = ("DecideButton", "108 118"),
        [nameof(FocusButton.MiniMap)] = ("MiniMapButton", "196 206"),
        [nameof(FocusButton.CloseMiniMap)] = ("MiniMapCloseButton", "118 124"),
        ["Board"] = ("Tutorial_Board", "196 154"),
        [nameof(FocusButton.QuestMap)] = ("MiniMapButton", "196 206"),
        [nameof(FocusButton.QuestIcon)] = ("Tutorial_Quest_MiniMapIcon", "196 154"),
        [nameof(FocusButton.QuestDestination)] = ("Tutorial_Quest_SetDestination", "420 120"),
        [nameof(FocusButton.TentBag)] = ("TentBag", "650 108"),
        [nameof(FocusButton.Charge)] = ("ChargeButton", "270 120"),
        [nameof(FocusButton.ChargeItem)] = ("ChargeItem", "132 156"),
        [nameof(FocusButton.Radio)] = ("RadioButton", "110 120"),
    };

    /// <summary>Buttons of the home screen, which is hidden while people talk there.</summary>
    static readonly string[] HomeButtons = ["Live", "Room", "Map"];

    const float FocusTime = 3;

    /// <summary>The folder of pages that the player turns himself. The table of the town's pages describes them too.</summary>
    public const string PagePath = "Textures/Map/Story/";

    /// <summary>Writes an order that has the screen to itself, with what makes room for it. `label` is where the paragraph begins.</summary>
    public static Dictionary<string, object>[] WriteAlone(StoryOrder order, string? label) =>
        order switch
        {
            { PointsAtScreen: true, Values: [var button, ..] } when HomeButtons.Contains(button) =>
            [
                Switch("HomeUISwitch", true),
                Write(order),
                Switch("HomeUISwitch", false),
            ],
            { PointsAtScreen: true } => [Write(order)],
            { Operation: Confirm } => label is null ? [Write(order)] : [Write(order), AskAgain(label)],
            // The cut-scene has switched the town's camera off.
            { IsCutScene: true } =>
            [
                StoryScript.ShowBar(false),
                Write(order),
                Switch("MapCameraEnable", true),
                StoryScript.ShowBar(true),
            ],
            _ => [StoryScript.ShowBar(false), Write(order), StoryScript.ShowBar(true)],
        };

    static Dictionary<string, object> Switch(string part, bool isOn) =>
        StoryScript.Op("FixedDispatch", ("EventId", part), ("Flag", isOn));

    public const string Confirm = "EventCharaConfirmDialog",
        Picture = "EventImageDialog",
        Choice = "EventCharaSelectDialog";

    /// <summary>Leads a player who has just said no back to this label.</summary>
    static Dictionary<string, object> AskAgain(string label) =>
        StoryScript.Op(
            "If",
            ("m_Condition", StoryScript.Op("ConditionTmpData", ("SaveDataIdx", 0), ("TrueParam", 0))),
            ("m_Then", new[] { StoryScript.Op("GoTo", ("m_Label", label)) })
        );

    /// <summary>The operation that shows pages, here of what has happened so far, and reads each aloud.</summary>
    public const string Synopsis = "EventSynopsis";

    static Dictionary<string, object> Leaf(string title, string[] pages, string[] voices) =>
        StoryScript.Op(
            Synopsis,
            ("TitleText", title),
            ("TitleColor", "#28264A"),
            ("SideColor", "#FFC629"),
            ("DotColor", "#28264A"),
            ("ImagePaths", pages.Select(page => PagePath + page).ToArray()),
            ("VoiceNames", voices)
        );

    /// <summary>Refuses a name that no sound has, since the game couldn't read the script.</summary>
    public static string Sound<T>(string name)
        where T : struct, Enum =>
        Enum.IsDefined(typeof(T), name)
            ? name
            : throw new FormatException($"no {typeof(T).Name} is called {name}: SoundId.cs has all");

    public static Dictionary<string, object> Write(StoryOrder order) =>
        order switch
        {
            { Operation: "PlaySe", Values: [var id] } => StoryScript.Op("PlaySe", ("SeId", Sound<SoundId.SE>(id))),
            { Operation: "PlayBgm", Values: [var id] } => StoryScript.Op("PlayBgm", ("BgmId", Sound<SoundId.BGM>(id))),
            // The people stay, and something else is behind them.
            { Operation: "Place", Values: [var place, var hour] } when StoryPlaces.Find(place, hour) is { } picture =>
                StoryScript.Op("BgShow", ("AssetPath", picture), ("IsShow", true)),
            // A cut-scene at whose end the player throws this gift himself.
            { Operation: "SequenceStart", Values: [var name, var gift] } => StoryScript.Op(
                "SequenceStart",
                ("SequenceName", name),
                ("StartFade", StoryFrame.Black),
                ("EndFade", StoryFrame.Black),
                ("IsResumeUI", true),
                ("ChangeEvents", new[] { new { ChangeName = "MapStory_Common_0000_GiftChange_Loop" } }),
                ("YellModelId", int.Parse(gift))
            ),
            { Operation: "SequenceStart", Values: [var name] } => StoryScript.Op(
                "SequenceStart",
                ("SequenceName", name),
                ("StartFade", StoryFrame.Black),
                ("EndFade", StoryFrame.Black),
                ("IsResumeUI", true)
            ),
            { Operation: "EntryName", Values: [] } => StoryScript.Op("EntryName"),
            // Who says yes hears from her first; who says no is asked again.
            { Operation: Confirm, Values: [var performer, var name] } => StoryScript.Op(
                Confirm,
                ("Title", $"「また会いたい」と、\n{name}に、つたえますか？"),
                ("PellomaId", int.Parse(performer))
            ),
            { Operation: Picture, Values: var names } => StoryScript.Op(
                Picture,
                ("AssetPath", names.Select(name => PagePath + name).ToArray())
            ),
            // Whoever is chosen, the story goes on.
            { Operation: Choice, Values: [var title, .. var names] } => StoryScript.Op(
                Choice,
                ("Title", title),
                ("ButtonText", names),
                ("SaveDataIdx", 1)
            ),
            { Operation: "EventEndCard", Values: [] } => StoryFrame.EndCard,
            { Operation: Synopsis, Values: var pages } => Leaf("これまでのお話", pages, pages),
            { Operation: "Letters", Values: var pages } => Leaf("四十通の手紙", pages, []),
            { Operation: "BgFocus", Values: [var name] } when Things.TryGetValue(name, out var thing) => StoryScript.Op(
                "BgFocus",
                ("Target", thing.Target),
                ("Size", thing.Size),
                ("Shape", "Rect"),
                ("Duration", FocusTime),
                ("IsHide", true)
            ),
            // The shade comes after this delay, so that the player sees the whole screen first.
            { Operation: "BgFocusButton", Values: [var name, .. var seconds] }
                when Enum.IsDefined(typeof(FocusButton), name) && Things.TryGetValue(name, out var button) =>
                StoryScript.Op(
                    "BgFocusButton",
                    ("Target", button.Target),
                    ("Size", button.Size),
                    ("Shape", "Rect"),
                    ("EventId", name),
                    ("Delay", seconds is [var delay] ? float.Parse(delay, CultureInfo.InvariantCulture) : 0)
                ),
            _ => throw new FormatException($"no story knows {order.Operation} {string.Join(' ', order.Values)}"),
        };
}
