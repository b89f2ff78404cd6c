namespace Brevant;

public class UIMenuDisclaimerParam : UIMenuTextParam;

/// What is to be known before a live is paid for.
public class UIMenuDisclaimer : UIMenuText
{
    public const string AssetPath = "UI/UIMenuDisclaimer";
}
