namespace Engine;

/// <summary>Materials for renderers that were given none.</summary>
internal static class StandardMaterials
{
    static Material? sprite;

    public static Material Sprite => sprite ??= new Material(Shader.Find("Ui")) { AssetName = "Sprite" };

    public static void ForgetAll() => sprite = null;
}
