using System.Numerics;

namespace Engine;

/// <summary>A name, or the number that stands for it: the same number on every machine, so it can be stored and sent. Text and numbers convert by themselves.</summary>
public readonly record struct NameId(int Id, string? Text = null)
{
    public static implicit operator NameId(string text) => new(Count(text), text);

    public static implicit operator NameId(int id) => new(id);

    /// <summary>Compares the number alone.</summary>
    public bool Equals(NameId other) => Id == other.Id;

    public override int GetHashCode() => Id;

    public override string ToString() => Text ?? Id.ToString();

    /// <summary>CRC-32C of the text; 0 for no text. Saved data holds it: never change it.</summary>
    internal static int Count(ReadOnlySpan<char> text)
    {
        uint sum = 0;
        foreach (var letter in text)
            sum = BitOperations.Crc32C(sum, (ushort)letter);
        return (int)sum;
    }
}
