using Quorix;

namespace Brevant;

/// <summary>The application's fonts by name, and how sizes of files are written.</summary>
public class AppTextManager : Singleton<AppTextManager>
{
    static readonly string[] Units = ["KB", "MB", "GB", "TB", "PB", "EB"];

    readonly Dictionary<string, WeakReference<Material>> m_FontMaterial = [];

    /// <summary>Returns null for the game's own font, which texts use by default.</summary>
    public static Font? GetFont(string name)
    {
        Require();
        return BuiltIn.Load<Font>("Font/" + name);
    }

    /// <summary>Returns the material that all texts with this font and shader share.</summary>
    public static Material GetFontMaterial(string fontName, string shaderName)
    {
        Require();
        if (
            I.m_FontMaterial.TryGetValue(fontName + shaderName, out var known)
            && known.TryGetTarget(out var material)
            && !material.IsDestroyed
        )
            return material;
        material = new Material(Shader.Find(shaderName)) { AssetName = fontName + shaderName };
        I.m_FontMaterial[fontName + shaderName] = new(material);
        return material;
    }

    /// <summary>Returns a font for texts that have a material of their own.</summary>
    public static Font? GetTMPFont(string name) => BuiltIn.Load<Font>("Font/TextMesh/" + name);

    public static Material? GetTMPFontMaterial(string name) => BuiltIn.Load<Material>("FontMaterial/" + name);

    /// <summary>Formats a size, such as "1.5 MB".</summary>
    public static string FormatBytes(long bytes)
    {
        if (bytes < 1024)
            return $"{bytes} Bytes";
        var unit = 0;
        for (; bytes >= 1 << 20; bytes >>= 10)
            unit++;
        return $"{bytes / 1024.0:F1} {Units[unit]}";
    }

    static void Require()
    {
        if (!IsValid())
            throw new InvalidOperationException("AppTextManagerが起動していません");
    }
}
