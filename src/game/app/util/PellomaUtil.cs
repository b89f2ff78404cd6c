/*
 * Builds the texture paths of a performer from its id, all through `GetTexturePath`, and loads
 * icons from them with `IconLoader`.
 */
using Brevant.Share;
using Quorix;

namespace Brevant;

/// <summary>Where a performer's pictures lie.</summary>
public static class PellomaUtil
{
    public enum IconType
    {
        None = 0,
        Normal = 1,
        NoFrame = 2,
        Live = 3,
    }

    const string TextureResourcePath = "Textures/Pelloma";
    public const string IconName = "Icon";

    /// <summary>
    /// Pads the number to three digits: 7 gives "Emotion/Emotion007".
    /// </summary>
    const string Emotionpath = "Emotion/Emotion{0:D3}";

    public static string GetTexturePath(int id, string path) => $"{TextureResourcePath}/{id}/{path}";

    public static string GetIconPath(int id) => GetTexturePath(id, IconName);

    /// <summary>
    /// The member's name becomes the suffix, so renaming one changes the path: id 12 with `Live`
    /// gives "Textures/Pelloma/12/Icon_Live".
    /// </summary>
    public static string GetIconPath(int id, IconType type) =>
        type == IconType.None ? GetIconPath(id) : $"{GetIconPath(id)}_{type}";

    public static string GetEmotionPath(int id, int type) => GetTexturePath(id, string.Format(Emotionpath, type));

    public static IFuture<IconLoader.Data> GetIcon(int pellomaId, IconType type) =>
        IconLoader.LoadIcon(GetIconPath(pellomaId, type));
}
