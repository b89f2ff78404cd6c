using Figures;

namespace LocalServers.Assets.Recipes.Stories;

using Operation = Dictionary<string, object>;

// What people say, and what they do meanwhile.
sealed partial class StoryScript
{
    /// <summary>Seconds that a line stays: for each sign, for the look at who speaks, and at least.</summary>
    const float SecondsForSign = 0.125f,
        SecondsToLook = 0.9f,
        ShortestLine = 1.4f;
    const float MoveFade = 0.25f;

    const string Holds = "holds",
        Wears = "wears",
        Phones = "phone";

    static readonly string[] WalkMoods = ["happy", "proud", "angry", "sad", "surprise"];

    /// <summary>Short lines beside the walk, which goes on; a mood is all that they need.</summary>
    public Operation Walk(StoryLine[] lines) =>
        Op("MoveTalkLoad", ("m_Event", Named(lines[0].Line, () => lines.Select(WalkLine).ToList())));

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
        // Only the speaker's mouth is open.
        foreach (var listener in smilers.Where(one => one != who))
            yield return Calm(listener);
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
        var mood = who.Mood([.. words]);
        if (mood is "Smile" or "Joy" or "Surprise")
            smilers.Add(who);
        else
            smilers.Remove(who);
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
            ("FacialName", mood),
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

    static bool IsSung(string move) => move is "sing" or "ballad" or "offer";
}
