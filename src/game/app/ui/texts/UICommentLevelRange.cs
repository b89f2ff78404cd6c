namespace Brevant;

/// <summary>Shows from how many points to how many a comment has its level.</summary>
public class UICommentLevelRange : Component
{
    SceneObject m_Frame;
    SceneObject m_PointRangeOneLine;
    SceneObject m_PointRangeTwoLine;
    Text m_PointRangeText;
    Text m_PointRangeTextMin;
    Text m_PointRangeTextMax;

    public void SetFrame(bool b) => m_Frame.ActiveSelf = b;

    /// <summary>The highest level has no end.</summary>
    public void SetPointRange(int min, int? max, bool oneLine)
    {
        m_PointRangeOneLine.ActiveSelf = oneLine;
        m_PointRangeTwoLine.ActiveSelf = !oneLine;
        var minText = $"{min:#,0}pt";
        var maxText = $" ～ {max:#,0}" + (max is null ? "" : "pt");
        if (oneLine)
            m_PointRangeText.Value = minText + maxText;
        else
        {
            m_PointRangeTextMin.Value = minText;
            m_PointRangeTextMax.Value = maxText;
        }
    }
}
