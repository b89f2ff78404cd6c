using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>One value of one object that motions move, and what it becomes in this frame: the motions of a layer are mixed, and the last layer that moves it counts.</summary>
internal abstract class MovedValue
{
    Vector4 held,
        mixed;
    bool isInLayer,
        isMoved;
    Vector4 written,
        readBack;
    bool wasWritten;

    public abstract bool IsLost { get; }

    /// <summary>True when values can't be blended, as names can't.</summary>
    public virtual bool IsStepped => false;
    protected abstract Vector4 Read();
    protected abstract void Write(Vector4 value);

    public virtual Vector4 Mix(Vector4 from, Vector4 to, float amount) => Vector4.Lerp(from, to, amount);

    /// <summary>Takes the present value as the one from which fades begin.</summary>
    public void Hold()
    {
        if (!IsLost)
            held = Read();
    }

    public void Add(Vector4 value, float weight)
    {
        mixed = Over(isInLayer ? mixed : held, value, weight);
        isInLayer = isMoved = true;
    }

    public void EndLayer() => isInLayer = false;

    Vector4 Over(Vector4 below, Vector4 value, float weight)
    {
        if (weight >= 1)
            return value;
        return IsStepped
            ? weight < 0.5f
                ? below
                : value
            : Mix(below, value, weight);
    }

    /// <summary>Setters may do work of their own, so what still stands as it was written isn't written again.</summary>
    public void Write()
    {
        if (!isMoved)
            return;
        isMoved = false;
        if (IsLost || wasWritten && written == mixed && Read() == readBack)
            return;
        Write(mixed);
        written = mixed;
        readBack = Read();
        wasWritten = true;
    }
}

/// <summary>A value of a component or object that is made of numbers.</summary>
sealed class MovedMember(object owner, Member member) : MovedValue
{
    readonly int count = member.Parts;

    public override bool IsLost => owner is IDestroyable { IsDestroyed: true };
    public override bool IsStepped { get; } = member.Type == typeof(bool);

    protected override Vector4 Read()
    {
        Vector4 value = default;
        member.Read(owner, MemoryMarshal.CreateSpan(ref value.X, count));
        return value;
    }

    protected override void Write(Vector4 value) =>
        member.Write(owner, MemoryMarshal.CreateReadOnlySpan(ref value.X, count));
}

/// <summary>A value that is written as a name: a picture, a text, one of a few choices.</summary>
sealed class MovedName(object owner, Member member) : MovedValue
{
    static readonly List<string> Names = [];
    readonly Dictionary<int, object?> values = [];
    int last = -1;

    /// <summary>The number by which tracks know it.</summary>
    public static int NumberOf(string name)
    {
        if (!Names.Contains(name))
            Names.Add(name);
        return Names.IndexOf(name);
    }

    public override bool IsLost => owner is IDestroyable { IsDestroyed: true };
    public override bool IsStepped => true;

    protected override Vector4 Read() => new(last);

    protected override void Write(Vector4 value)
    {
        last = (int)value.X;
        if (last < 0)
            return;
        if (!values.TryGetValue(last, out var wanted))
            values.Add(last, wanted = WrittenValue.Parse(member.Type, Names[last], Templates.LoadAsset));
        member.Write(owner, wanted);
    }
}

sealed class MovedPlace(Transform joint) : MovedValue
{
    public override bool IsLost => joint.IsDestroyed;

    protected override Vector4 Read() => new(joint.LocalPosition, 0);

    protected override void Write(Vector4 value) => joint.LocalPosition = value.AsVector3();
}

sealed class MovedSize(Transform joint) : MovedValue
{
    public override bool IsLost => joint.IsDestroyed;

    protected override Vector4 Read() => new(joint.LocalScale, 0);

    protected override void Write(Vector4 value) => joint.LocalScale = value.AsVector3();
}

sealed class MovedTurn(Transform joint) : MovedValue
{
    public override bool IsLost => joint.IsDestroyed;

    protected override Vector4 Read() => joint.LocalRotation.AsVector4();

    protected override void Write(Vector4 value) => joint.LocalRotation = value.AsQuaternion();

    public override Vector4 Mix(Vector4 from, Vector4 to, float amount) =>
        Quaternion.Slerp(from.AsQuaternion(), to.AsQuaternion(), amount).AsVector4();
}

sealed class MovedBlendShape(SkinnedRenderer renderer, int shape) : MovedValue
{
    public override bool IsLost => renderer.IsDestroyed;

    protected override Vector4 Read() => new(renderer.GetBlendShape(shape));

    protected override void Write(Vector4 value) => renderer.SetBlendShape(shape, value.X);
}
