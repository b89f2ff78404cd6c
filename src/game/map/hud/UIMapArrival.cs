/// <summary>A banner that tells where the robot has arrived, and closes by itself.</summary>
public class UIMapArrival : Component
{
    public const string AssetPath = "UI/UIMapArrivalCity",
        NotAchieveAssetPath = "UI/UIMapArrivalNotAchievedQuest";

    Text? m_PrefectureName;
    Text? m_PrefectureNameEnglish;
    Text? m_CityName;
    SceneObject m_Root;
    Animator m_Anim;
    Action? m_OnComplete;

    public void ShowMove(string? prefecture, string? english, string? city, Action? onComplete)
    {
        SetText(m_PrefectureName, prefecture);
        SetText(m_PrefectureNameEnglish, english);
        SetText(m_CityName, city);
        m_Root.ActiveSelf = true;
        m_Anim.Play("Show", 0);
        m_OnComplete = onComplete;
    }

    static void SetText(Text? text, string? value)
    {
        text?.Value = value ?? "";
    }

    protected override void OnFrame()
    {
        if (m_Root.ActiveSelf && m_Anim.Current().NormalisedTime >= 1)
            End();
    }

    /// <summary>Calls `m_OnComplete` also when the banner disappears with its scene.</summary>
    protected override void OnDisabled() => End();

    void End()
    {
        if (m_Root.Exists())
            m_Root.ActiveSelf = false;
        var onComplete = m_OnComplete;
        m_OnComplete = null;
        onComplete?.Invoke();
    }

    /// <summary>Hides the banner at once, without calling `m_OnComplete`.</summary>
    public void ImmediateEnd()
    {
        m_OnComplete = null;
        m_Root.ActiveSelf = false;
    }
}
