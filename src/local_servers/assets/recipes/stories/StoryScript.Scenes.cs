using Pictures;

namespace LocalServers.Assets.Recipes.Stories;

using Operation = Dictionary<string, object>;

// How a scene begins: its place and music, who stands where, and what they hold.
sealed partial class StoryScript
{
    /// <summary>Places without a picture of their own: people stand before whatever is on the screen, which the second one darkens, such as a list or a menu.</summary>
    const string HerePlace = "おへや",
        ScreenPlace = "画面",
        Shade = "Textures/Common/Shade";

    /// <summary>The street in which the robot stands. Whoever reads the scene again sees a corner of any town.</summary>
    const string StreetPlace = "この町",
        Corner = "町かど";

    const float FadeTime = 0.3f;

    static string? PictureOf(StoryScene scene) =>
        StoryPlaces.Find(scene.Place == StreetPlace ? Corner : scene.Place, scene.Hour);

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
        smilers.Clear();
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
        if (scene.Music is { } name and not Stop && name != music)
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

    static Operation Calm(StoryPerson who) => Op("CharaFacial", ("Chara", who.Code), ("FacialName", who.Mood([])));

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
            Calm(who),
        ];
}
