/*
 * Each class here pairs a Sync with an Apply for one type, and both must handle the same fields in
 * the same order. Apply assigns m_Value directly instead of calling Set, so a received value isn't
 * marked as changed and sent on again.
 */
namespace Quorix.Sync;

public sealed class SyncBool : SyncValue<bool>
{
    public override void Sync(Writer writer) => writer.Write(m_Value);

    public override void Apply(Reader reader) => m_Value = reader.ReadBool();
}

public sealed class SyncInt : SyncValue<int>
{
    public override void Sync(Writer writer) => writer.Write(m_Value);

    public override void Apply(Reader reader) => m_Value = reader.ReadInt();
}

/// <summary>
/// Set compares without tolerance: a step from 1 to 1.001 already counts as a change.
/// </summary>
public sealed class SyncFloat : SyncValue<float>
{
    public override void Sync(Writer writer) => writer.Write(m_Value);

    public override void Apply(Reader reader) => m_Value = reader.ReadFloat();
}

/// <summary>A text that was never set arrives as an empty one.</summary>
public sealed class SyncString : SyncValue<string?>
{
    public override void Sync(Writer writer) => writer.Write(m_Value ?? "");

    public override void Apply(Reader reader) => m_Value = reader.ReadString();
}

public sealed class SyncVector3 : SyncValue<Vector3>
{
    public override void Sync(Writer writer)
    {
        writer.Write(m_Value.X);
        writer.Write(m_Value.Y);
        writer.Write(m_Value.Z);
    }

    /// <summary>
    /// C# evaluates arguments from left to right, so X, Y and Z are read in the order in which Sync
    /// wrote them.
    /// </summary>
    public override void Apply(Reader reader) =>
        m_Value = new Vector3(reader.ReadFloat(), reader.ReadFloat(), reader.ReadFloat());
}

public sealed class SyncQuaternion : SyncValue<Quaternion>
{
    public override void Sync(Writer writer)
    {
        writer.Write(m_Value.X);
        writer.Write(m_Value.Y);
        writer.Write(m_Value.Z);
        writer.Write(m_Value.W);
    }

    /// <summary>
    /// W is last here as in Sync; moving it in only one of them would mix up the components.
    /// </summary>
    public override void Apply(Reader reader) =>
        m_Value = new Quaternion(reader.ReadFloat(), reader.ReadFloat(), reader.ReadFloat(), reader.ReadFloat());
}
