/*
 * Joins two members into one: the first fetches a record from the owner, the rest works inside it.
 * Since the rest may be a path too, longer paths nest.
 */
namespace Engine;

/// <summary>A value of a record or list that is itself a value of the owner.</summary>
internal sealed class MemberPath(Member first, Member rest) : Member(rest.Type)
{
    public override int Parts => rest.Parts;

    public override object? Read(object owner) => first.Read(owner) is { } record ? rest.Read(record) : null;

    /// <summary>
    /// A missing record reads as a newly made one, which isn't stored.
    /// </summary>
    public override void Read(object owner, Span<float> parts) =>
        rest.Read(first.Read(owner) ?? Records.Create(first.Type), parts);

    public override void Write(object owner, object? value)
    {
        var old = first.Read(owner);
        var changed = rest.With(old ?? Records.Create(first.Type), value);
        // A struct was changed in its box, a copy, so it must go back even when the reference is
        // the same. An unchanged class reference needs no setter.
        if (changed != old || first.Type.IsValueType)
            first.Write(owner, changed);
    }

    public override void Write(object owner, ReadOnlySpan<float> parts)
    {
        var old = first.Read(owner);
        var record = old ?? Records.Create(first.Type);
        rest.Write(record, parts);
        if (old is null || first.Type.IsValueType)
            first.Write(owner, record);
    }

    /// <summary>
    /// Passes replacements outward, so an array that grew deep inside reaches its holder.
    /// </summary>
    internal override object With(object owner, object? value) =>
        first.With(owner, rest.With(first.Read(owner) ?? Records.Create(first.Type), value));
}
