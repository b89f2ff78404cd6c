namespace Engine;

/// For renderers that were given no material.
internal static class StandardMaterials
{
    static Material? sprite;

    public static Material Sprite => sprite ??= new Material(Shader.Find("Ui")) { AssetName = "Sprite" };

    public static void ForgetAll() => sprite = null;
}
