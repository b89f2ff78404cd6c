/*
 * Turns the XML of a state machine into an AnimatorController. Read takes the declared parameters
 * first, then the states directly under the root as one layer, then each Layer element; within a
 * layer, states are read before the links and transitions that name them. Conditions keep a
 * parameter's index in a shared list, which can still grow while transitions are read, so the
 * controller is built last. The element readers throw plain format errors, and Guarded turns these
 * into errors that name the place.
 */
using System.Globalization;
using System.Numerics;
using System.Xml;
using System.Xml.Linq;

namespace Engine;

/// <summary>Reads the `&lt;States>` of a template.</summary>
internal sealed class ControllerReader(string path)
{
    const string FirstLayer = "Base Layer";

    /// <summary>
    /// The attributes each element may carry. Guarded rejects others, so a new attribute must be
    /// entered here as well as read.
    /// </summary>
    static readonly Dictionary<string, string[]> Attributes = new()
    {
        ["Parameter"] = ["name", "kind", "value"],
        ["Layer"] = ["name"],
        ["State"] = ["name", "seconds", "then", "loops", "motion", "speed", "tag"],
        ["Go"] = ["from", "to", "when", "fade"],
        ["Move"] = ["what", "keys", "ease"],
        ["Event"] = ["at", "name", "text", "number", "integer", "asset"],
    };

    /// <summary>
    /// Conditions hold indexes into this list, so entries are only appended, never moved. It isn't
    /// cleared: a second Read on the same reader would start with the parameters of the first.
    /// </summary>
    readonly List<ControllerParameter> parameters = [];

    public AnimatorController Read(XElement states)
    {
        foreach (var parameter in states.Elements("Parameter"))
            Guarded(parameter, () =>
                AddParameter(
                    Text(parameter, "name"),
                    Enum.Parse<ParameterKind>(Text(parameter, "kind")),
                    Number(parameter, "value", 0)
                )
            );
        List<ControllerLayer> layers = [];
        // States directly under the root become layer 0, the one whose Way ControllerPlayer gives
        // out.
        if (states.Elements("State").Any())
            layers.Add(ReadLayer(states, FirstLayer));
        foreach (var layer in states.Elements("Layer"))
            layers.Add(ReadLayer(layer, Text(layer, "name")));
        return new AnimatorController(parameters, layers) { AssetName = path };
    }

    int AddParameter(string name, ParameterKind kind, double value = 0)
    {
        parameters.Add(new ControllerParameter(name, ((NameId)name).Id, kind, value));
        return parameters.Count - 1;
    }

    ControllerLayer ReadLayer(XElement element, string name)
    {
        Dictionary<string, ControllerState> states = [];
        foreach (var state in element.Elements("State"))
            Guarded(state, () => states.Add(Text(state, "name"), ReadState(state, name)));
        // Needs a second pass, because then= may name a state further down or the state itself.
        foreach (var state in element.Elements("State"))
            if (state.Attribute("then") is { } then)
                Guarded(state, () => states[Text(state, "name")].Then = Find(states, then.Value));
        List<ControllerPassage> passages = [];
        // The order of transitions counts, since LayerPlayer takes the first one that is open. The
        // other known elements are passed over here because they are read elsewhere.
        foreach (var go in element.Elements())
            if (go.Name == "Go")
                Guarded(go, () => passages.Add(ReadPassage(go, states)));
            else if (go.Name.LocalName is not ("State" or "Layer" or "Parameter"))
                throw Error(go, "states know nothing of the kind");
        return new ControllerLayer(name, [.. states.Values], [.. passages]);
    }

    static ControllerState Find(Dictionary<string, ControllerState> states, string name) =>
        states.TryGetValue(name, out var state) ? state : throw new FormatException($"there is no state {name}");

    ControllerState ReadState(XElement element, string layer)
    {
        var name = Text(element, "name");
        var clip = element.Attribute("motion") is { } motion
            ? (Motion?)BuiltIn.Load(motion.Value, typeof(Motion))
                ?? throw new FormatException($"there is no motion {motion.Value}")
            : null;
        // Without a clip, loops= falls back to false; with one, null leaves the choice to the
        // motion. The clip itself is used unless the state has child elements, which ReadMotion
        // joins with it in a new Motion.
        return new ControllerState
        {
            Name = name,
            Ids = EndsOf($"{layer}.{name}"),
            Speed = Number(element, "speed", 1),
            Loops =
                element.Attribute("loops") is { } loops ? bool.Parse(loops.Value)
                : clip is null ? false
                : null,
            Motion = element.HasElements || clip is null ? ReadMotion(element, name, clip) : clip,
        };
    }

