using Brevant;
using Brevant.Net;

/// <summary>How well legs go on one kind of ground: a triangle, a ring or two.</summary>
public class UIMapCustomSymbolGrade : UIMapCustomGrade
{
    const string SYMBOL_ICON_FORMAT = "map_custom_icon_lv{0}";

    AtlasBundleHelper m_SymbolImageHelper;
    AtlasBundleHelper? m_CurrentSymbol;

    public void SetParameter(SymbolicGrade grade) => Load(m_SymbolImageHelper, grade);

    public void SetCurrentInfo(SymbolicGrade grade) => Load(m_CurrentSymbol, grade);

    static void Load(AtlasBundleHelper? symbol, SymbolicGrade grade) =>
        symbol?.Load(AtlasType.Custom, string.Format(SYMBOL_ICON_FORMAT, (int)grade));
}
