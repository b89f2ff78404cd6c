namespace Engine;

/// <summary>The value that holds how often a texture repeats and where it begins: the texture's name with `_ST`.</summary>
internal static class Tiling
{
    static readonly Dictionary<int, NameId> Known = [];

    public static NameId Of(NameId texture)
    {
        if (Known.TryGetValue(texture.Id, out var known))
            return known;
        if (texture.Text is null)
            throw new ArgumentException($"no shader has a texture with the number {texture.Id}");
        return Known[texture.Id] = texture.Text + "_ST";
    }
}
