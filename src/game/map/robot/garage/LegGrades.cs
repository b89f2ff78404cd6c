using Brevant;
using Brevant.Net;

/// <summary>All that is known of a pair of legs: four letters, four symbols, and how long it will last.</summary>
public class LegGrades : Component
{
    /// <summary>One grade for each `LegGradeType`, in their order.</summary>
    readonly List<UIMapCustomAlphaGrade> m_AlphaGrades = [];

    /// <summary>Roads, lawn, rails and water.</summary>
    readonly List<UIMapCustomSymbolGrade> m_SymbolGrades = [];
    UIMapDurability m_UIDurability;

    static AlphabeticalGrade[] LettersOf(Equipment leg) =>
        [leg.DurabilityGrade, leg.SpeedGrade, leg.FlexibilityGrade, leg.ElevationGrade];

    static SymbolicGrade[] SymbolsOf(Equipment leg) =>
        [leg.OnRoadGrade, leg.OffRoadGrade, leg.RailroadGrade, leg.WaterGrade];

    static bool IsInfinite(Equipment leg, int grade) => grade == (int)LegGradeType.Durability && leg.Durability == 0;

    public void Initialize()
    {
        m_AlphaGrades.ForEach(grade => grade.Initialize("Color"));
        m_UIDurability.Init();
    }

    /// <summary>Shows what a pair is good at. Only of a pair that the robot wears is known how long it will last.</summary>
    public void Show(Equipment leg, bool isWorn)
    {
        var (letters, symbols) = (LettersOf(leg), SymbolsOf(leg));
        for (var i = 0; i < m_AlphaGrades.Count; i++)
            m_AlphaGrades[i].SetParameter((LegGradeType)i, letters[i], IsInfinite(leg, i));
        for (var i = 0; i < m_SymbolGrades.Count; i++)
            m_SymbolGrades[i].SetParameter(symbols[i]);
        m_UIDurability.ChangeParts(isWorn ? leg : null);
    }

    /// <summary>Shows the grades of the legs that the robot wears, for comparison.</summary>
    public void ShowCurrent(Equipment leg)
    {
        var (letters, symbols) = (LettersOf(leg), SymbolsOf(leg));
        for (var i = 0; i < m_AlphaGrades.Count; i++)
            m_AlphaGrades[i].SetCurrentInfo(letters[i], IsInfinite(leg, i));
        for (var i = 0; i < m_SymbolGrades.Count; i++)
            m_SymbolGrades[i].SetCurrentInfo(symbols[i]);
    }

    public void ActivateCurrent(bool isShow)
    {
        m_AlphaGrades.ForEach(grade => grade.ActivateCurrentInfo(isShow));
        m_SymbolGrades.ForEach(grade => grade.ActivateCurrentInfo(isShow));
    }
}
