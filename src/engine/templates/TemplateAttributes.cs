/*
 * Carries out the attributes of a template element on the object that was made for it.
 * TemplateReader passes them one at a time, sorted by InOrder, to Set, which handles the reserved
 * names, hands event names to EventCall and leaves the rest to SetValue. That finds the component
 * or inner part which a dotted name means, and SetMember parses and writes the value. A reference
 * such as `#Icon` waits in Later, which the reader runs once the whole tree stands. Errors are
 * thrown here and reported by the reader.
 */
using System.Numerics;
using System.Xml;
using System.Xml.Linq;

namespace Engine;

/// <summary>What the attributes of an element say about its object, its components and the parts inside it.</summary>
internal sealed class TemplateAttributes(string path)
{
    /// <summary>
    /// Components must be there before a style can set their members. The sort is stable, so after
    /// these two the attributes keep the order of the file.
    /// </summary>
    static readonly string[] First = ["with", "style"];
    static readonly string[] Calls = ["clicked", "down", "up", "changed", "finished", "signalled"];

    /// <summary>References to things of the same template, which are looked up when all of it is made.</summary>
    public readonly List<(XElement At, Action Find)> Later = [];

    /// <summary>Components first, then styles, which all others override.</summary>
    public static IEnumerable<XAttribute> InOrder(XElement element) =>
        element
            .Attributes()
            .OrderBy(attribute =>
                Array.IndexOf(First, attribute.Name.LocalName) is >= 0 and var index ? index : First.Length
            );

    /// <summary>Places a box by `at` and `hold`. Without them a new box fills its parent, and a copy lies as in its own file.</summary>
    public static void Place(Box box, Vector2 drawnIn, XElement element) =>
        Place(box, drawnIn, element.Attribute("at")?.Value, element.Attribute("hold")?.Value);

    /// <summary>
    /// The line number is known because Templates.Parse loads the XML with SetLineInfo.
    /// </summary>
    public string Source(XElement element) =>
        $"{path}.xml, line {((IXmlLineInfo)element).LineNumber}, <{element.Name.LocalName}>";

    /// <summary>
    /// `isPart` says that a dotted name led to this object, so `element` isn't its own: it keeps
    /// its name, and `at` and `hold` move it here, since the reader places only the element's own
    /// box.
    /// </summary>
    public void Set(SceneObject made, string name, string value, XElement element, bool isPart = false)
    {
        switch (name)
        {
            case "object":
                made.Name = value;
                return;
            case "name":
                if (!isPart && element.Attribute("object") is null)
                    made.Name = NameFor(value);
                // The search goes from the object itself upwards. A field that nothing takes stays
                // with the object as an open name, to be offered again where the template is used.
                foreach (var field in value.Split(' ', StringSplitOptions.RemoveEmptyEntries))
                    if (!FieldNames.Fill(made, field, made))
                        (made.OpenNames ??= []).Add(new OpenName(field, Source(element)));
                return;
            case "with":
                AddComponents(made, value.Split(' ', StringSplitOptions.RemoveEmptyEntries));
                return;
            case "active":
                made.ActiveSelf = bool.Parse(value);
                return;
            case "tag":
                made.Tag = value;
                return;
            case "layer":
                if (Layers.Find(value) is not (>= 0 and var layer))
                    throw new FormatException($"there is no layer {value}");
                // Reaches all that the object holds by now, such as the inside of a copied widget.
                // Elements written inside this one are made only after its attributes are set.
                foreach (var part in made.GetAllInChildren<Transform>(inactiveToo: true))
                    part.Object.Layer = layer;
                return;
            case "style":
                // Goes through Set again, so a style may hold whatever an element may. The
                // element's own attributes come later and override it.
                foreach (
                    var attribute in Styles.Text(value) ?? throw new FormatException($"there is no text style {value}")
                )
                    Set(made, attribute.Name.LocalName, attribute.Value, element, isPart);
                return;
            // `at` and `hold` of a part come in separate calls; the second starts from the place
            // that the first has set.
            case "at" or "hold" when isPart:
                Place(
                    (Box)made.Transform,
                    BoxPlace.DesignSize(made.Parent),
                    name == "at" ? value : null,
                    name == "hold" ? value : null
                );
                return;
            // The reader has used these already, to choose the original and to place the box, so
            // they mustn't reach SetValue and fail as unknown members.
            case "at" or "hold" or "of" when !isPart:
                return;
            case "template" when !isPart:
                if (element.Attribute("object") is null)
                    made.Name = NameFor(value);
                return;
        }
        if (Calls.Contains(name))
            EventCall.Add(made, name, value);
        else
            SetValue(made, name, value, element);
    }

