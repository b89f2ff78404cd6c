/*
 * Builds the object tree of one template in small steps, so that loading can be spread over time.
 * Begin makes an object, as a copy or from a class, sets its attributes and pushes it on `opened`.
 * Read takes the next inner element of whatever is on top, and calls End when there are no more.
 * References between objects are resolved last, when all of them exist. Each step yields null
 * until the tree itself comes, by which the caller knows the end. Try turns errors in the content
 * into reports, so the rest is still read.
 */
using System.Collections;
using System.Xml.Linq;

namespace Engine;

/// <summary>Makes a sleeping tree of a template file. What it doesn't understand is reported with file, line and thing; the rest is made all the same.</summary>
internal sealed class TemplateReader(string path, Action<string> report)
{
    /// <summary>
    /// Tags that name no component class. `Copy` gets here only when its original wasn't found; it
    /// then becomes a plain object, so that its inner elements still have a place.
    /// </summary>
    static readonly string[] Roots = ["Box", "Transform", "Scene", "Copy"];

    readonly TemplateAttributes attributes = new(path);

    /// <summary>What is open, from the root down to where it reads.</summary>
    readonly Stack<Open> opened = [];

    /// <summary>An element in each step; the last one yields the tree.</summary>
    public IEnumerator<SceneObject?> Read(XElement element)
    {
        var root = Begin(element, null);
        while (opened.TryPeek(out var at))
        {
            // An inner element that becomes an object is pushed on top, so the next step reads
            // inside it before its siblings.
            if (at.Inner.MoveNext())
                Try(at.Inner.Current, () => AddInner(at, at.Inner.Current));
            else
            {
                opened.Pop();
                Try(at.Element, () => End(at));
            }
            yield return null;
        }
        foreach (var (at, find) in attributes.Later)
            Try(at, find);
        yield return root;
    }

    /// <summary>Everything but what stands inside it.</summary>
    SceneObject Begin(XElement element, SceneObject? parent)
    {
        var tag = element.Name.LocalName;
        // A widget goes before a component class of the same name, which is looked up only in New.
        var original = tag == "Copy" ? Original(element) : Templates.Widget(tag);
        var made = original?.CopyAsleep() ?? New(element, parent);
        made.PutAsleep(parent);
        made.IsWidget = original is not null;
        if (tag != "Copy")
            made.Name = tag;
        // A copy was drawn for the whole screen, a new box for its parent; the size matters when
        // the present place is read back.
        if (made.Transform is Box box)
            Try(element, () =>
                TemplateAttributes.Place(box, made.IsWidget ? BoxPlace.Screen : BoxPlace.DesignSize(parent), element)
            );
        if (made.IsWidget)
            made.OfferNames(parent);
        // Each attribute is tried alone, so a wrong one loses only itself.
        foreach (var attribute in TemplateAttributes.InOrder(element))
            Try(element, () => attributes.Set(made, attribute.Name.LocalName, attribute.Value, element));
        // What is written inside a widget goes into its part called `Content`, if it has one.
        var into = made.IsWidget ? made.FindNearest("Content", widgetsToo: false) ?? made : made;
        opened.Push(new Open(element, made, into, parent, element.Elements().GetEnumerator()));
        return made;
    }

    void End(Open at)
    {
        // Runs when all inner elements have been read, so handlers among them can be found.
        EventCall.PutWhereHeard(at.Made);
        if (at.Above is not null && at.Element.Attribute("template") is { } template)
            KeepAsleep(at.Made, at.Above, template.Value, at.Element);
    }

    SceneObject? Original(XElement element)
    {
        var of = element.Attribute("of")?.Value;
        if (of is not null && Templates.Load(of) is { } original)
            return original;
        report($"{attributes.Source(element)}: there is no template {of}");
        return null;
    }

    SceneObject New(XElement element, SceneObject? parent)
    {
        var tag = element.Name.LocalName;
        // An unknown class still gives an object, with a MissingClass that makes SetMember ignore
        // the attributes meant for it.
        var own = Roots.Contains(tag) ? null : ComponentNames.Find(tag) ?? typeof(MissingClass);
        if (own == typeof(MissingClass))
            report($"{attributes.Source(element)}: there is neither a class nor a widget called {tag}");
        // The path decides for the root; below it, boxes follow from the parent. A Canvas always
        // has one, so boxes begin there in a template that has none above.
        var hasBox =
            tag == "Box"
            || own == typeof(Canvas)
            || (parent is null ? Templates.HaveBoxes(path) : parent.Transform is Box);
        var made = new SceneObject(tag, hasBox ? typeof(Box) : typeof(Transform));
        if (tag == "Scene")
            own = typeof(SceneAir);
        if (own is not null)
            made.Attach(own);
        if (made.Transform is Box box)
            BoxPlace.Fill(box);
        return made;
    }

    void AddInner(Open at, XElement child)
    {
        // The order matters: `States` and records belong to components of this object, and only
        // what is neither becomes an object inside it.
        if (child.Name == "States")
            (at.Made.Get<Animator>() ?? throw new FormatException("it needs an Animator beside it")).Controller =
                AnimatorController.Read(child, path);
        else if (!AddRecord(at.Made, child))
            Begin(child, at.Into);
    }

    /// <summary>An element called like a field of records: one more of a list, or the one that the field holds.</summary>
    bool AddRecord(SceneObject made, XElement element)
    {
        var name = element.Name.LocalName;
        foreach (var component in made.Components)
        {
            if (
                Member.TryFind(component.GetType(), name) is not { } member
                || !Carried.IsRecord(Carried.ItemOf(member.Type) ?? member.Type)
            )
                continue;
            // Worked out once, before anything is written, so that all attributes go to the same
            // record. When the list has two, the place is `name[2]`, one past the last.
            var place = Carried.ItemOf(member.Type) is null
                ? name
                : $"{name}[{(member.Read(component) as ICollection)?.Count ?? 0}]";
            // Without attributes nothing below would write the record, so an empty one is put
            // there.
            if (!element.HasAttributes)
                Member
                    .Find(component.GetType(), place)
                    .Write(component, Records.Create(Carried.ItemOf(member.Type) ?? member.Type));
            foreach (var attribute in element.Attributes())
                attributes.SetMember(component, $"{place}.{attribute.Name.LocalName}", attribute.Value, element);
            return true;
        }
        return false;
    }

    void KeepAsleep(SceneObject inner, SceneObject above, string fields, XElement element)
    {
        // A nested template leaves the tree and lives on only in the fields that take it. The
        // search starts at the object above it, not at itself.
        inner.Detach();
        foreach (var field in fields.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            if (!FieldNames.Fill(above, field, inner))
                (inner.OpenNames ??= []).Add(new OpenName(field, attributes.Source(element)));
    }

    /// <summary>
    /// Catches only what bad content throws; other errors go on to the caller. The work stops at
    /// the error, and what it did before that stays.
    /// </summary>
    void Try(XElement element, Action work)
    {
        try
        {
            work();
        }
        catch (Exception error)
            when (error is FormatException or ArgumentException or InvalidOperationException or InvalidDataException)
        {
            report($"{attributes.Source(element)}: {error.Message}");
        }
    }

    /// <summary>An element whose inner ones are being read: what was made of it, and where they go.</summary>
    sealed record Open(
        XElement Element,
        SceneObject Made,
        SceneObject Into,
        SceneObject? Above,
        IEnumerator<XElement> Inner
    );
}
