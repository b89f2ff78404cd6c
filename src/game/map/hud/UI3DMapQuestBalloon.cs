using Brevant.Net;

/// <summary>The flag over the goal of a quest.</summary>
public class UI3DMapQuestBalloon : UI3DMapDestinationBalloon
{
    public new const string AssetPath = "UI3D/UI3DMapQuestBalloon";

    UIMapQuestLevelIcon m_Level;

    public void ChangeIconImage(Quest quest) => m_Level.Setup(quest);
}
