/*
 * Draws one grade as a letter and a row of gauges, or as an infinity icon in place of both.
 * Initialize comes first, since it stores the name under which ColorOf looks up colours; then the
 * SetParameter methods fill the main value and SetCurrentInfo the one beside it.
 */
using Brevant;
using Brevant.Net;

/// <summary>A grade from E to S: a letter, and as many steps of a gauge.</summary>
public class UIMapCustomAlphaGrade : UIMapCustomGrade
{
    public const string EyeColors = "Parts_Color";

    Text? m_Description;
    readonly List<Image> m_GradeGauges = [];
    Text m_Grade;
    SceneObject? m_InfinityIcon;
    Text? m_CurrentGrade;
    SceneObject? m_CurrentInfinityIcon;

    /// <summary>Names the colour that this row takes from the grades' messages.</summary>
    string m_ColorArg = "Color";

    public void Initialize(string colorArg)
    {
        m_ColorArg = colorArg;
        var grades = Enum.GetValues<AlphabeticalGrade>();
        // Gauge i takes the colour of the i-th grade in numeric order, and the shorter of the two
        // lists sets the end.
        for (var i = 0; i < Math.Min(grades.Length, m_GradeGauges.Count); i++)
            m_GradeGauges[i].Color = ColorOf(grades[i]);
        SetActive(m_InfinityIcon, false);
        ActivateCurrentInfo(false);
    }

    Color ColorOf(AlphabeticalGrade grade) =>
        Color.TryParse(grade.GetMessageArg(m_ColorArg), out var color) ? color : Color.Clear;

    public void SetParameter(LegGradeType type, AlphabeticalGrade grade, bool isInfinity = false)
    {
        // Infinity changes the caption of durability alone, but hides letter and gauges for the
        // other types too.
        m_Description?.Value =
            type == LegGradeType.Durability && isInfinity
                ? MessageDataManager.I.GetMessage(MessageId.MapData.LegInfinityCaption)
                : type.GetMessageName();
        SetGrade(grade, isInfinity);
    }

    public void SetParameterEye(AlphabeticalGrade grade, bool isInfinity = false)
    {
        m_Description?.Value = MessageDataManager.I.GetMessage(MessageId.MapData.CustomEyeRadarTitle);
        SetGrade(grade, isInfinity);
    }

    void SetGrade(AlphabeticalGrade grade, bool isInfinity)
    {
        // A grade with the numeric value 3 lights gauges 0, 1 and 2; infinity lights none.
        for (var i = 0; i < m_GradeGauges.Count; i++)
            m_GradeGauges[i].Object.ActiveSelf = !isInfinity && i < (int)grade;
        Show(m_Grade, m_InfinityIcon, grade, isInfinity);
    }

    public void SetCurrentInfo(AlphabeticalGrade grade, bool isInfinity = false)
    {
        if (m_CurrentGrade is not null)
            Show(m_CurrentGrade, m_CurrentInfinityIcon, grade, isInfinity);
    }

    void Show(Text letter, SceneObject? infinity, AlphabeticalGrade grade, bool isInfinity)
    {
        SetActive(infinity, isInfinity);
        letter.Object.ActiveSelf = !isInfinity;
        letter.Value = grade.ToString();
        letter.Color = ColorOf(grade);
    }

    static void SetActive(SceneObject? found, bool isActive)
    {
        found?.ActiveSelf = isActive;
    }
}
