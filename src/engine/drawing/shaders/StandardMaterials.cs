namespace Engine;

/// Materials for renderers that were given none.
internal static class StandardMaterials
{
    static Material? sprite;

    public static Material Sprite => sprite ??= new Material(Shader.Find("Ui")) { AssetName = "Sprite" };

    public static void ForgetAll() => sprite = null;
}
