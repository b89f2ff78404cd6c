namespace Brevant;

public class UIMenuTermsParam : UIMenuTextParam;

/// Terms, licences and what else the law wants said.
public class UIMenuTerms : UIMenuText
{
    public const string AssetPath = "UI/UIMenuTerms";
}
