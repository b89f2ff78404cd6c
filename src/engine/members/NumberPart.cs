namespace Engine;

/// <summary>One number of a value that is made of them, such as `Anchored.X` or `Color.A`.</summary>
internal sealed class NumberPart : Member
{
    readonly Member whole;
    readonly int index;

    NumberPart(Member whole, int index)
        : base(typeof(float))
    {
        this.whole = whole;
        this.index = index;
    }

    public override int Parts => 1;

    /// <summary>Null when the value has no number of that name, or only larger parts.</summary>
    public static NumberPart? Of(Member whole, string name)
    {
        var index = Array.FindIndex(Numbers.FieldsOf(whole.Type), field =>
            field.Name == name || field.Name == $"<{name}>k__BackingField"
        );
        return index < 0 || Numbers.FieldsOf(whole.Type).Length != whole.Parts ? null : new NumberPart(whole, index);
    }

    public override object? Read(object owner)
    {
        Span<float> part = [0];
        Read(owner, part);
        return part[0];
    }

    public override void Write(object owner, object? value) => Write(owner, (float)value!);

    public override void Read(object owner, Span<float> parts)
    {
        Span<float> all = stackalloc float[whole.Parts];
        whole.Read(owner, all);
        parts[0] = all[index];
    }

    public override void Write(object owner, ReadOnlySpan<float> parts)
    {
        Span<float> all = stackalloc float[whole.Parts];
        whole.Read(owner, all);
        all[index] = parts[0];
        whole.Write(owner, all);
    }
}
