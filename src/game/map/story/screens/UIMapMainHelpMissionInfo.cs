/// <summary>What a part of the story asks for, and whether that is done.</summary>
public class UIMapMainHelpMissionInfo : Component
{
    Text m_MissionText;
    Image m_Icon;
    SceneObject m_CheckIcon;

    public void Setup(string mission, bool isCleared)
    {
        m_MissionText.Value = mission;
        m_CheckIcon.ActiveSelf = isCleared;
        if (isCleared)
            m_Icon.Color = Color.White;
    }
}
