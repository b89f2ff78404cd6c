namespace Quorix.Sync;

/// <summary>How an object is made. Its place doesn't travel: the first full state brings it.</summary>
public struct SourceDescriptor
{
    /// <summary>The template's name.</summary>
    public string Name;

    /// <summary>A value that the game defines.</summary>
    public int Type;

    /// <summary>A type that this program doesn't know is null.</summary>
    public Type?[]? ExtraBehaviours;
    public Vector3 Position;
    public Quaternion Rotation;
    public Vector3 Scale;

    /// <summary>True when the object was made on this device.</summary>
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
