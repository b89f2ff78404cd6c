namespace Brevant;

public class UIMenuTermsParam : UIMenuTextParam;

/// <summary>Terms, licences and what else the law wants said.</summary>
public class UIMenuTerms : UIMenuText
{
    public const string AssetPath = "UI/UIMenuTerms";
}
