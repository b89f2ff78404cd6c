namespace Brevant;

/// Gives the text on its object one of the application's fonts.
public class FontReplacer : Component
{
    public string FontName = "";

    protected override void OnFirstFrame() => Replace();

    public void Replace()
    {
        if (!Object.TryGet<Text>(out var text)) return;
        text.Font = AppTextManager.GetFont(FontName);
        if (text.Font == null) CommonLog.Asset.Error("not found replace font {0}", FontName);
    }
}