    /// <summary>
    /// Puts each shorter ending in front of the last: "Base Layer.Move.Run" gives the ids of "Run",
    /// "Move.Run" and the whole path, in that order. ControllerState.Is accepts any of them.
    /// </summary>
    static int[] EndsOf(string path)
    {
        List<int> ids = [NameId.Count(path)];
        for (var dot = path.IndexOf('.'); dot >= 0; dot = path.IndexOf('.', dot + 1))
            ids.Insert(0, NameId.Count(path.AsSpan(dot + 1)));
        return [.. ids];
    }

    /// <summary>Reads the values and events that a state has itself, and adds them to its clip if it plays one. Null for an empty state.</summary>
    Motion? ReadMotion(XElement state, string name, Motion? clip)
    {
        // New lists, so that what the state adds doesn't end up in the clip's own tracks and
        // events.
        List<MotionTrack> tracks = [.. clip?.Tracks ?? []];
        List<(float Time, MotionEvent Event)> events = [.. clip?.Events ?? []];
        // Starts at the clip's length and is raised by ReadTrack and ReadEvent to the latest key
        // or event. It is the motion's length when seconds= is absent, so it must be read after
        // the children.
        var end = clip?.Length ?? 0;
        foreach (var child in state.Elements())
            Guarded(child, () =>
            {
                if (child.Name == "Move")
                    tracks.Add(ReadTrack(child, ref end));
                else if (child.Name == "Event")
                    events.Add(ReadEvent(child, clip?.Length ?? 0, ref end));
                else
                    throw new FormatException("a state knows nothing of the kind");
            });
        var seconds = Number(state, "seconds", end);
        // An explicit seconds= may be less than the last key's time, but not less than an event's:
        // with an event at 0.8, seconds="0.6" throws. The clip's events count too.
        if (events.Any(item => item.Time > seconds))
            throw new FormatException($"an event comes after its end, at {seconds} seconds");
        // A state with only seconds= still gets a Motion, without tracks, so that it lasts that
        // long.
        return tracks.Count == 0 && events.Count == 0 && seconds == 0
            ? null
            : new Motion(name, seconds, tracks, events) { Speed = clip?.Speed ?? 0, Loops = clip?.Loops ?? false };
    }

    /// <summary>
    /// Each key is a time, a space and a value: "0 2, 0.5 1 2 3" gives the times 0 and 0.5 and the
    /// values (2, 0, 0, 0) and (1, 2, 3, 0).
    /// </summary>
    static MotionTrack ReadTrack(XElement element, ref float end)
    {
        var keys = Text(element, "keys").Split(',', StringSplitOptions.TrimEntries);
        var times = new float[keys.Length];
        var values = new Vector4[keys.Length];
        for (var i = 0; i < keys.Length; i++)
        {
            var space = keys[i].IndexOf(' ');
            // Times may repeat but not fall. An empty key, as after a trailing comma, has no space
            // and throws.
            if (
                space < 0
                || !float.TryParse(keys[i].AsSpan(0, space), CultureInfo.InvariantCulture, out times[i])
                || i > 0 && times[i] < times[i - 1]
            )
                throw new FormatException($"the key \"{keys[i]}\" isn't a time, later than the last one, and a value");
            values[i] = ReadValue(keys[i][(space + 1)..].Trim());
        }
        // Times never fall, so the last is the latest; Split gives at least one entry, so there is
        // a last.
        end = Math.Max(end, times[^1]);
        var ease = element.Attribute("ease") is { } name ? Easings.Of(Enum.Parse<Easing>(name.Value)) : null;
        return new MotionTrack(MovedThing.Parse(Text(element, "what")), times, values, ease);
    }

    /// <summary>
    /// The first reading that fits wins: a colour, then a bool, which fills all four components,
    /// then up to four numbers with the rest left at 0. If a part isn't a number, or there is a
    /// fifth, the whole text is taken as a name and its number fills all four.
    /// </summary>
    static Vector4 ReadValue(string text)
    {
        if (Styles.TryColor(text, out var color))
            return new Vector4(color.R, color.G, color.B, color.A);
        if (bool.TryParse(text, out var on))
            return new Vector4(on ? 1 : 0);
        var parts = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        Vector4 value = default;
        for (var i = 0; i < parts.Length; i++)
            if (i < 4 && float.TryParse(parts[i], CultureInfo.InvariantCulture, out var number))
                value[i] = number;
            else
                return new Vector4(MovedName.NumberOf(text));
        return value;
    }

