namespace Brevant;

public class UIMenuDisclaimerParam : UIMenuTextParam;

/// <summary>What is to be known before a live is paid for.</summary>
public class UIMenuDisclaimer : UIMenuText
{
    public const string AssetPath = "UI/UIMenuDisclaimer";
}
