namespace Engine;

/// <summary>A file in a bundle: its path with ending, and where its bytes lie behind the index.</summary>
internal readonly record struct BundleEntry(
    string File,
    bool IsScene,
    bool IsPacked,
    long Offset,
    int StoredLength,
    int Length
)
{
    public string Path => System.IO.Path.ChangeExtension(File, null);

    public void Write(BinaryWriter writer)
    {
        writer.Write(File);
        writer.Write(IsScene);
        writer.Write(IsPacked);
        writer.Write(Offset);
        writer.Write(StoredLength);
        writer.Write(Length);
    }

    public static BundleEntry Read(BinaryReader reader) =>
        new(
            reader.ReadString(),
            reader.ReadBoolean(),
            reader.ReadBoolean(),
            reader.ReadInt64(),
            reader.ReadInt32(),
            reader.ReadInt32()
        );
}