    /// <summary>An event's time is in seconds, or a share of the clip that the state plays, as in "50%".</summary>
    static (float, MotionEvent) ReadEvent(XElement element, float clipLength, ref float end)
    {
        // "50%" of a clip of 2 seconds is 50 / 100 * 2 = 1 second. Without a clip the length is 0,
        // and so is any share of it.
        var at = element.Attribute("at")?.Value is [.. var share, '%']
            ? float.Parse(share, CultureInfo.InvariantCulture) / 100 * clipLength
            : Number(element, "at", 0);
        end = Math.Max(end, at);
        var asset = element.Attribute("asset") is { } path ? (Asset?)BuiltIn.Load(path.Value, typeof(Asset)) : null;
        return (
            at,
            new MotionEvent(
                Text(element, "name"),
                element.Attribute("text")?.Value ?? "",
                Number(element, "number", 0),
                (int)Number(element, "integer", 0),
                asset
            )
        );
    }

    ControllerPassage ReadPassage(XElement element, Dictionary<string, ControllerState> states)
    {
        var from = Text(element, "from");
        ControllerCondition[] conditions =
        [
            .. Text(element, "when").Split(',', StringSplitOptions.TrimEntries).Select(ReadCondition),
        ];
        // A null From stands for any state, written "*". Without fade= the change is immediate, as
        // LayerPlayer.Enter doesn't fade for 0.
        return new ControllerPassage(
            from == "*" ? null : Find(states, from),
            Find(states, Text(element, "to")),
            conditions,
            Number(element, "fade", 0)
        );
    }

    /// <summary>"Close", "Open = false", "Count > 3".</summary>
    ControllerCondition ReadCondition(string text)
    {
        var parts = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var index = parameters.FindIndex(parameter => parameter.Name == parts[0]);
        if (parts.Length == 1)
        {
            // A lone name that isn't declared becomes a trigger, so triggers need no Parameter
            // element. A later condition of that name finds the same entry.
            if (index < 0)
                index = AddParameter(parts[0], ParameterKind.Trigger);
            // A lone name holds when the value is 1, so it also serves a declared Bool; only a
            // trigger is marked to be reset after use.
            return new ControllerCondition(index, Comparison.Equal, 1, parameters[index].Kind == ParameterKind.Trigger);
        }
        if (index < 0 || parts.Length != 3)
            throw new FormatException($"\"{text}\" isn't a condition on a declared parameter");
        var comparison = parts[1] switch
        {
            "=" => Comparison.Equal,
            "!=" => Comparison.Unequal,
            ">" => Comparison.Greater,
            "<" => Comparison.Less,
            _ => throw new FormatException($"conditions know no {parts[1]}"),
        };
        // Parameters are kept as doubles, so "Open = false" compares with 0 and "Count > 3" with
        // 3.
        var value = bool.TryParse(parts[2], out var on)
            ? on
                ? 1
                : 0
            : double.Parse(parts[2], CultureInfo.InvariantCulture);
        return new ControllerCondition(index, comparison, value, false);
    }

    static string Text(XElement element, string attribute) =>
        element.Attribute(attribute)?.Value ?? throw new FormatException($"{attribute}= is missing");

    /// <summary>
    /// The fallback is only for an absent attribute; one that is there but isn't a number throws.
    /// </summary>
    static float Number(XElement element, string attribute, float fallback) =>
        element.Attribute(attribute) is { } found ? float.Parse(found.Value, CultureInfo.InvariantCulture) : fallback;

    /// <summary>Errors name the line and the element.</summary>
    static void Guarded(XElement element, Action read)
    {
        // Checked before reading, so that a misspelt optional attribute isn't silently replaced by
        // its fallback. An element missing from the table may have no attributes at all.
        if (
            element
                .Attributes()
                .FirstOrDefault(attribute =>
                    !Attributes.GetValueOrDefault(element.Name.LocalName, []).Contains(attribute.Name.LocalName)
                ) is
            { } unknown
        )
            throw Error(element, $"it knows no {unknown.Name}");
        // Guards nest: a Move is read inside its State. The "placed" mark lets the inner error
        // through unchanged, so the message names the innermost element. ArgumentException covers
        // a duplicate state name and an unknown enum name.
        try
        {
            read();
        }
        catch (Exception error) when (error is FormatException or ArgumentException && error.Data["placed"] is null)
        {
            throw Error(element, error.Message);
        }
    }

    /// <summary>
    /// The line number is 0 unless the XML was loaded with line info.
    /// </summary>
    static FormatException Error(XElement element, string text)
    {
        var error = new FormatException(
            $"line {((IXmlLineInfo)element).LineNumber}, <{element.Name.LocalName}>: {text}"
        );
        error.Data["placed"] = true;
        return error;
    }
}
