using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace Engine;

/// <summary>A shader with its values. Changing it changes all who share it.</summary>
public sealed class Material : Asset
{
    static readonly NameId ColorName = "_Color",
        TextureName = "_MainTex";

    Shader shader;
    int queue = -1;
    uint keywords;

    public Material(Shader shader)
    {
        AssetName = shader.AssetName;
        Shader = shader;
    }

    /// <summary>Copies a material with its name.</summary>
    public Material(Material original)
        : this(original.Shader)
    {
        AssetName = original.AssetName;
        CopyFrom(original);
    }

    public Shader Shader
    {
        get => shader;
        [MemberNotNull(nameof(shader))]
        set
        {
            string[] on = shader is null ? [] : [.. shader.Source.Keywords.Where(Keyword)];
            shader = value;
            Values.Defaults = value.Defaults;
            keywords = 0;
            foreach (var name in on)
                SetKeyword(name, true);
        }
    }
    public ShaderValues Values { get; } = new();

    /// <summary>"_Color" and "_MainTex".</summary>
    public Color Color
    {
        get => Values.GetColor(ColorName);
        set => Values.Set(ColorName, value);
    }
    public Texture? Texture
    {
        get => Values.GetTexture(TextureName);
        set => Values.SetTexture(TextureName, value);
    }

    /// <summary>The render queue: lower ones are drawn earlier. 2000 is solid, 3000 transparent, -1 means as the shader says.</summary>
    public int Queue
    {
        get => queue < 0 ? shader.Source.Queue : queue;
        set => queue = value;
    }

    /// <summary>Whether the shader knows the name.</summary>
    public bool Has(NameId name) => shader.Knows(name);

    public bool Keyword(string name) =>
        shader.KeywordIndex(name) is >= 0 and var index && (keywords & 1u << index) != 0;

    /// <summary>A keyword that the shader doesn't know changes nothing.</summary>
    public void SetKeyword(string name, bool on)
    {
        var index = shader.KeywordIndex(name);
        if (index < 0)
            return;
        keywords = on ? keywords | 1u << index : keywords & ~(1u << index);
    }

    public void CopyFrom(Material other)
    {
        Shader = other.shader;
        Values.CopyFrom(other.Values);
        queue = other.queue;
        keywords = other.keywords;
    }

    public void SetTiling(NameId texture, Vector2 scale, Vector2 offset) =>
        Values.Set(Tiling.Of(texture), new Vector4(scale, offset.X, offset.Y));

    public (Vector2 Scale, Vector2 Offset) GetTiling(NameId texture) =>
        Values.TryFind(Tiling.Of(texture).Id, out var found)
            ? (new Vector2(found.Vector.X, found.Vector.Y), new Vector2(found.Vector.Z, found.Vector.W))
            : (Vector2.One, Vector2.Zero);

    /// <summary>Solid things are drawn first and write their depth.</summary>
    internal bool IsSolid => Queue <= 2500;

    /// <summary>Solid things of which the shader `fades` a part now.</summary>
    internal bool IsFaded => shader.Source.FadeKeyword is >= 0 and var index && (keywords & 1u << index) != 0;

    internal uint KeywordsFor(Shader drawnWith) => drawnWith == shader ? keywords : Translated(drawnWith);

    uint Translated(Shader other)
    {
        uint found = 0;
        for (var i = 0; i < shader.Source.Keywords.Count; i++)
            if ((keywords & 1u << i) != 0 && other.KeywordIndex(shader.Source.Keywords[i]) is >= 0 and var index)
                found |= 1u << index;
        return found;
    }
}
