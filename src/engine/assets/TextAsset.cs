using System.Text;

namespace Engine;

/// <summary>A file as it is: any ending that no other asset has.</summary>
public sealed class TextAsset : Asset
{
    static readonly byte[] ByteOrderMark = [0xEF, 0xBB, 0xBF];
    string? text;

    internal TextAsset(string name, ReadOnlyMemory<byte> bytes)
    {
        AssetName = name;
        Bytes = bytes;
    }

    public ReadOnlyMemory<byte> Bytes { get; }

    /// <summary>Read as UTF-8.</summary>
    public string Text =>
        text ??= Encoding.UTF8.GetString(
            Bytes.Span.StartsWith(ByteOrderMark) ? Bytes.Span[ByteOrderMark.Length..] : Bytes.Span
        );
}
