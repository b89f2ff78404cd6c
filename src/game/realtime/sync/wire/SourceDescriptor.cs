namespace Quorix.Sync;

/// How an object is made. Its place doesn't travel: the first full state brings it.
public struct SourceDescriptor
{
    /// The template's name.
    public string Name;

    /// A value that the game defines.
    public int Type;

    /// A type that this program doesn't know is null.
    public Type?[]? ExtraBehaviours;
    public Vector3 Position;
    public Quaternion Rotation;
    public Vector3 Scale;

    /// True when the object was made on this device.
    public bool IsMine;

    public readonly void Write(Operation operation)
    {
        operation.Write(Name);
        operation.Write(Type);
        operation.Write(ExtraBehaviours?.Length ?? 0);
        foreach (var behaviour in ExtraBehaviours ?? [])
            operation.Write(behaviour?.FullName ?? "");
    }

    public static SourceDescriptor Read(Reader reader)
    {
        var source = new SourceDescriptor { Name = reader.ReadString(), Type = reader.ReadInt() };
        var extras = new List<Type?>();
        for (var left = reader.ReadInt(); left > 0; left--)
            extras.Add(TypeMap.Get(reader.ReadString()));
        source.ExtraBehaviours = [.. extras];
        return source;
    }
}
