using System.Reflection;

namespace Engine;

/// <summary>
/// Reads and writes a named value of a component or record ("Anchored.X", "m_Tabs[0].Icon") through its setter, prepared once per type.
/// Templates, copies, data assets and animators all use it. Missing records and lists on the way are made, and lists grow.
/// </summary>
internal abstract class Member
{
    static readonly Dictionary<(Type, string), Member?> Known = [];

    protected Member(Type type) => Type = type;

    public Type Type { get; }

    /// <summary>How many numbers it is made of: 3 for a vector, 1 for what a single number can set, 0 for all others.</summary>
    public virtual int Parts => 0;

    public abstract object? Read(object owner);
    public abstract void Write(object owner, object? value);

    /// <summary>Writes without allocating. Whole numbers are rounded; a `bool` becomes true from 0.5 on.</summary>
    public virtual void Write(object owner, float value) => Write(owner, [value]);

    /// <summary>Takes as many numbers as the value has parts.</summary>
    public virtual void Write(object owner, ReadOnlySpan<float> parts) =>
        throw new InvalidOperationException($"a value of type {Type.Name} isn't made of numbers");

    public virtual void Read(object owner, Span<float> parts) =>
        throw new InvalidOperationException($"a value of type {Type.Name} isn't made of numbers");

    /// <summary>The owner with the new value: itself, but for arrays that had to grow.</summary>
    internal virtual object With(object owner, object? value)
    {
        Write(owner, value);
        return owner;
    }

    /// <summary>An error that names both when the type has no such value.</summary>
    public static Member Find(Type owner, string path) =>
        TryFind(owner, path) ?? throw new ArgumentException($"{owner.Name} has no {path}");

    public static Member? TryFind(Type owner, string path)
    {
        lock (Known)
            if (Known.TryGetValue((owner, path), out var known))
                return known;
        var found = Prepare(owner, path);
        lock (Known)
            Known[(owner, path)] = found;
        return found;
    }

    static Member? Prepare(Type owner, string path)
    {
        var end = path.AsSpan(1).IndexOfAny('.', '[') + 1;
        var name = end == 0 ? path : path[..end];
        var first = name[0] == '[' ? ListItem.Of(owner, name) : Named(owner, name);
        if (first is null || end == 0)
            return first;
        var rest = path[(path[end] == '.' ? end + 1 : end)..];
        if (first.Parts > 1 && NumberPart.Of(first, rest) is { } part)
            return part;
        return TryFind(first.Type, rest) is { } second ? new MemberPath(first, second) : null;
    }

    static Member? Named(Type owner, string name)
    {
        const BindingFlags declared =
            BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        for (var at = owner; at is not null; at = at.BaseType)
        {
            if (
                at.GetProperty(name, declared) is { GetMethod.IsPublic: true } property
                && property.GetIndexParameters().Length == 0
            )
                return ValueMember.Of(owner, property);
            if (at.GetField(name, declared) is { } field && Carried.IsOpen(field))
                return ValueMember.Of(owner, field);
        }
        return null;
    }
}
