using System.Runtime.InteropServices;

namespace Engine;

/// <summary>`Target="540 960"`: a texture to draw into, made for each copy before its hooks run, and gone with it.</summary>
internal sealed class OwnTexture : Component
{
    static readonly List<OwnTexture> Copied = [];

    public Component m_For = null!;
    public string m_Member = "";
    public float m_Width,
        m_Height;

    RenderTexture? texture;

    public static void Add(Component component, string member, float[] size)
    {
        var own = (OwnTexture)component.Object.Attach(typeof(OwnTexture));
        own.m_For = component;
        own.m_Member = member;
        (own.m_Width, own.m_Height) =
            size.Length == 2 ? (size[0], size[1]) : throw new FormatException("a texture has a width and a height");
    }

    /// <summary>Makes textures for all that were copied since, unless the copy sleeps too.</summary>
    public static void MakeAll()
    {
        foreach (var own in CollectionsMarshal.AsSpan(Copied))
            if (!own.Object.IsTemplate)
                Member
                    .Find(own.m_For.GetType(), own.m_Member)
                    .Write(own.m_For, own.texture = new RenderTexture((int)own.m_Width, (int)own.m_Height));
        Copied.Clear();
    }

    internal override void TakeFrom(Component original) => Copied.Add(this);

    /// <summary>Frees it also when its object never became active.</summary>
    internal override void FreeOwn() => texture?.Free();
}