    void SetValue(SceneObject made, string name, string value, XElement element)
    {
        // "Icon.Color" splits into "Icon" and "Color". "Icon" is tried as a class on this object,
        // then as the name of a part inside it. If it is neither, the whole name is used below as
        // a path to a member.
        var dot = name.IndexOf('.');
        if (dot > 0)
        {
            string first = name[..dot],
                rest = name[(dot + 1)..];
            if (Called(made, first) is { } component)
            {
                SetMember(component, rest, value, element);
                return;
            }
            if (made.FindNearest(first, widgetsToo: true) is { } part)
            {
                // A part that is given a text or a picture is switched on, with all between it and
                // `made`; `made` itself keeps its state.
                if (rest is "Value" or "Sprite")
                    for (var at = part; at is not null && at != made; at = at.Parent)
                        at.ActiveSelf = true;
                Set(part, rest, value, element, isPart: true);
                return;
            }
        }
        // For a scene only `Sun` is a member; other names go to the air as they are, with their
        // text unparsed.
        if (made.Own is SceneAir air)
            if (name == "Sun")
                SetMember(air, nameof(SceneAir.m_Sun), value, element);
            else
                air.Add(name, value);
        else
            SetMember(KnowsAlone(made.Transform, name, made.Own) ? made.Transform : made.Own, name, value, element);
    }

    /// <summary>True when only the first of the two components has such a value: a text has its own `Size` and `Color`, but its box has the angles and the scale.</summary>
    static bool KnowsAlone(Component component, string name, Component other) =>
        FieldNames.Find(other, name) is null && FieldNames.Find(component, name) is not null;

    public void SetMember(Component component, string name, string text, XElement element)
    {
        if (component is MissingClass)
            return;
        var member = FieldNames.Find(component, name)
            ?? throw new FormatException($"{component.GetType().Name} has no {name}");
        // The thing may stand further down in the file, so the lookup waits. Only types that can
        // hold a thing take this way: "#28264A" for a colour is still parsed as a colour. A render
        // texture written as "540 960" begins with a digit and gets its own texture, while other
        // text is parsed as usual.
        if (text.StartsWith('#') && IsThing(member.Type))
            Later.Add((element, () => member.Write(component, Thing(component.Object, text[1..], member.Type))));
        else if (member.Type == typeof(RenderTexture) && text.Length > 0 && char.IsDigit(text[0]))
            OwnTexture.Add(component, name, WrittenValue.Numbers(text));
        else
            member.Write(component, WrittenValue.Parse(member.Type, text, Templates.LoadAsset));
    }

    /// <summary>
    /// Fails both when nothing has that name and when what has it lacks the wanted component.
    /// </summary>
    static object Thing(SceneObject from, string name, Type type) =>
        from.FindAround(name) is { } thing && FieldNames.Wanted(type, thing) is { } wanted
            ? wanted
            : throw new FormatException($"this template has no {type.Name} #{name}");

    static bool IsThing(Type type) =>
        type == typeof(SceneObject) || type.IsAssignableTo(typeof(Component)) || type.IsInterface;

    static void AddComponents(SceneObject made, string[] names)
    {
        // Known classes are attached before an unknown one is reported, so a wrong name doesn't
        // cost the others. A class that is already there isn't attached twice.
        foreach (var name in names)
            if (ComponentNames.Find(name) is { } type && made.Get(type) is null)
                made.Attach(type);
        if (Array.Find(names, name => ComponentNames.Find(name) is null) is { } unknown)
            throw new FormatException($"there is no class {unknown}");
    }

    /// <summary>The component of that class, or of one derived from it.</summary>
    public static Component? Called(SceneObject made, string name)
    {
        foreach (var component in made.Components)
            for (var type = component.GetType(); type != typeof(Component); type = type.BaseType!)
                if (type.Name == name)
                    return component;
        return null;
    }

    /// <summary>An object is called like the first of its fields: "m_Tabs[0].Icon" makes it `Icon`.</summary>
    static string NameFor(string fields) => fields.Split(' ')[0].Split('.')[^1].Split('[')[0];

    /// <summary>
    /// A box that fills its parent exactly counts as not placed yet: `at` starts it from the
    /// middle, and `hold` alone leaves it as it is. Any other box starts from its present place,
    /// measured in `drawnIn`, and is applied to the size of its parent even without attributes.
    /// </summary>
    static void Place(Box box, Vector2 drawnIn, string? at, string? hold)
    {
        var fills =
            box.AnchorMin == default
            && box.AnchorMax == Vector2.One
            && box.SizeDelta == default
            && box.Anchored == default;
        if (at is null && fills)
            return;
        var place = fills ? BoxPlace.Middle : BoxPlace.Of(box, drawnIn);
        if (at is not null)
            place = place.At(at);
        if (hold is not null)
            place = place.Holding(hold);
        place.Apply(box, BoxPlace.DesignSize(box.Object.Parent));
    }
}
