namespace Brevant;

/// <summary>The advice to download over a good connection.</summary>
public class UILoadingAssert : Component
{
    const string AssertText =
        "<color=#304A79>Wi-Fi環境など、通信環境のよい場所での\nダウンロードをおすすめします</color>";

    Text m_Text;

    public void Initialize() => m_Text.Value = AssertText;

    public void Show() => Object.ActiveSelf = true;

    public void Hide() => Object.ActiveSelf = false;
}
