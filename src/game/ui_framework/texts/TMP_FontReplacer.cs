namespace Brevant;

/// <summary>Gives the text on its object a font and a material together, both by name.</summary>
public class TMP_FontReplacer : Component
{
    public string FontName = "";

    /// <summary>When empty, the text has no material of its own.</summary>
    public string MaterialName = "";
    Material? m_DefaultMaterial;

    protected override void OnFirstFrame() => Replace();

    public void Replace()
    {
        if (!Object.TryGet<Text>(out var text))
            return;
        text.Font = AppTextManager.GetTMPFont(FontName);
        m_DefaultMaterial = text.Material;
        text.Material = MaterialName == "" ? null : AppTextManager.GetTMPFontMaterial(MaterialName);
        if (text.Font is null)
            CommonLog.Asset.Error("not found replace font {0}", FontName);
        if (text.Material is null && MaterialName != "")
            CommonLog.Asset.Error("not found replace mat {0}", MaterialName);
    }
}
